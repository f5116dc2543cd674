/*
 * Scales a wing between its own size and nothing, and passes motions on to its state players. The
 * first run remembers the node's scale, which PlayIntro grows to and PlayOutro leaves for zero;
 * both use one tween handle, so a new motion ends the old one. SetAnim raises a flag on the main
 * player, and SuperWingAnimEvent lowers it when told that the motion has finished.
 */
using System.Numerics;

namespace Tavolix.Shell;

/// <summary>Wings that unfold, fold, and shed particles as they move.</summary>
public sealed class SuperWingController : Component
{
    /// <summary>
    /// NoSize is compared with a squared length, so it stands for a length of 0.00001.
    /// </summary>
    const float NoSize = 1e-10f, IntroSeconds = 1, OutroSeconds = 1.5f;

    Vector3 oriScale;
    TweenHandle twnTransit;

    public float uiPsDistanceRateMult { get; set; } = 0.25f;
    public int wingIndex { get; set; }
    public StatePlayer? anim { get; set; }
    public StatePlayer[] subAnims { get; set; } = [];
    public Node? FxFrostLeft { get; set; }
    public Node? FxFrostRight { get; set; }
    public bool isNewWing { get; set; }
    public bool isTrailWing { get; set; }
    /// <summary>All below, unless they are named.</summary>
    public List<Particles> particles { get; set; } = [];

    bool HasSize => oriScale.LengthSquared() >= NoSize;

    protected override void OnFirstRun()
    {
        oriScale = Node.LocalScale;
        // Inactive nodes count too, since OnEnabled may switch them on later.
        if (particles.Count == 0) Node.GetAllInChildren(particles, alsoInactive: true);
        // Runs once, as the factor would otherwise pile up: at 0.25 a rate of 8 becomes 2, and a
        // second pass would make it 0.5.
        foreach (var trail in particles)
            trail.Style = trail.Style with { RateOverDistance = trail.Style.RateOverDistance * uiPsDistanceRateMult };
    }

    protected override void OnEnabled()
    {
        if (!isNewWing && wingIndex is 3 or 7 or 13)
        {
            if (FxFrostLeft is not null) FxFrostLeft.IsActive = true;
            if (FxFrostRight is not null) FxFrostRight.IsActive = true;
        }
        if (!isTrailWing) return;
        foreach (var trail in particles) trail.Node.IsActive = true;
    }

    public void PlayIntro()
    {
        twnTransit.Cancel();
        // With no size known there is nothing to grow to, so the present scale is taken as it is,
        // without a motion.
        if (HasSize) ScaleTo(oriScale, IntroSeconds);
        else oriScale = Node.LocalScale;
    }

    public void PlayOutro()
    {
        twnTransit.Cancel();
        // Has to come before the shrinking, or the next intro would have no size to return to.
        if (!HasSize) oriScale = Node.LocalScale;
        ScaleTo(Vector3.Zero, OutroSeconds);
    }

    public void PlayAnim(string name, float normalizedTime = 0)
    {
        anim?.Play(name, normalizedTime);
        foreach (var wing in subAnims) wing.Play(name, normalizedTime);
    }

    public void SetAnim(string name) => anim?.SetFlag(name, true);
    public void ResetAnimBool(string name) => anim?.SetFlag(name, false);

    /// <summary>
    /// Starts from the present scale, so an outro that breaks into an intro goes on without a jump.
    /// </summary>
    void ScaleTo(Vector3 scale, float seconds) =>
        twnTransit = Tween.Run(Node.LocalScale, scale, seconds, value => Node.LocalScale = value, Ease.OutQuad, this);
}

/// <summary>Relays the end of a wing's motion to its controller.</summary>
public sealed class SuperWingAnimEvent : Component
{
    public required SuperWingController superWingController { get; init; }

    public void ResetAnimWhenFinish(string name) => superWingController.ResetAnimBool(name);
}

/// <summary>Marks a blessing's wing. It has no behaviour.</summary>
public sealed class CelestialBlessingWing : Component;

/// <summary>Marks an eye that follows something. It has no behaviour.</summary>
public sealed class MGTrackingEye : Component;
