namespace Tavolix.PlayerState;

/// <summary>Says which features the player has reached, and which can be used right now.</summary>
public sealed class GameFeatureManager : Singleton<GameFeatureManager>
{
    public FeatureName ShowCaseFeatures { get; private set; }

    public FeatureUnlock? GetFeatureUnlock(FeatureName featureName) => throw new NotImplementedException();
    public int GetFeatureUnlockLevel(FeatureName featureName) => throw new NotImplementedException();
    public bool IsFeatureUnlocked(FeatureName featureName) => throw new NotImplementedException();
    public bool IsFeatureActive(FeatureName featureName) => throw new NotImplementedException();
    public string? GetFeatureIcon(FeatureName featureName) => throw new NotImplementedException();
    public void SetShowCaseFeature(FeatureName featureName) => ShowCaseFeatures = featureName;
    public Task ShowCaseFeature() => throw new NotImplementedException();
}
