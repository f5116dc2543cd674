namespace Tavolix.Foundation;

/// <summary>A state whose steps may take several frames. The token ends when its machine stops.</summary>
public interface IAsyncState
{
    ValueTask OnEnter(CancellationToken end);
    ValueTask OnUpdate(CancellationToken end);
    ValueTask OnExit(CancellationToken end);
}

/// <summary>
/// Runs one state at a time, a pass a frame; a pass that takes longer holds the next one back. A requested change waits for
/// the start of a pass: asked for in an enter or exit it still belongs to the running pass, asked for in an update to the next.
/// </summary>
public sealed class AsyncStateMachine
{
    CancellationTokenSource? running;
    bool isChanging;

    public IAsyncState? CurrentState { get; private set; }
    public Queue<IAsyncState?> PendingStateQueue { get; } = new();
    public bool IsRunning => running is not null;
    /// <summary>Another state was asked for and is not yet entered.</summary>
    public bool IsChanging => isChanging || PendingStateQueue.Count > 0;

    /// <summary>The state to begin with; it never gets its enter.</summary>
    public void RegisterState(IAsyncState state) => CurrentState = state;

    /// <summary>Asking for nothing leaves the machine without a state.</summary>
    public void RequestTransition(IAsyncState? state) => PendingStateQueue.Enqueue(state);

    public void Run()
    {
        running = new CancellationTokenSource();
        ExecuteState(running.Token).Forget();
    }

    /// <summary>State and requests stay: the machine can run on from here.</summary>
    public void Stop()
    {
        running?.Cancel();
        running?.Dispose();
        running = null;
    }

    public bool IsCurrentState(IAsyncState state) => state == CurrentState;
    public bool IsOnRunning() => IsRunning;
    public string? GetCurrentState() => CurrentState?.ToString();
    public string?[] GetPendingTransitionStateQueue() => [.. PendingStateQueue.Select(state => state?.ToString())];

    async Task ExecuteState(CancellationToken end)
    {
        while (true)
        {
            await Wait.Frame(end);
            while (PendingStateQueue.TryDequeue(out var next))
            {
                isChanging = true;
                try { await ChangeState(next, end); }
                finally { isChanging = false; }
            }
            if (CurrentState is not null) await CurrentState.OnUpdate(end);
        }
    }

    async ValueTask ChangeState(IAsyncState? state, CancellationToken end)
    {
        if (CurrentState is not null) await CurrentState.OnExit(end);
        end.ThrowIfCancellationRequested();
        CurrentState = state;
        if (state is not null) await state.OnEnter(end);
        end.ThrowIfCancellationRequested();
    }
}
