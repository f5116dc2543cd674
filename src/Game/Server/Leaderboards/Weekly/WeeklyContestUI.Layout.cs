/*
 * Builds the contest screen inside a panel that the caller supplies and returns the component that
 * drives it. The hall carries a stage with the title and three podium places, and an inset area
 * with the list. Over the list lie two layers that start hidden: the invitation with the join
 * button, and last week's results with the claim letter. Build attaches no handlers; OnCreated
 * does that, and the refresh methods then switch the layers and fill in texts and rows.
 */
namespace Tavolix.Server;

public sealed partial class WeeklyContestUI
{
    const int Join = 1017, Invitation = 4241;
    const float StageHeight = 590, RowSpacing = 8;

    static readonly Theme theme = Theme.From(card: 0x7A1F3D, ribbon: 0xF5A623);

    public required Node mainContentObj { get; init; }
    public required Label Title { get; init; }
    public required WeeklyCellUI[] Podium { get; init; }
    public required RowList<WeeklyUserRank?> Rows { get; init; }
    public required Node joinEventObj { get; init; }
    /// <summary>Tells of last week's place while its prize waits.</summary>
    public required Node finishedEventObj { get; init; }
    public required Node rewardPanel { get; init; }
    public required Label rewardText { get; init; }
    public required BusyCover loadingObj { get; init; }
    public required Button joinButton { get; init; }
    public required Button refreshButton { get; init; }
    public required Button infoButton { get; init; }
    public required Button claimButton { get; init; }
    public required Button closeClaimButton { get; init; }

    public static WeeklyContestUI Build(Node panel)
    {
        var hall = Kit.Body(panel, 0, 0, theme.Field with { Form = new RoundForm(50), Outline = Look.Outline, OutlineWidth = 8 }).Fill();
        // The clip's radius is the hall's 50 less the inset of 4, so rows are cut along the inner
        // side of the rounded outline.
        var inside = Kit.Area(hall, 0, 0).Fill(new Edges(4)).Add(new Clip { Radius = 46 });
        // Keeps 590 - 14 = 576 units free at the top for the stage; the -4 at the bottom makes up
        // for the inset of 4.
        var seats = Kit.Area(inside, 0, 0).Fill(new Edges(0, StageHeight - 14, 0, -4));
        var rows = RowKit.Rows<WeeklyUserRank?>(seats, WeeklyCellUI.RowHeight, RowSpacing).Of(WeeklyCellUI.BuildRow);
        // Hangs on the hall and not on the clipped area, so the clip does not cut the stage.
        var stage = Kit.Icon(hall, "leaderboards/stage").NativeSize().Top(-4);
        var floor = Kit.Area(stage, 0, 0).Bottom(30);

        var invitation = Kit.Area(seats, 0, 0).Fill().Hidden();
        var card = Kit.Card(invitation, 900, 560);
        Kit.Icon(card, "trophy", 210).TopLeft(60, 70).Turn(8);
        Kit.Text(card, Invitation, Look.Text with { Size = 44 }).Size(520, 290).TopRight(50, 36);

        var results = Kit.Area(seats, 0, 0).Fill().Hidden();
        Kit.Body(results, 0, 0, new() { Form = new RoundForm(0, 0, 50, 50), Top = Look.Dim.WithAlpha(0), Bottom = Look.Dim }).Fill();
        var letter = Kit.Body(results, 920, 380, Look.Panel with { Top = Look.ChosenItem.Top, Bottom = Look.Reward.Top }, blocksPointer: true);
        letter.Bottom(40);
        Kit.Icon(letter, "chest-closed", 210).Left(60);
        // The initializer runs before Add, so the required members are set by the time the panel
        // receives the component.
        return panel.Add(new WeeklyContestUI
        {
            mainContentObj = hall.Node,
            Title = Kit.Text(stage, "", Look.Heading with { Size = 54 }).Size(640, 76).Top(14),
            Podium = [.. Enumerable.Range(0, 3).Select(index => WeeklyCellUI.BuildTop(floor, index))],
            Rows = rows,
            joinEventObj = invitation,
            finishedEventObj = results,
            rewardPanel = letter.Node,
            rewardText = Kit.Text(letter).Size(580, 130).TopRight(60, 46),
            joinButton = Kit.Button(card, Look.Go, Join, width: 520).Bottom(56),
            claimButton = Kit.Button(letter, Look.Go, Words.Claim, width: 420, height: 130).BottomRight(140, 44),
            closeClaimButton = Kit.IconButton(letter, Look.Close, "kit/close", 90).TopRight(-14, -30),
            infoButton = Kit.InfoButton(stage, 88).TopLeft(28, 22),
            refreshButton = BoardKit.RefreshButton(stage, 88).TopRight(28, 22),
            loadingObj = Kit.Busy(panel, radius: 50),
        });
    }
}
