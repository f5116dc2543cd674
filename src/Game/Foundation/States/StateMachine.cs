namespace Tavolix.Foundation;

public interface IState
{
    void OnEnter();
    void OnUpdate();
    void OnExit();
}

/// <summary>The plain sibling of <see cref="AsyncStateMachine"/>: its states do their work within a frame.</summary>
public sealed class StateMachine
{
    readonly Queue<IState?> pendingStateQueue = new();

    public IState? CurrentState { get; private set; }
    public bool IsRunning { get; private set; }

    /// <summary>The state to begin with; it never gets its enter.</summary>
    public void RegisterState(IState state) => CurrentState = state;
    public void RequestTransition(IState? state) => pendingStateQueue.Enqueue(state);
    public bool IsCurrentState(IState state) => state == CurrentState;

    public void Run()
    {
        if (IsRunning) return;
        IsRunning = true;
        StateMachineRunner.Instance.Register(this);
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        StateMachineRunner.Instance.Unregister(this);
    }

    internal void ExecuteState()
    {
        while (pendingStateQueue.TryDequeue(out var next))
        {
            CurrentState?.OnExit();
            CurrentState = next;
            next?.OnEnter();
        }
        CurrentState?.OnUpdate();
    }
}

/// <summary>Ticks every running machine once a frame.</summary>
public sealed class StateMachineRunner : Singleton<StateMachineRunner>
{
    FastList<StateMachine> stateMachines;

    public void Register(StateMachine machine) => stateMachines.Add(machine);
    public void Unregister(StateMachine machine) => stateMachines.Remove(machine);

    // Machines may start and stop meanwhile: new ones wait for the next frame, and a stopped one leaves a gap.
    protected override void OnFrame()
    {
        foreach (var machine in stateMachines.AsSpan())
            if (machine is { IsRunning: true }) machine.ExecuteState();
    }
}
