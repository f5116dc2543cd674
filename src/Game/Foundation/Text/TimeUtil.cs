/*
 * Writes durations given in seconds as text, and writes and reads moments in a month-first form.
 * The RemainTimeToString methods hand a pattern to Format, while TimeToString picks its shape by
 * the largest unit that is not zero. DateTimeToString and Parse share the culture that
 * GetCultureInfo builds on first use and then keeps.
 */
using System.Globalization;

namespace Tavolix.Foundation;

public enum TimeFommat
{
    /// <summary>05m 03s</summary>
    Keyword,
    /// <summary>05:03</summary>
    Symbol,
}

/// <summary>Durations and moments as an American reader writes them.</summary>
public static class TimeUtil
{
    static CultureInfo? cultureInfor;

    public static string RemainTimeToString(float remainTime) => Format(remainTime, "{0:D1}h{1:D2}m{2:D2}s");
    public static string RemainTimeToString2(float remainTime) => Format(remainTime, "{0:D1}:{1:D2}:{2:D2}");
    public static string RemainTimeToString3(float remainTime) => Format(remainTime, "{0:D1}h{1:D2}m");

    /// <summary>
    /// The pattern gets hours, minutes and seconds in that order and may leave out the last: 3725
    /// seconds gives "1h02m05s", "1:02:05" or "1h02m".
    /// </summary>
    static string Format(double seconds, string format)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return string.Format(format, span.Hours, span.Minutes, span.Seconds);
    }

    public static string TimeToString(double inputTime, TimeFommat timeFommat)
    {
        var span = TimeSpan.FromSeconds(inputTime);
        int days = (int)span.TotalDays;
        int hours = span.Hours;
        int minutes = span.Minutes;
        int seconds = span.Seconds;
        // The first matching arm wins, so the days arms must stand before the hours arms, and
        // those before the minutes. As Keyword, 86400 gives "1d", 90000 "01d 01h 00m", 3600 "1h",
        // 3660 "01h 01m" and 3605 "01h 00m 05s".
        return timeFommat switch
        {
            TimeFommat.Keyword when days >= 1 => hours == 0 ? $"{days}d" : $"{days:D2}d {hours:D2}h {minutes:D2}m",
            TimeFommat.Keyword when hours >= 1 => seconds != 0 ? $"{hours:D2}h {minutes:D2}m {seconds:D2}s"
                : minutes != 0 ? $"{hours:D2}h {minutes:D2}m" : $"{hours}h",
            TimeFommat.Keyword when minutes >= 1 => seconds != 0 ? $"{minutes:D2}m {seconds:D2}s" : $"{minutes:D2}m",
            TimeFommat.Keyword => $"{seconds:D2}s",
            TimeFommat.Symbol when days >= 1 => $"{days:D2}:{hours:D2}:{minutes:D2}",
            TimeFommat.Symbol when hours >= 1 => $"{hours:D2}:{minutes:D2}:{seconds:D2}",
            TimeFommat.Symbol => $"{minutes:D2}:{seconds:D2}",
            _ => "",
        };
    }

    /// <summary>A whole number stands without the format.</summary>
    public static string ConvertFloatToString(float value, string format) =>
        float.IsInteger(value) ? value.ToString(CultureInfo.CurrentCulture) : string.Format(format, value);

    /// <summary>
    /// Tries the form that DateTimeToString writes first. The second attempt uses the current
    /// culture and throws when that fails too.
    /// </summary>
    public static DateTime Parse(string s) =>
        DateTime.TryParse(s, GetCultureInfo(), out var dateTime) ? dateTime : DateTime.Parse(s, CultureInfo.CurrentCulture);

    public static string DateTimeToString(DateTime t) => t.ToString(GetCultureInfo());

    // The game ships without culture data, so the few rules it needs are written down here.
    public static CultureInfo GetCultureInfo()
    {
        if (cultureInfor is not null) return cultureInfor;
        // The invariant culture is read-only, so the patterns are set on a clone.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.DateTimeFormat.ShortDatePattern = "M/d/yyyy";
        culture.DateTimeFormat.LongTimePattern = "h:mm:ss tt";
        return cultureInfor = culture;
    }
}
