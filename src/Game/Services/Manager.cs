namespace Tavolix.Services.SDK;

/// <summary>The root of the services: carries those who work in the background, and starts the fetch of the remote values.</summary>
public sealed class Manager : Component
{
    protected override void OnCreated()
    {
        Node.Add<InGameAnalyticController>();
        Node.Add<AdsManager>();
        Node.Add<DeepLinkManager>();
        Node.Add<DeepLinkEventHandler>();
        Node.Add<DeepLinkProcessor>();
        Node.Add<AppsFlyerManualObject>();
        Node.Add<UserCampaignManager>();
        Node.Add<NotificationManager>();
        FirebaseRemoteConfigManager.Initialize().Forget();
    }
}
