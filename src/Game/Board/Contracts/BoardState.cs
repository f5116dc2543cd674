namespace Tavolix.Board;

/// <summary>A stage in the life of a piece of the board. Steps that are not overridden do nothing.</summary>
public abstract class BoardState<T>(T owner) : IAsyncState
{
    protected T Owner { get; } = owner;

    public virtual ValueTask OnEnter(CancellationToken end) => default;
    public virtual ValueTask OnUpdate(CancellationToken end) => default;
    public virtual ValueTask OnExit(CancellationToken end) => default;
}
