namespace Tavolix.Services;

/// <summary>
/// What the <see cref="AdsManager"/> asks of a way to load and show adverts. A controller overrides the kinds that it serves,
/// and serves a kind from the moment its listener is set up.
/// </summary>
public abstract class AdsMediationController : Component
{
    readonly Queue<Action> answers = [];

    public bool IsActive { get; set; }
    public bool IsInited { get; private set; }
    public Action<ImpressionData>? AdRevenuePaidCallback { get; set; }

    protected AdListener Banner { get; private set; } = new();
    protected AdListener CollapsibleBanner { get; private set; } = new();
    protected AdListener Interstitial { get; private set; } = new();
    protected AdListener Rewarded { get; private set; } = new();
    protected AdListener MRec { get; private set; } = new();
    protected AdListener AppOpen { get; private set; } = new();

    public virtual void Init() => IsInited = true;

    public virtual void InitBannerAds(AdListener listener) => Banner = listener;
    public virtual void RequestBannerAds() { }
    public virtual void ShowBannerAds() { }
    public virtual void HideBannerAds() { }
    public virtual void CreateBannerAds() { }
    public virtual void DestroyBannerAds() { }
    public virtual bool IsBannerLoaded() => false;

    public virtual void InitCollapsibleBannerAds(AdListener listener) => CollapsibleBanner = listener;
    public virtual void RequestCollapsibleBannerAds(bool isOpenOnStart) { }
    public virtual void RefreshCollapsibleBannerAds() { }
    public virtual void ShowCollapsibleBannerAds() { }
    public virtual void HideCollapsibleBannerAds() { }
    public virtual void DestroyCollapsibleBannerAds() { }
    public virtual bool IsCollapsibleBannerLoaded() => false;

    public virtual void InitInterstitialAd(AdListener listener) => Interstitial = listener;
    /// <summary>Always answered, by the listener's Closed or DisplayFailed.</summary>
    public virtual void ShowInterstitialAd() => Interstitial.DisplayFailed?.Invoke();
    public virtual void RequestInterstitialAd() { }
    public virtual bool IsInterstitialLoaded() => false;

    public virtual void InitRewardVideoAd(AdListener listener) => Rewarded = listener;
    public virtual void RequestRewardVideoAd() { }
    /// <inheritdoc cref="ShowInterstitialAd"/>
    public virtual void ShowRewardVideoAd() => Rewarded.DisplayFailed?.Invoke();
    public virtual bool IsRewardVideoLoaded() => false;

    public virtual void InitRMecAds(AdListener listener) => MRec = listener;
    public virtual void ShowMRecAds() { }
    public virtual void HideMRecAds() { }
    public virtual bool IsMRecLoaded() => false;

    public virtual void InitAppOpenAds(AdListener listener) => AppOpen = listener;
    public virtual void ShowAppOpenAds() { }
    public virtual void RequestAppOpenAds() { }
    public virtual bool IsAppOpenAdsLoaded() => false;

    public virtual bool IsActiveAdsType(AdsType adsType) => IsActive;
    public abstract AdsMediationType GetAdsMediationType();

    /// <summary>The same listener, told through the next-frame stack.</summary>
    protected AdListener NextFrame(AdListener listener) => listener with
    {
        Loaded = () => Queue(listener.Loaded),
        LoadFailed = () => Queue(listener.LoadFailed),
        Displayed = () => Queue(listener.Displayed),
        DisplayFailed = () => Queue(listener.DisplayFailed),
        Earned = () => Queue(listener.Earned),
        Closed = isWatched => Queue(() => listener.Closed?.Invoke(isWatched)),
    };

    /// <summary>The same listener, with paid impressions reported under the format.</summary>
    protected AdListener Paying(AdListener listener, string format) => listener with
    {
        Paid = (unitId, revenue) => AdRevenuePaidCallback?.Invoke(new(GetAdsMediationType(), format, AdvertNetwork.Name, unitId, format, revenue)),
    };

    // The stack runs its last entry first, which would put a close before its reward. So each entry takes the oldest answer.
    void Queue(Action? answer)
    {
        if (answer is null) return;
        answers.Enqueue(answer);
        EventManager.AddEventNextFrame(() => answers.Dequeue()());
    }
}

/// <summary>Holds the third place among the controllers and serves nothing.</summary>
public sealed class IronSourceMediationController : AdsMediationController
{
    public override AdsMediationType GetAdsMediationType() => AdsMediationType.IRONSOURCE;
}
