/*
 * Ties a closed grill to whatever opens it by subscribing on entry and unsubscribing on exit. The
 * handlers in Grill decide whether the grill may open and request the Open state; leaving the lock
 * state then moves the lid. Order, key, count and button locks share LockState, which gets its
 * listening actions as delegates. The timed lid builds on State directly, because it closes
 * repeatedly and has a countdown to restart.
 */
namespace Tavolix.Board;

// The states of a closed grill: each hears what opens it, and lifts the lid on its way out.
public partial class Grill
{
    GrillLockByOrderState LockByOrder => field ??= new(this);
    GrillLockByCountState LockByCount => field ??= new(this);
    GrillLockByKeyState LockByKey => field ??= new(this);
    GrillLockByAdsState LockByAds => field ??= new(this);
    GrillLockStepByAdsState LockStepByAds => field ??= new(this);
    GrillLockBySwitchState LockBySwitch => field ??= new(this);

    abstract class LockState(Grill owner, GrillState state, Action startListening, Action stopListening) : State(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            startListening();
            // A grill that starts locked gets its GrillState here, as setup only requests the
            // transition. Until then the order and key handlers refuse to unlock.
            Owner.SetGrillState(state);
            return default;
        }

        public override ValueTask OnExit(CancellationToken end)
        {
            stopListening();
            // Raised before the lid moves, so listeners can't count on GrillState being Open:
            // after Unlock it is None, after OnUnlockSuccess still LockByAds.
            GamePlayEvent.OnGrillUnlock?.Invoke(Owner);
            return OpenLid(end);
        }
    }

    sealed class GrillLockByOrderState(Grill owner)
        : LockState(owner, GrillState.LockByOrder, owner.StartListeningLockByOrderEvent, owner.StopListeningLockByOrderEvent);

    sealed class GrillLockByKeyState(Grill owner)
        : LockState(owner, GrillState.LockByKey, owner.StartListenLockByKeyEvent, owner.StopListenLockByKeyEvent);

    /// <summary>
    /// With a count of 2, the first delivery shows 1, the second shows 0 and unlocks;
    /// CheckOrderOnDelivery ignores later ones.
    /// </summary>
    sealed class GrillLockByCountState(Grill owner)
        : LockState(owner, GrillState.LockByCount, owner.StartListenLockByCountEvent, owner.StopListenLockByCountEvent)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            Owner.ShowOrderUnlockCount();
            return base.OnEnter(end);
        }

        public override ValueTask OnExit(CancellationToken end)
        {
            Owner.GrillLockByCount.SetAlpha(0, SignFadeSeconds);
            return base.OnExit(end);
        }
    }

    /// <summary>
    /// Both kinds report LockByAds, which IsComplete counts as done. The lambdas look up the button
    /// only when they run, and pass the same delegate to both calls so that removal finds it.
    /// </summary>
    abstract class ButtonLockState(Grill owner, Action unlock) : LockState(owner, GrillState.LockByAds,
        () => owner.GrillUnlockButton.AddListener(unlock), () => owner.GrillUnlockButton.RemoveListener(unlock))
    {
        public override ValueTask OnExit(CancellationToken end)
        {
            Owner.GrillUnlockButton.SetAlpha(0, SignFadeSeconds);
            return base.OnExit(end);
        }
    }

    sealed class GrillLockByAdsState(Grill owner) : ButtonLockState(owner, owner.TryUnlockGrill);

    /// <summary>Slots that are open already can be used; the grill itself rests until the last one is.</summary>
    sealed class GrillLockStepByAdsState(Grill owner) : ButtonLockState(owner, owner.TryUnlockGrillStep);

    sealed class GrillLockBySwitchState(Grill owner) : State(owner)
    {
        public override async ValueTask OnEnter(CancellationToken end)
        {
            GameGlobalEvent.DelaySuggestion?.Invoke();
            // The countdown starts once the lid is down, so closing takes nothing from its 15
            // seconds.
            await CloseLid(end);
            Owner.ResetSwitchTime();
            Owner.StartListeningLockBySwitchEvent();
            Owner.SetGrillState(GrillState.LockBySwitch);
        }

        public override ValueTask OnExit(CancellationToken end)
        {
            GameGlobalEvent.DelaySuggestion?.Invoke();
            Owner.StopListeningLockBySwitchEvent();
            // The open state counts down the same value without resetting it, so it needs the full
            // time from here.
            Owner.ResetSwitchTime();
            GamePlayEvent.OnLidSwitch?.Invoke(true);
            return OpenLid(end);
        }
    }

    /// <summary>
    /// Removing a handler that isn't attached does nothing, so OnDestroyed can call the Stop
    /// methods in whatever state the grill is.
    /// </summary>
    void StartListeningLockByOrderEvent() => GamePlayEvent.OnDelivery += CheckOrderCanUnlockGrill;
    void StopListeningLockByOrderEvent() => GamePlayEvent.OnDelivery -= CheckOrderCanUnlockGrill;
    void StartListenLockByCountEvent() => GamePlayEvent.OnDelivery += CheckOrderOnDelivery;
    void StopListenLockByCountEvent() => GamePlayEvent.OnDelivery -= CheckOrderOnDelivery;
    void StartListenLockByKeyEvent() => GamePlayEvent.TryUnlockGrillByKey += TryUnlockGrillByKey;
    void StopListenLockByKeyEvent() => GamePlayEvent.TryUnlockGrillByKey -= TryUnlockGrillByKey;
    void StartListeningLockBySwitchEvent() => GamePlayEvent.OnInGameTimeChangeCallback += OnInGameTimeChangeWhenLockBySwitchGrill;
    void StopListeningLockBySwitchEvent() => GamePlayEvent.OnInGameTimeChangeCallback -= OnInGameTimeChangeWhenLockBySwitchGrill;
}
