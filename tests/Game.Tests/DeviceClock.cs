namespace Tavolix;

/// <summary>The clock of a device: it runs on as the test says, and its owner can set it.</summary>
sealed class DeviceClock(DateTime start) : TimeProvider
{
    public TimeSpan Passed, Turned;

    /// <summary>To set it is to turn it.</summary>
    public DateTime Now
    {
        get => GetUtcNow().DateTime;
        set => Turned += value - Now;
    }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => Passed.Ticks;
    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(start, TimeSpan.Zero) + Passed + Turned;
}
