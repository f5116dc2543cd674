namespace Tavolix.Services.SDK;

/// <summary>The root of the services: starts the fetch of the remote values and carries those who work in the background.</summary>
public sealed class Manager : Component
{
    protected override void OnCreated()
    {
        Node.Add<InGameAnalyticController>();
        FirebaseRemoteConfigManager.Initialize().Forget();
    }
}
