using System.Globalization;

namespace Tavolix.Services;

/// <summary>Writes the attribution events: how far a campaign's players come, what they watch and what they buy.</summary>
public static class OrvexAppsFlyerManager
{
    /// <summary>What is left of a price after the store's share.</summary>
    const float NetShare = 0.65f;
    const int LevelsPerMilestone = 5;

    public static void SendEvent(string eventName, params ReadOnlySpan<(string Name, object Value)> pairs) =>
        AnalyticsFile.Write("attribution", eventName, pairs);

    public static void TrackCompleteLevel(int level)
    {
        if (level % LevelsPerMilestone == 0) SendEvent($"pass_level_{level}");
    }

    public static void TrackAppsFlyerPurchase(string purchaseId, decimal cost, string currency) => SendEvent("af_purchase",
        ("af_revenue", ((float)cost * NetShare).ToString(CultureInfo.InvariantCulture)), ("af_currency", currency), ("af_quantity", "1"));

    public static void TrackAppsflyerAdRevenue(ImpressionData impressionData) => SendEvent("af_ad_revenue",
        ("monetization_network", impressionData.ad_source ?? ""),
        ("mediation_network", impressionData.ad_mediation switch
        {
            AdsMediationType.IRONSOURCE => "IronSource",
            AdsMediationType.ADMOB => "GoogleAdMob",
            _ => "ApplovinMax",
        }),
        ("currency", ImpressionData.Currency), ("revenue", impressionData.ad_revenue), ("country", "USA"),
        ("ad_unit", impressionData.ad_unit_name ?? ""), ("ad_type", impressionData.ad_format ?? ""), ("placement", ""));

    public static void TrackInterstitial_ShowCount(int total)
    {
        if (total is >= 1 and <= OrvexAnalyticsManager.MAX_TRACKING_COUNT) SendEvent($"af_inters_show_count_{total}");
    }

    public static void TrackRewarded_ShowCount(int total)
    {
        foreach (int step in (ReadOnlySpan<int>)[5, 20, 32, 40])
            if (total != 0 && total % step == 0) SendEvent($"af_rewarded_view_{step}");
    }
}
