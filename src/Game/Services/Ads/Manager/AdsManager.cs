/*
 * Binds each kind of advert to a network controller and holds the state that all kinds share: the
 * switches, the remote values and the mark that an advert is showing. OnCreated restores the saved
 * switch and adds the controllers; Init then waits for the remote values, binds the configs and
 * starts the controllers. Each controller calls back InitAdsType, which gives it the listeners for
 * the kinds it serves. From there on, requests go out through the configs, results come back
 * through the listeners, and OnFrame runs the timers.
 */
namespace Tavolix.Services;

/// <summary>
/// Shows adverts through the controller that serves each kind, under the rules that hold for all controllers. Screens do not
/// call it: they ask <see cref="InGameAdsController"/>.
/// </summary>
[ScriptOrder(-99)]
public sealed partial class AdsManager : Singleton<AdsManager>
{
    const string RemoveAdsKey = "key_local_remove_ads", FirstOpenKey = "first_open";
    /// <summary>How long after an advert's end it still counts as showing, so that no resume advert follows it.</summary>
    const double ReleaseSeconds = 2;
    const double MaxLoadingCooldown = 5;

    /// <summary>
    /// GetAdsConfig uses the enum value as the index, and GetValues returns the values in ascending
    /// order. So AdsType has to run from 0 without gaps or duplicates, or a kind gets another's
    /// config.
    /// </summary>
    readonly AdsConfig[] adsConfigs = [.. Enum.GetValues<AdsType>().Select(kind => new AdsConfig(kind))];
    AdsMediationController[] adsMediationControllers = [];
    /// <summary>
    /// Infinity means that no release is due, so the comparison in OnFrame is never true.
    /// </summary>
    double releaseAt = double.PositiveInfinity;

    /// <summary>For developers: requests succeed at once, and nothing is shown.</summary>
    public bool IsCheatAds { get; set; }
    /// <summary>This device's own switch, which can also give rewards without adverts. Buying no-ads does not set it.</summary>
    public bool IsRemoveAds { get; private set; }
    public bool IsFirstOpen { get; private set; }
    public bool IsUpdateRemoteConfigSuccess { get; private set; }
    public bool IsInitedAdsType { get; private set; }
    /// <summary>A full-screen advert is on screen or has just closed.</summary>
    public bool IsShowingAds { get; set; }
    /// <summary>Seconds for which the last failed load still counts as recent.</summary>
    public double AdsLoadingCooldown { get; private set; }

    public AdsConfig BannerAdsConfig => GetAdsConfig(AdsType.BANNER);
    public AdsConfig CollapsibleBannerAdsConfig => GetAdsConfig(AdsType.COLLAPSIBLE_BANNER);
    public AdsConfig InterstitialAdsConfig => GetAdsConfig(AdsType.INTERSTITIAL);
    public AdsConfig RewardVideoAdsConfig => GetAdsConfig(AdsType.REWARDED);
    public AdsConfig MRecAdsConfig => GetAdsConfig(AdsType.MREC);
    public AdsConfig AppOpenAdsConfig => GetAdsConfig(AdsType.APP_OPEN);

    static SDKSetup Setup => SDKSetup.Instance;
    static Preferences Preferences => World.Current.Preferences;
    bool IsSwitchedOff => IsCheatAds || IsRemoveAds;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second instance must not add controllers or listen to events, or each update and pause
        // would be handled twice.
        if (Instance != this) return;
        IsRemoveAds = Preferences.GetInt(RemoveAdsKey) == 1;
        // Read before the 1 is written below, which makes every later launch an ordinary one.
        IsFirstOpen = Preferences.GetInt(FirstOpenKey) == 0;
        Preferences.SetInt(FirstOpenKey, 1);
        adsMediationControllers =
            [Node.Add<MaxMediationController>(), Node.Add<AdmobMediationController>(), Node.Add<IronSourceMediationController>()];
        isAutoCloseCollapsibleBanner = Setup.isAutoCloseCollapsibleBanner;
        // Without a start value both would lie in the year 1, and any capping or pause time would
        // count as long past.
        closeAdsTime = startPauseTime = Time.Device.GetUtcNow();
        EventManager.StartListening(FirebaseRemoteConfigManager.UpdateEvent, UpdateRemoteConfigs);
        Node.World.PauseChanged += OnPauseChanged;
        // The values may have arrived before the listener was added, and then no event would
        // announce them.
        if (FirebaseRemoteConfigManager.IsReady) UpdateRemoteConfigs();
    }

    protected override void OnDestroyed()
    {
        EventManager.StopListening(FirebaseRemoteConfigManager.UpdateEvent, UpdateRemoteConfigs);
        Node.World.PauseChanged -= OnPauseChanged;
    }

    protected override void OnFirstRun() => Init().Forget();

    protected override void OnFrame()
    {
        // May end slightly below 0, which is why readers compare with <= 0 rather than with 0.
        if (interstitialCappingAdsCooldown > 0) interstitialCappingAdsCooldown -= Time.Delta;
        if (AdsLoadingCooldown > 0) AdsLoadingCooldown -= Time.Delta;
        if (Time.Now >= releaseAt)
        {
            IsShowingAds = false;
            releaseAt = double.PositiveInfinity;
        }
        // The device's switch stops refresh and auto-close. IsCheatAds does not.
        if (!IsRemoveAds) RunBannerTimers(Time.Delta);
    }

    async Task Init()
    {
        await Wait.Until(() => FirebaseRemoteConfigManager.IsReady, Life);
        // Has to come before InitAdsMediation, which finds the controllers through the configs
        // bound here.
        InitConfig();
        InitAdsMediation();
    }

    void InitConfig()
    {
        // The set-up names one network for each kind. If no controller matches it, the config is
        // given null.
        foreach (var config in adsConfigs) config.Init(GetAdsMediationController(Setup.GetAdsMediationType(config.adsType)), OnAdRevenuePaidEvent);
    }

    void InitAdsMediation()
    {
        foreach (var config in adsConfigs)
            if (config.GetAdsMediation() is { IsInited: false } controller) controller.Init();
    }

    /// <summary>Sets up the kinds that a controller serves. It calls this when its network has started.</summary>
    public void InitAdsType(AdsMediationType mediationType)
    {
        // The conditions differ on purpose of the kind: interstitials stop with the device's
        // switch alone, rewarded adverts only if the set-up also links them to it.
        if (!IsRemoveAds) SetUp(AdsType.INTERSTITIAL, mediationType, controller => controller.InitInterstitialAd(InterstitialListener));
        if (!GivesRewardsAway) SetUp(AdsType.REWARDED, mediationType, SetUpRewarded);
        SetUpBanners(mediationType);
        SetUpAppOpen(mediationType);
        // True after the first controller has reported, even if others are still starting.
        IsInitedAdsType = true;
    }

    void SetUp(AdsType kind, AdsMediationType mediationType, Action<AdsMediationController> init)
    {
        // Runs once per controller, so this check keeps a controller from setting up kinds that
        // another serves. If the banner belongs to AdMob, the call for MAX passes it over.
        if (Setup.GetAdsMediationType(kind) == mediationType) GetAdsConfig(kind).adsMediations.ForEach(init);
    }

    public void UpdateRemoteConfigs()
    {
        // Holds from the next reset of the cooldown. One that is already running keeps its length.
        maxInterstitialCappingTime = OrvexFirebaseManager.GetConfigDouble(Keys.key_remote_interstitial_capping_time);
        isActiveInterruptReward = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_inter_reward_interspersed);
        // The cast cuts off the fraction: 4.9 becomes 4.
        maxRewardInterruptCount = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_remote_inter_reward_interspersed_time);
        levelPassToShowInterstitial = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_remote_interstitial_level);
        IsActiveMRECAds = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_mrec_active);
        isActiveAppOpenAds = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_aoa_active);
        isActiveShowAdsFirstTime = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_aoa_show_first_time_active);
        isActiveResumeAdsRemoteConfig = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_ads_resume_ads_active);
        // A switch, not a name: true chooses the app-open advert, false the interstitial.
        resumeAdsType = OrvexFirebaseManager.GetConfigBool(Keys.key_remote_resume_ads_type) ? AdsType.APP_OPEN : AdsType.INTERSTITIAL;
        adsResumeCappingTime = OrvexFirebaseManager.GetConfigDouble(Keys.key_remote_ads_resume_capping_time);
        pauseTimeNeedToShowAds = OrvexFirebaseManager.GetConfigDouble(Keys.key_remote_ads_resume_pause_time);
        IsUpdateRemoteConfigSuccess = true;
    }

    public void SetRemoveAds(bool isRemove)
    {
        IsRemoveAds = isRemove;
        Preferences.SetInt(RemoveAdsKey, isRemove ? 1 : 0);
        // Both banners go whatever the new value is. Interstitials and app-open adverts need no
        // such step, as each request reads the switch.
        DestroyBanner();
        DestroyCollapsibleBanner();
    }

    public void ResetAdsLoadingCooldown() => AdsLoadingCooldown = MaxLoadingCooldown;

    // Nothing to do: the controllers keep these two kinds loaded by themselves.
    public void RequestInterstitial() { }
    public void RequestRewardVideo() { }

    public AdsConfig GetAdsConfig(AdsType adsType) => adsConfigs[(int)adsType];

    /// <summary>Null until the remote values are ready, and for a kind that nobody serves.</summary>
    public AdsMediationController? GetSelectedMediation(AdsType adsType) => GetAdsConfig(adsType).GetAdsMediation();

    /// <summary>
    /// Null if no controller has this type, and before OnCreated has filled the array.
    /// </summary>
    public AdsMediationController? GetAdsMediationController(AdsMediationType mediationType) =>
        Array.Find(adsMediationControllers, controller => controller.GetAdsMediationType() == mediationType);

    /// <summary>
    /// Given to each config as its revenue handler, so every paid impression is reported to both
    /// analytics services.
    /// </summary>
    public static void OnAdRevenuePaidEvent(ImpressionData impressionData)
    {
        OrvexAnalyticsManager.TrackAdImpression(impressionData);
        OrvexAppsFlyerManager.TrackAppsflyerAdRevenue(impressionData);
    }

    /// <summary>
    /// Marks the start at once but the end with a delay. For an advert that ends at 100, OnFrame
    /// clears the flag in the first frame from 102 on. If another starts at 101, the release is
    /// cancelled, so the old end cannot clear the new advert's mark.
    /// </summary>
    void MarkShowingAds(bool isShowing)
    {
        // The |= leaves the flag as it is when false comes in; clearing it is left to the release
        // time.
        IsShowingAds |= isShowing;
        releaseAt = isShowing ? double.PositiveInfinity : Time.Now + ReleaseSeconds;
    }
}
