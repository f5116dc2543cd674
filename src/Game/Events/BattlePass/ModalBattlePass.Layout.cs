/*
 * Lays out the pass window and hands its parts to the code that runs it. Build makes the card with
 * its decoration, the star bar, the timer and the buttons, and calls Lanes for the scrolling list
 * and the premium heading. It then gathers them in the presenter's view, with a BattlePassMain
 * added to the card that drives the bar, the medal and the list. Sample prepares save data for
 * showing the window.
 */
namespace Tavolix.Events;

public static partial class ModalBattlePassContext
{
    const int Activate = 3300, Motto = 3301;
    /// <summary>
    /// The width equals that of a BattlePassElement row, whose two tickets must each fall on their
    /// own lane. Change both together.
    /// </summary>
    const float ListWidth = 940, ListHeight = 1040;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnExit { get; init; }
        public required Button BtnInfo { get; init; }
        /// <summary>Hidden, and bound to nothing.</summary>
        public required Button BtnCheat5Star { get; init; }
        public required Button BtnCheat1Star { get; init; }
        public required BattlePassMain BattlePassMain { get; init; }
        public required Label TimeRemainingText { get; init; }
    }

    [Template(nameof(ModalBattlePass))]
    static ModalBattlePass Build()
    {
        var window = Kit.Modal<ModalBattlePass>(1000, 1730, PassLook.Title, out var card, PassLook.Theme);
        card.At(0, -50);
        Festival.Twinkle(Festival.Opening(card), 900, 300);
        var host = Festival.Host(card, PassLook.Host, -300, 0.86f);
        var plaque = Kit.Body(card, 570, 134, Look.Counter with { Form = new RoundForm(44), RimWidth = 3 }).TopRight(46, 88);
        Kit.Text(plaque, Motto, Look.Number with { Size = 42 }).Fill(new Edges(28, 12));
        var activate = Kit.Button(card, Look.Reward, Activate, "crown", 470, 116).TopRight(96, 248);
        activate.Add<ScaleLoopFollowCurve>().Duration = 1.6f;

        var stars = Kit.Area(card, 600, 100).TopLeft(50, 424);
        var bar = Kit.Bar(stars, 500, 64, Look.Reward);
        var count = Kit.Text(bar, "", Look.Number);
        var star = Kit.Icon(stars, "star", 104).Left(-10, 4);
        // The next step's number is placed directly in this medal. BattlePassMain pulses the
        // label's parent, so wrapping the label in another node would make that node pulse
        // instead.
        var next = PassLook.Medal(stars, PassLook.Royal, 92).Right(-4);

        var info = Kit.InfoButton(card, 78).TopRight(32, 435);

        // Has to run before the view is made, which needs both the list and the premium button.
        var list = Lanes(card, out var premium);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            TimeRemainingText = Kit.Timer(card, width: 200).TopRight(122, 444).Label(),
            BtnInfo = info,
            BtnCheat5Star = Kit.IconButton(stars, Look.Second, "star", 78).Hidden(),
            BtnCheat1Star = Kit.IconButton(stars, Look.Second, "star", 78).Hidden(),
            BtnExit = Kit.CloseButton(card),
            BattlePassMain = card.Node.Add(new BattlePassMain
            {
                ScrollRect = list,
                BtnPremiumPass = premium,
                BtnActivePremiumPass = activate,
                ProcessCurrentBar = bar,
                VantryStarText = count,
                BgProcessGreen = PassLook.Medal(next, Look.Go, 92).Hidden().Node,
                ProcessNextText = Kit.Text(next, "", Look.Number).Fill(new Edges(8, 0, 8, 8)),
                Star = star.Node,
                Host = host,
            }),
        };
        return window.SteppingAside();
    }

    /// <summary>The list on its two coloured lanes, each with its name above.</summary>
    static ScrollView Lanes(Shape card, out Button premium)
    {
        const float head = 100, lane = ListWidth / 2;
        // The field is 1140 high: 1040 for the list and 100 for the headings. Its clip rounds the
        // corners of everything inside.
        var field = Kit.Area(card, ListWidth, ListHeight + head).Bottom(36);
        field.Add<Clip>().Radius = 44;
        // The lanes belong to the field, not to the scrolled content, so the colours stay in place
        // while the rows move over them.
        Kit.Body(field, lane, ListHeight + head, PassLook.Flat(0xFF1F6F93) with { Bottom = new(0xFF1B4B7E) }).Left(0);
        Kit.Body(field, lane, ListHeight + head, PassLook.Flat(0xFF8436A3) with { Bottom = new(0xFF54258A) }).Right(0);
        var list = Kit.List(field, ListWidth, ListHeight, spacing: 0).Bottom(0);
        // With no padding and no spacing the rows touch, and their pieces of the progress line
        // join into one. A gap wider than the 2 units of overlap would break the line.
        list.Content.Get<Column>()!.Padding = new(0);

        var free = Kit.Body(field, lane, head, Head(PassLook.Teal)).TopLeft(0, 0);
        Kit.Text(free, Words.Free, Look.Heading with { Size = 52 }).At(0, 4);
        // The whole premium heading is a button, which needs a shape that catches the pointer. It
        // goes out to the caller, and BattlePassMain leads its click to the purchase.
        premium = Kit.Body(field, lane, head, Head(Look.Reward), blocksPointer: true).TopRight(0, 0).Add<Button>();
        Kit.Icon(premium, "pass/ticket", 104).Left(22, 2);
        Kit.Text(premium, PassLook.Premium, Look.Heading with { Size = 52 }).Size(310, 80).Right(26, 4);
        // The frame has the field's size, position and radius but hangs on the card, so the
        // field's clip does not cut its outline.
        Kit.Body(card, ListWidth, ListHeight + head, PassLook.Flat(0, 44) with { Outline = Look.Outline, OutlineWidth = 8 }).Bottom(36);
        return list;

        // Square corners, because the field's clip already rounds the outer ones and the two
        // headings meet in the middle.
        static ShapeStyle Head(ShapeStyle style) => style with { Form = new RoundForm(0), Shine = default, OutlineWidth = 7, Depth = 8 };
    }

    [Sample(nameof(ModalBattlePass))]
    static void Sample()
    {
        var save = BattlePassDataSave.Instance;
        // The reset comes first, so the stars and claims are written onto a fresh pass. The stars
        // are left for the window to spend when it opens.
        save.ReInitBattlePass();
        save.OnSetCurrentVantryStar(8);
        // Writes the claims straight into the save instead of through the manager's Claim, so
        // nothing is checked, no reward is added and no analytics are sent. Free rewards of steps
        // 0 to 6 count as claimed.
        foreach (var step in BattlePassManager.Steps.Take(7)) save.CollectBattlePassWithIndex(step.freeBattlePassDetail);
    }
}
