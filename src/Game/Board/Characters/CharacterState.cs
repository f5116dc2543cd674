/*
 * Gives each phase of a visit its own type while leaving the behaviour to an owner. A state
 * forwards its three async hooks to the owner and passes itself along as its concrete type. Since
 * the handler interface is nested in the generic class, it differs per state type, so one owner
 * can implement it once for each state it serves.
 */
namespace Tavolix.Board;

/// <summary>A state of a character. What happens in it is told by its owner.</summary>
public abstract class CharacterState<TState>(CharacterState<TState>.IHandler owner) : IAsyncState where TState : CharacterState<TState>
{
    public interface IHandler
    {
        /// <summary>
        /// The empty bodies return a finished ValueTask, so an owner writes just the hooks it
        /// needs.
        /// </summary>
        ValueTask OnEnter(TState state, CancellationToken ct) => default;
        ValueTask OnUpdate(TState state, CancellationToken ct) => default;
        ValueTask OnExit(TState state, CancellationToken ct) => default;
    }

    public IHandler Owner { get; } = owner;

    /// <summary>
    /// The cast holds because each class below names itself as TState; a state naming another one
    /// would compile and throw here.
    /// </summary>
    public ValueTask OnEnter(CancellationToken end) => Owner.OnEnter((TState)this, end);
    public ValueTask OnUpdate(CancellationToken end) => Owner.OnUpdate((TState)this, end);
    public ValueTask OnExit(CancellationToken end) => Owner.OnExit((TState)this, end);
}

public sealed class CustomerSleepState(CharacterState<CustomerSleepState>.IHandler owner) : CharacterState<CustomerSleepState>(owner);
public sealed class CustomerArriveState(CharacterState<CustomerArriveState>.IHandler owner) : CharacterState<CustomerArriveState>(owner);
public sealed class CustomerOrderState(CharacterState<CustomerOrderState>.IHandler owner) : CharacterState<CustomerOrderState>(owner);
public sealed class CustomerLeaveState(CharacterState<CustomerLeaveState>.IHandler owner) : CharacterState<CustomerLeaveState>(owner);

public sealed class ShipperSleepState(CharacterState<ShipperSleepState>.IHandler owner) : CharacterState<ShipperSleepState>(owner);
public sealed class ShipperArriveState(CharacterState<ShipperArriveState>.IHandler owner) : CharacterState<ShipperArriveState>(owner);
public sealed class ShipperOrderState(CharacterState<ShipperOrderState>.IHandler owner) : CharacterState<ShipperOrderState>(owner);
public sealed class ShipperLeaveState(CharacterState<ShipperLeaveState>.IHandler owner) : CharacterState<ShipperLeaveState>(owner);
