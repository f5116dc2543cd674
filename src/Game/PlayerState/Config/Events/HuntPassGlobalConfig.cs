namespace Tavolix.PlayerState;

/// <summary>Gifts for reaching levels, in a free and a premium row.</summary>
public sealed class HuntPassGlobalConfig : ConfigAsset<HuntPassGlobalConfig>
{
    public List<HuntPassConfig> huntPassConfigs = [];
    public int levelUnlock = 25;
}

public sealed class HuntPassConfig
{
    public int level;
    public List<GameResource> commonReward = [];
    public List<GameResource> premiumReward = [];
}
