namespace Tavolix.UiMenus;

/// <summary>Shared by the packs, offers and windows that sell a package.</summary>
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

    /// <summary>Asks the store for the package. The action runs only once it is paid.</summary>
    public static void Buy(this ShopPackageDataConfig package, Action paid) =>
        InGameIAPController.EventPurchaseIAPProduct?.Invoke(package.packageId, paid);

    /// <summary>Keeps the label at "2h5m left" of the player's present offer.</summary>
    public static void CountDownOffer(this Label label, Action? ended = null) =>
        label.CountDown(static () => OfferManager.Instance.TimeToExpireOfferPack, Countdown.WithLeft, ended);

    /// <summary>Gives what an offer holds, and remembers that it was taken.</summary>
    public static void Grant(this OfferScriptableObject offer, ShopPackageDataConfig package)
    {
        OfferManager.Instance.OfferSuccess(offer);
        RewardManager.Instance.AddReward(package.GameResources, offer.OfferName, "Purchase");
    }
}
