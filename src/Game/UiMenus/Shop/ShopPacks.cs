/*
 * Builds the cards of the shop, from the wide bundle to the small heap of coins. A card is framed,
 * given its labels, item places and buy button, and then Complete adds the UIShopPack that holds
 * them; Offer adds a ShopOfferPack instead. Names, amounts and prices are built as empty texts, to
 * be filled later. Item places must stand in the order of the package's resources, since
 * PackageSale.ShowItems fills place i with resource i.
 */
namespace Tavolix.UiMenus;

/// <summary>Builds the cards on the shop's shelves.</summary>
static class ShopPacks
{
    public const float Width = 880, Height = 412, CoinsWidth = 280, CoinsHeight = 416;
    const float SmallHeight = 500;
    /// <summary>
    /// Counts the large amount too: a bundle has that one and five places beside it.
    /// </summary>
    const int MostItems = 6, NoAdsPromise = 2601;

    /// <summary>
    /// A copy of Look.Second with another gradient; Look.Second itself stays as it is.
    /// </summary>
    static readonly ShapeStyle royal = Look.Second with { Top = new(0xFFC99BFF), Bottom = new(0xFF7D49CF) };

    /// <summary>A bundle: its first resource large, the others in a row beside it.</summary>
    public static UIShopPack Pack(Place parent, PackageName package, bool isPopup = false)
    {
        var (card, name, items, buy) = Bundle(parent, package);
        return Complete(card, package, buy, name, items, isPopup);
    }

    /// <summary>The same for the offer that the player alone has, while it lasts.</summary>
    public static ShopOfferPack Offer(Place parent, OfferScriptableObject offer)
    {
        // Does not go through Complete, so an offer has no tag and no advert icon or cooldown.
        var (card, name, items, buy) = Bundle(parent, offer.PackageName);
        return card.Node.Add(new ShopOfferPack
        {
            Offer = offer,
            TextName = name,
            TextTimeOffer = Kit.Timer(card, width: 290).TopRight(30, 18).Label(),
            TextPrice = buy.Label(),
            UIItemInfoArray = items,
            ButtonPurchase = buy,
        });
    }

    /// <summary>Coins alone, in heaps: the larger the better.</summary>
    public static UIShopPack Coins(Place parent, PackageName package)
    {
        var card = Frame(parent, CoinsWidth, CoinsHeight, Look.Quiet);
        Kit.Icon(card, Heap(package), 180).Top(34);
        var amount = Amount(Kit.Text(card, "", Look.Amount with { Size = 56 }).Size(260, 70).Top(216));
        // A heap has no label for its name, hence the null.
        return Complete(card, package, Buy(card, 236, 92).Bottom(26), null, [amount]);
    }

    /// <summary>A line across the shelf, for what is small.</summary>
    public static UIShopPack Line(Place parent, PackageName package)
    {
        var card = Frame(parent, Width, 176, Look.Quiet);
        Kit.Icon(card, Heap(package), 150).Left(20, 4);
        var amount = Kit.Area(card, 330, 80).Left(190, -27);
        var item = new UIItemInfo
        {
            ImageItem = Kit.Icon(amount, "coin", 66).Left(0),
            TxtItemAmount = Kit.Text(amount, "", Look.Amount with { Size = 60 }).Leftwards().Size(250, 80).Left(78, 2),
        };
        // The item sits on the area around coin and number, so hiding its node hides both.
        amount.Add(item);
        var name = Kit.Text(card, "", Look.Text with { Size = 44 }).Leftwards().Size(320, 60).Left(190, 36);
        return Complete(card, package, Buy(card, 300, 104, margin: 50).Right(26, 6), name, [item]);
    }

    /// <summary>The pack that removes forced adverts.</summary>
    public static UIShopPack NoAds(Place parent, PackageName package)
    {
        var card = Frame(parent, Width, 200, royal);
        Kit.Icon(card, "special-no-ads", 150).Left(22, 4);
        var name = Kit.Text(card, "", Look.Heading with { Size = 52 }).Leftwards().Size(370, 70).TopLeft(190, 20);
        Kit.Text(card, NoAdsPromise, Look.Small with { Size = 30 }).Leftwards().Size(370, 80).TopLeft(190, 88);
        // There are no item places, because this pack shows a promise in words and no amounts.
        return Complete(card, package, Buy(card, 270, 104).Right(26, 6), name, []);
    }

    /// <summary>A large pack with smaller ones of its kind beneath it.</summary>
    public static UIShopPack Family(Place parent, PackageName package, params PackageName[] members)
    {
        var column = Kit.Column(parent, Width, 0, 24);
        column.Fits = true;
        var pack = Pack(column, package);
        var row = Kit.Grid(column, Width, 0, CoinsWidth);
        row.Cell = new(CoinsWidth, SmallHeight);
        row.Fits = true;
        // The index picks the picture: the first member gets coins-pile-1, the third coins-pile-3.
        // AddRange runs the query at once, so the cards are built here and in order.
        pack.SubPack.AddRange(members.Select((member, i) => Small(row, member, i)));
        return pack;
    }

    /// <summary>Names the shelves below it.</summary>
    public static void Heading(Place parent, int textId)
    {
        var rail = Kit.Area(parent, Width, 76);
        // Made before the plate with the text, which therefore lies over it.
        Kit.Body(rail, Width, 18, Look.Reward.ForHeight(18) with { Shine = default });
        Kit.Text(Kit.Body(rail, 440, 84, Look.Counter), textId, Look.Heading with { Size = 50 }).Fill(new Edges(30, 0, 30, 4));
    }

    static UIShopPack Small(Place parent, PackageName package, int place)
    {
        var card = Frame(parent, CoinsWidth, SmallHeight, Look.Quiet);
        var name = Kit.Text(card, "", Look.Text with { Size = 34 }).Size(250, 60).Top(22);
        Kit.Icon(card, $"coins-pile-{place + 1}", 120).Top(78);
        var coins = Amount(Kit.Text(card, "", Look.Amount).Size(250, 60).Top(196));
        // Four items at size 0.58 are about 63.8 by 89.3, which fits the cells of 64 by 90, and 4
        // * 64 = 256 fits the width of 260.
        var others = Kit.Grid(card, 260, 96, 0).Top(262);
        others.Cell = new(64, 90);
        others.Spacing = default;
        // Five places: the coins come first, so the package's first resource must be its coins.
        UIItemInfo[] places = [coins, .. Enumerable.Range(0, 4).Select(_ => Item(others, 0.58f))];
        var pack = Complete(card, package, Buy(card, 236, 92).Bottom(26), name, places);
        // Set afterwards, as the pack exists only once Complete has made it.
        pack.GridLayoutGroup = others;
        return pack;
    }

    /// <summary>One of the things in a package.</summary>
    /// <param name="isCounted">Reads "x3" rather than "3".</param>
    /// <param name="letters">The style of the amount, for a ground that is not cream.</param>
    public static UIItemInfo Item(Place row, float size = 1, bool isCounted = true, TextStyle? letters = null)
    {
        // All measures grow with size, the letters too, so an item keeps its proportions.
        var place = Kit.Area(row, 110 * size, 154 * size);
        var item = isCounted ? new UIItemInfo_WithX() : new UIItemInfo();
        item.ImageItem = Kit.Icon(place, "coin", 98 * size).Top(2);
        item.TxtItemAmount = Kit.Text(place, "", (letters ?? Look.Amount) with { Size = 40 * size }).Size(112 * size, 52 * size).Bottom(2);
        return place.Add(item);
    }

    /// <summary>Buys; its label is the price.</summary>
    public static Button Buy(Place parent, float width, float height, float margin = 20)
    {
        var buy = Kit.BareButton(parent, Look.Go, width, height);
        // Letters are half as high as the button, 50 for a height of 100. The text is empty, but
        // it must be there: Complete and Offer find it through buy.Label().
        Kit.Text(buy, "", Look.ButtonText with { Size = height * 0.5f }).Fill(new Edges(margin, 0, margin, height * 0.1f));
        return buy;
    }

    /// <summary>Makes a card a <see cref="UIShopPack"/>: adds its tag, and the icon and cooldown of a pack paid by an advert.</summary>
    public static UIShopPack Complete(Place card, PackageName package, Button buy, Label? name, IReadOnlyList<UIItemInfo> items, bool isPopup = false)
    {
        // Hangs on the button, so it moves and hides with it. The button must have its final place
        // before this method is called, because Thanks copies its rectangle.
        var wait = Kit.Timer(buy, width: 200).Bottom(-30);
        // The tag is at most 340 wide and stays 40 narrower than the card: 240 on a card of 280,
        // 340 on one of 880. The purchased mark is made for popups alone and is null elsewhere.
        return card.Node.Add(new UIShopPack
        {
            PackageName = package,
            IsPopup = isPopup,
            PackageNameTxt = name,
            UIItemInfos = items,
            PurchaseBtn = buy,
            TxtPackPrice = buy.Label(),
            AdsPurchaseObject = Kit.Icon(buy, "ad", 84).TopLeft(-30, -30).Node,
            AdsWaitingObject = wait.Node,
            TxtAdsWaitingCondition = wait.Label(),
            PurchasedObject = isPopup ? Thanks(buy) : null,
            Tag = Kit.Note(card, "", Look.Warning).Size(Math.Min(card.Node.Rect.Width - 40, 340), 56).TopRight(20, -28),
        });
    }

    /// <summary>The purchased mark, in the button's place.</summary>
    static Node Thanks(Button buy)
    {
        const int thankYou = 1113;
        var from = buy.Node.Rect;
        // Laid beside the button under the same parent and hidden, not put inside it, so that it
        // can be seen while the button is not.
        var to = Kit.Row(buy.Node.Parent!, 0, 0, 16).Hidden().Node.Rect;
        to.AnchorMin = from.AnchorMin;
        to.AnchorMax = from.AnchorMax;
        to.Size = from.Size;
        to.Offset = from.Offset;
        Kit.Icon(to.Node, "tick", 80);
        // Leaves 80 for the tick and 16 for the gap of the row: beside a button 420 wide the text
        // gets 324.
        Kit.Text(to.Node, thankYou).Size(from.Width - 96, from.Height);
        return to.Node;
    }

    /// <summary>
    /// Takes frame and picture from the package; the overload below leaves both to the caller.
    /// </summary>
    static (Shape Card, Label Name, IReadOnlyList<UIItemInfo> Items, Button Buy) Bundle(Place parent, PackageName package) =>
        Bundle(parent, LookOf(package).Frame, Kit.Picture(LookOf(package).Picture));

    public static (Shape Card, Label Name, IReadOnlyList<UIItemInfo> Items, Button Buy) Bundle(
        Place parent, ShapeStyle frame, Picture picture)
    {
        // What is left beside the front picture is 880 - 28 - 230 = 622.
        const float head = 92, edge = 14, front = 230, beside = Width - 2 * edge - front, price = 420;
        var card = Frame(parent, Width, Height, frame);
        // 412 - 92 - 14 - 6 = 300 high and 20 above the lower edge, so the top 92 of the card stay
        // free for the name.
        var inside = Kit.Body(card, Width - 2 * edge, Height - head - edge - 6, Look.Item with { OutlineWidth = 0, Shadow = default })
            .Bottom(edge + 6);
        // The gift merely gives the icon its start; the picture passed in replaces it at once.
        Kit.Icon(inside, "gift", 196).TopLeft(22, 14).Picture = picture;
        var amount = Amount(Kit.Text(inside, "", Look.Amount with { Size = 60 }).Size(front, 74).BottomLeft(5, 12));
        // Five items of 110 with four gaps of 8 take 582 of the 622.
        var others = Kit.Row(inside, beside, 154, 8).TopRight(0, 10);
        // The large amount comes first, so it shows the package's first resource. The button's
        // right margin is (622 - 420) / 2 = 101, which centres it beneath the row of items.
        return (card,
            Kit.Text(card, "", Look.Heading with { Size = 54 }).Leftwards().Size(490, 80).TopLeft(34, 10),
            [amount, .. Enumerable.Range(1, MostItems - 1).Select(_ => Item(others))],
            Buy(inside, price, 100).BottomRight((beside - price) / 2, 22));
    }

    /// <summary>
    /// The item sits on the text itself and has no ImageItem, since the card shows its own large
    /// picture.
    /// </summary>
    static UIItemInfo Amount(Label text) => text.Node.Add(new UIItemInfo { TxtItemAmount = text });

    /// <summary>
    /// Subtracting enum values gives a number: coin1 yields coins-pile-1 and coin7 coins-pile-7, as
    /// long as the coins are consecutive in PackageName.
    /// </summary>
    static string Heap(PackageName package) => $"coins-pile-{package - PackageName.coin1 + 1}";

    /// <summary>
    /// Packages without an arm of their own, such as bigbundle, get the last one. The range arm
    /// goes by the enum's numbers, so whatever lies between newlimitedpack1 and newlimitedpack4
    /// falls under it.
    /// </summary>
    static (ShapeStyle Frame, string Picture) LookOf(PackageName package) => package switch
    {
        PackageName.starterpack => (Look.Reward, "chest-open"),
        PackageName.limitedpack => (Look.Warning, "gift"),
        PackageName.schooltotalsale => (Look.Second, "coins-pile-5"),
        PackageName.revivepack => (Look.Warning, "coins-pile-2"),
        PackageName.greatbundle => (Look.Second, "coins-pile-4"),
        PackageName.ultrabundle => (royal, "coins-pile-5"),
        PackageName.superiorbundle => (Look.Warning, "coins-pile-6"),
        PackageName.legendarybundle => (Look.Reward, "coins-pile-7"),
        >= PackageName.newlimitedpack1 and <= PackageName.newlimitedpack4 => (Look.Reward, "coins-pile-3"),
        _ => (Look.Go, "coins-pile-3"),
    };

    /// <summary>
    /// Gives the cards one shape, outline and depth, while the colours come from the style; the
    /// with makes a copy, so the style passed in is not changed.
    /// </summary>
    static Shape Frame(Place parent, float width, float height, ShapeStyle style) =>
        Kit.Body(parent, width, height, style with { Form = new RoundForm(46), OutlineWidth = 7, ShineWidth = 8, Depth = 10 });
}
