namespace Tavolix.Services;

/// <summary>
/// Loads interstitials and rewarded adverts from waterfalls of unit ids, and shows an interstitial in place of a rewarded
/// advert that is not ready. It has no collapsible banner.
/// </summary>
public sealed class MaxMediationController : WaterfallMediationController
{
    const int MaxWaterfall = 5;

    BannerView? banner, rectangle;

    static MaxAdSetup Setup => SDKSetup.Instance.maxAdsSetup;

    public override AdsMediationType GetAdsMediationType() => AdsMediationType.MAX;

    /// <summary>The list's first five without empty and repeated ids; the single id when none is left.</summary>
    public static List<string> BuildOrder(IEnumerable<string> waterfall, string single) =>
        [.. waterfall.Take(MaxWaterfall).Where(id => id != "").Distinct().DefaultIfEmpty(single).Where(id => id != "")];

    static List<string> BuildInterstitialOrder() => BuildOrder(Setup.interstitialAdsUnit, Setup.InterstitialAdUnitID);
    static List<string> BuildRewardedOrder() => BuildOrder(Setup.rewardAdsUnit, Setup.RewardedAdUnitID);

    public override void InitInterstitialAd(AdListener listener)
    {
        base.InitInterstitialAd(listener);
        interstitials ??= new(this, AdsType.INTERSTITIAL, BuildInterstitialOrder(), Paying(NextFrame(listener), "INTER"));
        RequestInterstitialAd();
    }

    public override void ShowInterstitialAd()
    {
        if (interstitials?.TryShow() == true) return;
        Log.Info("No interstitial ad ready to show");
        base.ShowInterstitialAd();
    }

    public override void InitRewardVideoAd(AdListener listener)
    {
        base.InitRewardVideoAd(listener);
        rewards ??= new(this, AdsType.REWARDED, BuildRewardedOrder(), Paying(NextFrame(listener), "REWARDED"));
        RequestRewardVideoAd();
    }

    public override void ShowRewardVideoAd()
    {
        if (rewards?.TryShow() != true) FallbackToInterstitial();
    }

    public void PreloadAllInterstitialAds() => RequestInterstitialAd();
    public void PreloadAllRewardedAds() => RequestRewardVideoAd();

    /// <summary>Gives the reward as soon as an interstitial is on screen.</summary>
    public void FallbackToInterstitial()
    {
        // The gates answer nobody whom they refuse, so they are asked beforehand.
        if (InGameAdsController.EventShowAdsInter is not { } showInter || !InGameAdsController.Instance.PassesInterGates(isSkipCapping: true))
        {
            base.ShowRewardVideoAd();
            return;
        }
        showInter("backfill", Rewarded.Earned, () => Rewarded.Closed?.Invoke(false), Rewarded.DisplayFailed, true);
        // The reward was given without an advert, so nothing else will close the request.
        if (InGameAdsController.IsRemoveAds) Rewarded.Closed?.Invoke(false);
    }

    public override void InitBannerAds(AdListener listener)
    {
        base.InitBannerAds(listener);
        banner ??= LoadedView(AdsType.BANNER, Setup.BannerAdUnitID, Paying(NextFrame(listener), "BANNER"));
    }

    public override void ShowBannerAds() => banner?.Show();
    public override void HideBannerAds() => banner?.Hide();
    public override bool IsBannerLoaded() => banner is { IsLoaded: true };

    public override void InitRMecAds(AdListener listener)
    {
        base.InitRMecAds(listener);
        rectangle ??= LoadedView(AdsType.MREC, Setup.MrecAdUnitID, Paying(listener, "MREC"));
    }

    public override void ShowMRecAds() => rectangle?.Show();
    public override void HideMRecAds() => rectangle?.Hide();
    public override bool IsMRecLoaded() => rectangle is { IsLoaded: true };

    public override void InitAppOpenAds(AdListener listener)
    {
        base.InitAppOpenAds(listener);
        appOpens ??= new(this, AdsType.APP_OPEN, BuildOrder([], Setup.AppOpenAdUnitID), Paying(listener, "APPOPEN"));
        RequestAppOpenAds();
    }

    static BannerView LoadedView(AdsType kind, string unitId, AdListener listener)
    {
        var view = new BannerView(kind, listener);
        view.Load(unitId);
        return view;
    }
}
