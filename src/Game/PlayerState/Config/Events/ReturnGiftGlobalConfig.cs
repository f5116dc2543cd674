using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

/// <summary>The gifts for players who come back after days away.</summary>
public sealed class ReturnGiftGlobalConfig : ConfigAsset<ReturnGiftGlobalConfig>
{
    public ReturnGiftConfig[] ReturnGiftConfigArray = [];
    public bool ReturnGiftActive;

    public void TryFetchReturnGiftRemoteConfig() => ReturnGiftActive = OrvexFirebaseManager.GetConfigBool(Keys.key_return_gift);

    /// <summary>Finds the last gift that the absence has earned, so the list has to end with the longest absence.</summary>
    public bool TryGetReturnGiftConfigByDayOffline(int dayOffline, [NotNullWhen(true)] out ReturnGiftConfig? returnGiftConfig) =>
        (returnGiftConfig = ReturnGiftConfigArray.LastOrDefault(gift => gift.DayOffline <= dayOffline)) is not null;

    public void ClaimGift()
    {
        if (!ReturnGiftActive || !TryGetReturnGiftConfigByDayOffline(DateTimeManager.DayOffline, out var gift)) return;
        // One by one: a whole list would push a mail's gift out of what waits to be shown.
        foreach (var reward in gift.Rewards) RewardManager.Instance.AddReward(reward, "return_gift", "gift_claim");
    }
}

public sealed class ReturnGiftConfig
{
    public int DayOffline;
    public GameResource[] Rewards = [];
}
