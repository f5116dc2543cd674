/*
 * Creates the widgets for all boosters under one parent and sorts them into those of the bar,
 * those of the start, and the revive. The constructor does all the building; afterwards the lists
 * and Revive only hand the widgets out. Each widget fills the parent and gets its places, figures
 * and groups assigned here, while its own class runs the show. The level's clock is shared: time
 * flights aim at it, and the frozen plate is hung beside it.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.UiLevel;

/// <summary>Builds the widgets that show boosters at work, in front of the board.</summary>
sealed class BoosterShows
{
    const int TapSkewerText = 1076, TapIceText = 1180;

    readonly Node clock;

    /// <param name="clock">The level's own, which gets the time that boosters bring.</param>
    public BoosterShows(Node parent, Node clock)
    {
        // Must come before the lists, because FreezeClock and Flight read the field while they
        // build.
        this.clock = clock;
        // FreezeClock alone passes HideContent: false, and it is also the one widget of this list
        // that is not switched off while being built.
        OfBar =
        [
            new(BoosterType.FreezeClock, FreezeClock(parent), HideContent: false),
            new(BoosterType.Pack, Pop<UsePackBooster>(parent, "booster-pack")),
            new(BoosterType.IndicatedPack, IndicatedPack(parent)),
            new(BoosterType.Swap, Swap(parent)),
            new(BoosterType.Wand, Wand(parent)),
        ];
        OfStart =
        [
            new(BoosterType.ExtraPack, Pop<UseExtraPack>(parent, "booster-extra-pack")),
            new(BoosterType.ExtraTime, ExtraTime(parent)),
        ];
        // Belongs to neither list and stays active. It shares the clock's flight with ExtraTime.
        Revive = Widget<UseRevive>(parent);
        Revive.Clock = Flight(Revive.Node);
    }

    public IReadOnlyList<UIUseBooster> OfBar { get; }
    public IReadOnlyList<UIUseBooster> OfStart { get; }
    public UseRevive Revive { get; }

    /// <summary>
    /// The zero size does not matter, as Fill stretches the widget over its parent. Distances
    /// inside it therefore run from the parent's edges.
    /// </summary>
    static T Widget<T>(Node parent) where T : UseBooster, new() => Kit.Area(parent, 0, 0).Fill().Named(typeof(T).Name).Add<T>();

    static T Pop<T>(Node parent, string picture) where T : UseBooster, new()
    {
        var widget = Widget<T>(parent);
        // Switched off before BoosterPop is added, because that one starts its show whenever it is
        // enabled.
        widget.Node.Hidden();
        var place = Kit.Area(widget, 10, 10).Named("Pop");
        var sparkles = Kit.Area(place, 10, 10).Add<Particles>();
        sparkles.Style = Sparkles;
        // Beside the sparkles and not around them, so that BoosterPop's scaling of the picture
        // leaves the burst at full size.
        var shown = Kit.Area(place, 10, 10);
        Glow(shown, 620);
        Kit.Icon(shown, picture, 300);
        place.Add(new BoosterPop { Picture = shown, Sparkles = sparkles });
        return widget;
    }

    static UseIndicatedPackBooster IndicatedPack(Node parent)
    {
        var widget = Widget<UseIndicatedPackBooster>(parent);
        // The icon below ends at 40 + 150 = 190, so a left margin of 210 keeps the text 20 units
        // clear of it.
        var hint = TapHint(widget, TapSkewerText, new Edges(210, 0, 130, 14));
        Kit.Icon(hint.Node, "booster-indicated-pack", 150).Left(40, 12);
        widget.Node.IsActive = false;
        return widget;
    }

    static UseSwapBooster Swap(Node parent)
    {
        var widget = Widget<UseSwapBooster>(parent);
        widget.Node.IsActive = false;
        // Hidden on its own as well, so switching the widget on does not yet show the figure.
        widget.BoosterObj = Kit.Area(widget, 10, 10).At(0, -60).Hidden();
        widget.BoosterCG = widget.BoosterObj.Add<Group>();
        Glow(widget.BoosterObj, 900);
        widget.SkeletonGraphic = Figure(widget.BoosterObj, "swap");
        return widget;
    }

    static UseWandBooster Wand(Node parent)
    {
        var widget = Widget<UseWandBooster>(parent);
        widget.Node.IsActive = false;
        // Found by the name under which BreakableMark is registered below.
        widget.highLightPrefab = Template.Find(nameof(BreakableMark));
        widget.highLightParent = Kit.Area(widget, 10, 10).Named("Marks");
        widget.EffectCG = TapHint(widget, TapIceText, new Edges(50, 0, 270, 14));
        // The second number runs to the right: 290 up and 205 right of the middle.
        widget.BoosterRoot = Kit.Area(widget, 10, 10).Bottom(290, 205);
        widget.BoosterHide = Kit.Area(widget, 10, 10).Bottom(-420, 420);
        // Starts on the same spot as BoosterHide, wholly below the widget's lower edge.
        widget.BoosterTrs = Kit.Area(widget, 10, 10).Bottom(-420, 420);
        widget.TorchSkeletonGraphic = Figure(widget.BoosterTrs, "torch");
        // Overshoots to 1.08 at 0.7 and settles on 1.
        widget.customCurve = Curve.Of((0, 0), (0.7f, 1.08f), (1, 1));
        return widget;
    }

    [Template(nameof(BreakableMark))]
    static Node BreakableMark()
    {
        // Kit.Area makes a child of the new node, and Parent leads back to that node. The mark is
        // thus the node itself, and the light lies beside the area.
        var mark = Kit.Area(new Node(nameof(BreakableMark)), 10, 10).Parent!;
        var light = Kit.Icon(mark, "board/slot-light").NativeSize();
        light.Node.Add(new ScaleLoopFollowCurve { Duration = 0.9f });
        return mark;
    }

    UseFreezeClockBooster FreezeClock(Node parent)
    {
        var widget = Widget<UseFreezeClockBooster>(parent);
        widget.Snow = Snow(widget);
        // Hangs on the clock's parent, which must exist by now, and not in the widget. Hiding the
        // widget would leave it standing, so it has a group of its own in EffectingObj.
        var frozen = Kit.Body(clock.Parent!, 330, 92, Look.Second.ForHeight(92) with { Form = Form.Capsule }).At(10, 0).Named("Frozen");
        widget.TimerSlider = Kit.Bar(frozen, 210, 22, Look.Quiet).Bottom(10, 26);
        widget.TimerTxt = Kit.Text(frozen, "", Look.Number with { Size = 50 }).Size(220, 56).Top(6, 26);
        Kit.Icon(frozen, "booster-freeze-clock", 124).Left(-42);
        widget.EffectingObj = frozen.Add<Group>();

        widget.BoosterRoot = Kit.Area(widget, 10, 10).At(0, 60);
        widget.BoosterDrop = Kit.Area(widget, 10, 10).Top(76);
        widget.BoosterTrs = Kit.Area(widget, 10, 10).At(0, 60);
        widget.BoosterCG = widget.BoosterTrs.Add<Group>();
        Glow(widget.BoosterTrs, 800);
        Kit.Icon(widget.BoosterTrs, "clock", 330);
        widget.FreezeIcon = Kit.Icon(widget.BoosterTrs, "boosters/clock-ice", 400);
        widget.FreezeIcon.FillFrom = FillFrom.Bottom;
        return widget;
    }

    UseExtraTime ExtraTime(Node parent)
    {
        var widget = Widget<UseExtraTime>(parent);
        widget.Node.IsActive = false;
        widget.Clock = Flight(widget.Node);
        return widget;
    }

    ClockFlight Flight(Node widget)
    {
        var hold = Kit.Area(widget, 10, 10).At(0, -20);
        // Starts exactly where the hold lies, but hidden; the hold itself draws nothing.
        var flying = Kit.Area(widget, 10, 10).At(0, -20).Named("Clock").Hidden();
        Glow(flying, 800);
        var flight = new ClockFlight
        {
            SkeletonGraphic = Figure(flying, "clock-time"),
            ClockObj = flying,
            ClockCG = flying.Add<Group>(),
            ClockTrs = flying,
            ClockHoldTrs = hold,
            TimeTrs = clock,
            XCurve = Curve.Of((0, 0), (0.25f, -150), (0.6f, 90), (1, 10)),
            YCurve = Curve.Of((0, 0), (0.25f, -0.12f), (1, 1)),
        };
        widget.Add(flight);
        return flight;
    }

    /// <summary>Lies over the booster bar, which rests meanwhile.</summary>
    static Group TapHint(Place widget, int textId, Edges margins)
    {
        var hint = Kit.Body(widget, 1010, 156, Look.Reward.ForHeight(156) with { Form = Form.Capsule }).Bottom(12).Named("Hint");
        Kit.Text(hint, textId, Look.Title with { Size = 72 }).Fill(margins);
        // At its peak of 1.04 the 1010 wide hint spans about 1050, still within the canvas of
        // 1080. The curve begins and ends on 1, so a repeat does not jump.
        hint.Node.Add(new ScaleLoopFollowCurve { Duration = 1.4f, Curve = Curve.Of((0, 1), (0.5f, 1.04f), (1, 1)) });
        return hint.Node.GetOrAdd<Group>();
    }

    static Puppet Figure(Node parent, string name)
    {
        var puppet = Kit.Area(parent, 10, 10).Add<Puppet>();
        puppet.Figure = name;
        // Leaves the pointer to whatever lies under the figure.
        puppet.BlocksPointer = false;
        return puppet;
    }

    static void Glow(Node parent, float size) => Kit.Icon(parent, "boosters/glow", size).Color = new SKColor(0xff, 0xe2, 0x9a, 230);

    static Particles Snow(Place parent)
    {
        // The flakes start 40 units above the upper edge. Directions spread 15 degrees to either
        // side of 270, and the alpha is 0 at both ends of a life, so no flake pops in or out.
        var snow = Kit.Area(parent, 10, 10).Top(-40).Add<Particles>();
        snow.Style = new ParticleStyle
        {
            Pictures = [Kit.Picture("effects/glow")],
            Rate = 16,
            Area = new Vector2(1900, 40),
            Life = (5, 7),
            Speed = (170, 320),
            Direction = (255, 285),
            Size = (0.05f, 0.13f),
            AlphaOverLife = Curve.Of((0, 0), (0.1f, 0.9f), (0.8f, 0.7f), (1, 0)),
            Colors = [SKColors.White, new SKColor(0xbf, 0xe9, 0xff)],
        };
        return snow;
    }

    /// <summary>
    /// Makes a new style on each read, so no two widgets share one. It has a burst and sets no
    /// rate; BoosterPop calls Play once the picture has grown.
    /// </summary>
    static ParticleStyle Sparkles => new()
    {
        Pictures = [Kit.Picture("effects/sparkle"), Kit.Picture("effects/star-small")],
        Burst = 22,
        Life = (0.4f, 0.9f),
        Speed = (260, 760),
        Drag = 3,
        Pull = new Vector2(0, -400),
        Size = (0.5f, 1.1f),
        Turn = (0, 90),
        Spin = (-160, 160),
        SizeOverLife = Curve.Of((0, 0.4f), (0.25f, 1), (1, 0.2f)),
        Colors = [SKColors.White, new SKColor(0xff, 0xe0, 0x7a)],
    };
}
