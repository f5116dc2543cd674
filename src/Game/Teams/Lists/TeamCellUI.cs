/*
 * Shows a team's logo, name, score and taken places, as a list row or as the pinned own team in
 * ListTeamUI. Build lays it out with or without a rank mark, and InitData fills it, passing the
 * places on to a ClanCellUI. The row's button and the view button both end in OnViewButtonClick,
 * which has HomeTeamTabUI open the team by the clan id in slotData.
 */
namespace Tavolix.Teams;

/// <summary>One team in a list. A tap anywhere on it opens the team.</summary>
public sealed class TeamCellUI : EnteringRow<ClanData>
{
    public const float Height = 150;
    const int View = 4410;

    /// <summary>Missing where the list is no ranking.</summary>
    public required RankMark? Rank { get; init; }
    public required Image imgTeam { get; init; }
    public required Label lblName { get; init; }
    public required Label lblScore { get; init; }
    public required ClanCellUI Capacity { get; init; }
    public required Button viewButton { get; init; }

    /// <param name="isOwn">Marks it as the player's team.</param>
    public static TeamCellUI Build(Place parent, bool isRanked, bool isOwn = false)
    {
        var row = Kit.ListItem(parent, RowKit.RowWidth, Height, isOwn);
        // The other pieces shift with the rank mark. Without one, the logo starts at 24, the name
        // and the member figure at 24 + 140 = 164, and the score at 164 + 210 = 374.
        float left = isRanked ? RankMark.Size + 20 : 24, words = left + 140;
        var members = RowKit.Figure(row, "team", 200, out var membersPiece);
        var score = RowKit.Figure(row, "trophy", 240, out var scorePiece);
        membersPiece.BottomLeft(words, 16);
        scorePiece.BottomLeft(words + 210, 16);
        row.BlocksPointer = true;
        return row.Node.Add(new TeamCellUI
        {
            Rank = isRanked ? RankMark.Build(row) : null,
            imgTeam = Kit.Icon(row, "teams/logo-0", 124).Left(left),
            lblName = RowKit.PlayerLine(row, Look.Text with { Size = 46 }, RowKit.RowWidth - words - 250).TopLeft(words, 12),
            lblScore = score,
            Capacity = row.Node.Add(new ClanCellUI { capacityText = members }),
            viewButton = Kit.Button(row, Look.Second, View, width: 210, height: 96).Right(24, 3),
            btnChoose = row.Add<Button>(),
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        viewButton.Clicked += OnViewButtonClick;
    }

    public override void InitData(ClanData data)
    {
        base.InitData(data);
        lblName.Text = data.name;
        lblScore.Text = $"{data.score}";
        imgTeam.Picture = TeamLogos.Of(data.avatarId);
        Capacity.UpdateCapacityText(data.capacity, data.size);
        Rank?.Show(data.rank);
    }

    /// <summary>
    /// A tap on the row takes the same route as the view button, so both are logged alike.
    /// </summary>
    public override void OnChoose() => OnViewButtonClick();

    void OnViewButtonClick()
    {
        ServerLogger.Log("View button clicked");
        // The page is looked up at the moment of the tap. If there is none, the tap is only
        // logged.
        HomeTeamTabUI.Instance?.SwitchToTeamInfo(slotData.clanId);
    }
}
