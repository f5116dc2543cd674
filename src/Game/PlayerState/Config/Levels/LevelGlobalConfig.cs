using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>The levels that were designed, and the rule that makes all others out of them.</summary>
public sealed class LevelGlobalConfig : ConfigAsset<LevelGlobalConfig>
{
    const int FirstExtraSource = 300;
    /// <summary>Early levels teach and late ones test: neither says how long a level should last.</summary>
    static readonly Range settled = 100..300;

    public int LevelMax;
    /// <summary>With the test levels that follow <see cref="LevelMax"/>.</summary>
    public int LevelMaxInConfig;
    public List<LevelConfig> LevelConfigs = [];
    /// <summary>An ad multiplies the coins of a win by this.</summary>
    public int ExtraRewardEndGame = 2;
    /// <summary>How many of the test levels can be played.</summary>
    public int LevelTest;

    public LevelConfig GetLevelConfig(int level) =>
        (level >= 1 && level <= LevelMax + LevelTest ? LevelConfigs.Find(config => config.level == level) : null) ?? GetExtraLevelConfig(level);

    /// <summary>Makes a level beyond the designed ones: a late one again, with less time. A number always gives the same level.</summary>
    public LevelConfig GetExtraLevelConfig(int level)
    {
        if (LevelMax <= FirstExtraSource) throw new InvalidOperationException($"There must be levels beyond {FirstExtraSource} to make others from");
        int drawn = FirstExtraSource + GameStaticData.XorShift32(level) % (LevelMax - FirstExtraSource);
        int source = drawn - drawn % 10 + level % 10;
        // Not through GetLevelConfig: for a number that is not listed, that would call this method again without end.
        return (LevelConfigs.Find(config => config.level == source) ?? LevelConfigs.Find(config => config.level == drawn)
            ?? throw new InvalidOperationException($"Level {drawn} is missing")).CreateExtra(level);
    }

    public Task TryFetchLevelTimeData() => ASheetTable.ReadTable(
        DefaultGlobalConfig.LinkSheet, "LevelDesignConfig", ApplyTimes, "LevelDesignConfig data is empty, please check the link sheet.");

    /// <summary>The first row at or beyond the last level ends the table. A time in which nobody could play is passed over.</summary>
    public void ApplyTimes(IEnumerable<Dictionary<string, string>> rows)
    {
        foreach (var row in rows)
        {
            if (!int.TryParse(row["Level"], CultureInfo.InvariantCulture, out int level)
                || !float.TryParse(row["TimeRemote"], CultureInfo.InvariantCulture, out float time)) continue;
            if (level >= LevelMax) return;
            if (time > 0 && float.IsFinite(time)) GetLevelConfig(level).SetTimeRemote(time);
        }
    }

    public async Task TryFetchTestLevel()
    {
        await Wait.Frame();
        LevelTest = Math.Clamp((int)OrvexFirebaseManager.GetConfigDouble(Keys.key_level_test), 0, Math.Max(0, LevelMaxInConfig - LevelMax));
    }

    /// <summary>For designers: the average time of the levels of about this size, or 0 when there is none.</summary>
    /// <param name="totalSkewer">In sets of three.</param>
    public int GetSuggestTime(int totalSkewer)
    {
        float times = LevelConfigs.Take(settled)
            .Where(config => config.levelDataTextAsset != ""
                && FactoryManager.ReadLevel(config.levelDataTextAsset) is { } level && Math.Abs(level.GetAllSkewerCount() - totalSkewer) <= 2)
            .Select(config => config.time).DefaultIfEmpty().Average();
        return (int)MathF.Round(times);
    }

    /// <summary>For designers: -1 when no level has it.</summary>
    public int GetFirstLevelHasFeature(SpecialUnitContainer feature) =>
        Enumerable.Range(1, LevelMaxInConfig).Where(level => (GetLevelConfig(level).specialUnitContainer & feature) != 0).DefaultIfEmpty(-1).First();
}
