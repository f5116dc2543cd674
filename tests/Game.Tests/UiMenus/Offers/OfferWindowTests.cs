/*
 * Tests the shop and offer windows in a WindowWorld, without playing a level. Windows are pushed
 * by name, and purchases go through EventPurchaseIAPProduct, which the tests replace with a
 * handler that succeeds at once. Offers depend on the test clock, so time is moved by setting
 * Clock.Now and letting some frames or seconds run. The last test opens no offer and compares the
 * configured contents of offers and lasting packs.
 */
namespace Tavolix.UiMenus;

public class OfferWindowTests
{
    static OfferManager Offers => OfferManager.Instance;

    /// <summary>Whoever has stopped the level lets it go on.</summary>
    [Theory]
    [InlineData(nameof(ModalShop), false)]
    [InlineData(nameof(ModalShop), true)]
    [InlineData(nameof(ModalOffer), false)]
    [InlineData(nameof(ModalOffer), true)]
    public void A_level_waits_while_the_player_looks_around(string window, bool waitedBefore)
    {
        using var test = new WindowWorld();
        var level = GamePlayManager.Instance;
        GameManager.Instance.InGame.Value = true;
        // The pause state from before the window opens is what closing must restore: a level
        // already waiting stays paused, a running one goes on.
        level.PauseGame(waitedBefore);
        test.Finish(test.Modals.PushAsync(window));
        Assert.True(level.IsPauseGame);
        test.Finish(test.Modals.Current is ModalShop shop
            ? shop.UIPresenter.OnCloseModal() : ((ModalOffer)test.Modals.Current!).UIPresenter.OnCloseModal());
        Assert.Equal(waitedBefore, level.IsPauseGame.Value);
    }

    [Fact]
    public void The_starter_pack_is_offered_once_and_other_bundles_where_no_package_is_named()
    {
        using var test = new WindowWorld();
        bool isShopTold = false;
        // No shop is open here, so a flag in place of its refresh shows that the purchase asks for
        // one.
        ModalShopContext.Events.ReInitShop = () => isShopTold = true;
        var view = Open(PackageName.starterpack);
        InGameIAPController.EventPurchaseIAPProduct = (_, success) => success();
        Assert.Equal((true, false), (view.SpecialOffer[0].Node.IsActive, view.Regular.IsActive));
        view.SpecialOffer[0].OnPurchase();
        test.Run.Seconds(1);
        // Buying the starter pack pays 500 coins, calls for a shop refresh and closes the window
        // by itself.
        Assert.Equal((500f, true, null), (Wallet.Coins.Value, isShopTold, test.Modals.Current));

        view = Open(PackageName.starterpack);
        // Once owned, the pack is not offered again, and because a package was named the regular
        // bundles do not take its place.
        Assert.Equal((false, false), (view.SpecialOffer[0].Node.IsActive, view.Regular.IsActive));
        test.Finish(test.Modals.PopAllAsync());

        view = Open(PackageName.None);
        Assert.Equal((false, true), (view.SpecialOffer[0].Node.IsActive, view.Regular.IsActive));
        // A regular bundle behaves differently: it adds 1200 to the 500 already held, the window
        // stays open, and the card swaps its button for the purchased mark.
        view.UIShopPacks[0].OnPurchase();
        test.Run.Seconds(1);
        Assert.Equal(1700, Wallet.Coins.Value);
        Assert.IsType<ModalOffer>(test.Modals.Current);
        Assert.Equal((true, false), (view.UIShopPacks[0].PurchasedObject!.IsActive, view.UIShopPacks[0].PurchaseBtn.Node.IsActive));

        ModalOfferContext.UIView Open(PackageName package)
        {
            test.Finish(test.Modals.PushAsync(nameof(ModalOffer), new ShopPackageDataConfig { packageName = package }));
            return ((ModalOffer)test.Modals.Current!).UIPresenter.View;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_leaves_the_screen_its_window_and_the_shop_when_it_is_bought_or_over(bool isBought)
    {
        using var test = new WindowWorld();
        // The button is built before the offers are initialized, so it must start hidden and
        // appear by itself once there is one.
        var button = OfferButton.Build(test.Screens);
        Assert.False(button.IsActive);
        Offers.Initialize();
        Assert.True(button.IsActive);
        test.Finish(test.Modals.PushAsync(nameof(ModalShop)));
        var shop = ((ModalShop)test.Modals.Current!).UIPresenter.View;
        var row = Assert.Single(shop.ShopOfferPacks, row => row.Node.IsActive);
        test.Finish(test.Modals.PushAsync(Offers.CurrentOffer!.OfferModal));
        var view = ((ModalOfferLimitPack)test.Modals.Current!).UIPresenter.View;
        InGameIAPController.EventPurchaseIAPProduct = (_, success) => success();
        // One minute off a day leaves 23h59m, and the window and the shop row must agree on it.
        test.Clock.Now = test.Clock.Now.AddMinutes(1);
        test.Run.Frames(2);
        Assert.Equal(("$0.99", "23h59m left", "23h59m left"), (view.TextPrice.Text, view.TextTimeOffer.Text, row.TextTimeOffer.Text));

        // Either way out must lead to the same place. In the second, 24 more hours after that
        // first minute carry the clock past the end.
        if (isBought) view.ButtonPurchase.Click();
        else test.Clock.Now = test.Clock.Now.AddHours(24);
        test.Run.Seconds(1);
        Assert.IsType<ModalShop>(test.Modals.Current);
        Assert.Equal((false, false), (button.IsActive, row.Node.IsActive));
        // Only a purchase pays the 600 coins and counts as a success; an offer that merely ran out
        // does neither.
        Assert.Equal((isBought, isBought ? 600f : 0), (Offers.IsLastOfferSuccess, Wallet.Coins.Value));
    }

    [Fact]
    public void An_offer_that_ends_gives_more_than_what_lasts_in_the_shop_at_its_price()
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync(nameof(ModalShop)));
        // Prepend puts a pack before its own sub-packs, so both kinds are compared.
        var lasting = ((ModalShop)test.Modals.Current!).UIPresenter.View.UIShopPacks.SelectMany(pack => pack.SubPack.Prepend(pack))
            .Select(pack => Find(pack.PackageName)).ToArray();
        // At an equal price the offer must hold at least as much of whatever the pack holds, and
        // more of at least one thing. An offer that only equals a pack fails the second check.
        Assert.All(OfferGlobalConfig.Instance.Offers.Select(offer => Find(offer.PackageName)), offer =>
            Assert.All(lasting.Where(pack => pack.price == offer.price), pack =>
            {
                Assert.All(pack.GameResources, held => Assert.True(Amount(offer, held) >= held.Value, $"{pack.packageName}: {held.GetSpecificType()}"));
                Assert.Contains(offer.GameResources, held => held.Value > Amount(pack, held));
            }));

        static ShopPackageDataConfig Find(PackageName name) => ShopGlobalConfig.Instance.GetShopPackageDataConfig(name)!;
        // Entries of the same specific type are added up, and a type the pack lacks counts as 0.
        static float Amount(ShopPackageDataConfig pack, GameResource kind) =>
            pack.GameResources.Where(held => Equals(held.GetSpecificType(), kind.GetSpecificType())).Sum(held => held.Value);
    }
}
