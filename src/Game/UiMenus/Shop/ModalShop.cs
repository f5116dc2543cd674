using R3;

namespace Tavolix.UiMenus;

/// <summary>The shop: a window in a level and above others, and a page of the home screen.</summary>
public sealed class ModalShop : Modal<ModalShopContext.UIPresenter>, IUITabLifecycleEvent
{
    void IUITabLifecycleEvent.Initialize() => UIPresenter.Initialize(new Args()).Forget();
    void IUITabLifecycleEvent.OnTabEnter() => UIPresenter.View.ReInitContent();
    void IUITabLifecycleEvent.OnTabExit() { }
}

public static partial class ModalShopContext
{
    public static class Events
    {
        /// <summary>Looks again at what can still be bought.</summary>
        public static ref Action? ReInitShop => ref reInitShop.Value;

        static readonly PerWorld<Action?> reInitShop = new(() => null);
    }

    public sealed class UIPresenter : StackPresenter<LevelPause, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(_ => View.ReInitContent()).RegisterTo(Open);
            Events.ReInitShop += View.ReInitContent;
            Open.Register(() => Events.ReInitShop -= View.ReInitContent);
            // The page is filled before the offers have started.
            OfferManager.OnInitializeComplete += View.ReInitContent;
            Open.Register(() => OfferManager.OnInitializeComplete -= View.ReInitContent);
            // Whoever is sent to the page is short of coins, and so is whoever opens the window.
            ScreenHomeContext.Events.ShowModalShop += View.ShowCoins;
            Open.Register(() => ScreenHomeContext.Events.ShowModalShop -= View.ShowCoins);
            // As a page of the home screen the shop needs no close button: the tab bar leads away from it.
            View.CloseBtn.Node.IsActive = Window.Node.GetInParents<ModalContainer>() is not null;
            View.CloseBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            Model.Begin();
        }

        public override Task WillPushEnter(Args args)
        {
            View.ShowCoins();
            View.LayOut();
            return Task.CompletedTask;
        }

        public async Task OnCloseModal()
        {
            await CloseAsync();
            Model.End();
        }
    }
}
