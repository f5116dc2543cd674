/*
 * Converts between DateTime and whole seconds or milliseconds since 1970, and reads the device's
 * clock in those units.
 */
namespace Tavolix.Foundation;

/// <summary>The device's clock as numbers, counted from 1970. Local time unless the name says otherwise.</summary>
public static class Static
{
    public static readonly DateTime beginningOfTime = new(1970, 1, 1);
    public const int gameLaunchTime = 0;

    public static int CurrentUTCTimeInSecond => (int)Date2Second(Time.Device.GetUtcNow().DateTime);
    public static int CurrentTimeInSecond => (int)Date2Second(Time.DeviceNow);
    public static long CurrentTimeInMilisec => (long)(Time.DeviceNow - beginningOfTime).TotalMilliseconds;
    /// <summary>
    /// Keeps the time of day; going through whole seconds drops only the fraction.
    /// </summary>
    public static DateTime CurrentDate => Seconds2Date(CurrentTimeInSecond);

    // The same under their other names.
    public static int CurrentRealTimeInSecond => CurrentTimeInSecond;
    public static long CurrentRealTimeInMilisec => CurrentTimeInMilisec;
    public static DateTime CurrentRealDate => CurrentDate;

    public static DateTime Seconds2Date(double d) => beginningOfTime.AddSeconds(d);
    /// <summary>
    /// Subtraction ignores DateTime.Kind, so the count is in whatever zone d was given in. A
    /// fraction is cut off: 90.9 seconds after the start gives 90.
    /// </summary>
    public static long Date2Second(DateTime d) => (long)(d - beginningOfTime).TotalSeconds;
    /// <summary>
    /// The coming midnight: 00:00 and 23:59 on the 4th both give 00:00 on the 5th.
    /// </summary>
    public static DateTime GetNextDate() => Time.DeviceNow.Date.AddDays(1);

    /// <summary>"1h:02m:05"</summary>
    public static string GetTimeStringFromSecond(double time) => $"{(long)time / 3600}h:{(long)time / 60 % 60:00}m:{(long)time % 60:00}";
}
