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
    public IState? CurrentState { get; private set; }
    public Queue<IState?> PendingStateQueue { get; } = new();
    public bool IsRunning { get; private set; }

    /// <summary>The state to begin with; it never gets its enter.</summary>
    public void RegisterState(IState state) => CurrentState = state;
    public void RequestTransition(IState? state) => PendingStateQueue.Enqueue(state);
    public bool IsCurrentState(IState state) => state == CurrentState;

    public void Run()
    {
        if (IsRunning) return;
        IsRunning = true;
        StateMachineRunner.Register(this);
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        StateMachineRunner.Unregister(this);
    }

    public void ExecuteState()
    {
        while (PendingStateQueue.TryDequeue(out var next)) ChangeState(next);
        CurrentState?.OnUpdate();
    }

    public void ChangeState(IState? state)
    {
        CurrentState?.OnExit();
        CurrentState = state;
        state?.OnEnter();
    }
}

/// <summary>Ticks every running machine once a frame, also after another scene was loaded.</summary>
public sealed class StateMachineRunner : Singleton<StateMachineRunner>
{
    static readonly PerWorld<FastList<StateMachine>> stateMachines = new(() => default);

    public static void Register(StateMachine machine)
    {
        stateMachines.Value.Add(machine);
        _ = Instance;   // creates the runner for the first machine
    }

    public static void Unregister(StateMachine machine) => stateMachines.Value.Remove(machine);

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.SetParent(Node.World.Persistent);
    }

    // Machines may start and stop meanwhile: new ones wait for the next frame, and a stopped one leaves a gap.
    protected override void OnFrame()
    {
        foreach (var machine in stateMachines.Value.AsSpan())
            if (machine is { IsRunning: true }) machine.ExecuteState();
    }
}
