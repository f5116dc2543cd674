/*
 * Buys one package in the shop window and checks coins, visibility and button state, with the
 * purchase and advert hooks replaced by stubs that call back at once. The shop opens over a
 * running game, which must stay paused until the window is closed.
 */
using Tavolix.PlayerState;
using Tavolix.Services;
using Tavolix.UiLevel;

namespace Tavolix.UiMenus;

public class ShopPackTests
{
    static ReactiveValue<float> Coins => PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Money);

    /// <summary>Package, coins it brings, whether it is still offered, and whether it can be had again at once.</summary>
    [Theory]
    [InlineData(PackageName.coin2, 600, true, true)]
    [InlineData(PackageName.starterpack, 500, false, true)]
    [InlineData(PackageName.coin1, 40, true, false)]
    public void What_a_package_leaves_behind(PackageName package, int coins, bool isThere, bool isFree)
    {
        using var played = new PlayedScreen();
        InGameIAPController.EventPurchaseIAPProduct = (_, bought) => bought();
        InGameAdsController.EventShowAdsReward = (_, watched, _, _) => watched!();
        // From zero, the balance after the purchase is exactly what the package brought.
        Coins.Value = 0;
        GameManager.Instance.ShowMiniShop().Forget();
        played.Run.Seconds(1);
        Assert.True(played.Game.IsPauseGame);
        var shop = ((ModalShop)ModalContainer.Find("Modals").Current!).UIPresenter.View;
        var pack = shop.UIShopPacks.Single(pack => pack.PackageName == package);
        pack.PurchaseBtn.Click();
        played.Run.Frames(3);
        Assert.Equal(coins, Coins.Value);
        Assert.Equal((isThere, isFree), (pack.Node.IsActive, pack.PurchaseBtn.IsInteractable));

        played.Run.Seconds(1);
        // A little over a second after the purchase, the countdown must read between 09:50 and
        // 09:59.
        if (!isFree) Assert.StartsWith("09:5", pack.TxtAdsWaitingCondition.Text);
        shop.CloseBtn.Click();
        played.Run.Seconds(1);
        Assert.False(played.Game.IsPauseGame);
    }
}
