namespace Tavolix;

/// <summary>The clock of a device: it runs on as the test says, and its owner can set it.</summary>
sealed class DeviceClock(DateTime start) : TimeProvider
{
    public TimeSpan Passed, Turned;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => Passed.Ticks;
    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(start, TimeSpan.Zero) + Passed + Turned;
}
