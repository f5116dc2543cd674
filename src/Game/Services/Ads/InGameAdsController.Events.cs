namespace Tavolix.Services;

public sealed partial class InGameAdsController
{
    /// <summary>
    /// Asks for an interstitial. After the placement come actions for when it is on screen, when it has closed, and when there is
    /// none; true lets it come sooner than others.
    /// </summary>
    public static ref Action<string, Action?, Action?, Action?, bool>? EventShowAdsInter => ref Subscribed.ShowAdsInter;
    /// <summary>Asks for a rewarded advert. After the placement come the reward, and actions for when it has closed and when there is none.</summary>
    public static ref Action<string, Action?, Action?, Action?>? EventShowAdsReward => ref Subscribed.ShowAdsReward;
    public static ref Action? EventShowBanner => ref Subscribed.ShowBanner;
    public static ref Action? EventHideBanner => ref Subscribed.HideBanner;

    sealed class Handlers
    {
        public Action<string, Action?, Action?, Action?, bool>? ShowAdsInter;
        public Action<string, Action?, Action?, Action?>? ShowAdsReward;
        public Action? ShowBanner, HideBanner;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());
    static Handlers Subscribed => handlers.Value;
}
