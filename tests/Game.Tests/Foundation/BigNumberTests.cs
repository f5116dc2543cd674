/*
 * Fixes the behaviour of a number kept as a coefficient and an exponent of 1000, from its display
 * texts and letter suffixes to arithmetic and comparison. Results of arithmetic are brought to a
 * normal form, which matters because equality compares the form.
 */
namespace Tavolix.Foundation;

public class BigNumberTests
{
    /// <summary>
    /// Despite its name the method rounds: 123.456 becomes 123.5. The suffix is chosen before
    /// rounding, so 999999 reads 1000K and not 1M. Negative values are not shortened.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(999.5, "1K")]
    [InlineData(1234, "1.234K")]
    [InlineData(12345, "12.34K")]
    [InlineData(123456, "123.5K")]
    [InlineData(999999, "1000K")]
    [InlineData(1e6, "1M")]
    [InlineData(-1234, "-1234")]
    public void Currency_counters(double value, string shown) => Assert.Equal(shown, new BigNumber(value).ToStringUIFloor());

    [Fact]
    public void Other_texts()
    {
        Assert.Equal("1.5K/2a", $"{new BigNumber(1500)}/{new BigNumber(2, 5)}");
        Assert.Equal("12.3K", new BigNumber(12345).ToStringUI());
        // Here digits are cut off instead: 999.9 gives 999 and 123456 gives 123K.
        Assert.Equal(["999", "1.234K", "12.34K", "123K"], new[] { 999.9, 1234, 12345, 123456 }.Select(v => new BigNumber(v).ToString3()));
        Assert.Equal(["1234567", "12.34M"], new[] { 1234567.8, 12345678 }.Select(v => new BigNumber(v).ToString2()));
        Assert.Equal(["1.23 K", "12 "], new[] { 1234, 12 }.Select(v => new BigNumber(v).ToCharacterFormat()));
        Assert.Equal(["+5", "-5", "+0"], new[] { 5, -5, 0 }.Select(v => new BigNumber(v).ToString("+#;-#;+0", null)));
    }

    /// <summary>
    /// From exponent 5 on, letters count like spreadsheet columns: 26 single letters reach 30, and
    /// 676 pairs run from 31 to 706. The pair ba is 31 + 26 = 57.
    /// </summary>
    [Theory]
    [InlineData(1, "K")]
    [InlineData(4, "T")]
    [InlineData(5, "a")]
    [InlineData(30, "z")]
    [InlineData(31, "aa")]
    [InlineData(57, "ba")]
    [InlineData(706, "zz")]
    [InlineData(707, "aaa")]
    public void Suffixes_lead_there_and_back(int exponent, string suffix)
    {
        Assert.Equal(suffix, BigNumber.Abbreviations.FormExponent(exponent));
        Assert.Equal(new BigNumber(2.5, exponent), new BigNumber("2.5" + suffix));
    }

    [Fact]
    public void Arithmetic_gives_the_normal_form()
    {
        Assert.Equal(new BigNumber(1, 1), (BigNumber)999 + 1);
        // A negative result stays at exponent 0 and is not folded into -1K.
        Assert.Equal(new BigNumber(-1000, 0), new BigNumber(1, 1) - new BigNumber(2, 1));
        Assert.Equal(new BigNumber(6, 3), new BigNumber(2, 1) * new BigNumber(3, 2));
        Assert.Equal(new BigNumber(500, 0), new BigNumber(1, 1) / 2);
        Assert.Equal(new BigNumber(8, 3), new BigNumber(2, 1).Pow(3));
        Assert.Equal(new BigNumber(2, 0), new BigNumber(4, 0).Pow(0.5f));
        // The root of 4M is 2K; only the coefficient is compared, so the differing exponent does
        // not count.
        Assert.Equal(new BigNumber(2, 0).coefficient, new BigNumber(4, 2).Sqrt().coefficient);
        Assert.Throws<ArithmeticException>(() => new BigNumber(2).Pow(-1));

        var kept = new BigNumber(10);
        // Changes the number itself, unlike the operators above, which return a new one.
        kept.AddPermanent(5);
        Assert.Equal(new BigNumber(15), kept);
    }

    [Fact]
    public void Order_follows_the_value_but_equality_the_form()
    {
        BigNumber plain = 1000, short_ = new(1, 1);

        // The conversion leaves 1000 at exponent 0, while the other is 1 at exponent 1. They
        // differ for == although neither is greater, so values should be compared by order.
        Assert.False(plain == short_ || plain > short_ || plain < short_);
        // Exponent 400 means 10 to the power 1200, far beyond a double, so the order cannot rest
        // on converting to one.
        Assert.True(new BigNumber(2, 1) > 1999 && 1 < new BigNumber(1, 400));
    }
}
