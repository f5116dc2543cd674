/*
 * Builds the window shown before a level and hands its controls to the presenter as a UIView,
 * which has to be set before Initialize writes the level name and binds the buttons. Build makes
 * the card and calls Booster once for each toggle. Booster stacks the toggle's tile over a timed
 * selector made by Endless, and Build passes the toggles on as Boosters. Components join their
 * nodes only after their references are filled in, so they find them on their first run.
 */
namespace Tavolix.UiLevel;

public static partial class ModalStartGameContext
{
    const int Choose = 1075, PlayText = 1000;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Label LevelTxt { get; init; }
        public required Button PlayBtn { get; init; }
        /// <summary>
        /// CloseBtn1 sits on the card and CloseBtn2 is the area around it; the presenter binds both
        /// to CloseModal.
        /// </summary>
        public required Button CloseBtn1 { get; init; }
        public required Button CloseBtn2 { get; init; }
        public required Button InfoBtn { get; init; }
        /// <summary>
        /// The presenter walks this list when the window has come in and sets SellsFrom on each, so
        /// a toggle left out would miss the short pause before selling.
        /// </summary>
        public required IReadOnlyList<ButtonBoosterStart> Boosters { get; init; }
    }

    [Template(nameof(ModalStartGame))]
    static ModalStartGame Build()
    {
        var window = Kit.Window<ModalStartGame>();
        var around = Kit.Around(window);
        // Words.Level is only a first text: the card's label is handed over as LevelTxt, and
        // Initialize puts the level's name there.
        var card = Kit.HostedCard(window, 1050, Words.Level, "chef", "idle", out var chef, middle: -300);
        chef.Node.LocalScale = new(1.25f);
        Kit.Text(card, Choose, Look.Text with { Size = 50 }).Top(105);
        var row = Kit.Row(Kit.Field(card, 800, 550).Top(190), 800, 550, 50);
        ButtonBoosterStart[] boosters =
        [
            Booster(row, new ButtonBoosterStartPack(), SpecialResourceType.InfiniteExtraPack),
            Booster(row, new ButtonBoosterStartTime(), SpecialResourceType.InfiniteExtraTime),
        ];
        UIExtraRewardCount.Build(window).TopLeft(60, 150);
        CoinCounter.OnWindow(window);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            LevelTxt = card.Label(),
            PlayBtn = Kit.Button(card, Look.Go, PlayText, width: 460, height: 190).Bottom(60, 70),
            InfoBtn = Kit.InfoButton(card, 130).BottomLeft(90, 90),
            CloseBtn1 = Kit.CloseButton(card),
            CloseBtn2 = around,
            Boosters = boosters,
        };
        return window.SteppingAside();
    }

    /// <summary>
    /// Makes one column of the row: the tile is 350 high at the top, the timed button 110 at the
    /// bottom, which leaves 20 of the 480 between them.
    /// </summary>
    static ButtonBoosterStart Booster(Place row, ButtonBoosterStart toggle, SpecialResourceType endless)
    {
        const float width = 320;
        var column = Kit.Area(row, width, 480);
        var item = Kit.ListItem(column, width, 350).Top(0);
        item.BlocksPointer = true;
        var button = item.Add<Button>();
        toggle.MainButton = button;
        item.Add<ButtonBehaviour>();
        // This layer fills the tile and carries its own ticked check box, so showing this one node
        // marks the tile. The empty box of DeselectObject is made by the same helper and lies at
        // the same place.
        toggle.SelectObject = Kit.ListItem(button, width, 350, isChosen: true).Fill().Hidden().Node;
        Kit.Icon(button, "booster-extra-pack", 200).At(0, 50).Picture = ItemGlobalConfig.Instance.GetItemSprite(toggle.BoosterType);
        toggle.TextBoosterCount = Kit.Badge(button, "", Look.Go).Size(84, 66).TopRight(-18, -20).Hidden().Label();
        toggle.TextBoosterCount.Style = Look.Number;
        toggle.DeselectObject = CheckBox(button).Hidden().Node;
        Kit.Icon(CheckBox(toggle.SelectObject), "tick", 100).At(8, 10);

        toggle.LockObject = Kit.Area(button, width, 350).Named("Lock");
        Kit.Icon(toggle.LockObject, "lock", 130).At(58, 0);
        toggle.TextLevelUnlock = Caption(toggle.LockObject);
        toggle.DurationObject = Kit.Area(button, width, 350).Named("Duration").Hidden();
        toggle.TextTimeDuration = Caption(toggle.DurationObject);

        // NotEnoughObject is a child of the price with the same 230 by 80, so it covers the normal
        // colour when shown and goes away whenever the price is hidden.
        toggle.BuyObject = Price(button, Look.Go).Bottom(20).Named("Buy").Hidden().Node;
        toggle.NotEnoughObject = Price(toggle.BuyObject, Look.Warning).Named("NotEnough").Node;
        Kit.Icon(toggle.BuyObject, "coin", 64).Right(28);
        // The wide edge of 90 keeps the number off the coin, which is 64 wide and 28 from the
        // right.
        toggle.TextCost = Kit.Text(toggle.BuyObject, "", Look.Number).Fill(new Edges(24, 0, 90, 4));

        toggle.Endless = Endless(column, width, endless);
        // The toggle is added last, when its texts, objects and Endless are all set.
        return button.Node.Add(toggle);

        static Shape CheckBox(Place tile) => Kit.Field(tile, 76, 76).Bottom(22);
        static Label Caption(Place tile) => Kit.Text(tile, "", Look.Amount with { Size = 52 }).Size(280, 80).Bottom(20);
        static Shape Price(Place parent, ShapeStyle style) =>
            Kit.Body(parent, 230, 80, style.ForHeight(80) with { Form = Form.Capsule, Depth = 0, Shine = default, Shadow = default });
    }

    /// <summary>
    /// The badge starts hidden, and ChangeAmount later switches the parent of amountTxt, so the
    /// label has to stay a direct child of the badge. The duration starts 140 from the left to
    /// clear the icon, which ends at 44 + 90 = 134.
    /// </summary>
    static ExtraBoosterSelector Endless(Place column, float width, SpecialResourceType type)
    {
        var button = Kit.BareButton(column, Look.Second, width, 110).Bottom(0);
        var selector = new ExtraBoosterSelector
        {
            boosterType = type,
            boosterButton = button,
            boosterIcon = Kit.Icon(button, "special-infinite-extra-pack", 90).Left(44, 4),
            durationTxt = Kit.Text(button, "", Look.Number).Fill(new Edges(140, 0, 24, 12)),
            amountTxt = Kit.Badge(button, "").Hidden().Label(),
            selectedIcon = Kit.Icon(button, "tick", 64).TopLeft(-16, -16).Hidden().Node,
        };
        button.Node.Add(selector);
        return selector;
    }
}
