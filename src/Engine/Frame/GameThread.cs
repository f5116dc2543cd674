using System.Collections.Concurrent;

namespace Tavolix.Engine;

/// <summary>The game's synchronization context: runs continuations from other threads in the frame's task step.</summary>
public sealed class GameThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> calls = new();
    /// <summary>One task for each piece of tracked work, complete once its result waits in the queue.</summary>
    readonly List<Task> tracked = [];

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
        thread.tracked.RemoveAll(static task => task.IsCompleted);
        thread.tracked.Add(work.ContinueWith(done => thread.Post(() => result.SetFromTask(done)), TaskScheduler.Default));
        return result.Task;
    }

    /// <summary>Blocks until all tracked work has ended. What takes longer than the limit is not waited for again.</summary>
    internal void WaitForTracked(TimeSpan limit)
    {
        if (tracked.Count == 0) return;
        Task.WaitAll([.. tracked], limit);
        tracked.Clear();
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
