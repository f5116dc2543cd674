/*
 * Shows a plain dark curtain with a busy sign that has no progress of its own and closes on
 * request. Initialize puts the presenter's close method into a handler kept per world, and whoever
 * opened the curtain calls that handler when the work is done. Until the first Initialize has
 * finished the handler is null.
 */
namespace Tavolix.Shell;

/// <summary>A curtain without a bar, which stays until somebody raises <see cref="ActivityFakeLoadingContext.Events.CloseFakeLoading"/>.</summary>
public sealed class ActivityFakeLoading : Activity<ActivityFakeLoadingContext.UIPresenter>;

public static class ActivityFakeLoadingContext
{
    public static class Events
    {
        static readonly PerWorld<Action?> closeFakeLoading = new(() => null);

        public static ref Action? CloseFakeLoading => ref closeFakeLoading.Value;
    }

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // Assigned, not added: the curtain initialized last is the one that the event closes.
            Events.CloseFakeLoading = CLoseActivity;
        }

        public void CLoseActivity()
        {
            // A call that comes after Open was cancelled is only logged, so it starts no further
            // close.
            if (Open.IsCancellationRequested) Log.Info("None Activity Fake Loading");
            else CloseAsync().Forget();
        }
    }

    [Template(nameof(ActivityFakeLoading))]
    static ActivityFakeLoading Build()
    {
        const int Loading = 1019;
        var activity = Kit.Window<ActivityFakeLoading>();
        activity.EnterAnimation = new FadeAnimation(0, 1, 0.12f);
        activity.ExitAnimation = new FadeAnimation(1, 0, 0.12f);
        Kit.Dim(activity).Color = Look.Night;
        Kit.Text(activity, Loading, Look.Heading).At(0, 140);
        Kit.Busy(Kit.Area(activity, 0, 0)).IsBusy = true;
        activity.UIPresenter.View = new() { MainView = activity.CanvasGroup };
        return activity;
    }
}
