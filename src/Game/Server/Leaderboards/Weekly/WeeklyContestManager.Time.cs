namespace Tavolix.Server;

// The week ends on Sunday at 23:59:59 in the servers' time zone. It is counted by the device's clock.
public sealed partial class WeeklyContestManager
{
    static readonly TimeSpan lastSecond = new(23, 59, 59);

    public static DateTime GetTimeLocal() => Time.DeviceNow;

    public static TimeSpan GetTimeUntilNextSundayUTC7()
    {
        var now = ServerTime.Now;
        var left = now.Date.AddDays(DaysToSunday(now)) + lastSecond - now;
        return left < TimeSpan.Zero ? left + TimeSpan.FromDays(7) : left;
    }

    public string GetRemainingTimeText() => Countdown.Spaced(GetTimeUntilNextSundayUTC7());

    static int DaysToSunday(DateTime day) => (7 - (int)day.DayOfWeek) % 7;

    static bool IsCheatTime => GameConfig.Instance is { isCheatTime: true };

    /// <summary>The time that a request asks the server to take as now: none, unless a developer turns the clock.</summary>
    static long Timestamp(bool atWeekEnd = false)
    {
        if (!IsCheatTime) return 0;
        var now = Time.Device.GetUtcNow();
        if (!atWeekEnd) return now.ToUnixTimeMilliseconds();
        int days = DaysToSunday(now.UtcDateTime) is > 0 and var some ? some : 7;
        return new DateTimeOffset(now.Date.AddDays(days) + lastSecond, ServerTime.Zone).ToUnixTimeMilliseconds();
    }
}
