/*
 * Checks that RandomSource keeps to its bounds and that equal seeds draw equal sequences.
 */
namespace Tavolix.Engine.Tests;

public class RandomSourceTests
{
    [Fact]
    public void Keeps_its_ends_and_repeats_its_seed()
    {
        var (random, again) = (new RandomSource(5), new RandomSource(5));
        int[] drawn = Enumerable.Range(0, 200).Select(_ => random.Range(-1, 2)).ToArray();

        // The upper end is left out for whole numbers.
        Assert.Equal([-1, 0, 1], drawn.Distinct().Order());
        Assert.Equal(drawn, Enumerable.Range(0, 200).Select(_ => again.Range(-1, 2)));
        Assert.Equal((4, 1.5f), (random.Range(4, 4), random.Range(1.5f, 1.5f)));
        // With swapped ends the first is still the included one: 3 may come, 0 may not.
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(random.Range(3, 0), 1, 3));
    }
}
