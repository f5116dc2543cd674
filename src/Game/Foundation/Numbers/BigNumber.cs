/*
 * Holds the two fields of the number and the ground rules that its arithmetic and text build on:
 * conversion, normal form, alignment and comparison. Normalize moves factors of 1000 between
 * coefficient and exponent without changing the value, and Align does so for a pair that is to be
 * added, divided or ordered. The fields are public and can be set to any combination, so code that
 * needs the normal form has to call Normalize itself.
 */
namespace Tavolix.Foundation;

/// <summary>
/// A number of any size: <see cref="coefficient"/> × 1000^<see cref="exponent"/>. Constructors and conversions take a value
/// as it comes; arithmetic gives the normal form, whose coefficient lies from 1 to 1000 (whatever is below 1, negative
/// numbers too, stands whole at exponent 0).
/// </summary>
public partial struct BigNumber(double coefficient, int exponent) : IFormattable
{
    /// <summary>
    /// Bounds both loops in Normalize; an infinite coefficient stays infinite when divided and
    /// would otherwise keep the second one running.
    /// </summary>
    const int NormalizeLimit = 1000;
    const double Tolerance = 1e-11;

    public double coefficient = coefficient;
    public int exponent = exponent;

    public static readonly BigNumber ZERO = new(0, 0);

    public BigNumber(double value) : this(value, 0) { }
    /// <summary>
    /// Stored as a double, so whole numbers above 2^53 may lose their last digits.
    /// </summary>
    public BigNumber(long value) : this(value, 0) { }
    public BigNumber(ulong value) : this(value, 0) { }
    public BigNumber(float value) : this(value, 0) { }
    public BigNumber(BigNumber other) : this(other.coefficient, other.exponent) { }
    public BigNumber(string value) : this(ParseFromCharacterFormat(value)) { }
    /// <summary>The radix has no effect.</summary>
    public BigNumber(string value, int radix) : this(value) { }

    public void Init(ulong value) => this = new(value);
    public static BigNumber ParseFromDouble(double d) => new(d);

    public static implicit operator BigNumber(int value) => new(value, 0);
    public static implicit operator BigNumber(uint value) => new(value, 0);
    public static implicit operator BigNumber(long value) => new(value, 0);
    public static implicit operator BigNumber(ulong value) => new(value, 0);
    public static implicit operator BigNumber(float value) => new(value, 0);
    public static implicit operator BigNumber(double value) => new(value, 0);

    public readonly double ToDouble()
    {
        double value = coefficient;
        // Stops at infinity, since further factors change nothing, however large the exponent.
        for (int i = 0; i < exponent && double.IsFinite(value); i++) value *= 1000;
        return value;
    }

    public readonly float ToFloat() => (float)ToDouble();
    public readonly int ToInt() => (int)ToDouble();
    public readonly long ToLong() => (long)ToDouble();

    public readonly BigNumber Normalize()
    {
        var (c, e) = (coefficient, exponent);
        // Negative numbers and zero are below 1 as well, so they run down towards exponent 0: -2
        // at exponent 1 becomes -2000 at 0, and a zero comes to match ZERO.
        for (int i = 0; i < NormalizeLimit && c < 1 && e > 0; i++) (c, e) = (c * 1000, e - 1);
        // Carries large coefficients upwards: 1500000 at exponent 0 becomes 1.5 at exponent 2.
        for (int i = 0; i < NormalizeLimit && c >= 1000; i++) (c, e) = (c / 1000, e + 1);
        return new(c, e);
    }

    /// <summary>Both coefficients at the larger exponent.</summary>
    static (double a, double b, int exponent) Align(BigNumber a, BigNumber b)
    {
        int exponent = Math.Max(a.exponent, b.exponent);
        return (At(a), At(b), exponent);

        double At(BigNumber number)
        {
            double c = number.coefficient;
            // Scales the smaller exponent up to the shared one: 500 beside 1.5K becomes 0.5. Once
            // the coefficient reaches zero the remaining steps are skipped, so a wide gap costs
            // little.
            for (int e = number.exponent; e < exponent && c != 0; e++) c /= 1000;
            return c;
        }
    }

    /// <summary>Compares as written: 1000 and 1K differ.</summary>
    public static bool operator ==(BigNumber a, BigNumber b) =>
        a.exponent == b.exponent && Math.Abs(a.coefficient - b.coefficient) < Tolerance;
    public static bool operator !=(BigNumber a, BigNumber b) => !(a == b);
    /// <summary>
    /// Orders by size whatever the exponents, unlike ==: for 999 and 1K it compares 0.999 with 1.
    /// </summary>
    public static bool operator >(BigNumber a, BigNumber b)
    {
        var aligned = Align(a, b);
        return aligned.a > aligned.b;
    }

    public static bool operator <(BigNumber a, BigNumber b) => b > a;
    public static bool operator >=(BigNumber a, BigNumber b) => a == b || a > b;
    public static bool operator <=(BigNumber a, BigNumber b) => a == b || a < b;

    public override readonly bool Equals(object? o) => o is BigNumber other && this == other;
    public override readonly int GetHashCode() => ToString().GetHashCode();

    public readonly BigNumber Max(BigNumber bi) => Max(this, bi);
    public readonly BigNumber Min(BigNumber bi) => Min(this, bi);
    public static BigNumber Max(BigNumber a, BigNumber b) => a > b ? a : b;
    public static BigNumber Min(BigNumber a, BigNumber b) => a < b ? a : b;
    public static BigNumber Abs(BigNumber a) => a < ZERO ? -a : a;
    /// <summary>
    /// Returns the bound itself, in the form it was passed.
    /// </summary>
    public static BigNumber Clamp(BigNumber value, BigNumber min, BigNumber max) => value > max ? max : value < min ? min : value;
}
