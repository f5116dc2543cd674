/*
 * Links the Halloween window's buttons and fills it as it opens; the model is empty, because the
 * streak is read straight from HalloweenDataSave.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The week's ladder of prizes, the highest on top. It only shows: the home page's bar counts and pays.</summary>
public sealed class ModalHalloween : Modal<ModalHalloweenContext.UIPresenter>;

public static partial class ModalHalloweenContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnInfo.SetOnClickDestination(static () => GameWindows.Modals.PushAsync<ModalHalloweenTutorial>()).RegisterTo(Open);
            View.StreakBar.SetStreak(HalloweenDataSave.Instance.WinStreakCurrent);
            View.HalloweenMain.Init();
        }

        public override Task WillPushEnter(Args args)
        {
            // The rows need their places before the list can scroll to one of them, so the layout
            // is settled first. The scroll is not awaited and does not hold up the window's entry.
            Layout.ArrangeNow(Window.Node);
            View.HalloweenMain.ScrollToContent().Forget();
            return Task.CompletedTask;
        }
    }
}
