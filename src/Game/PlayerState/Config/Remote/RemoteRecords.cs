namespace Tavolix.PlayerState;

// Remote values hold these as JSON, keyed by the names of the fields.

/// <summary>What ads and rewarded boosters a level allows.</summary>
public sealed class MultiRemoteConfig
{
    /// <summary>The level from which full-screen ads show.</summary>
    public int interLevelShow = 6;
    public int bannerLevelIndex;
    /// <summary>How many boosters of the kind a level gives for ads, as with the next three.</summary>
    public int numPackRw = 10;
    public int numSwapRw = 10;
    public int numIndicateRw = 10;
    public int numWandRw = 10;
    public int numReviveRw = 1;
    /// <summary>Seconds between full-screen ads.</summary>
    public int interCapping = 135;
    public int interCappingAfterRw = 30;
}

/// <summary>The price of bringing back or skipping a guest or rider who has waited too long.</summary>
public sealed class ShipperReviveConfig
{
    public int shipperReviveCoin = 450;
    /// <summary>How often a level allows it for an ad.</summary>
    public int shipperReviveAds = 10;
}

public sealed class AdditionalGrillData(int adValue, int coinValue)
{
    public int adValue = adValue;
    public int coinValue = coinValue;

    public AdditionalGrillData() : this(0, 0) { }
}

/// <summary>Prices of the grills that start closed.</summary>
public sealed class AdditionalGrill
{
    /// <summary>0 keeps the board's ad-locked grills; anything else opens them slot by slot.</summary>
    public int additionalGrillType;
    public AdditionalGrillData defaultAdditionalGrillData = new(10, 450);
    public List<AdditionalGrillData> additionalSingleSlotGrillDatas = [new(1, 450), new(0, 300), new(0, 300)];

    public AdditionalGrillData GetAdditionalGrillData(int id) =>
        additionalSingleSlotGrillDatas[id < additionalSingleSlotGrillDatas.Count ? id : 0];
}

public sealed class ModalStartConfig
{
    public bool showModalStartGame;
    public int levelShowModalStart = 50;
}

/// <summary>The shape of the remote value "revive_value", which nothing reads.</summary>
public sealed class ReviveValue(int reviveTime, int deadCountRemain)
{
    public int reviveTime = reviveTime;
    public int deadCountRemain = deadCountRemain;
}
