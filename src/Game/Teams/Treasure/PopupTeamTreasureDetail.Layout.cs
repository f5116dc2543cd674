/*
 * Lays out the treasure detail popup and provides a sample state to show it with. Build creates
 * the card, the progress field, the member list and the player's own row, and hands them to the
 * component as its required properties. The other half of the class fills them with data, so the
 * texts start out empty here. Sample writes its standings straight into the shared manager and
 * profile.
 */
namespace Tavolix.Teams;

public sealed partial class PopupTeamTreasureDetail
{
    const float ChestLift = 22;

    public required Label lbltitleStart { get; init; }
    public required Label timeLeftText { get; init; }
    public required Image teamLogo { get; init; }
    public required Label teamNameText { get; init; }
    public required Label teamScoreText { get; init; }
    public required Slider progressBar { get; init; }
    /// <summary>
    /// In the order of the league's stages: UpdateChests pairs chest and stage by position.
    /// </summary>
    public required TeamTreasureChestUI[] Chests { get; init; }
    public required RowList<TeamTreasurePlayerData> Players { get; init; }
    public required TeamTreasurePlayerCell currentPlayerRank { get; init; }
    public required Node cheatPanel { get; init; }

    [Sample(nameof(PopupSystemTeamTreasureDetail))]
    static void Sample()
    {
        // Includes a name with markup and a Cyrillic one, to show how the rows cope. The player
        // stands third, under their real server id.
        string[] names = ["Marguerite", "<b>Bao</b>", Profile.UserName, "Анастасия", "Kenji", "Ole"];
        // A team that is already loaded is kept; the made-up one only fills the gap.
        TeamManager.Ins.currentUserClanData ??= new() { cl = new() { n = "Night Grillers", a = 5 } };
        // 200,000,000 ms is 2 days, 7 hours and 33 minutes. The sc values fall by 7 from 38 to 3.
        Treasure.saveDataModel.teamTreasureData = new()
        {
            mode = 1, tillEndMs = 200_000_000,
            players = [.. names.Select((name, i) =>
                new TeamTreasurePlayerData { id = i == 2 ? Profile.ServerId : $"{i}", n = name, sc = 38 - 7 * i, rank = i + 1 })],
        };
        // The first stage counts as claimed, so that chest can show its claimed look.
        Profile.chestTeamTreasureClaim = [1];
    }

    [Template(nameof(PopupSystemTeamTreasureDetail))]
    static PopupSystemTeamTreasureDetail Build()
    {
        // ownRoom is kept free below the list for the player's own row. That row sits 38 above the
        // card's edge, which leaves 18 of the 56 as a gap between the two.
        const float top = TreasureKit.HeaderEnd + 20, progressHeight = 350, ownRoom = TeamTreasurePlayerCell.Height + 56;
        var popup = Kit.Popup<PopupSystemTeamTreasureDetail>(TreasureKit.Theme);
        var card = TreasureKit.Card(popup, 1700, "idle");
        Kit.InfoButton(card).TopLeft(44, 304).Named("BtnInfo").SetOnClickDestination(EventInfoAction);
        var progress = Kit.Field(card, TreasureKit.Inner, progressHeight).Top(top);
        var points = Kit.Chip(progress, "star", width: 250).TopRight(24, 26);
        var bar = Kit.Bar(progress, 780, 50, Look.Reward).BottomLeft(34, 90);
        var list = Kit.Field(card, TreasureKit.Inner, 0).Fill(new Edges(40, top + progressHeight + 20, 40, ownRoom));
        popup.Node.Add(new PopupTeamTreasureDetail
        {
            lbltitleStart = Kit.Text(card, "", Look.Small with { Size = 30 }).Size(230, 44).TopRight(44, 296),
            timeLeftText = Kit.Timer(card).TopRight(44, 340).Label(),
            teamLogo = Kit.Icon(progress, "teams/logo-0", 100).TopLeft(22, 14),
            teamNameText = RowKit.PlayerLine(progress, Look.Number, 460).TopLeft(134, 30),
            teamScoreText = points.Label(),
            progressBar = bar,
            Chests = [.. Enumerable.Range(1, 3).Select(number => TeamTreasureChestUI.Build(bar, number))],
            Players = Kit.Rows<TeamTreasurePlayerData>(list, 0, 0, TeamTreasurePlayerCell.Height, spacing: 12)
                .Fill(new Edges(0, 4)).Of(TeamTreasurePlayerCell.Build),
            currentPlayerRank = TeamTreasurePlayerCell.Build(card.Node).Bottom(38),
            cheatPanel = TreasureCheats.Build(card).TopLeft(40, 90),
        });
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
