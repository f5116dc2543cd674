namespace Tavolix.UiMenus;

/// <summary>Makes its object pulse for ever.</summary>
public sealed class ScaleLoopFollowCurve : CachedComponent
{
    /// <summary>Seconds a pulse.</summary>
    public float Duration { get; set; } = 1;
    /// <summary>Scale by progress from 0 to 1.</summary>
    public Curve Curve { get; set; } = Curve.Of((0, 1), (0.5f, 1.08f), (1, 1));

    protected override void OnFirstRun() =>
        Tween.Run(0f, 1f, Duration, progress => Transform.LocalScale = new(Curve.At(progress)), owner: this, loops: -1);
}
