namespace Tavolix.Foundation;

public enum LevelType { None, Normal, Hard, SuperHard, Locked, Played }

/// <summary>The special pieces that a level holds.</summary>
[Flags]
public enum SpecialUnitContainer
{
    None = 0,
    GrillLockByOrder = 1,
    GrillNonDelivery = 2,
    GrillSingle = 4,
    GrillSpicy = 8,
    GrillSwitchable = 16,
    GrillLockByCount = 32,
    Conveyor = 64,
    SkewerIce = 128,
    SkewerPack = 256,
    SkewerLock = 512,
    SkewerStone = 1024,
    ShipperDelivery = 2048,
    CustomerDelivery = 4096,
    GrillLockByKey = 8192,
    GrillLockByAds = 16384,
    /// <summary>Guests may ask for what a spicy grill serves.</summary>
    SpicyOrder = 32768,
}

/// <summary>One level of the list: what is in it and how much time it gives.</summary>
public sealed class LevelConfig
{
    const float ExtraLevelHaste = 20;

    public int level;
    public LevelType levelType;
    /// <summary>Time limit in seconds, unless one was set from outside.</summary>
    public float time;
    /// <summary>Name of the file that holds the encoded level.</summary>
    public string levelDataTextAsset = "";
    public SpecialUnitContainer specialUnitContainer;
    public bool isTimeRemoteSet;
    public float timeRemote;

    public float GetTime() => isTimeRemoteSet ? timeRemote : time;

    public void SetTimeRemote(float value)
    {
        timeRemote = value;
        isTimeRemoteSet = true;
    }

    /// <summary>The same level again under a number beyond the designed ones, with less time.</summary>
    public LevelConfig CreateExtra(int extraLevel)
    {
        var extra = (LevelConfig)MemberwiseClone();
        extra.level = extraLevel;
        extra.time -= ExtraLevelHaste;
        extra.timeRemote -= ExtraLevelHaste;
        return extra;
    }
}
