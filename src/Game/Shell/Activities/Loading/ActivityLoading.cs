namespace Tavolix.Shell;

/// <summary>The curtain behind which a level and the home screen change places.</summary>
public sealed class ActivityLoading : Activity<ActivityLoadingContext.UIPresenter>;

public static partial class ActivityLoadingContext
{
    const float Begin = 0.05f, Middle = 0.75f;

    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        // The curtain is used again, and its last showing ended with a fade-out.
        public override Task WillEnter(Args args)
        {
            View.MainView.Alpha = 1;
            ShowText(Begin);
            return Task.CompletedTask;
        }

        public override void DidEnter(Args args) => AnimateLoadBar().Forget();

        /// <summary>The bar keeps its own time. The screens change when it has come three quarters of the way.</summary>
        async Task AnimateLoadBar()
        {
            InGameAdsController.EventHideBanner?.Invoke();
            await Tween.Run(Begin, Middle, 0.5f, ShowText, owner: View.MainView);
            await ChangeScreens();
            await Tween.Run(Middle, 1f, 0.25f, ShowText, owner: View.MainView);
            GamePlayManager.Instance.CheckOnNewLevel();
            await Tween.Run(1f, 0f, 0.1f, alpha => View.MainView.Alpha = alpha, owner: View.MainView);
            await CloseAsync();
            ModalLevelSelectContext.Events.ShowLevelUpdateInfo?.Invoke();
            QuestManager.Instance.CheckShowNoticeQuest();
        }

        // Whatever happens, the curtain must rise again.
        static async Task ChangeScreens()
        {
            try { await GameManager.Instance.DoneLoading(); }
            catch (Exception failure) when (failure is not OperationCanceledException) { Log.Error(failure, "The screens could not be changed"); }
        }

        void ShowText(float progress)
        {
            View.Slider.Value = progress;
            View.TxtLoading.Text = $"{Math.Round(progress * 100)}%";
        }
    }
}
