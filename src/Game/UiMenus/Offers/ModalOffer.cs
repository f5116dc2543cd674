/*
 * Opens the offer window for the package in the first argument, and pauses a level through
 * Model.Begin and Model.End. Either way of closing, by button or by purchase, has to reach
 * Model.End.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>One special package, or some of the shop's when none is named.</summary>
public sealed class ModalOffer : Modal<ModalOfferContext.UIPresenter>;

public static partial class ModalOfferContext
{
    public sealed class UIPresenter : StackPresenter<LevelPause, UIView>
    {
        /// <summary>It is opened with the package to sell.</summary>
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // No argument gives None, which selects the regular packs.
            var special = args.Get<ShopPackageDataConfig>(0)?.packageName ?? PackageName.None;
            View.SetShopState(special);
            // Relies on SetShopState having run, since only packs that are now active are
            // initialized.
            foreach (var pack in View.SpecialOffer)
                if (pack.Node.IsActive) pack.Init(CloseModalWhenPurchase, showReward: true, reInit: false);
            if (View.Regular.IsActive)
                foreach (var pack in View.UIShopPacks) pack.Init(null, showReward: true, reInit: true);
            foreach (var button in View.CloseBtn) button.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            Model.Begin();
        }

        public async Task OnCloseModal()
        {
            await CloseAsync();
            Model.End();
        }

        /// <summary>
        /// Starts the closing without waiting for it, then ends the pause and has the shop, if one
        /// listens, set itself up again.
        /// </summary>
        void CloseModalWhenPurchase()
        {
            CloseAsync().Forget();
            Model.End();
            ModalShopContext.Events.ReInitShop?.Invoke();
        }
    }
}
