namespace Tavolix.Foundation;

/// <summary>
/// Calls actions after a span of the device's own time: it runs on while the game stands, and follows the clock when somebody
/// sets it.
/// </summary>
public sealed class ARealtimeDelay : DDOLSingleton<ARealtimeDelay>
{
    readonly List<ARealtimeAwaiter> pending = [];

    public static ARealtimeAwaiter DelayedCall(float time, Action? action)
    {
        var awaiter = new ARealtimeAwaiter(Instance.pending, time, action);
        Instance.pending.Add(awaiter);
        return awaiter;
    }

    protected override void OnFrame()
    {
        if (pending.Count == 0) return;
        var now = Time.DeviceNow;
        foreach (var awaiter in pending.ToArray()) awaiter.Step(now);
    }
}

/// <summary>One pending call. Its further actions can be chained on.</summary>
public sealed class ARealtimeAwaiter(List<ARealtimeAwaiter> pending, float time, Action? mainAction)
{
    Action? startAction, updateAction, completeAction;
    bool isStarted;

    public float Duration { get; } = time;
    public DateTime StartTime { get; private set; } = Time.DeviceNow;
    public DateTime EndTime { get; private set; } = Time.DeviceNow.AddSeconds(time);
    public bool IsCompleted { get; private set; }

    public ARealtimeAwaiter OnStart(Action action) { startAction = action; return this; }
    public ARealtimeAwaiter OnUpdate(Action action) { updateAction = action; return this; }
    public ARealtimeAwaiter OnComplete(Action action) { completeAction = action; return this; }

    /// <summary>Starts later by this many seconds, and ends as many after that, in place of the duration given at first.</summary>
    public ARealtimeAwaiter SetDelay(float time)
    {
        StartTime = StartTime.AddSeconds(time);
        EndTime = StartTime.AddSeconds(time);
        return this;
    }

    /// <summary>Cancels the pending call.</summary>
    public ARealtimeAwaiter Kill()
    {
        pending.Remove(this);
        return this;
    }

    internal void Step(DateTime now)
    {
        if (IsCompleted) return;
        if (!isStarted)
        {
            isStarted = true;
            startAction?.Invoke();
        }
        if (now < StartTime) return;
        if (now < EndTime)
        {
            updateAction?.Invoke();
            return;
        }
        mainAction?.Invoke();
        completeAction?.Invoke();
        IsCompleted = true;
        Kill();
    }
}
