/*
 * Tests flag enumerations by merging the given values into one bit mask and comparing it with the
 * origin's bits.
 */
namespace Tavolix.Foundation;

public static class AFlagEnumExtension
{
    public static bool ContainsAtLeastOne<T>(this T origin, params T[] values) where T : struct, Enum => (Bits(origin) & Bits(values)) != 0;
    /// <summary>
    /// Without values the mask is 0, so this is true while ContainsAtLeastOne is false.
    /// </summary>
    public static bool ContainsAll<T>(this T origin, params T[] values) where T : struct, Enum => (Bits(values) & ~Bits(origin)) == 0;
    public static bool ContainsOnly<T>(this T origin, params T[] values) where T : struct, Enum => Bits(origin) == Bits(values);

    static int Bits<T>(params T[] values) where T : struct, Enum => values.Aggregate(0, (bits, value) => bits | Convert.ToInt32(value));
}
