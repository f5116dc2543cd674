/*
 * Calculates with coefficient and exponent apart, so a result can lie far beyond the range of a
 * double. Sums and quotients first bring both sides to one exponent through Align, while products
 * and powers combine the exponents. Methods that skip Normalize, such as MultiplyWithFloat and
 * RoundToInt, can leave a coefficient outside the normal form, which matters to == because it
 * compares exponents as written. The Permanent methods assign the same result to the variable they
 * are called on.
 */
namespace Tavolix.Foundation;

// Each operation gives a new value; the one named "Permanent" also keeps it.
public partial struct BigNumber
{
    public static BigNumber operator +(BigNumber a, BigNumber b) => a.Add(b);
    public static BigNumber operator -(BigNumber a, BigNumber b) => a.Subtract(b);
    public static BigNumber operator *(BigNumber a, BigNumber b) => a.Multiply(b);
    public static BigNumber operator /(BigNumber a, BigNumber b) => a.Divide(b);
    public static BigNumber operator -(BigNumber a) => new(-a.coefficient, a.exponent);

    public readonly BigNumber Add(BigNumber amount)
    {
        var (a, b, e) = Align(this, amount);
        return new BigNumber(a + b, e).Normalize();
    }

    public readonly BigNumber Subtract(BigNumber amount) => Add(-amount);

    public readonly BigNumber Multiply(BigNumber amount) =>
        new BigNumber(coefficient * amount.coefficient, exponent + amount.exponent).Normalize();

    public readonly BigNumber Divide(BigNumber amount)
    {
        // The shared exponent cancels out, so the ratio starts at exponent 0: 6K / 3 is 6 / 0.003
        // = 2000, normalized to 2K.
        var (a, b, _) = Align(this, amount);
        return new BigNumber(a / b, 0).Normalize();
    }

    public readonly BigNumber MultiplyWithFloat(float f) => new(coefficient * f, exponent);
    public readonly BigNumber MultiplyInt(int i) => new(coefficient * i, exponent);

    public readonly BigNumber Pow(int exp)
    {
        if (exp < 0) throw new ArithmeticException("Negative exponent");
        if (exp == 0) return new(1, 0);
        return this == ZERO ? this : Power(exp).Normalize();
    }

    public readonly BigNumber Pow(float exp)
    {
        if (exp < 0) throw new ArithmeticException("Negative exponent");
        if (exp == 0) return new(1, 0);
        if (this == ZERO) return this;
        int whole = (int)exp;
        float rest = exp - whole;
        var power = whole == 0 ? new BigNumber(1, 0) : Power(whole);
        // The fractional part of the power applies to coefficient and scale alike: 4K to the power
        // 0.5 gives 1 * 2 * 31.62 = 63.25.
        return new BigNumber(power.coefficient * Math.Pow(coefficient, rest) * Math.Pow(1000, rest * exponent), power.exponent).Normalize();
    }

    /// <summary>
    /// Needs an exp of at least 1, since it starts from the first power; both Pow methods deal with
    /// 0 beforehand.
    /// </summary>
    readonly BigNumber Power(int exp)
    {
        var (c, e) = (coefficient, exponent);
        for (int i = 1; i < exp; i++)
        {
            (c, e) = (c * coefficient, e + exponent);
            // Scaling down after each factor keeps the coefficient from overflowing; infinity
            // would never shrink, hence the finite check.
            for (; c >= 1000 && double.IsFinite(c); e++) c /= 1000;
        }
        return new(c, e);
    }

    /// <summary>
    /// Only an even exponent can be halved, so an odd one hands a factor of 1000 to the
    /// coefficient: 4K becomes the root of 4000 at exponent 0.
    /// </summary>
    public readonly BigNumber Sqrt() => exponent % 2 == 0
        ? new(Math.Sqrt(coefficient), exponent / 2)
        : new(Math.Sqrt(coefficient * 1000), (exponent - 1) / 2);

    public static BigNumber Lerp(BigNumber from, BigNumber to, float t)
    {
        var distance = to - from;
        return from + new BigNumber(distance.coefficient * t, distance.exponent).Normalize();
    }

    public BigNumber AddPermanent(BigNumber amount) => this = Add(amount);
    public BigNumber SubtractPermanent(BigNumber amount) => this = Subtract(amount);
    public BigNumber MultiplyPermanent(BigNumber amount) => this = Multiply(amount);
    public BigNumber DividePermanent(BigNumber amount) => this = Divide(amount);
    public BigNumber MultiplyWithFloatPermanent(float f) => this = MultiplyWithFloat(f);
    public BigNumber MultiplyIntPermanent(int i) => this = MultiplyInt(i);
    public BigNumber PowPermanent(int exp) => this = Pow(exp);
    public BigNumber SqrtPermanent() => this = Sqrt();
    public BigNumber CopyData(BigNumber val) => this = val;

    /// <summary>
    /// Each exponent step turns three more decimals into whole units, so 1.2345678M keeps six and
    /// becomes 1.234568M.
    /// </summary>
    public readonly BigNumber RoundToInt() => new(Round(coefficient, 3 * Math.Min(exponent, 5)), exponent);
    public readonly BigNumber ToIntBigNumber() => new(Round(coefficient, Math.Clamp(3 * exponent, 0, 15)), exponent);

    /// <summary>Halves go to the even neighbour.</summary>
    static double Round(double value, int decimals)
    {
        double scale = Math.Pow(10, decimals);
        return Math.Round(value * scale) / scale;
    }
}
