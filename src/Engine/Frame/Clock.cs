namespace Tavolix.Engine;

/// <summary>
/// A clock that advances with the frames. It serves everything that takes a <see cref="TimeProvider"/>, so timers and
/// <c>Task.Delay</c> wait in game time, and a test that turns the clock never sleeps.
/// </summary>
public sealed class Clock(DateTimeOffset start) : TimeProvider
{
    readonly List<Timer> timers = [];
    TimeSpan passed;

    /// <summary>Length of the running frame in seconds.</summary>
    public float Delta { get; private set; }
    public double Seconds => passed.TotalSeconds;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => passed.Ticks;
    public override DateTimeOffset GetUtcNow() => start + passed;

    internal void Advance(double seconds)
    {
        Delta = (float)seconds;
        passed += TimeSpan.FromTicks((long)(seconds * TimeSpan.TicksPerSecond));
    }

    internal void RingTimers()
    {
        for (int i = 0; i < timers.Count; i++) timers[i].RingWhenDue();
        timers.RemoveAll(static t => t.IsDone);
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    sealed class Timer(Clock clock, TimerCallback callback, object? state) : ITimer
    {
        TimeSpan due, period;
        public bool IsDone { get; private set; } = true;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            IsDone = dueTime == Timeout.InfiniteTimeSpan;
            due = clock.passed + dueTime;
            this.period = period;
            if (!IsDone && !clock.timers.Contains(this)) clock.timers.Add(this);
            return true;
        }

        public void RingWhenDue()
        {
            if (IsDone || clock.passed < due) return;
            if (period > TimeSpan.Zero) due += period;
            else IsDone = true;
            callback(state);
        }

        public void Dispose() => IsDone = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
