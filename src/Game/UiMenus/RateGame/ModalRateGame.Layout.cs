/*
 * Builds the rating window with two layers on one card: the question with its stars and buttons,
 * and the thanks, which start hidden. ConfirmStar in the View swaps one for the other. StarBtn and
 * Stars run in parallel, so index i in both means the same star, worth i + 1.
 */
namespace Tavolix.UiMenus;

public static partial class ModalRateGameContext
{
    const int Question = 1170, Reason = 1171, Rate = 1172, ThankYou = 1123;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        public required Button RateBtn { get; init; }
        public required Button CloseBtn { get; init; }
        public required IReadOnlyList<Button> StarBtn { get; init; }
        /// <summary>The lit stars, which lie over the unlit ones.</summary>
        public required IReadOnlyList<Node> Stars { get; init; }
        public required Group StarWrap { get; init; }
        public required Group ThankTransform { get; init; }
    }

    [Template(nameof(ModalRateGame))]
    static ModalRateGame Build()
    {
        const int count = 5;
        var window = Kit.Modal<ModalRateGame>(920, 800, Question, out var card);
        // The close and rate buttons are also put in this group, so hiding it takes them away
        // together with the stars.
        var wrap = Kit.Area(card, 0, 0).Fill().Add<Group>();
        Kit.Text(wrap, Reason).Size(780, 120).Top(100);
        var row = Kit.Row(Kit.Field(wrap, 840, 230).Top(250), 800, 200, 0);
        // ToArray is needed: the query is read twice below, for StarBtn and for Stars, and a lazy
        // one would build a second set of stars in the row.
        var stars = Enumerable.Range(0, count).Select(_ => Star(row)).ToArray();

        var thanks = Kit.Area(card, 0, 0).Fill().Hidden().Add<Group>();
        Kit.Icon(thanks, "heart", 300).At(0, 40).Node.Add<ScaleLoopFollowCurve>();
        Kit.Text(thanks, ThankYou, Look.Title).Size(800, 130).Bottom(90);

        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            StarWrap = wrap,
            ThankTransform = thanks,
            StarBtn = stars,
            Stars = [.. stars.Select(star => Kit.Icon(star, "star", 150).Node)],
            CloseBtn = Kit.CloseButton(wrap),
            RateBtn = Kit.Button(wrap, Look.Go, Rate, width: 460, height: 170).Bottom(50),
        };
        return window;
    }

    static Button Star(Place row)
    {
        var unlit = Kit.Icon(row, "star", 160);
        unlit.Color = new(0xFF6B3420);
        // Lets the picture itself catch the tap for the button that is added to its node.
        unlit.BlocksPointer = true;
        unlit.Alpha = 0.35f;
        return unlit.Node.Add<Button>();
    }
}
