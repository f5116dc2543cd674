namespace Tavolix.Servers;

/// <summary>Weeks and months of the contests. Moments are Unix milliseconds, and days turn at UTC+7.</summary>
static class Calendar
{
    public const long Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour, Week = 7 * Day;

    const long Zone = 7 * Hour;

    /// <summary>Week 0 began on the Monday before 1 January 1970, which was a Thursday.</summary>
    const long FirstMonday = -3 * Day - Zone;

    public static long Now(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeMilliseconds();

    public static long WeekOf(long moment) => (moment - FirstMonday) / Week;

    /// <summary>Sunday 23:59:59.</summary>
    public static long EndOfWeek(long week) => FirstMonday + (week + 1) * Week - Second;

    /// <summary>The first Friday 23:59:59 after the moment.</summary>
    public static long ComingFriday(long moment)
    {
        long friday = EndOfWeek(WeekOf(moment)) - 2 * Day;
        return friday > moment ? friday : friday + Week;
    }

    /// <summary>Months are counted from January of the year 0, so that the one before is one less.</summary>
    public static int MonthOf(long moment)
    {
        var date = DateTimeOffset.FromUnixTimeMilliseconds(moment + Zone);
        return date.Year * 12 + date.Month - 1;
    }

    public static long StartOfMonth(int month) =>
        new DateTimeOffset(month / 12, month % 12 + 1, 1, 0, 0, 0, default).ToUnixTimeMilliseconds() - Zone;

    /// <summary>The month as the number yyyyMM.</summary>
    public static int MonthKey(int month) => month / 12 * 100 + month % 12 + 1;

    /// <summary>The moment in ISO 8601, UTC.</summary>
    public static string Text(long moment) => DateTimeOffset.FromUnixTimeMilliseconds(moment).ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'");
}
