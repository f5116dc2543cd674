namespace Tavolix.Services;

/// <summary>The developer panel's section that takes a banner through its life: load, show, destroy.</summary>
static class TestingBanner
{
    static AdsManager Ads => AdsManager.Instance;

    public static void Build(DeveloperSection section)
    {
        section.Status(static () => $"Banner Load: {Ads.IsBannerLoaded()}");
        section.Button("Request", OnLoadBanner);
        section.Button("Show", OnShowBanner);
        section.Button("Destroy", OnDestroyBanner, Look.Warning);
    }

    static void OnLoadBanner() => Ads.RequestBanner();
    static void OnShowBanner() => Ads.ShowBannerAds();
    static void OnDestroyBanner() => Ads.DestroyBanner();
}
