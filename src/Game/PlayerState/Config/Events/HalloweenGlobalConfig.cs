namespace Tavolix.PlayerState;

public sealed class HalloweenGlobalConfig : ConfigAsset<HalloweenGlobalConfig>
{
    public HalloweenRewardConfig[] HalloweenRewardConfig = [];

    /// <summary>The milestone the player works toward, and how far they are in it. The last one stays once all are passed.</summary>
    public bool TryGetRewardInProgress(int point, out int currentPoint, out int maxPoint, out HalloweenRewardConfig? rewardConfig)
    {
        currentPoint = point;
        maxPoint = 0;
        rewardConfig = null;
        foreach (var milestone in HalloweenRewardConfig)
        {
            rewardConfig = milestone;
            maxPoint = milestone.Point;
            if (currentPoint < milestone.Point) return true;
            currentPoint -= milestone.Point;
        }
        if (rewardConfig is null) return false;
        currentPoint = maxPoint;
        return true;
    }

    public HalloweenRewardConfig[] GetHalloweenRewardConfigs() => HalloweenRewardConfig;
    public List<HalloweenRewardConfig> GetListHalloweenRewardConfig() => [.. HalloweenRewardConfig];

    public HalloweenRewardConfig? GetHalloweenRewardConfig(int milestone) =>
        HalloweenRewardConfig.FirstOrDefault(reward => reward.Milestone == milestone);
}

public sealed class HalloweenRewardConfig
{
    public int Milestone;
    /// <summary>Counted from the milestone before.</summary>
    public int Point;
    public GameResource[] Reward = [];
    /// <summary>Stands for a reward of several things.</summary>
    public Picture? SpecialRewardIcon;

    public bool IsSpecialReward => Reward.Length > 1;
}
