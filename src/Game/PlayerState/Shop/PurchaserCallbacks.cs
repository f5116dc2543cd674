/*
 * Gives a paid purchase its common effects: IAPProduct.Complete calls this before the seller's own
 * success action, and it reports, counts and saves the purchase.
 */
namespace Tavolix.PlayerState;

public static class PurchaserCallbacks
{
    /// <summary>What every completed purchase brings, whatever was in the package.</summary>
    public static void OnBuyIAPSuccess(string productId, StorePrice paid)
    {
        if (GameManager.BuildType == BuildType.Release)
            OrvexAppsFlyerManager.TrackAppsFlyerPurchase(productId, paid.Price, paid.CurrencyCode);
        EventManager.TriggerEvent("BuyIAPSuccess");
        UserProfileDataSave.Instance.OnBuyIAP();
        InGameAnalyticController.EventTrackIAPConfirm?.Invoke(productId, "shop");
        // Adding 1 here sets the no-ads amount to 1, so owning both packages still leaves 1.
        if (productId is nameof(PackageName.removeads) or nameof(PackageName.removeadssale))
            ResourceDataSave.Instance.AddResourceValue(SpecialResourceType.NoAds, 1);
    }
}
