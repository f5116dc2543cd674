using System.Globalization;

namespace Tavolix.Foundation;

/// <summary>The one form in which moments are stored, "09/15/2025 00:00:00", and the short form in which time left is shown.</summary>
public static class DataTimeHelper
{
    public static string DateTimeToString(DateTime dateTime) => dateTime.ToString(CultureInfo.InvariantCulture);

    /// <summary>Stands for "never".</summary>
    public static string DateTimeDefaultString() => DateTimeToString(default);

    /// <summary>Gives the earliest date for what it cannot read.</summary>
    public static DateTime StringToDateTime(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var dateTime) ? dateTime : default;

    public static string TimeSpanToStringUI(TimeSpan span) =>
        span.TotalDays >= 1 ? Phrase.Of($"{(int)span.TotalDays}d{span.Hours}h")
        : span.TotalHours >= 1 ? Phrase.Of($"{(int)span.TotalHours}h{span.Minutes}m")
        : span.TotalMinutes >= 1 ? Phrase.Of($"{(int)span.TotalMinutes}m{span.Seconds}s")
        : Phrase.Of($"{(int)span.TotalSeconds}s");
}
