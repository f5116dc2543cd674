namespace Tavolix.Engine;

/// <summary>A simulated device clock, which moves only when it is told to.</summary>
public sealed class DeviceClock(DateTime start) : TimeProvider
{
    /// <summary>Time that has really gone by: the trusted clock follows it too.</summary>
    public TimeSpan Passed { get; set; }
    /// <summary>How far the owner has set the clock forward or back.</summary>
    public TimeSpan Turned { get; set; }

    /// <summary>Setting it changes <see cref="Turned"/>.</summary>
    public DateTime Now
    {
        get => GetUtcNow().DateTime;
        set => Turned += value - Now;
    }

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => Passed.Ticks;
    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(start.Ticks, TimeSpan.Zero) + Passed + Turned;
}
