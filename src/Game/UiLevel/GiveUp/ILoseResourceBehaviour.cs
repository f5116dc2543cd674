namespace Tavolix.UiLevel;

/// <summary>The rule of one row in the list of what giving up costs.</summary>
public interface ILoseResourceBehaviour
{
    /// <summary>Whether the row's thing is at stake now.</summary>
    bool Setup();
}

public sealed class UILoseLife : ILoseResourceBehaviour
{
    public bool Setup() => PlayerResourceManager.Instance.IsLifeAtStake;
}

/// <summary>Takes the life's row where the level took none: the dishes served so far are still lost.</summary>
public sealed class UILoseProgress : ILoseResourceBehaviour
{
    public bool Setup() => !PlayerResourceManager.Instance.IsLifeAtStake;
}

public sealed class UILoseWinStreak : ILoseResourceBehaviour
{
    public bool Setup() => GameManager.Instance.CheckWinStreakEffected();
}

public sealed class UILoseRodudiVodu : ILoseResourceBehaviour
{
    public bool Setup() =>
        GamePlayManager.Instance.SkewerCurrentResolveAmount > 0 && GameFeatureManager.Instance.IsFeatureActive(FeatureName.RodudiVodu);
}

public sealed class UILoseVurIda : ILoseResourceBehaviour
{
    public bool Setup() => VurIdaManager.Instance is { IsStartEvent: true, IsInitialize: true };
}

public sealed class UILoseHalloweenWinStreak : ILoseResourceBehaviour
{
    public bool Setup() =>
        HalloweenDataSave.Instance.WinStreakNext > 0 && GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Halloween)
        && HalloweenManager.Instance is { IsStartEvent: true, IsInitialize: true };
}

/// <summary>The ladder's points above the last milestone reached.</summary>
public sealed class UILoseJetPack : ILoseResourceBehaviour
{
    public bool Setup() => GameFeatureManager.Instance.IsFeatureActive(FeatureName.Capybara) && DavovuzOradManager.Instance is { PointAtRisk: > 0 };
}
