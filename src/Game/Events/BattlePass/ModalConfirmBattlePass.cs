/*
 * Fills the purchase window with the player's avatar and the store price, and runs the purchase. A
 * tap on the buy button starts it, and only the success callback grants the premium side and
 * closes the window.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Sells the premium side of the pass for this season.</summary>
public sealed class ModalConfirmBattlePass : Modal<ModalConfirmBattlePassContext.UIPresenter>;

public static partial class ModalConfirmBattlePassContext
{
    public sealed class UIModel : IAModel
    {
        public ShopPackageDataConfig? ShopPackageDataConfig => ShopGlobalConfig.Instance.GetShopPackageDataConfig(PackageName.vantrypass);
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.btnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.btnBuy.SetOnClickDestination(OnBuyBattlePass).RegisterTo(Open);
            View.imageAvatarUser.SetUpAvatar(UserProfileDataSave.Instance.AvatarIndex);
            View.imageAvatarUser.SetUpFrame(UserProfileDataSave.Instance.AvatarFrameIndex);
            // Without a package in the shop's configuration the price stays blank, and a tap on
            // the buy button then does nothing.
            View.txtPrice.Text = Model.ShopPackageDataConfig?.StorePrice() ?? "";
        }

        Task OnBuyBattlePass()
        {
            // Checked at the tap, because the sale may have ended since the window opened.
            if (!BattlePassManager.Instance.IsPremiumOnSale) return CloseAsync();
            if (Model.ShopPackageDataConfig is { priceType: PriceType.IAP } package) package.Buy(OnPurchaseSuccess);
            return Task.CompletedTask;
        }

        void OnPurchaseSuccess()
        {
            BattlePassManager.Instance.GrantPremium();
            CloseAsync().Forget();
        }
    }
}
