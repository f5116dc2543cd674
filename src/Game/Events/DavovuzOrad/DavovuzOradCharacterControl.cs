namespace Tavolix.Events;

/// <summary>The climber: stands on a cloud, or hangs from balloons between two.</summary>
public sealed class DavovuzOradCharacterControl : Component
{
    const string Idle = "Idle", Up = "Fly_FlyUp", Hover = "Fly_FlyIdle", Down = "Fly_FlyDown", Claim = "Claim";
    const string Burst = "Fail_FlyFail", Drop = "Fail_FlyFailIdle", Crash = "Fail_FlyFailDown";
    const float FlyingScale = 1.5f, BobHeight = 20, BreathScale = 1.05f;

    /// <summary>Carries the puppet; this is what grows and bobs.</summary>
    public required Node Figure { get; init; }
    public required Puppet charSkeleton { get; init; }
    public bool IsFlying { get; private set; }

    public void CheckStart(bool isFly)
    {
        SetFlying(isFly);
        charSkeleton.Play(isFly ? Hover : Idle, loop: true);
    }

    public void FlyUp()
    {
        float takeOff = IsFlying ? 0 : charSkeleton.Length(Up);
        if (!IsFlying)
        {
            charSkeleton.PlayThen(Up, Hover);
            Sound("launch", 0.1f);
            SetFlying(true, bobDelay: takeOff);
        }
        Sound("breeze", takeOff);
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
        // The jump for joy needs both arms, and in the air they hold the balloons.
        if (!IsFlying) charSkeleton.PlayThen(Claim, Idle);
        Sound("cheer", 0);
    }

    /// <summary>In the air the climber grows and bobs; on a cloud they breathe.</summary>
    void SetFlying(bool isFly, float bobDelay = 0)
    {
        IsFlying = isFly;
        Tween.CancelAll(Figure);
        Figure.At(0, 0);
        if (isFly)
        {
            Figure.ScaleTo(FlyingScale, 0.3f, Ease.OutBack);
            Tween.Run(0f, BobHeight, 0.5f, y => Figure.At(0, y), Ease.InOutSine, Figure, bobDelay, loops: -1, Loop.BackAndForth);
        }
        else
        {
            Figure.LocalScale = new(1);
            Tween.Run(1f, BreathScale, 0.3f, scale => Figure.LocalScale = new(scale), Ease.Linear, Figure,
                delay: 0.25f, loops: -1, Loop.BackAndForth);
        }
    }

    static void Sound(string name, float delay) => AudioManager.Instance.PlaySoundFx($"sfx-ladder-{name}", delay);

    /// <summary>Its feet stand on the middle of its node.</summary>
    public static DavovuzOradCharacterControl Build(Place parent)
    {
        var node = Kit.Area(parent, 0, 0).Named("Climber");
        var figure = Kit.Area(node, 0, 0);
        return node.Add(new DavovuzOradCharacterControl { Figure = figure, charSkeleton = Kit.Host(figure, "balloonist", Idle, 0.62f) });
    }
}
