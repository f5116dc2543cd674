namespace Tavolix.Engine;

/// <summary>
/// Waits that end in a frame's task step, on the game's thread, also while their object is hidden. A cancelled token ends
/// them with <see cref="OperationCanceledException"/>; pass <see cref="Component.Life"/> so that they end with their owner.
/// </summary>
public static class Wait
{
    public static ValueTask Frame(CancellationToken end = default) => World.Current.Waits.Start(WaitKind.Frame, 0, null, end);

    /// <summary>Waits for this frame's end step, after tasks and tweens.</summary>
    public static ValueTask FrameEnd(CancellationToken end = default) => World.Current.FrameEndWaits.Start(WaitKind.Soonest, 0, null, end);

    /// <summary>Waits in scaled game time.</summary>
    public static ValueTask Seconds(double seconds, CancellationToken end = default) =>
        World.Current.Waits.Start(WaitKind.Scaled, seconds, null, end);

    public static ValueTask Ms(double milliseconds, CancellationToken end = default) => Seconds(milliseconds / 1000, end);

    /// <summary>Waits in unscaled time, which runs on while the game is paused or slowed.</summary>
    public static ValueTask UnscaledSeconds(double seconds, CancellationToken end = default) =>
        World.Current.Waits.Start(WaitKind.Unscaled, seconds, null, end);

    public static ValueTask UnscaledMs(double milliseconds, CancellationToken end = default) => UnscaledSeconds(milliseconds / 1000, end);

    /// <summary>Waits for a condition, which is tested once a frame. Completes at once when it is already true.</summary>
    public static ValueTask Until(Func<bool> condition, CancellationToken end = default) =>
        !end.IsCancellationRequested && condition() ? default : World.Current.Waits.Start(WaitKind.Condition, 0, condition, end);

    public static ValueTask While(Func<bool> condition, CancellationToken end = default) => Until(() => !condition(), end);
}

public static class TaskExtensions
{
    /// <summary>Runs a task without awaiting it: a failure is logged, a cancellation is ignored.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) _ = Watch(task);

        static async Task Watch(Task task)
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception failure) { Log.Error(failure, "A task that nobody awaits failed"); }
        }
    }

    public static void Forget(this ValueTask task)
    {
        if (!task.IsCompletedSuccessfully) task.AsTask().Forget();
    }

    public static void Forget<T>(this ValueTask<T> task)
    {
        if (!task.IsCompletedSuccessfully) task.AsTask().Forget();
    }
}
