/*
 * Builds the two event offer windows and hands each one to its presenter as a finished UIView.
 * Each builder lays out its own card, then calls Complete, which finds the config row for the
 * window's type and runs the builder's callback once per offer to make the packs. Pack and Items
 * are the pieces that both callbacks share. The presenter reads View when it initializes, so View
 * has to be set before then.
 */
namespace Tavolix.Events;

// These windows open by themselves on coming home. So their prices keep off the place of the Play button, which a hand may be tapping.
public static partial class ModalEventOfferContext
{
    /// <summary>
    /// MostItems is the number of item views built for a pack, however many goods its offer holds.
    /// </summary>
    const int Oktoberfest = 3700, ChooseOne = 3701, TrickOrTreat = 3702, MostItems = 5;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required IReadOnlyList<EventOfferPack> OfferPackArray { get; init; }
        public required Label TextTime { get; init; }
        public required Button ButtonClose1 { get; init; }
        /// <summary>The area around the card.</summary>
        public required Button ButtonClose2 { get; init; }
    }

    /// <summary>A festival tent with several tables to choose from.</summary>
    [Template(nameof(ModalOktoberfest))]
    static ModalOktoberfest BuildOktoberfest()
    {
        var window = Kit.Window<ModalOktoberfest>(Theme.From(card: 0x3C8FDB, ribbon: 0xF0A020) with { Header = "offers/oktoberfest" });
        var around = Kit.Around(window);
        var card = Kit.Card(window, 980, 1600, Oktoberfest).At(0, -76);
        Festival.Host(card, "oktoberfest-host", 0, 0.98f);
        Kit.Text(card, ChooseOne, Look.Number).Size(880, 70).Top(522);
        // Three tables of 300 with two gaps of 22 take 944 of the 950 here, so a fourth offer
        // needs a new layout.
        var tables = Kit.Column(card, 900, 950, 22).Bottom(40);
        return Complete(window, card, around, 450, (row, offer) =>
        {
            var table = Kit.ListItem(tables, 900, 300);
            Kit.Icon(table, "offers/cloth").NativeSize().Left(14);
            Kit.Icon(table, "gift", 240).Left(28).Picture = offer.Picture;
            var name = Kit.Text(table, "", Look.Text with { Size = 36 }).Size(296, 96).BottomLeft(296, 30);
            var items = Kit.Row(table, 580, 154, 26).TopRight(20, 14);
            return Pack(table, row, offer, name, Items(items, 0.96f), ShopPacks.Buy(table, 270, 104).BottomRight(24, 28));
        });
    }

    /// <summary>One cauldron under the full moon.</summary>
    [Template(nameof(ModalPackHalloween))]
    static ModalPackHalloween BuildHalloween()
    {
        var window = Kit.Window<ModalPackHalloween>(Theme.From(card: 0x4D2C7A, ribbon: 0xF5821F) with { Header = "offers/halloween" });
        var around = Kit.Around(window);
        var card = Kit.Card(window, 960, 1274, TrickOrTreat).At(0, 118);
        Festival.Host(card, "witch", -230, 1.2f);
        var night = Festival.Opening(card);
        Festival.Twinkle(night, 840, 560, rate: 5);
        Kit.Icon(night, "offers/bats").NativeSize().At(190, 150).Node.Add(new Sway { Degrees = 6 });
        // The pack is laid straight onto the card and the night scene at fixed places, so this
        // layout suits a row with one offer; a second would land on top of the first.
        return Complete(window, card, around, 650, (row, offer) =>
        {
            var treat = Kit.Icon(night, "gift", 400).Bottom(20, 200);
            treat.Picture = offer.Picture;
            treat.Add<ScaleLoopFollowCurve>().Duration = 2.4f;
            var name = Kit.Text(card, "", Look.Heading with { Size = 66 }).Size(860, 100).Top(710);
            var items = Kit.Row(Kit.Field(card, 880, 250).Top(812), 840, 230, 36);
            return Pack(card, row, offer, name, Items(items, 1.4f, Look.Small), ShopPacks.Buy(card, 500, 160).Bottom(34));
        });
    }

    /// <summary>
    /// The row is matched by type name: ModalPackHalloween gets the row whose EventModal is
    /// "ModalPackHalloween", so renaming the class means changing the config too. With no match a
    /// new, unfilled row stands in for null.
    /// </summary>
    static T Complete<T>(T window, Shape card, Button around, float timerTop, Func<EventOfferConfig, EventOfferScriptableObject, EventOfferPack> pack)
        where T : ModalEventOffer
    {
        var row = Array.Find(EventOfferGlobalConfig.Instance.EventOfferConfigArray, row => row.EventModal == typeof(T).Name) ?? new();
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            OfferPackArray = [.. row.Offers.Select(offer => pack(row, offer))],
            TextTime = Kit.Timer(card, width: 340).Top(timerTop).Label(),
            ButtonClose1 = Kit.CloseButton(card),
            ButtonClose2 = around,
        };
        return window;
    }

    /// <summary>
    /// The first view is built with isCounted false and the other four with true.
    /// </summary>
    static UIItemInfo[] Items(Place row, float size, TextStyle? letters = null) =>
        [.. Enumerable.Range(0, MostItems).Select(i => ShopPacks.Item(row, size, isCounted: i > 0, letters))];

    /// <summary>
    /// The pack component joins the node of the given place: the offer's own table in the tent, the
    /// whole card at the cauldron.
    /// </summary>
    static EventOfferPack Pack(Place place, EventOfferConfig row, EventOfferScriptableObject offer, Label name, UIItemInfo[] items, Button buy) =>
        place.Node.Add(new EventOfferPack
        {
            EventName = row.EventName, Offer = offer, TextName = name, UIItemInfoArray = items, ButtonPurchase = buy,
        });
}
