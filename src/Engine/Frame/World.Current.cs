using R3;

namespace Tavolix.Engine;

// Which world the running code belongs to. Several can exist in one process, on one thread or on many.
public sealed partial class World
{
    // The async-local follows tasks and their worker threads; the thread-static mirrors it, because it is faster to read.
    [ThreadStatic] static World? current;
    static readonly AsyncLocal<World?> flowing = new(static change => current = change.CurrentValue);

    readonly World? outerWorld = current;
    readonly SynchronizationContext? outerContext =
        SynchronizationContext.Current is GameThread ? current?.outerContext : SynchronizationContext.Current;

    static World()
    {
        ObservableSystem.DefaultFrameProvider = new CurrentFrames();
        ObservableSystem.DefaultTimeProvider = new CurrentTime();
        ObservableSystem.RegisterUnhandledExceptionHandler(static failure => Log.Error(failure, "A stream failed"));
    }

    /// <summary>The world that was entered last on this thread, or by the code that started this task.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No world runs");
    public static bool IsRunning => current is { IsQuitting: false };
    internal static World? CurrentOrNone => current;

    /// <summary>The values of all <see cref="PerWorld{T}"/> slots, by their index.</summary>
    internal object?[] Slots = [];

    /// <summary>Makes this the current world: singletons, clocks, tweens and awaits are its own from here on.</summary>
    public void Enter()
    {
        if (current != this) flowing.Value = this;
        SynchronizationContext.SetSynchronizationContext(Thread);
    }

    /// <summary>Goes back to a world that still runs, if there is one.</summary>
    void Leave(World? next)
    {
        if (next == this) next = outerWorld;
        while (next is { IsQuitting: true }) next = next.outerWorld;
        flowing.Value = next;
        SynchronizationContext.SetSynchronizationContext(next?.Thread ?? outerContext);
    }

    // The stream library has one frame provider and one time provider for the whole process, so these two pass on to the current world.
    sealed class CurrentFrames : FrameProvider
    {
        public override long GetFrameCount() => Current.FrameCount;
        public override void Register(IFrameRunnerWorkItem callback) => Current.streams.Register(callback);
    }

    sealed class CurrentTime : TimeProvider
    {
        public override long TimestampFrequency => Current.Scaled.TimestampFrequency;
        public override long GetTimestamp() => Current.Scaled.GetTimestamp();
        public override DateTimeOffset GetUtcNow() => Current.Scaled.GetUtcNow();
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            Current.Scaled.CreateTimer(callback, state, dueTime, period);
    }
}
