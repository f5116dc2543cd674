namespace Tavolix.PlayerState;

/// <summary>The steps of the season pass.</summary>
public sealed class BattlePassGlobalConfig : ConfigAsset<BattlePassGlobalConfig>
{
    public List<BattlePassDetailConfig> battlePassDetailConfigs = [];

    public BattlePassData GetDefaultFreeBattlePassData() => NewTrack(BattlePassType.Free);
    public BattlePassData GetDefaultPremiumBattlePassData() => NewTrack(BattlePassType.Premium);

    BattlePassData NewTrack(BattlePassType type) =>
        new() { type = type, data = [.. battlePassDetailConfigs.Select((_, i) => new BattlePassDataDetail { index = i })] };
}

public sealed class BattlePassDetailConfig
{
    /// <summary>The stars that it takes, counted from the step before.</summary>
    public int requireVantryStar;
    public BattlePassDetail freeBattlePassDetail = new();
    public BattlePassDetail premiumBattlePassDetail = new();
}

public sealed class BattlePassDetail
{
    public BattlePassType battlePassType;
    /// <summary>The step's place in the list.</summary>
    public int rewardIndex;
    public List<GameResource> rewards = [];
    /// <summary>Shows <see cref="icon"/> and a button for details in place of the rewards.</summary>
    public bool isButton;
    public Picture? icon;
}
