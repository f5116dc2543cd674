using System.Globalization;

namespace Tavolix.Foundation;

public partial struct BigNumber
{
    /// <summary>"1.5K", "12.34M", "3a"</summary>
    public override readonly string ToString()
    {
        var shown = Normalize();
        return Text(shown.coefficient) + Abbreviations.FormExponent(shown.exponent);
    }

    /// <summary>Knows one format, which always shows the sign. Any other is ignored.</summary>
    public readonly string ToString(string? format, IFormatProvider? formatProvider) =>
        format != "+#;-#;+0" ? ToString()
        : this > ZERO ? "+" + ToString()
        : this < ZERO ? ToString()
        : "+0";

    /// <summary>At most three digits.</summary>
    public readonly string ToStringUI() => Normalize().WithDigits(3);

    /// <summary>At most four digits, after dropping the fraction of a whole unit. This is what the currency counters show.</summary>
    public readonly string ToStringUIFloor() => RoundToInt().Normalize().WithDigits(4);

    readonly string WithDigits(int digits)
    {
        int decimals = Math.Clamp(digits - Text(Math.Round(coefficient)).Length, 0, digits);
        return Text(Round(coefficient, decimals)) + Abbreviations.FormExponent(exponent);
    }

    /// <summary>In full up to ten million.</summary>
    public readonly string ToString2() => InFullBelow(10_000_000);
    /// <summary>In full up to a thousand.</summary>
    public readonly string ToString3() => InFullBelow(1000);

    readonly string InFullBelow(double limit)
    {
        double whole = ToDouble();
        return whole < limit ? Text((int)whole) : Cut(3, 5, "");
    }

    /// <summary>"1.23 K"; <see cref="ParseFromCharacterFormat"/> reads it back.</summary>
    public readonly string ToCharacterFormat() => Cut(2, 4, " ");

    readonly string Cut(int decimals, int length, string space)
    {
        var shown = Normalize();
        string text = Text(Round(shown.coefficient, decimals));
        int point = text.IndexOf('.');
        int kept = point is < 0 or > 2 ? 3 : length;
        return text[..Math.Min(kept, text.Length)] + space + Abbreviations.FormExponent(shown.exponent);
    }

    static string Text(double value) => value.ToString(CultureInfo.InvariantCulture);

    public static BigNumber ParseFromCharacterFormat(string s)
    {
        int letters = s.Reverse().TakeWhile(char.IsLetter).Count();
        return new(double.Parse(s[..^letters], NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture),
            Abbreviations.ParseExponent(s[^letters..]));
    }

    /// <summary>K, M, B, T, then a to z, aa, ab and so on: one step for each thousand.</summary>
    public static class Abbreviations
    {
        public static readonly string[] AbbreviationArray = [.. Enumerable.Range('a', 26).Select(letter => ((char)letter).ToString())];
        public static readonly int AbbreviationLength = AbbreviationArray.Length;
        const string First = "KMBT";

        public static string FormExponent(int exponent)
        {
            if (exponent <= 0) return "";
            if (exponent <= First.Length) return First[exponent - 1].ToString();
            string letters = "";
            for (int k = exponent - First.Length; k > 0; k = (k - 1) / AbbreviationLength)
                letters = AbbreviationArray[(k - 1) % AbbreviationLength] + letters;
            return letters;
        }

        public static int ParseExponent(string? exponent)
        {
            if (string.IsNullOrEmpty(exponent)) return 0;
            if (exponent.Length == 1 && First.Contains(exponent[0])) return First.IndexOf(exponent[0]) + 1;
            return First.Length + exponent.Aggregate(0,
                (k, letter) => k * AbbreviationLength + Array.IndexOf(AbbreviationArray, letter.ToString()) + 1);
        }

        public static bool IsExponent(string? exponent) =>
            string.IsNullOrEmpty(exponent) || exponent.Length == 1 && First.Contains(exponent[0]) || exponent.All(char.IsAsciiLetterLower);
    }
}
