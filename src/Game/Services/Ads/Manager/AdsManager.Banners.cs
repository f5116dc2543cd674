/*
 * Runs the three kinds of advert that share the screen with the game, each through the controller
 * bound to its AdsConfig. The public methods pass requests on, and the listeners given to the
 * controllers at set-up keep the showing and expanded flags in step with what the network reports.
 * RunBannerTimers, called from OnFrame, refreshes the banner and refreshes or closes the
 * collapsible one. Its countdowns are started by the load and collapse events, so without those
 * events nothing runs out.
 */
namespace Tavolix.Services;

// The banner, the collapsible banner and the medium rectangle.
public sealed partial class AdsManager
{
    const double CollapsibleSetUpDelay = 5;
    const float BannerRefreshSeconds = 15;

    bool isBannerShowing, isMRecShowing, isShowingCollapsibleBanner, isAutoCloseCollapsibleBanner;
    /// <summary>Seconds left; 0 while not counting.</summary>
    float refreshTimeCounterCollapsibleBanner, closeTimeCounterCollapsibleBanner;
    Action? collapsibleBannerCloseCallback;

    /// <summary>Seconds since the banner was shown or loaded; counted only while it is refreshed by code.</summary>
    public float BannerCountTime { get; private set; }
    public bool IsExpandedCollapsibleBanner { get; private set; }
    public bool IsActiveMRECAds { get; set; }

    /// <summary>
    /// Null while no controller is bound: requests then do nothing, and the loaded queries answer
    /// false.
    /// </summary>
    AdsMediationController? Banner => BannerAdsConfig.GetAdsMediation();
    AdsMediationController? Collapsible => CollapsibleBannerAdsConfig.GetAdsMediation();
    AdsMediationController? MRec => MRecAdsConfig.GetAdsMediation();

    AdListener BannerListener => new()
    {
        Loaded = () => BannerCountTime = 0,
        LoadFailed = () => BannerCountTime = 0,
        Displayed = () => isBannerShowing = true,
        Hidden = () => isBannerShowing = false,
    };

    AdListener CollapsibleListener => new()
    {
        Loaded = OnCollapsibleBannerLoadedSucess,
        Expanded = OnCollapsibleBannerExpanded,
        Collapsed = OnCollapsibleBannerCollapsed,
        Hidden = OnCollapsibleBannerHide,
    };

    AdListener MRecListener => new() { Displayed = () => isMRecShowing = true, Hidden = () => isMRecShowing = false };

    void SetUpBanners(AdsMediationType mediationType)
    {
        if (!IsSwitchedOff) SetUp(AdsType.BANNER, mediationType, controller => controller.InitBannerAds(BannerListener));
        // Not awaited, so the medium rectangle below is set up without the 5 seconds of delay.
        SetupCollapsibleBannerAdMediation().Forget();
        if (!IsRemoveAds) SetUp(AdsType.MREC, mediationType, controller => controller.InitRMecAds(MRecListener));

        async Task SetupCollapsibleBannerAdMediation()
        {
            await Wait.Seconds(CollapsibleSetUpDelay, Life);
            // Read after the wait, so that a switch turned on during those seconds still prevents
            // the set-up.
            if (IsSwitchedOff) return;
            SetUp(AdsType.COLLAPSIBLE_BANNER, mediationType, controller => controller.InitCollapsibleBannerAds(CollapsibleListener));
        }
    }

    public void ShowBannerAds()
    {
        if (IsSwitchedOff) return;
        Banner?.ShowBannerAds();
        BannerCountTime = 0;
    }

    public void RequestBanner() => Banner?.RequestBannerAds();
    public void HideBannerAds() => Banner?.HideBannerAds();
    public void DestroyBanner() => Banner?.DestroyBannerAds();
    public bool IsBannerLoaded() => Banner?.IsBannerLoaded() ?? false;
    public bool IsBannerShowing() => isBannerShowing;

    /// <param name="isAutoClose">Hides it some time after the player has collapsed it, and then calls back.</param>
    public void ShowCollapsibleBannerAds(bool isAutoClose = false, Action? closeCallback = null)
    {
        if (IsSwitchedOff || Collapsible is not { } controller) return;
        // Each call replaces the earlier choice and callback, so a call without arguments turns
        // auto-close off.
        isAutoCloseCollapsibleBanner = isAutoClose;
        collapsibleBannerCloseCallback = closeCallback;
        // Stops the refresh countdown until a load or a collapse starts it again.
        refreshTimeCounterCollapsibleBanner = 0;
        controller.ShowCollapsibleBannerAds();
    }

    public void RequestCollapsibleBanner()
    {
        if (!IsRemoveAds) Collapsible?.RequestCollapsibleBannerAds(isOpenOnStart: false);
    }

    public void RefreshCollapsibleBanner()
    {
        if (!IsRemoveAds) Collapsible?.RefreshCollapsibleBannerAds();
    }

    public void HideCollapsibleBannerAds() => Collapsible?.HideCollapsibleBannerAds();
    public void DestroyCollapsibleBanner() => Collapsible?.DestroyCollapsibleBannerAds();
    public bool IsCollapsibleBannerLoaded() => Collapsible?.IsCollapsibleBannerLoaded() ?? false;
    public bool IsCollapsibleBannerExpended() => IsExpandedCollapsibleBanner;
    public bool IsCollapsibleBannerShowing() => isShowingCollapsibleBanner;
    /// <summary>
    /// Also true before the first collapse, because the counter rests at 0. After a collapse it
    /// turns true only if auto-close is on, since the counter stands still otherwise.
    /// </summary>
    public bool IsCollapsibleBannerShowingTimeOut() => closeTimeCounterCollapsibleBanner <= 0;

    /// <summary>Takes the banner's place.</summary>
    public void ShowMRecAds()
    {
        if (IsSwitchedOff || !IsActiveMRECAds || !Setup.IsActiveAdsType(AdsType.MREC)) return;
        MRec?.ShowMRecAds();
        HideBannerAds();
    }

    public void HideMRecAds() => MRec?.HideMRecAds();
    public bool IsMRecLoaded() => MRec?.IsMRecLoaded() ?? false;
    public bool IsMRecShowing() => isMRecShowing;

    /// <summary>
    /// While the banner is expanded no refresh may be due, so a load then stops the countdown, and
    /// the collapse starts it.
    /// </summary>
    void OnCollapsibleBannerLoadedSucess() => refreshTimeCounterCollapsibleBanner = IsExpandedCollapsibleBanner ? 0 : Setup.autoRefreshTime;

    void OnCollapsibleBannerExpanded()
    {
        IsExpandedCollapsibleBanner = isShowingCollapsibleBanner = true;
        refreshTimeCounterCollapsibleBanner = 0;
    }

    void OnCollapsibleBannerCollapsed()
    {
        IsExpandedCollapsibleBanner = false;
        // The time to close counts from the collapse, not from the show.
        closeTimeCounterCollapsibleBanner = Setup.autoCloseTime;
        refreshTimeCounterCollapsibleBanner = Setup.autoRefreshTime;
    }

    void OnCollapsibleBannerHide() => isShowingCollapsibleBanner = IsExpandedCollapsibleBanner = false;

    void RunBannerTimers(float seconds)
    {
        if (Setup.isAutoRefreshBannerByCode && isBannerShowing)
        {
            BannerCountTime += seconds;
            if (BannerCountTime >= BannerRefreshSeconds)
            {
                // Set back before the request, so that the next one comes 15 seconds later even if
                // the network never answers.
                BannerCountTime = 0;
                RequestBanner();
            }
        }
        // RunsOut changes the counter, so its place behind the flag matters: with auto-close off
        // the time does not pass.
        if (isAutoCloseCollapsibleBanner && RunsOut(ref closeTimeCounterCollapsibleBanner, seconds))
        {
            HideCollapsibleBannerAds();
            collapsibleBannerCloseCallback?.Invoke();
        }
        // One countdown gives one refresh. The extended kind goes through the full show, the other
        // just asks the controller for new content.
        if (!Setup.isAutoRefreshCollapsibleBanner || !RunsOut(ref refreshTimeCounterCollapsibleBanner, seconds)) return;
        if (Setup.isAutoRefreshExtendCollapsibleBanner) ShowCollapsibleBannerAds();
        else RefreshCollapsibleBanner();
    }

    /// <summary>
    /// Counts down and is true only in the call that reaches 0. With 0.02 left and a frame of 0.03,
    /// the counter is clamped to 0 and the result is true; the next call finds 0 and returns false.
    /// The clamp is what makes the comparison with 0 exact.
    /// </summary>
    static bool RunsOut(ref float counter, float seconds)
    {
        if (counter <= 0) return false;
        counter = Math.Max(0, counter - seconds);
        return counter == 0;
    }
}
