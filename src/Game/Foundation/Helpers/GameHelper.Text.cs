/*
 * Builds the short texts that screens show for durations, amounts and Roman numerals, and turns
 * texts or integers into enum values. The time formats split whole seconds, minutes or hours by
 * integer division and remainder, so a rest below the smallest unit shown is dropped. FormatTime
 * and StringTime choose a format by the size of the value. The clock properties count from
 * GameConst.ORIGINAL_TIME on the device clock.
 */
using System.Globalization;

namespace Tavolix.Foundation;

/// <summary>Times, numbers, copies and places, as the game's screens use them.</summary>
public static partial class GameHelper
{
    /// <summary>
    /// Must stay in descending order with the subtractive pairs in place, since ConvertToRoman
    /// takes the first entry that fits.
    /// </summary>
    static readonly (int Value, string Text)[] romanMap =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>
    /// Minutes do not wrap at 60: 3661 gives "61:01".
    /// </summary>
    public static string FormatTimeMMSS(int second) => $"{second / 60:00}:{second % 60:00}";
    public static string FormatTimeHHMMSS(int second) => $"{second / 3600:00}:{second / 60 % 60:00}:{second % 60:00}";
    public static string FormatTime(int second) => second < 3600 ? FormatTimeMMSS(second) : FormatTimeHHMMSS(second);

    /// <summary>"1d 1h", "1h 1m" or "01:01"</summary>
    public static string StringTime(int second) =>
        second >= 86400 ? Phrase.Of($"{second / 86400}d {second % 86400 / 3600}h")
        : second >= 3600 ? Phrase.Of($"{second / 3600}h {second % 3600 / 60}m")
        : FormatTimeMMSS(second);

    public static string FormatDDHH(int hours) => $"{hours / 24}d {hours % 24}h";
    public static string FormatHHMM(int min) => $"{min / 60}H {min % 60}M";

    /// <summary>Leaves out hours or minutes that are zero.</summary>
    public static string FormatHHMM2(int min) =>
        min < 60 ? $"{min:##}M" : min % 60 == 0 ? $"{min / 60:##}H" : $"{min / 60:##}H {min % 60:##}M";

    /// <summary>Cut to two decimals; "0.99K" begins at 999.</summary>
    public static string ConvertNumber(long num) =>
        num < 999 ? num.ToString(CultureInfo.InvariantCulture) : num < 999_999 ? Cut(num / 1000f) + "K" : Cut(num / 1_000_000f) + "M";

    /// <summary>
    /// Truncates instead of rounding, so an amount is not shown as more than it is: 1999 becomes
    /// 1.999, then 199 hundredths, then "1.99K".
    /// </summary>
    static string Cut(float value) => (MathF.Truncate(value * 100) / 100).ToString(CultureInfo.InvariantCulture);

    public static string ConvertToRoman(int number)
    {
        if (number is <= 0 or >= 4000) return "N/A";
        string roman = "";
        // Takes each value as often as it fits before going on to smaller ones: 1994 gives M, CM,
        // XC, IV.
        foreach (var (value, text) in romanMap)
            for (; number >= value; number -= value) roman += text;
        return roman;
    }

    public static int CurrentTimeInSecond => (int)(Time.DeviceNow - GameConst.ORIGINAL_TIME).TotalSeconds;
    public static int GetDayNow => CurrentTimeInSecond / 86400;

    public static T ToEnum<T>(this string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);
    /// <summary>
    /// Goes through the name, so a number without one, such as an unnamed combination of flags,
    /// throws instead of becoming an undefined enum value.
    /// </summary>
    public static T ToEnum<T>(this int value) where T : struct, Enum =>
        Enum.GetName(typeof(T), value)?.ToEnum<T>() ?? throw new ArgumentException($"{typeof(T).Name} has no value {value}");
}
