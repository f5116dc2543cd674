using R3;

namespace Tavolix.UiMenus;

/// <summary>The shop, as it opens in a level for those who lack coins.</summary>
public sealed class ModalShop : Modal<ModalShopContext.UIPresenter>;

public static partial class ModalShopContext
{
    public sealed class UIModel : IAModel
    {
        /// <summary>The level was running, and goes on when this window closes.</summary>
        public bool MarkResumeGame { get; set; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        static GamePlayManager Level => GamePlayManager.Instance;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            foreach (var pack in View.UIShopPacks) pack.Init(null, showReward: true, reInit: true);
            View.CloseBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            Model.MarkResumeGame = GameManager.Instance.InGame && !Level.IsPauseGame;
            if (Model.MarkResumeGame) Level.PauseGame(true);
        }

        public async Task OnCloseModal()
        {
            await CloseAsync();
            if (Model.MarkResumeGame) Level.PauseGame(false);
        }
    }
}
