/*
 * Parses and formats numbers in the invariant culture, for the interface and for table cells.
 * TryParseInt answers unreadable text with a default, while the cell readers accept only an empty
 * or null cell as zero and throw on other text they cannot parse.
 */
using System.Globalization;

namespace Tavolix.Foundation;

/// <summary>Small conveniences. Numbers are read and written the same way on every device.</summary>
public static class Extentions
{
    /// <summary>
    /// Null, text that is no whole number and numbers beyond the range of int all give the default.
    /// </summary>
    public static int TryParseInt(this string? s, int defaultResult = 0) =>
        int.TryParse(s, CultureInfo.InvariantCulture, out int value) ? value : defaultResult;

    /// <summary>
    /// The formatter is a composite format: "x{0}" with 5 gives "x5".
    /// </summary>
    public static string ToStringUI(this int value, string formatter) => string.Format(CultureInfo.InvariantCulture, formatter, value);

    /// <summary>At most two decimals.</summary>
    public static string ToStringUI(this float value, string formatter) =>
        string.Format(CultureInfo.InvariantCulture, formatter, MathF.Round(value * 100) / 100);

    public static void AddListenerUI(this Button button, Action? action) => button.Clicked += action;
    public static void Shuffle<T>(IList<T> list) => GameHelper.Shuffle(list);
}

/// <summary>Cells of a table as values; an empty cell is zero.</summary>
public static class CSVReaderExtension
{
    public static int ConvertToInt(this string? cell) => Convert<int>(cell);
    public static long ConvertToLong(this string? cell) => Convert<long>(cell);
    public static float ConvertToFloat(this string? cell) => Convert<float>(cell);
    public static double ConvertToDouble(this string? cell) => Convert<double>(cell);
    /// <summary>
    /// Takes a member's name in its exact case, or its number as digits.
    /// </summary>
    public static T ConvertToEnum<T>(this string? cell) where T : struct, Enum => string.IsNullOrEmpty(cell) ? default : Enum.Parse<T>(cell);

    /// <summary>
    /// A cell holding only a space is not empty, so it reaches Parse and throws FormatException.
    /// </summary>
    static T Convert<T>(string? cell) where T : struct, IParsable<T> =>
        string.IsNullOrEmpty(cell) ? default : T.Parse(cell, CultureInfo.InvariantCulture);
}
