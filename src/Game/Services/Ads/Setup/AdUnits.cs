using System.Text.Json.Serialization;

namespace Tavolix.Services;

/// <summary>The unit ids of <see cref="MaxMediationController"/>.</summary>
public sealed class MaxAdSetup
{
    /// <summary>Waterfalls. Without one, the kind's single id is taken.</summary>
    public List<string> interstitialAdsUnit = [], rewardAdsUnit = [];
    public string InterstitialAdUnitID = "", RewardedAdUnitID = "", BannerAdUnitID = "", MrecAdUnitID = "", AppOpenAdUnitID = "";
}

/// <summary>The unit ids of <see cref="AdmobMediationController"/>.</summary>
public sealed class AdmobAdSetup
{
    public AdScheduleUnitID InterstitialAdUnitID = new(), RewardedAdUnitID = new(), AppOpenAdUnitID = new();
    public AdScheduleUnitID BannerAdUnitID = new(), CollapsibleBannerAdUnitID = new(), MrecAdUnitID = new();
}

/// <summary>Unit ids that are tried in turn.</summary>
public sealed class AdScheduleUnitID
{
    public List<string> CurrentPlatformID = [];
    [JsonIgnore] public int currentID;

    [JsonIgnore] public string ID => IsActive() ? CurrentPlatformID[currentID] : "";

    public bool IsActive() => CurrentPlatformID.Count > 0;
    public void ChangeID() => currentID = currentID + 1 < CurrentPlatformID.Count ? currentID + 1 : 0;
    public void Refresh() => currentID = 0;
}
