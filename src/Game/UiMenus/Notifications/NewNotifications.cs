/*
 * Conditions for the "new" marks, one class for each feature, which differ only in the feature
 * they name. Initialize starts following the player's level and Dispose stops it.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Holds at the very level at which a feature opens.</summary>
public abstract class JustUnlockedCondition(FeatureName feature) : INewNotificationCondition
{
    IDisposable? levelDisposable;

    public ReactiveValue<bool> IsShowNotification { get; } = new();

    /// <summary>
    /// The subscription reports the current level at once. With an unlock level of 12, level 11
    /// gives false, 12 true and 13 false again.
    /// </summary>
    public void Initialize() => levelDisposable = GameManager.Instance.Level.ReactiveProperty.Subscribe(level =>
        IsShowNotification.Value = level == GameFeatureManager.Instance.GetFeatureUnlockLevel(feature));

    public void Dispose() => levelDisposable?.Dispose();
}

public sealed class QuestNewNotification() : JustUnlockedCondition(FeatureName.Quest);
public sealed class RodudiVoduNewNotification() : JustUnlockedCondition(FeatureName.RodudiVodu);
public sealed class VurIdaNewNotification() : JustUnlockedCondition(FeatureName.VurIdaQuest);
public sealed class VovadeZazuzazoNewNotification() : JustUnlockedCondition(FeatureName.VovadeZazuzazo);
public sealed class HalloweenNewNotification() : JustUnlockedCondition(FeatureName.Halloween);
