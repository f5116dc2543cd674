using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

/// <summary>The shop's packages, and when each is suggested.</summary>
public sealed class ShopGlobalConfig : ConfigAsset<ShopGlobalConfig>
{
    /// <summary>The document and tab that designers keep the catalogue in; the game reads neither.</summary>
    public string linkSheet = "1pLdR7eYs3NvHq0ZbT5mKc9XwJ2uAg8FoE4iSjVn6GtB";
    public string sheetTab = "ShopConfig";
    public List<ShopPackageDataConfig> shopPackages = [];
    public List<IAPSuggestCondition> iapSuggestCondition = [];
    public List<PackageName> eventIapSuggestPackages = [];
    public List<PackageName> iapSuggestPackages = [];

    public ShopPackageDataConfig? GetShopPackageDataConfig(PackageName packageName) =>
        shopPackages.Find(package => package.packageName == packageName);

    public bool TryGetShopPackageDataConfig(PackageName packageName, [NotNullWhen(true)] out ShopPackageDataConfig? shopPackageDataConfig) =>
        (shopPackageDataConfig = GetShopPackageDataConfig(packageName)) is not null;

    /// <summary>For designers: the number of the resource that a cell of the catalogue names.</summary>
    public int GetSpecificType(ResourceType resourceType, string specificType) => resourceType switch
    {
        ResourceType.Currency => (int)Enum.Parse<CurrencyType>(specificType),
        ResourceType.Booster => (int)Enum.Parse<BoosterType>(specificType),
        ResourceType.Special => (int)Enum.Parse<SpecialResourceType>(specificType),
        _ => 0,
    };
}

public enum PriceType { IAP, Ads, Money }

public sealed class ShopPackageDataConfig
{
    public PackageName packageName;
    /// <summary>Can be bought once.</summary>
    public bool nonConsume;
    /// <summary>An English text; other languages find theirs by it.</summary>
    public string packageNameToUI = "";
    public string packageTag = "";
    /// <summary>The store's name for it.</summary>
    public string packageId = "";
    public PriceType priceType;
    public float price;
    public List<GameResource> GameResources = [];
}

public enum IAPSuggestTrigger { None, OpenApp, BackToMenu, Both }

public sealed class IAPSuggestCondition
{
    public PackageName packageName;
    public IAPSuggestTrigger trigger;
    public int level;
    public int dayRetention;
    public int limitRetention;
    public int repeatTime;
}
