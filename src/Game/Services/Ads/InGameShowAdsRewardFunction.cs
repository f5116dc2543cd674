namespace Tavolix.Services;

/// <summary>How a piece of the board asks for a video that gives a reward.</summary>
public interface IShowAdsRewardFunction
{
    /// <summary>(placement, the reward, once it has closed, when there is none)</summary>
    Action<string, Action?, Action?, Action?>? EventShowAdsReward { get; }
}

public sealed class InGameShowAdsRewardFunction : IShowAdsRewardFunction
{
    public Action<string, Action?, Action?, Action?>? EventShowAdsReward => InGameAdsController.EventShowAdsReward;
}
