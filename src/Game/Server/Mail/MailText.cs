using System.Text.RegularExpressions;

namespace Tavolix.Server;

/// <summary>Makes what a stranger wrote fit to be shown. A mail's text may use colours and moderate sizes; every other tag stays text.</summary>
public static partial class MailText
{
    const string Allowed = @"(?:/color|/size|color=#?\w{3,20}|size=[2-7]\d)>";
    const int PreviewLength = 100;
    static readonly long latestMoment = DateTimeOffset.MaxValue.AddDays(-1).ToUnixTimeMilliseconds();

    /// <summary>For a label that reads tags: an empty pair of tags within each tag that is not allowed keeps that one from being read.</summary>
    public static string Markup(string content) => OtherBracket.Replace(content, "<<i></i>");

    /// <summary>The beginning of a text, without colours and sizes, for a literal label.</summary>
    public static string Preview(string content) => string.Concat(Line(AllowedTag.Replace(content, "")).EnumerateRunes().Take(PreviewLength));

    public static string Line(string text) => text.ReplaceLineEndings(" ");

    /// <summary>Day, month and year in the device's time zone.</summary>
    public static string Date(long unixMilliseconds)
    {
        var moment = DateTimeOffset.FromUnixTimeMilliseconds(Math.Clamp(unixMilliseconds, 0, latestMoment));
        var day = TimeZoneInfo.ConvertTime(moment, Time.Device.LocalTimeZone);
        return $"{day.Day}/{day.Month}/{day.Year}";
    }

    [GeneratedRegex($"<{Allowed}")]
    static partial Regex AllowedTag { get; }

    [GeneratedRegex($"<(?!{Allowed})")]
    static partial Regex OtherBracket { get; }
}
