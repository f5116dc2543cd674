/*
 * Declares the pieces of the level screen that the view works with, and builds them. Build makes
 * the head with level, clock and settings, then the bars, the booster buttons, the shows that play
 * while a booster works, and the alert. It ties each button to its show and finally gives the
 * presenter a view that holds the references. The presenter's Initialize uses that view, so it
 * must be set by then.
 */
using SkiaSharp;

namespace Tavolix.UiLevel;

public static partial class ScreenInGameContext
{
    public sealed partial class UIView : IAView
    {
        public required Group MainView { get; init; }
        /// <summary>
        /// Fades the alert as a whole, belt and words together.
        /// </summary>
        public required Group AlertWrapCG { get; init; }
        /// <summary>
        /// Only the belt with its flames: it pulses while the words keep their full strength.
        /// </summary>
        public required Group AlertBGWrapCG { get; init; }
        public required Button SettingBtn { get; init; }
        public required Label LevelTxt { get; init; }
        public required Label TimeTxt { get; init; }
        public required Label SkewerAmountTxt { get; init; }
        /// <summary>
        /// An empty mark whose node is handed out through Events.GetNewBoosterHoldedPlace.
        /// </summary>
        public required Node NewBoosterHoldedPlace { get; init; }
        /// <summary>
        /// The clock's pill, hidden as long as additional time remains.
        /// </summary>
        public required Node TimeBar { get; init; }
        /// <summary>
        /// Covers the screen while a booster works. Use and RunClock switch it on,
        /// HideBoosterSelected switches it off.
        /// </summary>
        public required Node BoosterSelectedBlock { get; init; }
        public required Node LevelAlert { get; init; }
        public required Node HardLevelAlertBar { get; init; }
        public required Node SuperHardLevelAlertBar { get; init; }
        /// <summary>The banner slides from the first place to its root, and on to the second.</summary>
        public required Node AlertBar { get; init; }
        /// <summary>
        /// The three marks are read for their world positions when a slide starts, and do not move
        /// themselves.
        /// </summary>
        public required Node AlertBarRoot { get; init; }
        public required Node AlertBarPos1 { get; init; }
        public required Node AlertBarPos2 { get; init; }
        public required Node BoosterHint { get; init; }
        public required UseRevive UseRevive { get; init; }
        /// <summary>
        /// One for each button of the bar. SelectorOf gives null for a booster that has none here.
        /// </summary>
        public required IReadOnlyList<BoosterSelector> BoosterSelectors { get; init; }
        /// <summary>For the bar's boosters, and for those that a level starts with.</summary>
        public required IReadOnlyList<UIUseBooster> UseBoosterList { get; init; }
        public required IReadOnlyList<UIUseBooster> UseExtraBoosterList { get; init; }
        public required ProgressBar SkewerSlider { get; init; }
    }

    const float PillHeight = 92;

    [Template(nameof(ScreenInGame))]
    static ScreenInGame Build()
    {
        var screen = Kit.Window<ScreenInGame>();
        var main = screen.CanvasGroup;

        // The street says where both lines belong: one above its guests, one on the front of its counter.
        var head = Kit.Area(screen, 1080, PillHeight).Top(30).Named("Head");
        head.Add<LevelBarPosition>();
        var level = Pill(head, 236, Look.Reward).Left(22).Named("Level");
        var clock = Pill(head, 310, Look.DarkWell with { Shadow = Look.Panel.Shadow }).At(10, 0).Named("Clock");
        Kit.Icon(clock, "clock", 116).Left(-40);
        UIRodudiVoduNotification.Build(head).At(316, 0);
        var settings = Kit.IconButton(head, Look.Second, "gear", 104).Right(22).Named("Settings").OnEscape();

        // Takes the same width and left offset as the level's pill, so it lies exactly over it.
        UIMoonCakeNotification.Build(Kit.Area(head, 236, PillHeight).Left(22));

        var bars = Kit.Area(screen, 1080, 48).Top(146).Named("Bars");
        bars.Add<SkewerBarPosition>();
        // They are part of the counter: what is dragged or served passes in front of them.
        bars.Add(new Canvas { SortsItself = true, SortingOrder = Street.CounterFront });
        // Reaches from 62 to 602 of the 1080 wide area, which leaves the right side to the combo
        // bar, centred at 540 + 352 = 892.
        var progress = Kit.Bar(bars, 540, 44, Look.Reward).Left(62).Named("Progress");
        Kit.Icon(progress, "board/pack", 76).Left(-36, 0);
        Template.Find("ComboBar").Create(bars).At(352, 0).LocalScale = new(0.8f);

        var selectors = BoosterBar.Build(screen);
        // A second hand, apart from the one in each button: ShowTutorialHand moves it to the
        // chosen button's own hand place.
        var hint = Kit.Area(screen, 10, 10).Named("BoosterHint").Hidden();
        BoosterBar.PointingHand(hint);

        var block = Kit.Dim(screen).Named("BoosterSelectedBlock").Hidden();
        // Without colour it still keeps presses from what it covers, but does not darken the
        // level.
        block.Color = SKColors.Transparent;
        var shows = new BoosterShows(Kit.Area(screen, 0, 0).Fill().Named("BoosterShows"), clock.Node);
        // The buttons ask their show whether they can be used. First throws if a booster of the
        // bar has no row among the shows, so a type added to the bar needs one there too.
        foreach (var selector in selectors) selector.Show = shows.OfBar.First(row => row.BoosterType == selector.BoosterType).UseBooster;

        var alert = LevelAlertBanner.Build(screen);
        // The view's members are required, so a new one that is not set here stops the build.
        screen.UIPresenter.View = new()
        {
            MainView = main,
            AlertWrapCG = alert.Wrap,
            AlertBGWrapCG = alert.Background,
            SettingBtn = settings,
            LevelTxt = Kit.Text(level, "", Look.Number with { Size = 52 }).Fill(new Edges(20, 0, 20, 8)),
            TimeTxt = Kit.Text(clock, "", Look.Number with { Size = 64 }).Fill(new Edges(70, 0, 20, 2)),
            SkewerAmountTxt = Kit.Text(progress, "", Look.Small).Fill(),
            NewBoosterHoldedPlace = Kit.Area(screen, 10, 10).Named("NewBoosterPlace"),
            TimeBar = clock.Node,
            BoosterSelectedBlock = block.Node,
            LevelAlert = alert.Content,
            HardLevelAlertBar = alert.Hard,
            SuperHardLevelAlertBar = alert.SuperHard,
            AlertBar = alert.Bar,
            AlertBarRoot = alert.Root,
            AlertBarPos1 = alert.Start,
            AlertBarPos2 = alert.End,
            BoosterHint = hint,
            UseRevive = shows.Revive,
            BoosterSelectors = selectors,
            UseBoosterList = shows.OfBar,
            UseExtraBoosterList = shows.OfStart,
            SkewerSlider = progress.Node.Add(new ProgressBar { progressSlider = progress }),
        };
        return screen;
    }

    /// <summary>
    /// The capsule form is set after ForHeight, so it holds whatever form the fitted style brings.
    /// </summary>
    static Shape Pill(Place parent, float width, ShapeStyle style) =>
        Kit.Body(parent, width, PillHeight, style.ForHeight(PillHeight) with { Form = Form.Capsule });
}
