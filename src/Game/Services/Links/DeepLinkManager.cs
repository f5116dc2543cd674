namespace Tavolix.Services;

/// <summary>Announces which live event a link asks for.</summary>
public sealed class DeepLinkManager : SingletonComponent<DeepLinkManager>
{
    public event Action<string>? OnEventRequested;

    public void TriggerEvent(string eventId)
    {
        if (eventId == "") return;
        Log.Info($"[DeepLinkManager] TriggerEvent: {eventId}");
        OnEventRequested?.Invoke(eventId);
    }
}

/// <summary>Makes the event of a link the show-case feature. Lives on the manager's node.</summary>
public sealed class DeepLinkEventHandler : Component
{
    protected override void OnCreated() => Node.Get<DeepLinkManager>()!.OnEventRequested += OnEventRequested;

    public void OnEventRequested(string eventId)
    {
        switch (eventId)
        {
            case "ServiceTime": Show(FeatureName.RodudiVodu).Forget(); break;
            case "MoonCakeFestival": Show(FeatureName.MoonCake).Forget(); break;
            case "OtherEvent": Log.Info("OtherEvent"); break;
            default: Log.Warning($"Event không được hỗ trợ: {eventId}"); break;
        }
    }

    // A player in a level sees it on coming home. One who is at home already would wait for that in vain.
    async Task Show(FeatureName feature)
    {
        GameFeatureManager.Instance.SetShowCaseFeature(feature);
        await LoadingManager.Instance.WaitForLoadingCompleteAsync(Life);
        if (!GameManager.Instance.InGame) await GameFeatureManager.Instance.ShowCaseFeature();
    }
}
