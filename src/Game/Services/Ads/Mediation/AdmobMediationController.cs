/*
 * Loads interstitials, rewarded adverts and app-open adverts through one waterfall each. An Init
 * method stores the listener in the base class, builds the waterfall from the current platform's
 * ids and starts a load. A repeated Init keeps the existing waterfall together with the listener
 * it was built with.
 */
namespace Tavolix.Services;

/// <summary>Serves all six kinds of advert, each from a schedule of unit ids that moves on when a load fails.</summary>
public sealed partial class AdmobMediationController : WaterfallMediationController
{
    static AdmobAdSetup Setup => SDKSetup.Instance.admobAdsSetup;

    public override AdsMediationType GetAdsMediationType() => AdsMediationType.ADMOB;

    public override bool IsActiveAdsType(AdsType adsType) => IsActive && adsType switch
    {
        AdsType.BANNER => Setup.BannerAdUnitID.IsActive(),
        AdsType.INTERSTITIAL => Setup.InterstitialAdUnitID.IsActive(),
        AdsType.REWARDED => Setup.RewardedAdUnitID.IsActive(),
        AdsType.MREC => Setup.MrecAdUnitID.IsActive(),
        AdsType.APP_OPEN => Setup.AppOpenAdUnitID.IsActive(),
        _ => false,
    };

    public override void InitInterstitialAd(AdListener listener)
    {
        base.InitInterstitialAd(listener);
        interstitials ??= new(this, AdsType.INTERSTITIAL, Setup.InterstitialAdUnitID.CurrentPlatformID, listener);
        RequestInterstitialAd();
    }

    public override void ShowInterstitialAd()
    {
        // Null means not set up, and false means nothing is loaded. Either way the base class
        // answers with DisplayFailed, so the caller is not left waiting; on false, TryShow has
        // also asked for a load.
        if (interstitials?.TryShow() != true) base.ShowInterstitialAd();
    }

    public override void InitRewardVideoAd(AdListener listener)
    {
        base.InitRewardVideoAd(listener);
        // NextFrame queues the answers in order, so Earned still reaches the listener before
        // Closed.
        rewards ??= new(this, AdsType.REWARDED, Setup.RewardedAdUnitID.CurrentPlatformID, NextFrame(listener));
        RequestRewardVideoAd();
    }

    public override void ShowRewardVideoAd()
    {
        if (rewards?.TryShow() != true) base.ShowRewardVideoAd();
    }

    public override void InitAppOpenAds(AdListener listener)
    {
        base.InitAppOpenAds(listener);
        appOpens ??= new(this, AdsType.APP_OPEN, Setup.AppOpenAdUnitID.CurrentPlatformID, Paying(listener, "app_open_ad"));
        RequestAppOpenAds();
    }
}
