/*
 * Shows interstitials one at a time and tells the caller how each ended. ShowInterstitial answers
 * at once when nothing needs to be shown, and otherwise Begin stores the request and calls the
 * controller. The listener's events then find the callbacks in interstitialRequest, and a close or
 * failure takes the request out through End. A close also starts the cooldown, which OnFrame
 * counts down.
 */
namespace Tavolix.Services;

public sealed partial class AdsManager
{
    sealed record InterstitialRequest(Action? Shown, Action? Closed, Action? Failed);

    /// <summary>From the request until its close or failure.</summary>
    InterstitialRequest? interstitialRequest;
    string? lastPlacement;
    /// <summary>Seconds left in which no interstitial shows.</summary>
    double interstitialCappingAdsCooldown;
    double maxInterstitialCappingTime = 30;
    int levelPassToShowInterstitial = 2;

    AdListener InterstitialListener => new()
    {
        Loaded = OnInterstitialAdSuccessToLoad,
        LoadFailed = ResetAdsLoadingCooldown,
        Displayed = OnInterstitialAdShowSuccess,
        DisplayFailed = OnInterstitialAdShowFail,
        Closed = _ => OnInterstitialAdClosed(),
    };

    public bool IsInterstitialAdLoaded() => GetSelectedMediation(AdsType.INTERSTITIAL)?.IsInterstitialLoaded() ?? false;
    public bool IsReadyToShowInterstitial() => IsInterstitialAdLoaded() && interstitialCappingAdsCooldown <= 0;
    public bool IsPassLevelToShowInterstitial(int level) => level >= levelPassToShowInterstitial;
    public void ResetAdsInterstitialCappingTime() => interstitialCappingAdsCooldown = maxInterstitialCappingTime;

    /// <summary>Within the capping window the request counts as shown and closed at once.</summary>
    public void ShowInterstitial(string? interstitialPlacement, Action? showSuccessCallback = null, Action? closedCallback = null,
        Action? showFailCallback = null, bool isTracking = true, bool isSkipCapping = false)
    {
        // The order decides who is answered: the cheat comes before the capping, and the capping
        // before a pending request. A second request while one is pending gets its own failure
        // call and leaves the first untouched.
        if (IsCheatAds) showSuccessCallback?.Invoke();
        else if (!isSkipCapping && interstitialCappingAdsCooldown > 0) (showSuccessCallback + closedCallback)?.Invoke();
        else if (interstitialRequest is not null) showFailCallback?.Invoke();
        else
        {
            lastPlacement = interstitialPlacement;
            if (isTracking) OrvexAnalyticsManager.TrackAdsInterstitial_ClickOnButton();
            // With the device's switch on, nothing is shown, but both callbacks run so that the
            // caller's flow goes on, here the close first.
            if (IsRemoveAds) (closedCallback + showSuccessCallback)?.Invoke();
            else Begin(new InterstitialRequest(showSuccessCallback, closedCallback, showFailCallback));
        }
    }

    void Begin(InterstitialRequest request)
    {
        // Stored before the loaded check, because OnInterstitialAdShowFail takes the failure
        // callback from this field.
        interstitialRequest = request;
        if (!IsInterstitialAdLoaded())
        {
            OnInterstitialAdShowFail();
            return;
        }
        // Marked before the controller shows it, so that a pause caused by the advert does not
        // bring a resume advert.
        MarkShowingAds(true);
        GetSelectedMediation(AdsType.INTERSTITIAL)!.ShowInterstitialAd();
    }

    void OnInterstitialAdSuccessToLoad()
    {
        InterstitialAdsConfig.RefreshLoadAds();
        OrvexAnalyticsManager.TrackAdsInterstitial_LoadedSuccess();
    }

    void OnInterstitialAdShowSuccess()
    {
        MarkShowingAds(true);
        interstitialRequest?.Shown?.Invoke();
        OrvexAnalyticsManager.TrackAdsInterstitial_ShowSuccess();
    }

    void OnInterstitialAdShowFail()
    {
        InterstitialAdsConfig.MarkReloadFail();
        End(ref interstitialRequest)?.Failed?.Invoke();
        OrvexAnalyticsManager.TrackAdsInterstitial_ShowFail();
    }

    void OnInterstitialAdClosed()
    {
        ResetAdsInterstitialCappingTime();
        End(ref interstitialRequest)?.Closed?.Invoke();
    }

    /// <summary>Ends a request before its last callback runs, which may well make the next one.</summary>
    T? End<T>(ref T? pending) where T : class
    {
        // Must come before the callback: if that starts another advert, its own mark then cancels
        // the release begun here.
        MarkShowingAds(false);
        var request = pending;
        pending = null;
        return request;
    }
}
