namespace Tavolix.PlayerState;

/// <summary>The steps of a day's gifts, taken one after the other.</summary>
public sealed class DailyRewardGlobalConfig : ConfigAsset<DailyRewardGlobalConfig>
{
    public List<DailyRewardConfig> dailyRewards = [];
}

public sealed class DailyRewardConfig
{
    public int rewardIndex;
    /// <summary>How many steps come before it.</summary>
    public int adsRequire;
    public List<GameResource> rewards = [];
}
