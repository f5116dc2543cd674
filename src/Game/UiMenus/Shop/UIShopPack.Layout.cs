/*
 * Builds the shop card for one package and hands its parts to the UIShopPack that runs it. Pack
 * lays out the card with blank texts and a fixed set of item slots from Item. Name, price and
 * goods come later, when UIShopPack.Init looks the package up.
 */
namespace Tavolix.UiMenus;

static class ShopPacks
{
    public const float Width = 880, Height = 290;
    const int MostItems = 6;

    /// <summary>A package on a card of its own: its name, what is in it, and the button that buys it.</summary>
    public static UIShopPack Pack(Place parent, PackageName package)
    {
        var card = Kit.ListItem(parent, Width, Height);
        // Coins lie in heaps, the larger the better.
        bool isCoins = package is >= PackageName.coin1 and <= PackageName.coin7;
        // Name and items both start here. The name is 630 - left wide, so it ends at 630 either
        // way, short of the button and timer, which begin at 880 - 24 - 220 = 636.
        float left = isCoins ? 250 : 30;
        if (isCoins) Kit.Icon(card, $"coins-pile-{package - PackageName.coin1 + 1}", 210).Left(24, 4);
        var items = Kit.Row(card, 590, 150, 6).BottomLeft(left, 22);
        items.Along = Align.Start;
        var buy = Kit.BareButton(card, Look.Go, 220, 130).BottomRight(24, 34);
        var wait = Kit.Timer(card, width: 220).TopRight(24, 30);
        // Sits on the card's own node, so the whole card goes when UIShopPack switches its node
        // off.
        return (UIShopPack)card.Node.Add(new UIShopPack
        {
            PackageName = package,
            PackageNameTxt = Kit.Text(card, "", Look.Heading with { Size = 50 }).Align(HorizontalAlign.Left).Size(630 - left, 76).TopLeft(left, 22),
            UIItemInfos = [.. Enumerable.Range(0, MostItems).Select(_ => Item(items))],
            PurchaseBtn = buy,
            AdsPurchaseObject = Kit.Icon(buy, "ad", 84).TopLeft(-30, -34).Node,
            TxtPackPrice = Kit.Text(buy, "", Look.ButtonText with { Size = 50 }).Fill(new Edges(20, 0, 20, 12)),
            AdsWaitingObject = wait.Node,
            TxtAdsWaitingCondition = wait.Label(),
        });
    }

    static UIItemInfo Item(Place row)
    {
        var item = Kit.Area(row, 93, 150);
        return (UIItemInfo)item.Add(new UIItemInfo
        {
            ImageItem = Kit.Icon(item, "coin", 92).Top(4),
            TxtItemAmount = Kit.Text(item, "", Look.Small with { Size = 36 }).Size(96, 50).Bottom(4),
        });
    }
}
