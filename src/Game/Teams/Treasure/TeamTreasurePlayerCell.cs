/*
 * Shows one member's row in the standings. Build lays the row out once with empty texts, and
 * InitData fills it from a member's data, setting each part anew so that nothing of an earlier
 * member remains. The prize is looked up in the manager's current league, by the rank that the
 * manager gave the member on taking the reply.
 */
namespace Tavolix.Teams;

/// <summary>A member's place and points in the hunt, with the prize that this place would win.</summary>
public sealed class TeamTreasurePlayerCell : SlotBase<TeamTreasurePlayerData>
{
    public const float Height = 124;
    const float Width = TreasureKit.Inner - 30;

    public required Node selfHighlight { get; init; }
    public required RankMark Rank { get; init; }
    public required PlayerView Who { get; init; }
    public required PrizeRow topPrizeUI { get; init; }
    public required Label scoreText { get; init; }

    public static TeamTreasurePlayerCell Build(Node parent)
    {
        var row = Kit.ListItem(parent, Width, Height);
        // Covers the whole row and is made before the other parts, with InitData switching it on
        // for the player's own row only.
        var highlight = Kit.ListItem(row, Width, Height, isChosen: true);
        var prize = PrizeRow.Build(row, cell: 74, spacing: 6);
        prize.Line.Right(160, 3);
        var points = Kit.Body(row, 112, 64, Look.DarkWell).Right(18);
        Kit.Icon(points, "star", 54).Left(-22, 2);
        return row.Node.Add(new TeamTreasurePlayerCell
        {
            selfHighlight = highlight.Node,
            Rank = RankMark.Build(row),
            Who = new(UserAvatarFrame.Build(row, 106).Left(110), UserNameEffect.Build(row, 264, textSize: 38).Left(228)),
            topPrizeUI = prize,
            scoreText = Kit.Text(points, "", Look.Small).Fill(new Edges(30, 0, 12, 0)),
        });
    }

    public override void InitData(TeamTreasurePlayerData data)
    {
        base.InitData(data);
        selfHighlight.IsActive = PlayerView.IsPlayer(data.id);
        scoreText.Text = $"{data.sc}";
        Who.Show(data.id, data.n, data.i);
        Rank.Show(data.rank);
        // From rank 4 on, or without a league, the list is empty.
        topPrizeUI.Show(TeamTreasureManager.Ins.League?.PrizeFor(data.rank) ?? []);
    }
}
