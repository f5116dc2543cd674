/*
 * Offers another try or the way home after a failed level. Initialize binds both buttons for as
 * long as the window is open, and each entry, by push or by pop, runs ShowHome to decide whether
 * Home shows at once, after a wait or not at all. Retry and Close both have to win TryTakeAction
 * first, and reset the streak before they move on.
 */
using R3;

namespace Tavolix.UiLevel;

/// <summary>The end of a level that was given up. The leave window has recorded the loss already.</summary>
public sealed class ModalFailed : Modal<ModalFailedContext.UIPresenter>;

public static partial class ModalFailedContext
{
    const int FirstLevelWithHome = 2;
    const double HomeDelay = 2000;

    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose.SetOnClickDestination(Close).RegisterTo(Open);
            View.BtnRetry.SetOnClickDestination(Retry).RegisterTo(Open);
        }

        public override Task WillPushEnter(Args args) => BeginShowHome();
        public override Task WillPopEnter(Args args) => BeginShowHome();

        Task BeginShowHome()
        {
            ShowHome().Forget();
            return Task.CompletedTask;
        }

        /// <summary>Holds Home back for a moment, as long as there is a life to try again with.</summary>
        async Task ShowHome()
        {
            bool hasLife = PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Life) > 0;
            View.BtnClose.Node.IsActive = !hasLife;
            // Without a life Home already shows. With one it stays hidden on level 1, and from
            // level 2 it appears after 2000 ms.
            if (!hasLife || GameManager.Instance.Level < FirstLevelWithHome) return;
            await Wait.Ms(HomeDelay, Open);
            View.BtnClose.Node.IsActive = true;
        }

        public async Task Retry()
        {
            if (!Window.TryTakeAction()) return;
            GameManager.Instance.ResetStreak();
            // The close is handed over instead of awaited here, so TryPlayGame decides if and when
            // it runs.
            await GameManager.Instance.TryPlayGame(CloseAsync);
        }

        public async Task Close()
        {
            if (!Window.TryTakeAction()) return;
            GameManager.Instance.ResetStreak();
            await GameManager.Instance.BackToMenu();
            await CloseAsync();
        }
    }
}
