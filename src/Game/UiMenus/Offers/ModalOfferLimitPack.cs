/*
 * Runs a limited offer window: the model finds the package of its offer, and the presenter shows
 * it, counts down and sells it. The window closes by button, by purchase or when the time is up.
 * After a purchase the order is grant, close, then show the reward.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Sells a personal offer while it lasts. The four windows differ in their picture alone.</summary>
public abstract class ModalOfferLimitPack : Modal<ModalOfferLimitPackContext.UIPresenter>;

public sealed class ModalOfferLimitPack1 : ModalOfferLimitPack;
public sealed class ModalOfferLimitPack2 : ModalOfferLimitPack;
public sealed class ModalOfferLimitPack3 : ModalOfferLimitPack;
public sealed class ModalOfferLimitPack4 : ModalOfferLimitPack;

public static partial class ModalOfferLimitPackContext
{
    public sealed class UIModel : IAModel
    {
        public OfferScriptableObject Offer { get; set; } = new();
        public ShopPackageDataConfig? ShopPackageDataConfig { get; private set; }

        public Task Initialize(Args args)
        {
            // May be null when the package is not found, so both the display and the purchase
            // check it.
            ShopPackageDataConfig = ShopGlobalConfig.Instance.GetShopPackageDataConfig(Offer.PackageName);
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.ButtonPurchase.SetOnClickDestination(OnPurchase).RegisterTo(Open);
            View.ButtonClose1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.ButtonClose2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            // Comes after the buttons are wired, so a window without a package can still be
            // closed.
            if (Model.ShopPackageDataConfig is not { } package) return;
            GameManager.Instance.GetLocalizeTxt(View.TextName, package.packageNameToUI);
            View.TextPrice.Text = package.StorePrice();
            package.ShowItems(View.UIItemInfoArray);
            // Closes the window under the player when the offer runs out.
            View.TextTimeOffer.CountDownOffer(ended: () => CloseAsync().Forget());
        }

        void OnPurchase()
        {
            if (Model.ShopPackageDataConfig is not { } package) return;
            package.Buy(() => OnPurchaseSuccess(package).Forget());
        }

        async Task OnPurchaseSuccess(ShopPackageDataConfig package)
        {
            // Granted before the first wait, so the goods do not depend on the closing animation.
            // The reward is shown only once this window has gone.
            Model.Offer.Grant(package);
            await CloseAsync();
            await RewardManager.Instance.ShowReward();
        }
    }
}
