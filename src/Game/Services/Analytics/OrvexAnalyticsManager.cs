namespace Tavolix.Services;

/// <summary>Reports the moments of adverts to analytics and attribution, and counts how many the player has seen.</summary>
public static class OrvexAnalyticsManager
{
    public const string KEY_AD_INTERS_COUNT = "ad_inters_count", KEY_AD_REWARDED_COUNT = "ad_rewarded_count";
    /// <summary>Each of the first so many adverts of a kind has an event of its own.</summary>
    public const int MAX_TRACKING_COUNT = 20;
    const string Unknown = "unknown";

    static readonly Dictionary<AdsMediationType, string> platformNames = new()
    {
        [AdsMediationType.MAX] = "Applovin", [AdsMediationType.ADMOB] = "Admob", [AdsMediationType.IRONSOURCE] = "Ironsource",
    };

    static (string, object) Level => ("level", FirebaseAnalyticsManager.Level);

    public static void TrackAdsInterstitial_ClickOnButton() => Send("ad_inter_click", "af_inters_logicgame");
    public static void TrackAdsInterstitial_LoadedSuccess() => Send("ad_inter_load", "af_inters_successfullyloaded");
    public static void TrackAdsInterstitial_ShowFail() => Send("ad_inter_fail");

    public static void TrackAdsInterstitial_ShowSuccess()
    {
        Send("ad_inter_show", "af_inters_displayed", Level);
        EventManager.AddEventNextFrame(static () => TrackLocalAdImpression(AdsType.INTERSTITIAL));
    }

    public static void TrackAdsReward_ClickOnButton() => Send("ads_reward_click", "af_rewarded_logicgame");
    public static void TrackAdsReward_LoadSuccess() => Send("ads_reward_loadsuccess", "af_rewarded_successfullyloaded");
    public static void TrackAdsReward_StartShow() => Send("ads_reward_show");
    public static void TrackAdsReward_ShowFail() => Send("ads_reward_fail");

    public static void TrackAdsReward_ShowCompleted(string? placement)
    {
        Send("ads_reward_complete", "af_rewarded_displayed", Level, ("placement", placement ?? Unknown));
        EventManager.AddEventNextFrame(static () => TrackLocalAdImpression(AdsType.REWARDED));
    }

    public static void TrackAdImpression(ImpressionData impressionData) => OrvexFirebaseManager.LogFirebaseEvent("ad_impression",
        ("ad_platform", platformNames.GetValueOrDefault(impressionData.ad_mediation, $"{impressionData.ad_mediation}")),
        ("ad_source", impressionData.ad_source ?? Unknown), ("ad_unit_name", impressionData.ad_unit_name ?? Unknown),
        ("ad_format", impressionData.ad_format ?? Unknown), ("value", impressionData.ad_revenue), ("currency", ImpressionData.Currency));

    static void TrackLocalAdImpression(AdsType adsType)
    {
        if (adsType == AdsType.INTERSTITIAL) OrvexAppsFlyerManager.TrackInterstitial_ShowCount(Count(KEY_AD_INTERS_COUNT, "ad_inters_show_count_"));
        else OrvexAppsFlyerManager.TrackRewarded_ShowCount(Count(KEY_AD_REWARDED_COUNT, "ad_rewarded_show_count_"));
    }

    static void Send(string analyticsEvent, string? attributionEvent = null, params ReadOnlySpan<(string, object)> parameters)
    {
        OrvexFirebaseManager.LogFirebaseEvent(analyticsEvent, parameters);
        if (attributionEvent is not null) OrvexAppsFlyerManager.SendEvent(attributionEvent);
    }

    /// <returns>The stored count, raised by one.</returns>
    static int Count(string key, string eventPrefix)
    {
        GameHelper.PlayerPrefChange_Int(key, 1);
        int count = World.Current.Preferences.GetInt(key);
        if (count <= MAX_TRACKING_COUNT) Send($"{eventPrefix}{count}");
        return count;
    }
}
