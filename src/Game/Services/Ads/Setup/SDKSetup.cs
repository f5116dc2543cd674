namespace Tavolix.Services;

/// <summary>Which controller serves which kind of advert, with which unit ids, and how banners behave.</summary>
public sealed class SDKSetup : ConfigAsset<SDKSetup>
{
    public MaxAdSetup maxAdsSetup = new();
    public AdmobAdSetup admobAdsSetup = new();

    public AdsMediationType interstitialAdsMediationType;
    public AdsMediationType rewardedAdsMediationType;
    public AdsMediationType bannerAdsMediationType;
    public AdsMediationType collapsibleBannerAdsMediationType;
    public AdsMediationType mrecAdsMediationType;
    public AdsMediationType appOpenAdsMediationType;

    /// <summary>With <see cref="AdsManager.IsRemoveAds"/>, rewards are given without an advert.</summary>
    public bool IsLinkToRemoveAds = true;
    public bool isBannerShowingOnStart;
    public bool isAutoRefreshBannerByCode;
    public bool isShowingOnStartCollapsibleBanner;
    public bool isAutoRefreshCollapsibleBanner;
    /// <summary>A refresh opens the collapsible banner again instead of only reloading it.</summary>
    public bool isAutoRefreshExtendCollapsibleBanner;
    /// <summary>Seconds, like <see cref="autoCloseTime"/>.</summary>
    public float autoRefreshTime = 30;
    public bool isAutoCloseCollapsibleBanner;
    public float autoCloseTime = 30;

    public AdsMediationType GetAdsMediationType(AdsType adsType) => adsType switch
    {
        AdsType.BANNER => bannerAdsMediationType,
        AdsType.INTERSTITIAL => interstitialAdsMediationType,
        AdsType.REWARDED => rewardedAdsMediationType,
        AdsType.MREC => mrecAdsMediationType,
        AdsType.APP_OPEN => appOpenAdsMediationType,
        AdsType.COLLAPSIBLE_BANNER => collapsibleBannerAdsMediationType,
        _ => AdsMediationType.NONE,
    };

    public bool IsActiveAdsType(AdsType adsType) => GetAdsMediationType(adsType) != AdsMediationType.NONE;
}
