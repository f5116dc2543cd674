namespace Tavolix.Services;

/// <summary>The controllers that are bound to one kind of advert, and which of them is in use.</summary>
public sealed class AdsConfig(AdsType adsType)
{
    public readonly AdsType adsType = adsType;
    public readonly List<AdsMediationController> adsMediations = [];
    public AdsMediationType adsMediationType = AdsMediationType.MAX;
    public bool isActive = true;
    /// <summary>Failures in a row of the controller in use.</summary>
    public int adsReloadTime;
    public int maxReloadTime = 3;
    public int currentAdsID;

    public void Init(AdsMediationController? adsMediationController, Action<ImpressionData> adRevenuePaidCallback)
    {
        if (adsMediationController is { } controller)
        {
            adsMediations.Add(controller);
            adsMediationType = controller.GetAdsMediationType();
            controller.AdRevenuePaidCallback = adRevenuePaidCallback;
            controller.IsActive = isActive;
        }
        isActive = adsMediationController is not null;
    }

    public void MarkReloadFail()
    {
        adsReloadTime++;
        if (!IsGoodToChangeAds()) return;
        RefreshLoadAds();
        currentAdsID = currentAdsID + 1 < adsMediations.Count ? currentAdsID + 1 : 0;
    }

    public void RefreshLoadAds() => adsReloadTime = 0;
    public bool IsGoodToChangeAds() => adsReloadTime >= maxReloadTime;

    public AdsMediationController? GetAdsMediation() => currentAdsID < adsMediations.Count ? adsMediations[currentAdsID] : null;

    public AdsMediationController? GetAdsMediation(AdsMediationType mediationType) =>
        adsMediations.Find(controller => controller.GetAdsMediationType() == mediationType) ?? adsMediations.FirstOrDefault();
}
