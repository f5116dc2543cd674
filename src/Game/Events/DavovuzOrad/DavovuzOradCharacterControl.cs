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
            charSkeleton.PlayThen(Up, Hover);
            Sound("launch", 0.1f);
        }
        Sound("breeze", IsFlying ? 0 : charSkeleton.Length(Up));
        SetFlying(true);
    }

    public void EndFlyUp(bool isFly)
    {
        SetFlying(isFly);
        if (isFly) return;
        charSkeleton.PlayThen(Down, Idle);
        Sound("land", 0.5f);
    }

    /// <summary>The balloons burst.</summary>
    public void FlyFalse() => charSkeleton.PlayThen(Burst, Drop);

    public void FlyFalseEnd()
    {
        SetFlying(false);
        charSkeleton.PlayThen(Crash, Idle);
        Sound("land", 0.2f);
    }

    public void ClaimReward()
    {
        // Jumping for joy takes both arms.
        if (!IsFlying) charSkeleton.PlayThen(Claim, Idle);
        Sound("cheer", 0);
    }

    void SetFlying(bool isFly)
    {
        IsFlying = isFly;
        growing.Cancel();
        growing = Node.ScaleTo(isFly ? FlyingScale : 1, 0.3f, Ease.OutBack);
    }

    static void Sound(string name, float delay) => AudioManager.Instance.PlaySoundFx($"sfx-ladder-{name}", delay);

    /// <summary>Its feet stand on the middle of its node.</summary>
    public static DavovuzOradCharacterControl Build(Place parent)
    {
        var node = Kit.Area(parent, 0, 0).Named("Climber");
        return node.Add(new DavovuzOradCharacterControl { charSkeleton = Kit.Host(node, "balloonist", Idle, 0.72f) });
    }
}
