namespace Tavolix.Engine;

/// <summary>The running tween behind a <see cref="TweenHandle"/>, with its owner and callbacks.</summary>
abstract class Motion
{
    IAlive? owner;
    Action? onDone, onCancel;
    TaskCompletionSource? ended;
    bool isCompleting;

    /// <summary>A version that rises at each end, so that handles of an earlier use of this object are dead.</summary>
    public int Life { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsUnscaled { get; private set; }
    /// <summary>Whether a sequence steps it instead of the runner.</summary>
    public bool IsLed { get; set; }

    public Task Ended => (ended ??= new TaskCompletionSource()).Task;

    protected TweenHandle Start(IAlive? owner, Action? onDone, Action? onCancel, bool unscaled)
    {
        this.owner = owner;
        this.onDone = onDone;
        this.onCancel = onCancel;
        IsUnscaled = unscaled;
        IsOver = false;
        IsLed = false;
        isCompleting = false;
        TweenRunner.Current.Add(this);
        return new TweenHandle(this);
    }

    /// <summary>Advances it and returns the time left over if it has ended.</summary>
    public double Step(double seconds)
    {
        if (owner is { IsDestroyed: true }) Cancel();
        return IsOver ? seconds : Advance(seconds);
    }

    public bool BelongsTo(IAlive who) => owner == who;

    public void Complete()
    {
        if (IsOver || isCompleting) return;
        isCompleting = true;
        JumpToEnd();
        if (IsOver) return;
        var done = onDone;
        var waiting = ended;
        End();
        Try(done);
        waiting?.TrySetResult();
    }

    public void Cancel()
    {
        if (IsOver) return;
        var cancelled = onCancel;
        var waiting = ended;
        End();
        Try(cancelled);
        waiting?.TrySetCanceled();
    }

    protected abstract double Advance(double seconds);
    protected abstract void JumpToEnd();
    protected virtual void Stopped() { }

    /// <summary>Returns it to its pool once the runner has dropped it.</summary>
    public virtual void Recycle() { }

    protected void Fail(Exception failure)
    {
        Log.Error(failure, "A tween's callback failed");
        Cancel();
    }

    void End()
    {
        IsOver = true;
        Life++;
        owner = null;
        onDone = null;
        onCancel = null;
        ended = null;
        Stopped();
    }

    static void Try(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception failure) { Log.Error(failure, "A tween's callback failed"); }
    }
}
