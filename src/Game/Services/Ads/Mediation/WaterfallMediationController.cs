namespace Tavolix.Services;

/// <summary>Base of the controllers that run on the <see cref="AdvertNetwork"/>, with a waterfall for each full-screen kind.</summary>
public abstract class WaterfallMediationController : AdsMediationController
{
    private protected AdWaterfall? interstitials, rewards, appOpens;

    /// <summary>Starts the network once, and then has the manager set up this controller's kinds.</summary>
    public override void Init()
    {
        if (IsInited) return;
        base.Init();
        AdvertNetwork.Instance.Start(() =>
        {
            ServiceTrace.SDKDebugLogger.Log($"Adapter: {AdvertNetwork.Name} is initialized.");
            AdsManager.Instance.InitAdsType(GetAdsMediationType());
        });
    }

    public override void RequestInterstitialAd() => interstitials?.Load();
    public override bool IsInterstitialLoaded() => interstitials is { IsLoaded: true };

    public override void RequestRewardVideoAd() => rewards?.Load();
    public override bool IsRewardVideoLoaded() => rewards is { IsLoaded: true };

    public override void RequestAppOpenAds() => appOpens?.Load();
    public override void ShowAppOpenAds() => appOpens?.TryShow();
    public override bool IsAppOpenAdsLoaded() => appOpens is { IsLoaded: true };
}
