/*
 * Converts numbers and enumerations to hexadecimal text and back, and makes small changes to
 * names.
 */
using System.Globalization;

namespace Tavolix.Foundation;

public static class AStringExtension
{
    /// <summary>Whole numbers and enumerations as they are, floats rounded and in hundredths; nothing for other types.</summary>
    public static string ValueToHexString<T>(this T value, int charCount) => value switch
    {
        float number => ((int)MathF.Round(number) * 100).ToString($"X{charCount}"),
        int or Enum => Convert.ToInt32(value).ToString($"X{charCount}"),
        _ => "",
    };

    public static T HexStringToValue<T>(this string hexString)
    {
        // Undoes ValueToHexString: 1.6f with four digits was rounded to 2 and written as "00C8",
        // which is 200 here and 2f after the division. Eight digits can give a negative number, as
        // "FFFFFFFF" is -1.
        int number = int.Parse(hexString, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return typeof(T) == typeof(float) ? (T)(object)(number / 100f)
            : typeof(T) == typeof(int) ? (T)(object)number
            : typeof(T).IsEnum ? (T)Enum.ToObject(typeof(T), number)
            : throw new ArgumentException($"Type {typeof(T).Name} is not supported.");
    }

    /// <summary>
    /// The unboxing works only for enumerations stored as int; others throw InvalidCastException.
    /// </summary>
    public static string ToIntString<T>(this T enumType) where T : struct, Enum => ((int)(object)enumType).ToString();

    public static string? ToCamelCase(this string? str) =>
        string.IsNullOrEmpty(str) ? str : char.ToLowerInvariant(str[0]) + str[1..];
}
