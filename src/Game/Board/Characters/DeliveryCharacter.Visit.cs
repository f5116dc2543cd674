/*
 * Takes a character through its visit as a chain of states that keep their data on the owner.
 * TryActiveDeliveryCharacter requests Arrive, which walks in and requests Order; Order's update
 * polls the orders and requests Leave, whose update deactivates the character and so stops the
 * machine. Entering Arrive or Leave lasts as long as the walk.
 */
namespace Tavolix.Board;

/// <summary>The events that a visit raises. Customers and shippers each have their own.</summary>
/// <param name="SkipAsked">Gets two callbacks: one to skip the character, and one for a player who decides against it.</param>
public readonly record struct VisitEvents(
    Action? Arrived, Action? Ordered, Action? Left, Action? Complete, Action? Failed, Action? Lost, Action<Action, Action>? SkipAsked);

// A visit from beginning to end: in, order, out.
public abstract partial class DeliveryCharacter
{
    const int JoyMs = 1000, BubbleMs = 500;

    /// <summary>
    /// Built on first use and kept, so later visits reuse these states although each visit gets a
    /// new machine.
    /// </summary>
    CharacterSleepState Sleep => field ??= new(this);
    CharacterArriveState Arrive => field ??= new(this);
    CharacterOrderState Order => field ??= new(this);
    CharacterLeaveState Leave => field ??= new(this);

    sealed class CharacterSleepState(DeliveryCharacter owner) : BoardState<DeliveryCharacter>(owner);

    sealed class CharacterArriveState(DeliveryCharacter owner) : BoardState<DeliveryCharacter>(owner)
    {
        public override async ValueTask OnEnter(CancellationToken end)
        {
            Owner.Graphic.SetRotate(1);
            Owner.Graphic.PlayMoveAnimation();
            Owner.Events.Arrived?.Invoke();
            Owner.Movement.Arrive(out float duration);
            // Arrive starts the tween and returns at once, so the walk is waited out here: 1
            // second gives 1000 ms, and fractions round up.
            await Wait.Ms(MathF.Ceiling(duration * 1000), end);
            Owner.StateMachine!.RequestTransition(Owner.Order);
        }
    }

    sealed class CharacterOrderState(DeliveryCharacter owner) : BoardState<DeliveryCharacter>(owner)
    {
        public override ValueTask OnEnter(CancellationToken end)
        {
            // Without this a second visit would start past the moods already shown.
            Owner.animFunctionIndex = 0;
            Owner.Graphic.PlayIdleAnimation();
            Owner.TryOrder();
            Owner.Graphic.PopBubble();
            Owner.SetListenEventChangeTime(true);
            Owner.Events.Ordered?.Invoke();
            return default;
        }

        public override ValueTask OnUpdate(CancellationToken end)
        {
            Owner.UpdateMood();
            // A skip ends the visit even with orders open. Otherwise, once nothing is open, the
            // task of the next request is handed back to the machine.
            if (Owner.IsCompleteAllOrders || Owner.IsSkipOrder) Owner.StateMachine!.RequestTransition(Owner.Leave);
            else if (!Owner.HasOpenOrder) return Owner.TryReOder(end);
            return default;
        }

        public override async ValueTask OnExit(CancellationToken end)
        {
            Owner.SetListenEventChangeTime(false);
            // The finished orders stay in view for a second before the bubble is cleaned away.
            await Wait.Ms(JoyMs, end);
            Owner.Graphic.CleanBubble();
            await Wait.Ms(BubbleMs, end);
        }
    }

    sealed class CharacterLeaveState(DeliveryCharacter owner) : BoardState<DeliveryCharacter>(owner)
    {
        public override async ValueTask OnEnter(CancellationToken end)
        {
            Owner.Events.Left?.Invoke();
            // The orders decide, not the skip: a character skipped with an order open counts as
            // failed, one whose orders are done as complete.
            if (Owner.IsCompleteAllOrders)
            {
                Owner.Events.Complete?.Invoke();
                GameGlobalEvent.OnCompleteCharacterDelivery?.Invoke();
            }
            else Owner.Events.Failed?.Invoke();
            Owner.Graphic.PlayMoveAnimation();
            Owner.Graphic.SetRotate(-1);
            Owner.Movement.Leave(out float duration);
            await Wait.Ms(MathF.Ceiling(duration * 1000), end);
        }

        public override ValueTask OnUpdate(CancellationToken end)
        {
            // Comes before CheckWin because it runs the completion callback, which the check
            // should find done.
            Owner.Deactivate();
            GameGlobalEvent.CheckWin?.Invoke();
            return default;
        }
    }
}
