namespace Tavolix.Services;

/// <summary>When ads may show.</summary>
public sealed partial class InGameAdsController : Singleton<InGameAdsController>
{
    public int BannerStartShowLevel;
    public int InterStartShowLevel;
    public int InterStartShowDayRetention = 1;
    /// <summary>Seconds between two full-screen ads.</summary>
    public float InterCapping;
    public float InterCappingAfterReward;

    public void FetchRemoteConfig()
    {
        var tuning = DefaultGlobalConfig.Instance.MultiRemoteConfig;
        InterStartShowLevel = tuning.interLevelShow;
        InterCapping = tuning.interCapping;
        InterCappingAfterReward = tuning.interCappingAfterRw;
        BannerStartShowLevel = tuning.bannerLevelIndex;
        InterStartShowDayRetention = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_inter_show_day);
    }
}
