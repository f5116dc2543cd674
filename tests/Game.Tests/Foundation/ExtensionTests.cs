/*
 * Pins down the small extension methods for flags, hexadecimal texts and random picks, mostly at
 * their edges: no flags, negative numbers, unsupported types and too many picks.
 */
namespace Tavolix.Foundation;

public class ExtensionTests
{
    [Flags]
    enum Colour { None, Red, Green, Blue = 4 }

    [Fact]
    public void Flags()
    {
        // Red is 1 and Green 2, so yellow is 3. None has no bits: it is never "at least one" of
        // them, yet it is contained in every value.
        var yellow = Colour.Red | Colour.Green;

        Assert.True(yellow.ContainsAtLeastOne(Colour.Green, Colour.Blue));
        Assert.False(yellow.ContainsAtLeastOne(Colour.None));
        Assert.True(yellow.ContainsAll(Colour.None) && yellow.ContainsAll(Colour.Red, Colour.Green));
        Assert.False(yellow.ContainsAll(Colour.Red, Colour.Blue) || yellow.ContainsOnly(Colour.Red) || yellow.ContainsOnly());
    }

    [Fact]
    public void Hexadecimal_texts()
    {
        // The argument is a least width, padded with zeros. 1.25 becomes 0x64, which is 100, and
        // reads back as 1, so the fraction is lost.
        Assert.Equal(["00FF", "FFFFFFFF", "64", "4", ""],
            [255.ValueToHexString(4), (-1).ValueToHexString(0), 1.25f.ValueToHexString(0), Colour.Blue.ValueToHexString(0), "x".ValueToHexString(0)]);
        Assert.Equal((-1, 1f, Colour.Blue), ("FFFFFFFF".HexStringToValue<int>(), "64".HexStringToValue<float>(), "4".HexStringToValue<Colour>()));
        Assert.Equal("Type String is not supported.", Assert.Throws<ArgumentException>(() => "4".HexStringToValue<string>()).Message);
    }

    [Fact]
    public void Random_picks_take_each_element_once()
    {
        // Picks come in random order, so they are sorted before comparing; a repeated letter would
        // push another one out.
        Assert.Equal("abcde", string.Concat("abcde".GetRandomElements(5).Order()));
        Assert.Throws<ArgumentException>(() => "ab".GetRandomElements(3));
        Assert.Contains("abc".GetRandomElement(), "abc");
    }
}
