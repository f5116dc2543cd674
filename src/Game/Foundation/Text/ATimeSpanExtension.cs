/*
 * Writes a duration in three ways, all from the units that Parts lists: one drops zero units
 * anywhere, the others only the leading ones.
 */
namespace Tavolix.Foundation;

public static class ATimeSpanExtension
{
    /// <summary>Only what is not zero: "1h 2m 3s "</summary>
    public static string ToStringReadable(this TimeSpan timeSpan) =>
        timeSpan.TotalSeconds < 1 ? "0s" : string.Concat(Parts(timeSpan).Where(part => part.Value > 0).Select(part => $"{part.Value}{part.Unit} "));

    /// <summary>"1:02:03"</summary>
    public static string ToStringShort(this TimeSpan timeSpan) => FromFirst(timeSpan, ":", _ => "");

    /// <summary>"1h 02m 03s"</summary>
    public static string ToStringFull(this TimeSpan timeSpan) => FromFirst(timeSpan, " ", unit => unit);

    /// <summary>
    /// Units after the first stay even at zero and get two digits: with unit names, 3605 seconds
    /// gives "1h 00m 05s", but 5 seconds gives "5s".
    /// </summary>
    static string FromFirst(TimeSpan timeSpan, string between, Func<string, string> name) => timeSpan.TotalSeconds < 1 ? "" : string.Join(between,
        Parts(timeSpan).SkipWhile(part => part.Value <= 0).Select((part, i) => part.Value.ToString(i == 0 ? "0" : "00") + name(part.Unit)));

    static (int Value, string Unit)[] Parts(TimeSpan t) => [(t.Days, "d"), (t.Hours, "h"), (t.Minutes, "m"), (t.Seconds, "s")];
}
