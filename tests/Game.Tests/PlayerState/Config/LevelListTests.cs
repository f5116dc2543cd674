/*
 * Tests how the list of levels answers for numbers it does not hold, and how outside sources
 * change it. Times can come from a sheet, the number of test levels from the remote configuration,
 * and a suggested time from designed levels of similar size. The lists are built in code, with
 * times that give away which level was used.
 */
namespace Tavolix.PlayerState;

public class LevelListTests
{
    /// <summary>
    /// The time is 100 plus the level number, so an expected time shows whose entry was taken. Five
    /// levels beyond LevelMax are left for tests.
    /// </summary>
    static LevelGlobalConfig List(int last, params int[] levels) => new()
    {
        LevelMax = last, LevelMaxInConfig = last + 5,
        LevelConfigs = [.. levels.Select(level => new LevelConfig { level = level, time = 100 + level })],
    };

    /// <summary>
    /// A level without an entry borrows one near 300 by its last digit, but keeps its own number.
    /// So 317 uses level 307, whose 407 seconds come out shortened to 387, and -5 counts back from
    /// 300 to 295. Levels with an entry keep their full time.
    /// </summary>
    [Theory]
    [InlineData(12, 112)]   // as designed
    [InlineData(310, 410)]
    [InlineData(150, 380)]  // nobody designed it, so it is 300 again
    [InlineData(317, 387)]
    [InlineData(1000003, 383)]
    [InlineData(0, 380)]
    [InlineData(-5, 375)]   // 295 is as late a level as any
    public void Every_number_has_a_level(int level, float time)
    {
        var list = List(310, [1, 12, 295, .. Enumerable.Range(300, 11)]);

        var config = list.GetLevelConfig(level);

        Assert.Equal((level, time), (config.level, config.GetTime()));
    }

    [Fact]
    public void The_sheet_sets_times_up_to_the_last_level()
    {
        var list = List(310, 11, 12, 13, 310);
        Dictionary<string, string> Row(string level, string time) => new() { ["Level"] = level, ["TimeRemote"] = time };

        // A level or time that is no number, NaN and a negative time are passed over without an
        // exception. The row for 310, and the one for 11 that follows it, change nothing either.
        list.ApplyTimes([Row("12", "95.5"), Row("easy", "10"), Row("13", "long"), Row("13", "NaN"), Row("11", "-5"),
            Row("310", "10"), Row("11", "10")]);

        Assert.Equal([111, 95.5f, 113, 410], list.LevelConfigs.Select(config => config.GetTime()));
    }

    /// <summary>
    /// LevelMaxInConfig is 315 and LevelMax 310, so 7 is cut to the 5 levels between them. A
    /// negative number or a word gives 0, and a fraction is cut off.
    /// </summary>
    [Theory]
    [InlineData("7", 5)]
    [InlineData("-2", 0)]
    [InlineData("2.9", 2)]
    [InlineData("some", 0)]
    public void Test_levels_never_go_beyond_the_list(string remote, int playable)
    {
        using var world = new EmptyWorld().WithRemote(new() { ["level_test"] = remote });
        var list = List(310);

        var fetch = list.TryFetchTestLevel();
        world.Run.Until(() => fetch.IsCompleted, 1);

        Assert.Equal(playable, list.LevelTest);
    }

    [Theory]
    [InlineData(10, 150)]   // 8, 10 and 12 sets
    [InlineData(14, 200)]   // 12 sets
    [InlineData(30, 0)]
    public void Levels_of_like_size_suggest_a_time(int sets, int seconds)
    {
        using var world = new EmptyWorld();
        var list = List(310, [.. Enumerable.Range(1, 310)]);
        void Design(int level, int sets, float time)
        {
            // Dividing by 3 gives each kind three pieces in a row, so the level holds exactly that
            // many whole sets.
            var skewers = Enumerable.Range(0, sets * 3).Select(i => new SkewerData { SkewerID = i / 3 });
            var data = new LevelData { GrillDataArray = [new() { LayerDataArray = [new() { SkewerDataArray = [.. skewers] }] }] };
            world.With($"levels/{level}", DataSerializer.Serialize(data));
            list.LevelConfigs[level - 1].levelDataTextAsset = $"{level}";
            list.LevelConfigs[level - 1].time = time;
        }
        Design(100, 10, 900);   // still an early one
        Design(101, 8, 100);
        Design(102, 10, 150);
        Design(300, 12, 200);
        Design(301, 10, 900);

        // Levels 100 and 301 have 10 sets too, and their 900 seconds would raise the result if
        // they counted. For 10 sets the remaining 100, 150 and 200 seconds give 150. For 14 only
        // the level with 12 sets is near enough, and for 30 none is, which gives 0.
        Assert.Equal(seconds, list.GetSuggestTime(sets));
    }
}
