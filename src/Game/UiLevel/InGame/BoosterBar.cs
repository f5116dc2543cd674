/*
 * Builds the plank of booster buttons at the bottom of the level screen. Build lays out the board
 * and makes one button for each entry of the list; Button assembles icons, labels and hand and
 * passes them to a BoosterSelector, which fills them in and answers presses. The selectors come
 * back without their Show, which the caller has to set before a press can be judged.
 */
using SkiaSharp;

namespace Tavolix.UiLevel;

static class BoosterBar
{
    const float ButtonWidth = 164, ButtonHeight = 138, Overhang = 20;

    /// <summary>
    /// Buttons join the row, and selectors are returned, in this order.
    /// </summary>
    static readonly BoosterType[] boosters =
        [BoosterType.Pack, BoosterType.Swap, BoosterType.FreezeClock, BoosterType.Wand, BoosterType.IndicatedPack];

    public static BoosterSelector[] Build(Place screen)
    {
        var style = Look.Board with { Rim = new(0xFFB5714D), RimWidth = 7 };
        var board = Kit.Area(screen, 1080, BoardZone.BarHeight).Bottom(0).Named("Boosters");
        // The plank reaches past the window's edges, which hide its outline there.
        Kit.Body(board, 0, BoardZone.BarHeight + Overhang, style, blocksPointer: true).Bottom(-Overhang).AsWideAsWindow(40);
        var row = Kit.Row(board, 1040, ButtonHeight, 38).Top(14);
        return [.. boosters.Select(booster => Button(row, booster))];
    }

    static BoosterSelector Button(Place row, BoosterType type)
    {
        var button = Kit.BareButton(row, Look.Quiet, ButtonWidth, ButtonHeight).Named(type.ToString());
        var place = Kit.Icon(button, "lock", 106).At(0, 8);
        place.Color = new SKColor(0x8f, 0x62, 0x4a, 70);
        // The lock is only a first picture: the selector's OnCreated puts the booster's sprite on
        // this icon and on the faint one that marks its place.
        var icon = Kit.Icon(button, "lock", 112).At(0, 8);

        var locked = Kit.Area(button, ButtonWidth, ButtonHeight).Named("Locked");
        Kit.Icon(locked, "lock", 70).At(0, 20);
        var unlockLevel = Kit.Text(locked, "", Look.Amount with { Size = 34 }).Size(140, 44).Bottom(10);

        var amount = Kit.Badge(button, style: Look.Go);
        var more = Kit.Note(button, "", Look.Go).Size(132, 50).Bottom(-14).Named("More");

        var hand = Kit.Area(button, 10, 10).At(0, 30).Named("Hand").Hidden();
        PointingHand(hand);

        // Filled in before it joins the node, because OnCreated relies on the type, the icons, the
        // labels and the button.
        var selector = new BoosterSelector
        {
            BoosterType = type,
            BoosterCG = button.Node.GetOrAdd<Group>(),
            BoosterIcon = icon,
            BoosterIcon2 = place,
            BoosterAmountTxt = amount.Label(),
            BoosterUnlockLvTxt = unlockLevel,
            BoosterPriceTxt = more.Label(),
            BoosterAmountObj = amount.Node,
            AddMoreBoosterObj = more.Node,
            LockedObj = locked,
            Button = button,
            TutorialHand = hand,
        };
        button.Node.Add(selector);
        return selector;
    }

    /// <summary>Adds a hand that presses the place from above, again and again.</summary>
    public static void PointingHand(Node place)
    {
        var hand = Kit.Area(place, 10, 10).Add<Puppet>();
        hand.Node.Angle = 155;
        hand.Figure = "hand";
        // Lets a press through to the button that the hand covers.
        hand.BlocksPointer = false;
        hand.Play("press", loop: true);
    }
}
