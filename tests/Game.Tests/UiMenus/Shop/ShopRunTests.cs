/*
 * Walks through the shop in a whole game, from the coin counter at home to a bought bundle, and
 * checks that coming home with a running offer raises no error. Here purchases are confirmed in
 * the practice store, as no handler is replaced.
 */
namespace Tavolix.UiMenus;

public class ShopRunTests
{
    [Fact]
    public void From_the_coin_counter_to_more_coins()
    {
        using var run = GameRun.AtLevel(8);
        var modals = GameWindows.Modals;
        run.Hand.Seconds(2);
        var counter = World.Current.Find<ModalLevelSelect>()!.Node.GetInChildren<UICurrencyCoin>()!;
        var shop = World.Current.Find<ModalShop>()!.UIPresenter.View;
        var list = shop.UIShopPacks[0].Node.GetInParents<ScrollView>()!;
        // The list is moved beforehand, so the texts expected after the tap depend on where the
        // counter's button takes the player.
        list.VerticalPosition = 0;
        Tap(counter.btnAdd!.Node);
        run.Play("expect Free Coins; expect 36000");

        var bundle = shop.UIShopPacks.Single(pack => pack.PackageName == PackageName.bigbundle);
        // The bundle is scrolled into view because it is bought with a real tap on its button.
        list.ShowInMiddle(bundle.Node);
        Tap(bundle.PurchaseBtn.Node);
        Tap(Assert.IsType<ModalPracticeStore>(modals.Current).UIPresenter.View.BtnBuy.Node);
        Tap(((Shell.ActivityShowReward)GameWindows.Activities.Activities["ActivityShowReward"]).UIPresenter.View.BtnClose.Node);
        // The shop is a page here, so it has no close button and no window may be left open after
        // the purchase.
        Assert.False(shop.CloseBtn.Node.IsActive);
        Assert.Null(modals.Current);
        Assert.Equal("1.2K", counter.txtResource.Text);

        void Tap(Node button)
        {
            run.Hand.Tap(button);
            run.Hand.Seconds(1.5);
        }
    }

    [Fact]
    public void A_player_with_a_running_offer_comes_home_from_a_level()
    {
        using var run = new GameRun().Started();
        OfferManager.Instance.Initialize();
        // The return is not awaited; the three seconds below carry it out, and the error list then
        // shows whether something failed on the way.
        run.Game.BackToMenu().Forget();
        run.Hand.Seconds(3);
        Assert.Equal("ScreenHome", run.Screen);
        Assert.Empty(run.Errors);
    }
}
