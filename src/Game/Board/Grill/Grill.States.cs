/*
 * Runs an unlocked grill from its creation through filling, opening and refilling. It sleeps until
 * SetupData requests Init, which leads to a lock state or, by way of WaitGameStartToOpen, to Open.
 * Open is where the grill returns after each refill, reopening or lock. Each state object is made
 * on first use and kept, so it must carry nothing over from one visit to the next.
 */
namespace Tavolix.Board;

// The states of an unlocked grill. Whoever asks for the next state sets the grill's GrillState first, so that a second event
// in the same frame finds the grill closed already.
public partial class Grill
{
    GrillSleepState Sleep => field ??= new(this);
    GrillInitState Init => field ??= new(this);
    GrillWaitGameStartToOpenState WaitGameStartToOpen => field ??= new(this);
    GrillOpenState Open => field ??= new(this);
    GrillRefillState Refill => field ??= new(this);
    GrillReOpenState ReOpen => field ??= new(this);

    abstract class State(Grill owner) : BoardState<Grill>(owner)
    {
        protected ValueTask OpenLid(CancellationToken end)
        {
            Owner.GrillGraphicController.OpenGrillLid(out float duration);
            return Wait.Ms((int)(duration * 1000), end);
        }

        /// <summary>
        /// Waits 0 ms when the lid is less than 0.1 open, as CloseGrillLid then gives no duration.
        /// </summary>
        protected ValueTask CloseLid(CancellationToken end)
        {
            Owner.GrillGraphicController.CloseGrillLid(out float duration);
            return Wait.Ms((int)(duration * 1000), end);
        }
    }

    sealed class GrillSleepState(Grill owner) : State(owner);

    sealed class GrillInitState(Grill owner) : State(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            Owner.InitGrill();
            return default;
        }
    }

    /// <summary>
    /// Requests Open as soon as it is entered; it is there for its exit, which moves the lid.
    /// </summary>
    sealed class GrillWaitGameStartToOpenState(Grill owner) : State(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            Owner.StateMachine.RequestTransition(Owner.Open);
            return default;
        }

        public override ValueTask OnExit(CancellationToken end) => OpenLid(end);
    }

    sealed class GrillOpenState(Grill owner) : State(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            Owner.StartListeningOpenEvent();
            // Has to come before the checks, which both refuse unless GrillState is Open. Delivery
            // goes before refill because it empties the slots and sets the delay the refill waits
            // for.
            Owner.SetGrillState(GrillState.Open);
            Owner.CheckDelivery();
            Owner.CheckRefill();
            Owner.StartSmokeSpawn();
            return default;
        }

        public override ValueTask OnUpdate(CancellationToken end)
        {
            // Catches slots emptied without an event. Once a refill is requested GrillState is
            // LockByFilling, so further calls don't request another.
            Owner.CheckRefill();
            return default;
        }

        public override ValueTask OnExit(CancellationToken end)
        {
            Owner.StopListeningOpenEvent();
            Owner.StopSmokeSpawn();
            return default;
        }
    }

    /// <summary>
    /// GrillState stays LockByFilling throughout, so nothing is delivered meanwhile. The open
    /// state's handlers are detached too, which pauses a switchable lid's countdown; it goes on
    /// from the same value afterwards.
    /// </summary>
    sealed class GrillRefillState(Grill owner) : State(owner)
    {
        public override async ValueTask OnEnter(CancellationToken end)
        {
            await Owner.RefillFromNextLayer(end);
            Owner.StateMachine.RequestTransition(Owner.Open);
        }
    }

    /// <summary>The lid snaps shut and opens again, as after a shuffle.</summary>
    sealed class GrillReOpenState(Grill owner) : State(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            Owner.GrillGraphicController.CloseGrillLidImmediate();
            Owner.StateMachine.RequestTransition(Owner.Open);
            return default;
        }

        public override ValueTask OnExit(CancellationToken end) => OpenLid(end);
    }

    public void ReOpenGrill()
    {
        // Leaves locked and refilling grills alone, and ignores a second call while the first is
        // still under way.
        if (GrillState != GrillState.Open) return;
        SetGrillState(GrillState.ReOpen);
        StateMachine.RequestTransition(ReOpen);
    }

    void StartListeningOpenEvent()
    {
        GamePlayEvent.OnCheckDelivery += CheckDelivery;
        GamePlayEvent.OnCheckRefill += CheckRefill;
        GamePlayEvent.ReOpenGrill += ReOpenGrill;
        GamePlayEvent.OnInGameTimeChangeCallback += OnInGameTimeChangeWhenOpenGrill;
    }

    void StopListeningOpenEvent()
    {
        GamePlayEvent.OnCheckDelivery -= CheckDelivery;
        GamePlayEvent.OnCheckRefill -= CheckRefill;
        GamePlayEvent.ReOpenGrill -= ReOpenGrill;
        GamePlayEvent.OnInGameTimeChangeCallback -= OnInGameTimeChangeWhenOpenGrill;
    }
}
