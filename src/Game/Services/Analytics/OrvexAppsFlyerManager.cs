namespace Tavolix.Services;

/// <summary>Tells the advertiser's service how far its players come and what they buy.</summary>
public static class OrvexAppsFlyerManager
{
    public static void TrackCompleteLevel(int level) { }
    public static void TrackAppsFlyerPurchase(string purchaseId, decimal cost, string currency) { }
}
