namespace Tavolix.Services;

/// <summary>How a piece of the board asks for a video that gives a reward.</summary>
public interface IShowAdsRewardFunction
{
    /// <inheritdoc cref="InGameAdsController.EventShowAdsReward"/>
    Action<string, Action?, Action?, Action?>? EventShowAdsReward { get; }
}

public sealed class InGameShowAdsRewardFunction : IShowAdsRewardFunction
{
    public Action<string, Action?, Action?, Action?>? EventShowAdsReward => InGameAdsController.EventShowAdsReward;
}
