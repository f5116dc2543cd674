namespace Tavolix.PlayerState;

/// <summary>What the player owns. <see cref="PlayerResourceManager"/> adds the rules of lives and of what runs for a time.</summary>
public sealed partial class ResourceDataSave : SharedDataSave<ResourceDataSave>
{
    public List<GameResource> Resources { get; set; } =
    [
        new(CurrencyType.Life, 5),
        new(BoosterType.FreezeClock, 1), new(BoosterType.Pack, 1), new(BoosterType.Wand, 1),
        new(BoosterType.Swap, 1), new(BoosterType.IndicatedPack, 1),
    ];
    /// <summary>From when the next life is counted.</summary>
    public string LastAutoLifeAdd { get; set; } = "";
    public string InfinityLifeExpireTime { get; set; } = "";
    public string InfinityExtraRewardExpireTime { get; set; } = "";
    public string InfinityExtraPackExpireTime { get; set; } = "";
    public string InfinityExtraTimeExpireTime { get; set; } = "";
    public List<PackageCondition> PackageConditions { get; set; } = [];
    public ReactiveValue<string> TimeAddLifeCount { get; set; } = new();
    public List<BoosterType> BoosterUsedOnTut { get; set; } = [];
    public List<PackageName> PurchasedPack { get; set; } = [];
    public ReactiveValue<int> ClaimedHeartFromHelp { get; set; } = new();
    /// <summary>By the name of the screen, booster or piece that was explained.</summary>
    public List<string> TutorialCompleted { get; set; } = [];
}

public enum TutorialType { None, Leaderboard, Team }

/// <summary>When a package can be had again, in the device's time; of the season pass, the start of the season that was paid for.</summary>
public sealed class PackageCondition(PackageName packageName, string condition)
{
    public PackageCondition() : this(default, "") { }

    public PackageName PackageName { get; set; } = packageName;
    public string Condition { get; set; } = condition;
}
