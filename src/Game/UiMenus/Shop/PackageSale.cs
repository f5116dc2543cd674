namespace Tavolix.UiMenus;

/// <summary>What all that sell a package have in common.</summary>
static class PackageSale
{
    /// <summary>Things beyond the last place are not shown.</summary>
    public static void ShowItems(this ShopPackageDataConfig package, IReadOnlyList<UIItemInfo> places)
    {
        for (int i = 0; i < places.Count; i++)
        {
            var resource = package.GameResources.ElementAtOrDefault(i);
            places[i].Node.IsActive = resource is { IntValue: > 0 };
            if (resource is not null) places[i].Init(resource);
        }
    }

    /// <summary>In the store's words and the player's currency.</summary>
    public static string StorePrice(this ShopPackageDataConfig package) =>
        InGameIAPController.Instance.GetIAPPackage(package.packageId)?.GetPrice() ?? "";

    /// <summary>Gives what an offer holds, and remembers that it was taken.</summary>
    public static void Grant(this OfferScriptableObject offer, ShopPackageDataConfig package)
    {
        OfferManager.Instance.OfferSuccess(offer);
        RewardManager.Instance.AddReward(package.GameResources, offer.OfferName, "Purchase");
    }
}
