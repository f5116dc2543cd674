using System.Collections.Concurrent;

namespace Tavolix.Engine;

/// <summary>The game's synchronization context: runs continuations from other threads in the frame's task step.</summary>
public sealed class GameThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> calls = new();
    /// <summary>Work that the driver's next frame waits for, each with the call that hands on its result.</summary>
    readonly List<(Task Work, Action Deliver)> tracked = [];

    /// <summary>A <see cref="Driver"/> turns the frames.</summary>
    internal bool IsDriven { get; set; }

    public void Post(Action action) => Post(static a => ((Action)a!)(), action);
    public override void Post(SendOrPostCallback d, object? state) => calls.Enqueue((d, state));
    public override void Send(SendOrPostCallback d, object? state) => d(state);
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>
    /// Marks work that takes real time on other threads, such as a request. The returned task ends in a frame's task step, and a
    /// <see cref="Driver"/> holds its next frame back until it can. Without a running world it is the work itself.
    /// </summary>
    public static Task<T> Track<T>(Task<T> work)
    {
        if (work.IsCompleted || Current is not GameThread thread) return work;
        var result = new TaskCompletionSource<T>();
        if (thread.IsDriven) thread.tracked.Add((work, Deliver));
        else thread.PostAfter(work, Deliver);
        return result.Task;

        void Deliver() => result.SetFromTask(work);
    }

    /// <summary>
    /// Blocks until all tracked work has ended, and queues the results in the order in which it was begun: so a run does not depend on
    /// the machine's speed. What takes longer than the limit is not waited for again.
    /// </summary>
    internal void WaitForTracked(TimeSpan limit)
    {
        if (tracked.Count == 0) return;
        Task.WaitAny([Task.WhenAll(tracked.Select(each => each.Work))], limit);
        foreach (var (work, deliver) in tracked) PostAfter(work, deliver);
        tracked.Clear();
    }

    void PostAfter(Task work, Action action)
    {
        if (work.IsCompleted) Post(action);
        else work.ContinueWith(_ => Post(action), TaskScheduler.Default);
    }

    /// <summary>Runs the posted calls, also those posted meanwhile, so that a chain of finished steps does not cost a frame each.</summary>
    internal void Run()
    {
        while (calls.TryDequeue(out var next))
        {
            try { next.Call(next.State); }
            catch (Exception failure) { Log.Error(failure, "A call on the game's thread failed"); }
        }
    }
}
