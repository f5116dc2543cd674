/*
 * Builds the Home page as a template and hands its parts to the presenter in a UIView. Build lays
 * out the window first, then the two side rails and the bar column, and collects them in a
 * LevelPage. The view is filled next, and only then do FillLeft, FillRight and FillBars let the
 * features add their own buttons to that page. The small helpers below make the columns, the play
 * button, its difficulty tags and the two currency chips.
 */
namespace Tavolix.UiMenus;

public static partial class ModalLevelSelectContext
{
    const int Hard = 1050, SuperHard = 1051, Quests = 1103;
    /// <summary>In a wide window the columns step aside, up to this width, and leave the stall free.</summary>
    const float WidestPage = 1480;
    const float TopRow = 164;

    /// <summary>
    /// The presenter reaches the page through these references alone. All are required, so a part
    /// that Build forgets to set does not compile.
    /// </summary>
    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required LevelPage Page { get; init; }
        public required Button BtnPlay { get; init; }
        public required Button BtnSetting { get; init; }
        public required Button BtnProfile { get; init; }
        public required MenuBtn BtnQuest { get; init; }
        /// <summary>Hidden and unbound while that event has no rules.</summary>
        public required Button BtnLavaQuest { get; init; }
        public required Label TxtLevel { get; init; }
        public required Node BtnLevelHard { get; init; }
        public required Node BtnLevelSuperHard { get; init; }
        /// <summary>Where the flying icons start.</summary>
        public required Node AlertParrent { get; init; }
    }

    [Template(nameof(ModalLevelSelect))]
    static ModalLevelSelect Build()
    {
        var window = Kit.Window<ModalLevelSelect>();
        window.CanvasGroup.IsHarmless = true;
        var wide = Kit.Area(window, 0, 0).Fill().AsWideAsWindow(atMost: WidestPage);
        // Keeps the columns below the top row of chips and buttons and 20 above the tab bar.
        // ShrinkToFit measures against this height.
        var sides = Kit.Area(wide, 0, 0).Fill(new Edges(10, TopRow, 10, UIMainMenuTab.BarHeight + 20));
        LevelRoad.Build(window).Bottom(UIMainMenuTab.BarHeight + 314);
        var play = BuildPlay(window);
        var profile = UIUserAvatar.BuildButton(wide, 136).TopLeft(27, 12);
        var settings = Kit.IconButton(wide, Look.Second, "gear", 108).TopRight(40, 24);
        var page = new LevelPage
        {
            Left = Rail(sides).TopLeft(0, 0),
            Right = Rail(sides).TopRight(0, 0),
            Bars = Column(sides, LevelPage.BarWidth, 22).Top(16),
            Play = play.Node,
            Lives = AddLives(window).Icon().Node,
            Coins = AddCoins(window).Icon().Node,
            Overlay = Kit.Area(window, 0, 0).Fill().Named("Overlay"),
        };
        var quests = new HomeButton(page.Left, "quest", Look.Go);
        quests.Caption(Quests);
        // Files the button under its feature, so that code which has only the page and a feature
        // name can find the node.
        page.IconTargets[FeatureName.Quest] = quests.Button.Node;
        // Initializers run from top to bottom, and some of these also create nodes. The lava quest
        // button enters the right rail here, ahead of what FillRight adds, just as the quest
        // button already leads the left one.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            Page = page,
            BtnPlay = play,
            BtnSetting = settings,
            BtnProfile = profile,
            BtnQuest = quests.Counting(new QuestNotificationCondition()).NewWhile(new QuestNewNotification()).As(new MenuBtn()),
            BtnLavaQuest = Kit.IconButton(page.Right, Look.Warning, "event-lava-quest", 140).Hidden(),
            TxtLevel = play.Label(),
            BtnLevelHard = Tag(play, Hard, Look.Reward),
            BtnLevelSuperHard = Tag(play, SuperHard, Look.Warning),
            AlertParrent = Kit.Area(page.Overlay, 0, 0).Bottom(560),
        };
        FillLeft(page);
        FillRight(page);
        FillBars(page);
        return window;
    }

    /// <summary>A column on a dark ground, which sets its buttons off from the busy street.</summary>
    static Node Rail(Place parent)
    {
        // The ground is decoration only and must not block the pointer.
        var rail = Column(parent, HomeButton.Width, 0);
        rail.Add(new Shape { Style = new() { Form = new RoundForm(56), Top = new(0x8C24123A), Bottom = new(0x8C24123A) }, BlocksPointer = false });
        return rail;
    }

    /// <summary>
    /// The height starts at 0 and follows the content, because the column fits itself to it. The
    /// pivot sits on the top edge, so when ShrinkToFit scales the column it stays attached at the
    /// top: 1200 of content in a parent 900 high gives a scale of 0.75.
    /// </summary>
    static Node Column(Place parent, float width, float spacing)
    {
        var column = Kit.Column(parent, width, 0, spacing);
        column.Fits = true;
        column.Node.Rect.Pivot = new(0.5f, 1);
        column.Add<ShrinkToFit>();
        return column.Node;
    }

    /// <summary>
    /// The pulse runs on the outer area and the button sits on the body inside it, so the whole
    /// button swells by 4 percent and back every 1.6 seconds. The caption starts empty; the
    /// presenter writes the level's name into it.
    /// </summary>
    static Button BuildPlay(Place window)
    {
        const float width = 560, height = 190;
        var call = Kit.Area(window, width, height).Bottom(UIMainMenuTab.BarHeight + 94);
        call.Add(new ScaleLoopFollowCurve { Duration = 1.6f, Curve = Curve.Of((0, 1), (0.5f, 1.04f), (1, 1)) });
        var body = Kit.Body(call, width, height, Look.Go.ForHeight(height), blocksPointer: true);
        var play = body.Add<Button>();
        body.Add<ButtonBehaviour>();
        body.Add<HurryShow>();
        var caption = Kit.Text(body, "", Look.ButtonText with { Size = 84 }).Fill(new Edges(44, 14, 44, 34));
        // Play is locked for a moment at every return from a level. If it turned grey like other buttons, it would flicker.
        play.LookChanged += () => caption.Alpha = play.IsInteractable ? 1 : 0.55f;
        return play;
    }

    /// <summary>
    /// Starts hidden. ShowLevel turns on the tag that fits the level's type, or neither.
    /// </summary>
    static Node Tag(Button play, int textId, ShapeStyle style) => Kit.Note(play, textId, style).Size(340, 60).Bottom(-28).Hidden().Node;

    /// <summary>
    /// The life counter gets the label, icon and button of this very chip, and a small note below
    /// it, hidden at first, for the remaining time.
    /// </summary>
    static Shape AddLives(Place window)
    {
        var chip = Kit.Chip(window, "heart", plus: true).TopLeft(230, 40);
        var next = Kit.Note(chip, "").Size(170, 44).Bottom(-44).Hidden();
        chip.Node.Add(new UICurrenctLife
        {
            currencyType = CurrencyType.Life,
            txtResource = chip.Label(),
            imgIcon = chip.Icon(),
            btnAdd = chip.Button(),
            showRerealLife = true,
            TimeRemain = next.Node,
            TimeRemainCount = next.Label(),
        });
        CountNotification.Build(chip, new LifeNotificationCondition()).MainNotification.TopLeft(24, -28);
        return chip;
    }

    static Shape AddCoins(Place window)
    {
        // The counter component must already be on the chip that CoinCounter returns; without it
        // the next line throws.
        var chip = CoinCounter.PlaceAtHome(CoinCounter.OnPage(window, plus: true));
        chip.Get<UICurrencyCoin>()!.coinParticle = Kit.Area(chip, 0, 0).Left(12).Hidden().Add<CoinFlight>();
        return chip;
    }
}
