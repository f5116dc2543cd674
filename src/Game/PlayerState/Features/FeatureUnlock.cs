namespace Tavolix.PlayerState;

public sealed class FeatureUnlock
{
    public FeatureName featureName;
    /// <summary>The first level of the player at which the feature is open.</summary>
    public int levelUnlocked;
    /// <summary>Announces it.</summary>
    public Picture? iconReward;
    /// <summary>Its name in that news. Without one it is not announced: a hand points at the pages that open.</summary>
    public int titleTextId;
}
