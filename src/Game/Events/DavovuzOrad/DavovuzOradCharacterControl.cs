using System.Numerics;

namespace Tavolix.Events;

/// <summary>The climber: stands on a cloud, or hangs from balloons between two.</summary>
public sealed class DavovuzOradCharacterControl : Component
{
    const string Idle = "Idle", Up = "Fly_FlyUp", Hover = "Fly_FlyIdle", Down = "Fly_FlyDown", Claim = "Claim";
    const string Burst = "Fail_FlyFail", Drop = "Fail_FlyFailIdle", Crash = "Fail_FlyFailDown";
    const float FlyingScale = 1.1f;

    TweenHandle growing;

    public required Puppet charSkeleton { get; init; }
    public bool IsFlying { get; private set; }

    public void CheckStart(bool isFly)
    {
        SetFlying(isFly);
        charSkeleton.Play(isFly ? Hover : Idle, loop: true);
    }

    public void FlyUp()
    {
        if (!IsFlying)
        {
            Play(Up, then: Hover);
            Sound("launch", 0.1f);
        }
        Sound("breeze", IsFlying ? 0 : charSkeleton.Length(Up));
        SetFlying(true);
    }

    public void EndFlyUp(bool isFly)
    {
        SetFlying(isFly);
        if (isFly) return;
        Play(Down, then: Idle);
        Sound("land", 0.5f);
    }

    /// <summary>The balloons burst.</summary>
    public void FlyFalse() => Play(Burst, then: Drop);

    public void FlyFalseEnd()
    {
        SetFlying(false);
        Play(Crash, then: Idle);
        Sound("land", 0.2f);
    }

    public void ClaimReward()
    {
        // Jumping for joy takes both arms.
        if (!IsFlying) Play(Claim, then: Idle);
        Sound("cheer", 0);
    }

    void Play(string clip, string then)
    {
        charSkeleton.Play(clip);
        charSkeleton.Queue(then, loop: true);
    }

    void SetFlying(bool isFly)
    {
        IsFlying = isFly;
        growing.Cancel();
        growing = Tween.Run(Node.LocalScale, new Vector3(isFly ? FlyingScale : 1), 0.3f, scale => Node.LocalScale = scale, Ease.OutBack, this);
    }

    static void Sound(string name, float delay) => AudioManager.Instance.PlaySoundFx($"sfx-ladder-{name}", delay);

    /// <summary>Its feet stand on the middle of its node.</summary>
    public static DavovuzOradCharacterControl Build(Place parent)
    {
        var node = Kit.Area(parent, 0, 0).Named("Climber");
        return node.Add(new DavovuzOradCharacterControl { charSkeleton = EventPoster.Host(node, "balloonist", Idle, 0.72f) });
    }
}
