/*
 * Tests the packs in the shop: price shown, what buying brings, when a pack can be bought again
 * and when it disappears. Most tests use Open, which pushes the shop as a window, while one
 * creates it as a page to check what differs. Purchases and adverts are answered at once by
 * replaced handlers. The wait between adverts follows the test clock.
 */
namespace Tavolix.UiMenus;

public class ShopPackTests
{
    /// <summary>Each is bought twice if it can be.</summary>
    [Theory]
    [InlineData(PackageName.coin2, PriceType.IAP, 0, "$1.99", 1200)]
    [InlineData(PackageName.starterpack, PriceType.IAP, 0, "$0.99", 500)]        // there is one for each player
    [InlineData(PackageName.coin1, PriceType.Ads, 0, "Free", 40)]                // the next advert counts later
    [InlineData(PackageName.coin2, PriceType.Money, 99, "100 <sprite=0>", 99)]
    [InlineData(PackageName.coin2, PriceType.Money, 100, "100 <sprite=0>", 1100)]
    public void A_purchase_costs_its_price_and_brings_what_the_card_says(PackageName name, PriceType type, int coins, string price, int coinsAfter)
    {
        using var test = Open(out var shop);
        var placements = new HashSet<string>();
        InGameIAPController.EventPurchaseIAPProduct = (_, success) => success();
        InGameAdsController.EventShowAdsReward = (placement, reward, _, _) =>
        {
            placements.Add(placement);
            reward!();
        };
        Wallet.Coins.Value = coins;
        var package = ShopGlobalConfig.Instance.GetShopPackageDataConfig(name)!;
        // The price is changed in the configuration itself, so it has to happen before
        // ReInitContent for the card to show it.
        if (type == PriceType.Money) (package.priceType, package.price) = (type, 100);
        shop.ReInitContent();
        var pack = shop.UIShopPacks.Single(pack => pack.PackageName == name);
        Assert.Equal(price, pack.TxtPackPrice.Text);

        // The loop ends early once a pack is hidden or its button is locked. With 100 coins, coin2
        // at 100 brings 600 twice: 100 to 600 to 1100. With 99 nothing is bought.
        for (int i = 0; i < 2 && pack.Node.IsActive && pack.PurchaseBtn.IsInteractable; i++) pack.OnPurchase();
        Assert.Equal(coinsAfter, Wallet.Coins.Value);
        // An advert's placement is named after its pack, and the other kinds of price must not ask
        // for an advert at all.
        Assert.Equal(type == PriceType.Ads ? ["GetResource_coin1"] : [], placements);
        shop.ReInitContent();
        // Only the starter pack is gone after a refresh; coin1 stays listed although its advert
        // has to wait.
        Assert.Equal(name != PackageName.starterpack, pack.Node.IsActive);
    }

    [Fact]
    public void The_next_advert_counts_after_ten_minutes()
    {
        using var test = Open(out var shop);
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => reward!();
        var pack = shop.UIShopPacks.Single(pack => pack.PackageName == PackageName.coin1);
        pack.OnPurchase();
        test.Run.Frames(2);
        Assert.Equal((true, false, "10:00"), Shown());

        // Also while the computer sleeps.
        test.Clock.Now = test.Clock.Now.AddMinutes(4);
        // The wait is measured by the clock and not by time played: four minutes added at once
        // turn 10:00 into 06:00.
        test.Run.Seconds(1);
        Assert.Equal((true, false, "06:00"), Shown());

        // Four and six minutes complete the ten, and a single frame must be enough to unlock the
        // button.
        test.Clock.Now = test.Clock.Now.AddMinutes(6);
        test.Run.Frames(1);
        Assert.Equal((false, true), (pack.AdsWaitingObject.IsActive, pack.PurchaseBtn.IsInteractable));

        (bool, bool, string) Shown() => (pack.AdsWaitingObject.IsActive, pack.PurchaseBtn.IsInteractable, pack.TxtAdsWaitingCondition.Text);
    }

    [Fact]
    public void As_a_page_it_has_no_button_to_close_it_and_follows_what_was_bought_elsewhere()
    {
        using var test = new WindowWorld();
        // The page is created from its template under the screens and started through the tab
        // interface, not pushed as a window, and that is when its close button is hidden.
        var page = Template.Find(nameof(ModalShop)).Create<ModalShop>(test.Screens.Node);
        ((IUITabLifecycleEvent)page).Initialize();
        var view = page.UIPresenter.View;
        Assert.False(view.CloseBtn.Node.IsActive);
        var starter = view.UIShopPacks.Single(pack => pack.PackageName == PackageName.starterpack);
        Assert.True(starter.Node.IsActive);

        var noAds = view.UIShopPacks.Single(pack => pack.PackageName == PackageName.removeads);
        var small = view.UIShopPacks.Single(pack => pack.SubPack.Count > 0).SubPack;
        Assert.Equal((true, "$1.99"), (noAds.Node.IsActive, small[0].TxtPackPrice.Text));

        // The purchases are written to the saved data behind the page's back, so it has to notice
        // them by itself within two frames. The second small pack was not bought and must stay.
        ResourceDataSave.Instance.AddPackPurchased(PackageName.starterpack);
        ResourceDataSave.Instance.AddPackPurchased(small[0].PackageName);
        ResourceDataSave.Instance.AddResourceValue(SpecialResourceType.NoAds, 1);
        test.Hand.Frames(2);
        Assert.Equal([false, false, false, true], new[] { starter, noAds, small[0], small[1] }.Select(pack => pack.Node.IsActive));
    }

    /// <summary>
    /// The caller owns the returned world and must dispose of it.
    /// </summary>
    static WindowWorld Open(out ModalShopContext.UIView view)
    {
        var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync(nameof(ModalShop)));
        view = ((ModalShop)test.Modals.Current!).UIPresenter.View;
        return test;
    }
}
