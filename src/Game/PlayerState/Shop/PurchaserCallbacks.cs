namespace Tavolix.PlayerState;

public static class PurchaserCallbacks
{
    /// <summary>What every completed purchase brings, whatever was in the package.</summary>
    public static void OnBuyIAPSuccess(string productId)
    {
        if (GameManager.BuildType == BuildType.Release && InGameIAPController.Store is { } store)
        {
            var price = store.GetPrice(productId);
            OrvexAppsFlyerManager.TrackAppsFlyerPurchase(productId, price.Price, price.CurrencyCode);
        }
        EventManager.TriggerEvent("BuyIAPSuccess");
        UserProfileDataSave.Instance.OnBuyIAP();
        InGameAnalyticController.EventTrackIAPConfirm?.Invoke(productId, "shop");
        if (productId is nameof(PackageName.removeads) or nameof(PackageName.removeadssale))
            ResourceDataSave.Instance.AddResourceValue(SpecialResourceType.NoAds, 1);
    }
}
