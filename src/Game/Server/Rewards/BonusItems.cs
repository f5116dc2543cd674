namespace Tavolix.Server;

public enum RewardType { Coins, Booster, Special }

/// <summary>A reward as the servers name it.</summary>
public sealed class BonusItems
{
    /// <summary>For what runs for a time, its seconds.</summary>
    public int numb;
    public RewardType bonusItemTypes;
    public BoosterType boosterType;
    public SpecialResourceType specialResourceType;

    public BonusItems CopyDataFromOther(BonusItems other)
    {
        numb = other.numb;
        bonusItemTypes = other.bonusItemTypes;
        boosterType = other.boosterType;
        specialResourceType = other.specialResourceType;
        return this;
    }
}

public static class BonusItemsExtension
{
    /// <summary>A prize as the game grants and shows it.</summary>
    public static List<GameResource> ToResources(this List<BonusItems> prize) =>
        prize.ConvertAll(PlayerResourceManager.Instance.ConvertFromBonusItemsToGameResource);
}
