/*
 * Shows an app-open advert in the first seconds after launch, and an app-open advert or an
 * interstitial when the player returns from a long enough pause. SetUpAppOpen hands the listener
 * to the controller and starts the launch loop, while OnPauseChanged leads to ShowResumeAds.
 * Either way the advert is marked as showing, which keeps a resume advert from coming on top,
 * until the listener hears of its close or failure.
 */
namespace Tavolix.Services;

// The advert of the first seconds, and the one for a player who comes back to the minimised game.
public sealed partial class AdsManager
{
    const double LaunchSeconds = 10, LaunchCheckSeconds = 0.2, FirstResumeSeconds = 30, ResumeDelay = 0.3;

    bool isActiveAppOpenAds = true, isActiveShowAdsFirstTime = true, isDoneShowAdsFirstTime;
    bool isActiveResumeAdsRemoteConfig;
    AdsType resumeAdsType;
    /// <summary>Seconds from one app-open advert's close to the next on a resume.</summary>
    double adsResumeCappingTime;
    double pauseTimeNeedToShowAds = 5;
    DateTimeOffset closeAdsTime, startPauseTime;

    public bool IsActiveResumeAdsIngame { get; set; } = true;

    AdsMediationController? AppOpen => AppOpenAdsConfig.GetAdsMediation();

    AdListener AppOpenListener => new()
    {
        Displayed = OnAppOpenAdDisplayedEvent,
        DisplayFailed = OnAppOpenAdFailedToDisplayEvent,
        Closed = _ => OnAppOpenAdClosedEvent(),
    };

    void SetUpAppOpen(AdsMediationType mediationType)
    {
        if (IsSwitchedOff || Setup.appOpenAdsMediationType != mediationType) return;
        SetUp(AdsType.APP_OPEN, mediationType, controller => controller.InitAppOpenAds(AppOpenListener));
        ShowAtLaunch().Forget();
    }

    async Task ShowAtLaunch()
    {
        if (!isActiveAppOpenAds || IsFirstOpen && !isActiveShowAdsFirstTime) return;
        // Polls every 0.2 seconds until 10 seconds of run time have passed, so an advert that
        // loads at second 12 is not shown here. ShowAdsFirstTime sets the done flag before it
        // shows, which ends the loop even if the display fails.
        while (Time.UnscaledNow < LaunchSeconds && !isDoneShowAdsFirstTime && !InGameAdsController.IsRemoveAds)
        {
            if (IsAppOpenAdsLoaded()) ShowAdsFirstTime();
            else await Wait.Seconds(LaunchCheckSeconds, Life);
        }
    }

    public void ShowAdsFirstTime()
    {
        isDoneShowAdsFirstTime = true;
        ForceShowAppOpenAds();
    }

    public void ShowAppOpenAds()
    {
        if (IsAppOpenAdsReady()) ForceShowAppOpenAds();
    }

    public void ForceShowAppOpenAds()
    {
        // A loaded advert also proves that AppOpen is not null, on which the ! below relies.
        if (IsSwitchedOff || !IsAppOpenAdsLoaded()) return;
        MarkShowingAds(true);
        AppOpen!.ShowAppOpenAds();
    }

    public async Task DelayShowAppOpenAds()
    {
        await Wait.Seconds(ResumeDelay, Life);
        ShowAppOpenAds();
    }

    public void RequestAppOpenAds()
    {
        if (!IsRemoveAds) AppOpen?.RequestAppOpenAds();
    }

    public bool IsAppOpenAdsLoaded() => AppOpen?.IsAppOpenAdsLoaded() ?? false;
    public bool IsAppOpenAdsReady() => IsActiveAppOpenAds() && IsAppOpenAdsLoaded();
    /// <summary>
    /// closeAdsTime starts at the manager's creation, so the capping time holds before the first
    /// app-open advert too.
    /// </summary>
    public bool IsActiveAppOpenAds() => isActiveResumeAdsRemoteConfig && !IsShowingAds && SecondsSince(closeAdsTime) >= adsResumeCappingTime;

    public void ShowResumeAds()
    {
        if (!IsActiveResumeAdsIngame || !isActiveResumeAdsRemoteConfig || InGameAdsController.IsRemoveAds) return;
        // The app-open path checks its capping time after the delay, in ShowAppOpenAds. The
        // interstitial path goes by the interstitial cooldown.
        if (resumeAdsType == AdsType.APP_OPEN) DelayShowAppOpenAds().Forget();
        else if (IsReadyToShowInterstitial()) ShowInterstitial(lastPlacement);
    }

    void OnAppOpenAdDisplayedEvent()
    {
        MarkShowingAds(true);
        ResetAdsInterstitialCappingTime();
    }

    void OnAppOpenAdFailedToDisplayEvent() => MarkShowingAds(false);

    void OnAppOpenAdClosedEvent()
    {
        MarkShowingAds(false);
        closeAdsTime = Time.Device.GetUtcNow();
        RequestAppOpenAds();
    }

    void OnPauseChanged(bool isPaused)
    {
        // With the default of 5, a pause of 4 seconds changes nothing. After 6 seconds an advert
        // may follow, but not in the first 30 seconds of the run or while one counts as showing:
        // then the flag is cleared at once instead.
        if (isPaused) startPauseTime = Time.Device.GetUtcNow();
        else if (SecondsSince(startPauseTime) <= pauseTimeNeedToShowAds) return;
        else if (Time.UnscaledNow > FirstResumeSeconds && !IsShowingAds) ShowResumeAds();
        else IsShowingAds = false;
    }

    static double SecondsSince(DateTimeOffset moment) => (Time.Device.GetUtcNow() - moment).TotalSeconds;
}
