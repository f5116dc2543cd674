/*
 * Builds the shop in two forms, a window on a card and a page of the home screen. Both make their
 * own frame and list and then let Stock fill the shelves, so the goods are the same in either.
 * Cards stand in the order in which Stock builds them. Stock also collects packs and offers into
 * the View, whose methods refill them, scroll to the coins and animate the first packs.
 */
namespace Tavolix.UiMenus;

public static partial class ModalShopContext
{
    /// <summary>The shop as a page of the home screen.</summary>
    public const string PageTemplate = "ModalShopPage";
    const int Title = 1100, Bundles = 1109, Coins = 1110, Specials = 2600, SeenFirst = 8;
    const float ShelfSpacing = 44;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button CloseBtn { get; init; }
        public required IReadOnlyList<UIShopPack> UIShopPacks { get; init; }
        public required IReadOnlyList<ShopOfferPack> ShopOfferPacks { get; init; }
        /// <summary>The shelf on which coins alone are sold.</summary>
        public required Node Coins { get; init; }

        /// <summary>Fills all packs and offers anew: some may have been bought in another window.</summary>
        public void ReInitContent()
        {
            foreach (var pack in UIShopPacks) pack.Init(null, showReward: true, reInit: true);
            foreach (var offer in ShopOfferPacks) offer.OnInitializeComplete();
        }

        /// <summary>
        /// Coins must lie inside a ScrollView, as it does in the lists of both forms.
        /// </summary>
        public void ShowCoins() => Coins.GetInParents<ScrollView>()!.ShowInMiddle(Coins);

        /// <summary>Pops the first packs in, one after the other.</summary>
        public void LayOut()
        {
            float delay = 0.1f;
            foreach (var pack in UIShopPacks.Where(pack => pack.Node.IsActive).Take(SeenFirst))
            {
                // Raised before its use, so the first pack starts after 0.13 s, the second after
                // 0.16 s and the eighth after 0.34 s.
                delay += 0.03f;
                // Shrunk at once, because the tween starts after its delay; the pack would
                // otherwise stand at full size and then jump to 0.7.
                pack.Node.LocalScale = new(0.7f);
                Tween.Run(0.7f, 1f, 0.25f, scale => pack.Node.LocalScale = new(scale), Ease.OutBack, owner: pack, delay: delay);
            }
        }
    }

    [Template(nameof(ModalShop))]
    static ModalShop Build()
    {
        var window = Kit.Modal<ModalShop>(980, 1590, Title, out var card);
        card.At(0, -76);
        var list = Kit.List(card, 940, 1466, ShelfSpacing).Top(98);
        list.Content.Get<Column>()!.Padding = new(0, 140, 0, 60);
        var awning = Kit.Icon(card, "street/shop-awning").NativeSize().Top(34);
        // Runs from transparent to the panel's own colour, so the shelves fade out at the lower
        // edge of the card.
        var floor = Kit.Body(card, 940, 80, new() { Form = new RoundForm(0), Top = Look.Panel.Bottom.WithAlpha(0), Bottom = Look.Panel.Bottom })
            .Bottom(24);
        // The ribbon hangs before the awning, and that before the shelves.
        list.Node.SiblingIndex = 0;
        // The indexes are set in rising order, so that placing one does not push those already
        // placed out of theirs.
        floor.Node.SiblingIndex = 1;
        awning.Node.SiblingIndex = 2;
        CoinCounter.OnWindow(window);
        return Stock(window, list.Content, Kit.CloseButton(card));
    }

    [Template(PageTemplate)]
    static ModalShop BuildPage()
    {
        const float scale = 1.1f;
        var window = TabPage.Build<ModalShop>(Title, "red", out var content);
        CoinCounter.OnPage(window, plus: false, width: 236).TopRight(24, 46);
        // A page has more room than a card.
        var shelves = TabPage.List(content, ShelfSpacing).Content.FillWidth(TabPage.Width * (1 - 1 / scale) / 2);
        // Scaling would make the shelves too wide, so the margins above take off what it adds.
        // With a page 1100 wide, each side loses 1100 * (1 - 1 / 1.1) / 2 = 50, and the 1000 that
        // remain become 1100 again.
        shelves.LocalScale = new(scale);
        return Stock(window, shelves, Kit.CloseButton(content));
    }

    static ModalShop Stock(ModalShop window, Node shelves, Button close)
    {
        // What lasts only for a while comes first.
        ShopOfferPack[] offers = [.. OfferGlobalConfig.Instance.Offers.Select(offer => ShopPacks.Offer(shelves, offer))];
        // Not handed to the View, so ReInitContent does not reach it.
        EventOfferShopPack.Build(shelves);
        // The order of this list matters to LayOut, which takes its first eight active packs: with
        // all active, these two and coin1 to coin6.
        List<UIShopPack> packs = [ShopPacks.Pack(shelves, PackageName.starterpack), ShopPacks.NoAds(shelves, PackageName.removeads)];

        // Heading, line and heaps share one column, so that ShowCoins can bring the whole shelf
        // into view by a single node.
        var coins = Kit.Column(shelves, ShopPacks.Width, 0, ShelfSpacing);
        coins.Fits = true;
        ShopPacks.Heading(coins, Coins);
        packs.Add(ShopPacks.Line(coins, PackageName.coin1));
        // Three heaps fill a row exactly: 3 * 280 + 2 * 20 = 880, the width of the shelf.
        var heaps = Kit.Grid(coins, ShopPacks.Width, 0, ShopPacks.CoinsWidth);
        heaps.Cell = new(ShopPacks.CoinsWidth, ShopPacks.CoinsHeight);
        heaps.Spacing = new(20, 36);
        heaps.Fits = true;
        // Counts through the enum, so coin2 to coin7 must stay consecutive in PackageName; a value
        // put between them would get a card here.
        for (var heap = PackageName.coin2; heap <= PackageName.coin7; heap++) packs.Add(ShopPacks.Coins(heaps, heap));

        ShopPacks.Heading(shelves, Bundles);
        PackageName[] bundles =
            [PackageName.bigbundle, PackageName.greatbundle, PackageName.ultrabundle, PackageName.superiorbundle, PackageName.legendarybundle];
        packs.AddRange(bundles.Select(bundle => ShopPacks.Pack(shelves, bundle)));

        ShopPacks.Heading(shelves, Specials);
        packs.Add(ShopPacks.Pack(shelves, PackageName.limitedpack));
        // Adds the large pack alone; the three small ones are kept in its SubPack.
        packs.Add(ShopPacks.Family(shelves, PackageName.schooltotalsale, PackageName.schoolpack1, PackageName.schoolpack2, PackageName.schoolpack3));
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            CloseBtn = close,
            UIShopPacks = packs,
            ShopOfferPacks = offers,
            Coins = coins.Node,
        };
        return window;
    }
}
