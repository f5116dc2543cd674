namespace Tavolix.PlayerState;

/// <summary>A row of pans, opened one after the other: free, for an ad or with a package.</summary>
public sealed class VovadeZazuzazoGlobalConfig : ConfigAsset<VovadeZazuzazoGlobalConfig>
{
    public List<VovadeZazuzazoRewardConfig> vovadeZazuzazoRewards = [];
}

public sealed class VovadeZazuzazoRewardConfig
{
    public int rewardIndex;
    public bool isIAP;
    public bool isRewardAds;
    public PackageName packageName;
    public List<GameResource> rewards = [];
    /// <summary>Shows <see cref="icon"/> and a button for details in place of the rewards.</summary>
    public bool isButton;
    public Picture? icon;
}
