namespace Tavolix.Services;

public sealed partial class InGameAdsController
{
    /// <summary>(placement, once it is on screen, once it has closed, when there is none, whether it may come sooner than others)</summary>
    public static ref Action<string, Action?, Action?, Action?, bool>? EventShowAdsInter => ref Subscribed.ShowAdsInter;
    /// <summary>(placement, the reward, once it has closed, when there is none)</summary>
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
