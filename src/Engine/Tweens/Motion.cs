namespace Tavolix.Engine;

/// <summary>What runs behind a <see cref="TweenHandle"/>: its owner, its end and who waits for it.</summary>
abstract class Motion
{
    IAlive? owner;
    Action? onDone, onCancel;
    TaskCompletionSource? ended;
    bool isCompleting;

    /// <summary>Counts up at each end, so that handles of an earlier use of this object are dead.</summary>
    public int Life { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsUnscaled { get; private set; }
    /// <summary>Moved on by a sequence and not by the runner itself.</summary>
    public bool IsLed { get; set; }

    public Task Ended => (ended ??= new TaskCompletionSource()).Task;

    protected TweenHandle Start(IAlive? owner, Action? onDone, Action? onCancel, bool unscaled)
    {
        (this.owner, this.onDone, this.onCancel, IsUnscaled) = (owner, onDone, onCancel, unscaled);
        (IsOver, IsLed, isCompleting) = (false, false, false);
        TweenRunner.Current.Add(this);
        return new TweenHandle(this);
    }

    /// <summary>Moves on and returns the time left over when that ended it.</summary>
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
        var (done, waiting) = (onDone, ended);
        End();
        Try(done);
        waiting?.TrySetResult();
    }

    public void Cancel()
    {
        if (IsOver) return;
        var (cancelled, waiting) = (onCancel, ended);
        End();
        Try(cancelled);
        waiting?.TrySetCanceled();
    }

    protected abstract double Advance(double seconds);
    protected abstract void JumpToEnd();
    protected virtual void Stopped() { }

    /// <summary>The runner has let go of it.</summary>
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
        (owner, onDone, onCancel, ended) = (null, null, null, null);
        Stopped();
    }

    static void Try(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception failure) { Log.Error(failure, "A tween's callback failed"); }
    }
}
