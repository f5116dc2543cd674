namespace Tavolix.Services;

public sealed partial class AdsManager
{
    sealed record RewardRequest(string? Placement, Action? Earned, Action<bool>? Closed, Action? Failed);

    /// <summary>From the request until its close or failure.</summary>
    RewardRequest? rewardRequest;
    /// <summary>After so many earned rewards, an interstitial stands in for the next rewarded advert.</summary>
    int maxRewardInterruptCount = 5;
    int rewardInterruptCountTime;
    bool isActiveInterruptReward = true;
    /// <summary>Whether the controller has its listener. Without one, it could not answer a request.</summary>
    bool isRewardedSetUp;

    bool GivesRewardsAway => IsRemoveAds && Setup.IsLinkToRemoveAds;

    AdListener RewardedListener => new()
    {
        Loaded = OnRewardVideoLoadSuccess,
        LoadFailed = OnRewardVideoLoadFail,
        Displayed = OnRewardVideoStart,
        DisplayFailed = OnRewardVideoShowFail,
        Earned = () => OnRewardVideoEarnSuccess(rewardRequest),
        Closed = OnRewardVideoClosed,
    };

    /// <summary>A controller is bound. Whether it has an advert, or a substitute, shows when it is asked.</summary>
    public bool IsRewardVideoLoaded() => GetSelectedMediation(AdsType.REWARDED) is not null;
    public bool IsReadyToShowRewardVideo() => IsRewardVideoLoaded();
    public bool IsReadyToShowRewardInterrupt() => rewardInterruptCountTime >= maxRewardInterruptCount;
    public void ResetRewardInterruptCount() => rewardInterruptCountTime = 0;

    /// <param name="closedCallback">Told whether the advert was watched to its reward.</param>
    public void ShowRewardVideo(string? rewardedPlacement, Action? successCallback = null, Action<bool>? closedCallback = null,
        Action? failedCallback = null)
    {
        if (IsCheatAds)
        {
            successCallback?.Invoke();
            return;
        }
        // Becomes the pending request only in the last branch. Until then a refusal or a free
        // reward touches this one alone.
        var request = new RewardRequest(rewardedPlacement, successCallback, closedCallback, failedCallback);
        OrvexAnalyticsManager.TrackAdsReward_ClickOnButton();
        if (GivesRewardsAway) OnRewardVideoEarnSuccess(request);
        else if (rewardRequest is not null) Fail(request);
        else if (isActiveInterruptReward && IsReadyToShowRewardInterrupt() && IsInterstitialAdLoaded())
            ShowInterstitial(lastPlacement, null, successCallback + ResetRewardInterruptCount, failedCallback, false, true);
        else if (GetSelectedMediation(AdsType.REWARDED) is not { } controller || !isRewardedSetUp) Fail(request);
        else
        {
            rewardRequest = request;
            MarkShowingAds(true);
            controller.ShowRewardVideoAd();
        }
    }

    void SetUpRewarded(AdsMediationController controller)
    {
        controller.InitRewardVideoAd(RewardedListener);
        isRewardedSetUp = true;
    }

    void OnRewardVideoLoadSuccess()
    {
        RewardVideoAdsConfig.RefreshLoadAds();
        OrvexAnalyticsManager.TrackAdsReward_LoadSuccess();
    }

    void OnRewardVideoLoadFail()
    {
        ResetAdsLoadingCooldown();
        RewardVideoAdsConfig.MarkReloadFail();
    }

    void OnRewardVideoStart()
    {
        MarkShowingAds(true);
        OrvexAnalyticsManager.TrackAdsReward_StartShow();
    }

    void OnRewardVideoEarnSuccess(RewardRequest? request)
    {
        request?.Earned?.Invoke();
        // Free rewards count as well, since they come through here.
        rewardInterruptCountTime++;
        OrvexAnalyticsManager.TrackAdsReward_ShowCompleted(request?.Placement);
    }

    void OnRewardVideoShowFail() => Fail(End(ref rewardRequest));

    void OnRewardVideoClosed(bool isWatchedSuccess)
    {
        // An interstitial should not follow directly on a rewarded advert, so its cooldown starts
        // anew.
        ResetAdsInterstitialCappingTime();
        End(ref rewardRequest)?.Closed?.Invoke(isWatchedSuccess);
    }

    /// <summary>
    /// Takes null too, when a failure comes with no request pending: then it is just tracked.
    /// </summary>
    static void Fail(RewardRequest? request)
    {
        request?.Failed?.Invoke();
        OrvexAnalyticsManager.TrackAdsReward_ShowFail();
    }
}
