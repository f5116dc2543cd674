/*
 * Shows a change in the win streak. The model takes the old and the new step from the arguments,
 * and the presenter wires the view, then starts MoveMarker, which holds the old step for MoveDelay
 * before it animates to the new one. Subscriptions and the wait are tied to Open, so they end with
 * the overlay.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Lies over the end of a level and moves the streak's marker from one step to another. Taps pass through it.</summary>
public sealed class ActivityWinHalloween : Activity<ActivityWinHalloweenContext.UIPresenter>;

public static partial class ActivityWinHalloweenContext
{
    /// <summary>How long the marker shows on its old step.</summary>
    public const double MoveDelay = 2000;

    public sealed class UIModel : IAModel
    {
        public int HalloweenWinStreakCurrent { get; private set; }
        public int HalloweenWinStreakNext { get; private set; }

        public Task Initialize(Args args)
        {
            (HalloweenWinStreakCurrent, HalloweenWinStreakNext) = (args.Get<int>(0), args.Get<int>(1));
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Events.OnHideActivityWinHalloween += CloseAsync;
            // The event outlives the overlay, so without this a later call would still reach a
            // closed one.
            Open.Register(() => Events.OnHideActivityWinHalloween -= CloseAsync);
            View.Cheat100.SetOnClickDestination(static () => HalloweenDataSave.Instance.OnIncreaseCollectedPoint(100)).RegisterTo(Open);
            View.Cheat500.SetOnClickDestination(static () => HalloweenDataSave.Instance.OnIncreaseCollectedPoint(500)).RegisterTo(Open);
            // Not awaited, so Initialize does not last as long as the marker's delay.
            MoveMarker(Model.HalloweenWinStreakCurrent, Model.HalloweenWinStreakNext).Forget();
        }

        async Task MoveMarker(int from, int to)
        {
            // A new step of 0 means a lost streak: 3 to 0 plays "sad" without a cheer, 2 to 3
            // plays "idle" and then cheers.
            bool isLost = to == 0;
            View.HalloweenStreakBar.SetStreak(from);
            View.Host.Play(isLost ? "sad" : "idle", loop: true);
            await Wait.Ms(MoveDelay, Open);
            View.HalloweenStreakBar.SetStreak(from, to, HalloweenProgressBar.STREAK_ANIMATION_DURATION);
            if (!isLost) View.Host.Cheer();
        }
    }
}
