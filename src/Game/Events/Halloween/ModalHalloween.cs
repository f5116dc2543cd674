using R3;

namespace Tavolix.Events;

/// <summary>The week's ladder of prizes, the highest on top. It only shows: the home page's bar counts and pays.</summary>
public sealed class ModalHalloween : Modal<ModalHalloweenContext.UIPresenter>;

public static partial class ModalHalloweenContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        /// <summary>The milestones up to this one are in sight from the ladder's foot.</summary>
        const int LastInSight = 2;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnInfo.SetOnClickDestination(static () => GameWindows.Modals.PushAsync<ModalHalloweenTutorial>()).RegisterTo(Open);
            View.TextTimeEvent.CountDown(static () => HalloweenManager.Instance.Week.Left);
            View.StreakBar.SetStreak(HalloweenDataSave.Instance.WinStreakCurrent);
            View.Milestones.InitData(Enumerable.Reverse(HalloweenGlobalConfig.Instance.GetHalloweenRewardConfigs()));
        }

        public override Task WillPushEnter(Args args)
        {
            Layout.ArrangeNow(Window.Node);
            View.ScrollRect.VerticalPosition = 0;
            ScrollToContent(HalloweenProgress.Saved.Milestone).Forget();
            return Task.CompletedTask;
        }

        async Task ScrollToContent(int done)
        {
            if (done <= LastInSight) return;
            await Wait.Frame(Open);
            var rows = View.Milestones.slotActive;
            float seconds = done switch { < 10 => 0.5f, < 20 => 0.75f, _ => 1 };
            _ = View.ScrollRect.GlideTo(rows[Math.Max(rows.Count - 1 - done, 0)].Node, seconds, Ease.OutBack);
        }
    }
}

public sealed class MainContentHalloween : MainContentBase<HalloweenElement, HalloweenRewardConfig>;
