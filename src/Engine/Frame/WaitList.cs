/*
 * Keeps the unfinished waits of one step of a world's frame and ends them when that step runs.
 * Start hands out a ValueTask backed by a reused Waiter, and Run polls the waiters, calling the
 * awaiting method's continuation right inside the loop. That continuation collects the outcome
 * through GetResult, which alone returns the waiter to the spare stack. A wait that is never
 * awaited therefore costs its waiter.
 */
using System.Threading.Tasks.Sources;

namespace Tavolix.Engine;

enum WaitKind { Soonest, Frame, Scaled, Unscaled, Condition }

/// <summary>All waits of a step. The waiters are reused, so awaiting a frame in an endless loop allocates nothing.</summary>
sealed class WaitList(World world)
{
    readonly Stack<Waiter> spare = new();
    List<Waiter> waiting = [], running = [];

    public int Count => waiting.Count;

    public ValueTask Start(WaitKind kind, double seconds, Func<bool>? condition, CancellationToken end)
    {
        if (end.IsCancellationRequested) return ValueTask.FromCanceled(end);
        var waiter = spare.TryPop(out var used) ? used : new Waiter(this);
        double now = kind == WaitKind.Unscaled ? world.Unscaled.Seconds : world.Scaled.Seconds;
        waiter.Begin(kind, now + seconds, world.FrameCount, condition, end);
        waiting.Add(waiter);
        return new ValueTask(waiter, waiter.Version);
    }

    /// <summary>Ends what is due, in the order in which the waits began. Waits begun meanwhile are looked at next frame.</summary>
    public void Run()
    {
        (waiting, running) = (running, waiting);
        // Continuations called in this loop may begin new waits. Those go into the other list,
        // since adding to the enumerated one would make foreach throw.
        foreach (var waiter in running)
            if (!waiter.TryEnd(world)) waiting.Add(waiter);
        running.Clear();
    }

    sealed class Waiter(WaitList owner) : IValueTaskSource
    {
        WaitKind kind;
        double due;
        long begun;
        Func<bool>? condition;
        CancellationToken end;
        Action<object?>? goOn;
        object? state;
        Exception? failure;
        bool isDone;

        public short Version { get; private set; }

        public void Begin(WaitKind kind, double due, long frame, Func<bool>? condition, CancellationToken end)
        {
            this.kind = kind;
            this.due = due;
            begun = frame;
            this.condition = condition;
            this.end = end;
        }

        public bool TryEnd(World world)
        {
            // Cancellation is polled here, so it takes effect when the step next runs, and a
            // cancelled wait no longer calls its condition.
            if (!end.IsCancellationRequested && !IsDue(world)) return false;
            isDone = true;
            // Cleared before the call, because the continuation can return this waiter and begin a
            // new wait on it, whose fields a later reset would wipe.
            var next = goOn;
            goOn = null;
            condition = null;
            next?.Invoke(state);
            return true;
        }

        bool IsDue(World world)
        {
            switch (kind)
            {
                // Begun in frame 10, it ends in frame 11, even if frame 10's step is still to
                // come.
                case WaitKind.Frame: return world.FrameCount > begun;
                // The margin absorbs rounding in summed frame times: due at 1.0, a clock at
                // 0.9999999 counts as there instead of costing another frame.
                case WaitKind.Scaled: return world.Scaled.Seconds >= due - 1e-6;
                case WaitKind.Unscaled: return world.Unscaled.Seconds >= due - 1e-6;
                case WaitKind.Condition:
                    try { return condition!(); }
                    catch (Exception thrown)
                    {
                        // Kept for GetResult to throw in the awaiting method; thrown here, it
                        // would break off Run for the remaining waiters.
                        failure = thrown;
                        return true;
                    }
                default: return true;
            }
        }

        // The flags ask for a context to go on in. The game has only one, so the awaiting method goes on inside the step that ended its wait.
        public void OnCompleted(Action<object?> continuation, object? state, short token, ValueTaskSourceOnCompletedFlags flags)
        {
            // The wait may have ended before anyone awaited it, and then no later step would call
            // a stored continuation.
            if (isDone) continuation(state);
            else
            {
                goOn = continuation;
                this.state = state;
            }
        }

        public ValueTaskSourceStatus GetStatus(short token) =>
            !isDone ? ValueTaskSourceStatus.Pending
            : failure is not null ? ValueTaskSourceStatus.Faulted
            : end.IsCancellationRequested ? ValueTaskSourceStatus.Canceled
            : ValueTaskSourceStatus.Succeeded;

        public void GetResult(short token)
        {
            if (token != Version || !isDone) throw new InvalidOperationException("A wait is awaited once, where it was begun");
            // Copied out because the waiter is reset and handed back before throwing, so failed
            // and cancelled waits are reused too.
            var thrown = failure;
            var cancelled = end;
            isDone = false;
            failure = null;
            state = null;
            end = default;
            Version++;
            owner.spare.Push(this);
            if (thrown is not null) throw thrown;
            cancelled.ThrowIfCancellationRequested();
        }
    }
}
