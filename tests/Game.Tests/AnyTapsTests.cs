using Tavolix.Stage;

namespace Tavolix;

/// <summary>Short runs of the <see cref="Monkey"/>. Long ones, with other seeds, are for <c>stage monkey</c>.</summary>
public class AnyTapsTests
{
    [Theory]
    [InlineData(3, false)]
    [InlineData(12, true)]
    [InlineData(35, true)]
    [InlineData(120, true)]
    public void Whatever_is_tapped_nothing_fails_and_there_is_a_way_on(int level, bool isOnline)
    {
        using var run = new GameRun(new Options { Level = level, Seed = level, Online = isOnline, BuiltInServers = isOnline }).Started();
        var monkey = new Monkey(run);
        monkey.Play(450);
        Assert.True(monkey.Reached.Count >= 10, $"Only these were reached: {string.Join(", ", monkey.Reached.Keys)}");
    }
}
