using System.Globalization;

namespace Tavolix.Services;

/// <summary>The developer panel's sections for adverts. They call the manager, and so pass by the game's own gates.</summary>
static class PanelAdsTest
{
    static AdsManager Ads => AdsManager.Instance;

    public static void Build(Func<string, DeveloperSection> section)
    {
        FullScreen(section("Full-screen ads"));
        Banner(section("Banner"));
        Collapsible(section("Collapsible banner"));
        Rectangle(section("Medium rectangle"));
    }

    static void FullScreen(DeveloperSection section)
    {
        section.Status(static () => Status("Interstitial", false, Ads.IsInterstitialAdLoaded()));
        section.Status(static () => Status("Rewarded", false, Ads.IsRewardVideoLoaded()));
        section.Button("Interstitial", ShowInter);
        section.Button("Rewarded", ShowReward);
        section.Button("App open", static () => Ads.ForceShowAppOpenAds());
    }

    static void Banner(DeveloperSection section)
    {
        section.Status(static () => Status("Banner", Ads.IsBannerShowing(), Ads.IsBannerLoaded()));
        section.Status(static () => Ads.BannerCountTime.ToString(CultureInfo.InvariantCulture));
        section.Button("Show", static () => Ads.ShowBannerAds());
        section.Button("Hide", static () => Ads.HideBannerAds());
        section.Button("Destroy", static () => Ads.DestroyBanner(), Look.Warning);
    }

    static void Collapsible(DeveloperSection section)
    {
        section.Status(static () => Status("Collapsible Banner", Ads.IsCollapsibleBannerExpended(), Ads.IsCollapsibleBannerLoaded()));
        section.Button("Show", static () =>
        {
            Ads.HideBannerAds();
            Ads.ShowCollapsibleBannerAds();
        });
        section.Button("Hide", static () => Ads.HideCollapsibleBannerAds());
        section.Button("Destroy", static () => Ads.DestroyCollapsibleBanner(), Look.Warning);
    }

    static void Rectangle(DeveloperSection section)
    {
        section.Status(static () => Status("MREC", Ads.IsMRecShowing(), Ads.IsMRecLoaded()));
        section.Button("Show or hide", static () =>
        {
            if (Ads.IsMRecShowing()) HideMrec();
            else ShowMrec();
        });
    }

    static void ShowInter() => Ads.ShowInterstitial(null);
    static void ShowReward() => Ads.ShowRewardVideo(null);
    static void HideMrec() => Ads.HideMRecAds();

    static void ShowMrec()
    {
        Ads.IsActiveMRECAds = true;   // whatever the remote value says
        Ads.ShowMRecAds();
    }

    static string Status(string kind, bool isShowing, bool isLoaded) => $"{kind} Ad {(isShowing ? "Showing" : isLoaded ? "Loaded" : "Not Loaded")}";
}
