namespace Tavolix.PlayerState;

/// <summary>Reads, adds and spends what the player owns. The amounts themselves stand in the save.</summary>
public sealed partial class PlayerResourceManager : Singleton<PlayerResourceManager>
{
    /// <summary>Amounts are floats: a price may be short by this much.</summary>
    const float Tolerance = 0.01f;

    static ResourceDataSave Held => ResourceDataSave.Instance;
    static int LifeCap => DefaultGlobalConfig.Instance.DefaultLife;

    public bool HasLife => IsEnoughResourceValue(CurrencyType.Life, 1);
    public bool HasFullLife => CurrentLife + Tolerance >= LifeCap;

    public ReactiveValue<float> GetResourceValue(CurrencyType type) => Held.GetReactiveValue(type);

    public bool IsEnoughResourceValue(CurrencyType type, float value) => IsEnough(type, value);
    public bool IsEnoughResourceValue(BoosterType type, float value) => IsEnough(type, value);

    /// <summary>An ad can always be watched.</summary>
    public bool IsEnoughResourceValue(SpecialResourceType type, float value) =>
        type == SpecialResourceType.AdsReward || IsEnough(type, value);

    public bool IsEnoughResource(GameResource cost) => cost.GetSpecificType() switch
    {
        null => false,
        SpecialResourceType special => IsEnoughResourceValue(special, cost.Value),
        var type => IsEnough(type, cost.Value),
    };

    static bool IsEnough(Enum type, float value) => value <= Held.GetReactiveValue(type) + Tolerance;

    public void SetResourceValue(CurrencyType type, float value) => Held.SetResourceValue(type, value);

    /// <summary>Lives end at the cap, unless a reward has already brought more.</summary>
    public void AddResourceValue(CurrencyType type, float value) =>
        Held.AddResourceValue(type, type == CurrencyType.Life ? Math.Min(value, Math.Max(0, LifeCap - CurrentLife)) : value);

    public void SubResourceValue(CurrencyType type, float value)
    {
        if (type == CurrencyType.Life && HasInfiniteLife) return;
        Held.SubResourceValue(type, value);
    }

    public void SubResourceValue(BoosterType type, float value)
    {
        if (type == BoosterType.ExtraTime && HasInfinityExtraTime || type == BoosterType.ExtraPack && HasInfinityExtraPack) return;
        Held.SubResourceValue(type, value);
    }

    /// <summary>An ad is watched, not taken from a stock.</summary>
    public void SubResourceValue(SpecialResourceType type, float value)
    {
        if (type != SpecialResourceType.AdsReward) Held.SubResourceValue(type, value);
    }

    /// <summary>Grants a reward and reports it. Lives may pass the cap.</summary>
    public void AddResourceValue(GameResource gameResource, string placement, string claimType)
    {
        if (gameResource.GetSpecificType() is not { } type) return;
        Held.AddResourceValue(type, gameResource.Value);
        InGameAnalyticController.EventTrackResourceEarn?.Invoke(
            gameResource.Type, type.ToString(), placement, claimType, gameResource.IntValue);
    }

    public void AddResourceValue(IEnumerable<GameResource> gameResources, string placement, string claimType)
    {
        foreach (var resource in gameResources) AddResourceValue(resource, placement, claimType);
    }

    /// <summary>Spends and reports, also what costs nothing at the moment. Ask first whether it is enough.</summary>
    public void ConsumeResource(GameResource resource, string placement, string spendType)
    {
        switch (resource.GetSpecificType())
        {
            case CurrencyType currency: SubResourceValue(currency, resource.Value); break;
            case BoosterType booster: SubResourceValue(booster, resource.Value); break;
            case SpecialResourceType special: SubResourceValue(special, resource.Value); break;
            default: return;
        }
        InGameAnalyticController.EventTrackResourceSpend?.Invoke(
            resource.Type, $"{resource.GetSpecificType()}", placement, spendType, (int)resource.Value.Value);
    }

    public GameResource ConvertFromBonusItemsToGameResource(BonusItems bonusItem) => bonusItem.bonusItemTypes switch
    {
        RewardType.Coins => new(CurrencyType.Money, bonusItem.numb),
        RewardType.Booster => new(bonusItem.boosterType, bonusItem.numb),
        RewardType.Special => new(bonusItem.specialResourceType, bonusItem.numb),
        _ => new(ResourceType.None, 0, bonusItem.numb),
    };

    /// <summary>Pays out the rewards whose animation the last run did not finish.</summary>
    public void ClaimAllDelayResource()
    {
        var delayed = DelayResourceDataSave.Instance;
        foreach (var resource in delayed.Resources)
        {
            if (resource.Value >= 0.1f && resource.GetSpecificType() is { } type) Held.AddResourceValue(type, resource.Value);
        }
        delayed.Resources.Clear();
        delayed.SaveData();
    }
}
