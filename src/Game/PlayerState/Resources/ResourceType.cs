namespace Tavolix.PlayerState;

// Saves hold the numbers of all these, so they stay as they are.

public enum ResourceType { None, Currency, Booster, Special }

public enum CurrencyType { None, Money, Gem, Star, Life, MoonCake = 50 }

public enum BoosterType
{
    None,
    FreezeClock,
    Pack,
    Wand,
    Swap,
    IndicatedPack,
    /// <summary>Chosen before a level, as <see cref="ExtraTime"/> is.</summary>
    ExtraPack,
    ExtraTime,
}

public enum SpecialResourceType
{
    None,
    NoAds,
    Vip,
    /// <summary>Its amount, like that of the other infinite ones, is in seconds.</summary>
    InfiniteLife,
    BattlePass,
    InfiniteExtraReward = 13,
    InfiniteExtraTime,
    InfiniteExtraPack,
    /// <summary>Its amount says which frame; so with avatars and names.</summary>
    FrameProfile,
    AvatarProfile,
    /// <summary>A rewarded ad as a price.</summary>
    AdsReward,
    NameProfile,
}

public static class ResourceTypeExtension
{
    public static ResourceType GetResourceType(this Enum? specificType) => specificType switch
    {
        CurrencyType => ResourceType.Currency,
        BoosterType => ResourceType.Booster,
        SpecialResourceType => ResourceType.Special,
        _ => ResourceType.None,
    };
}
