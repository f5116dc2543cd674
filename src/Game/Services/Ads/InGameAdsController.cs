using R3;

namespace Tavolix.Services;

/// <summary>
/// The game's own rules for adverts, in front of the <see cref="AdsManager"/>: from which level and day on, how often, and
/// what the purchase of no-ads takes away. Screens ask through the static events.
/// </summary>
public sealed partial class InGameAdsController : Singleton<InGameAdsController>
{
    const int WatchQuest = 4;

    public int BannerStartShowLevel;
    public int InterStartShowLevel;
    public int InterStartShowDayRetention = 1;
    /// <summary>Seconds between two interstitials.</summary>
    public float InterCapping;
    /// <summary>Seconds by which an earned reward puts the next interstitial off.</summary>
    public float InterCappingAfterReward;
    public float InterCooldown;

    IDisposable? noAdsWatch;

    /// <summary>The player owns no-ads: no banner and no unasked advert, while rewarded ones stay. A developer counts as an owner.</summary>
    public static bool IsRemoveAds => IsCheat || RemoveAds > 0;
    public bool InterReady => InterCooldown <= 0;
    public bool InterJustShowed { get; private set; }

    static ReactiveValue<float> RemoveAds => ResourceDataSave.Instance.GetReactiveValue(SpecialResourceType.NoAds);
    static bool IsCheat => GameManager.BuildType == BuildType.Cheat;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    // The launch does both again, but maybe late or never. The purchase of no-ads and the limits have to hold from here on.
    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        EventShowAdsInter = ShowAdsInter;
        EventShowAdsReward = ShowAdsReward;
        EventShowBanner = ShowBanner;
        EventHideBanner = HideBanner;
        Initialize();
        DefaultGlobalConfig.Instance.ReFetchRemote();
    }

    protected override void OnDestroyed()
    {
        EventShowAdsInter -= ShowAdsInter;
        EventShowAdsReward -= ShowAdsReward;
        EventShowBanner -= ShowBanner;
        EventHideBanner -= HideBanner;
        noAdsWatch?.Dispose();
    }

    protected override void OnFrame()
    {
        if (InterCooldown > 0) InterCooldown -= Time.Delta;
    }

    /// <summary>Watches the no-ads resource of the save that is loaded now.</summary>
    public void Initialize()
    {
        noAdsWatch?.Dispose();
        noAdsWatch = RemoveAds.ReactiveProperty.Subscribe(CheckRemoveAds);
    }

    public static void CheckRemoveAds(float value)
    {
        if (value > 0) HideBanner();
    }

    public void FetchRemoteConfig()
    {
        var tuning = DefaultGlobalConfig.Instance.MultiRemoteConfig;
        InterStartShowLevel = tuning.interLevelShow;
        InterCapping = tuning.interCapping;
        InterCappingAfterReward = tuning.interCappingAfterRw;
        BannerStartShowLevel = tuning.bannerLevelIndex;
        InterStartShowDayRetention = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_inter_show_day);
    }

    public bool CheckCanShowAds() => Profile.GetDayRetentionIgnoreEmpty() >= InterStartShowDayRetention;

    public bool PassesInterGates(bool isSkipCapping) => Profile.Level >= InterStartShowLevel && (InterReady || isSkipCapping) && CheckCanShowAds();

    /// <summary>A request that the gates refuse calls nobody back: never wait for one.</summary>
    public void ShowAdsInter(string placementId, Action? callback, Action? closeAction, Action? failAction, bool isSkipCapping)
    {
        if (!PassesInterGates(isSkipCapping)) return;
        if (IsRemoveAds)
        {
            callback?.Invoke();
            return;
        }
        Profile.AddInterAdsCount();
        AdsManager.Instance.ShowInterstitial(placementId, callback, closeAction, failAction, isTracking: true, isSkipCapping);
        InterCooldown = InterCapping;
        InterJustShowed = true;
    }

    /// <param name="callback">The reward: only for an advert that was watched.</param>
    public void ShowAdsReward(string placementId, Action? callback, Action? closeAction, Action? failAction)
    {
        GameGlobalEvent.OnShowAdsReward?.Invoke();
        QuestManager.Instance.AddQuestProgress(WatchQuest, 1);
        if (IsCheat) callback?.Invoke();
        else if (!AdsManager.Instance.IsRewardVideoLoaded()) FailToShowRewardAds(failAction);
        else AdsManager.Instance.ShowRewardVideo(placementId, Reward, _ => closeAction?.Invoke(), () => FailToShowRewardAds(failAction));

        void Reward()
        {
            Profile.AddRewardAdsCount();
            callback?.Invoke();
            InterCooldown = Math.Min(Math.Max(InterCooldown + InterCappingAfterReward, 0), InterCapping);
        }
    }

    public static void FailToShowRewardAds(Action? failAction)
    {
        failAction?.Invoke();
        ActivityBlockContext.Events.CallAdsUnAvailable?.Invoke();
    }

    public void ShowBanner()
    {
        if (!IsRemoveAds && GameManager.ShowBanner && Profile.Level >= BannerStartShowLevel) AdsManager.Instance.ShowBannerAds();
    }

    public static void HideBanner() => AdsManager.Instance.HideBannerAds();
}
