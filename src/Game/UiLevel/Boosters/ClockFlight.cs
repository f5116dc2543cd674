using System.Numerics;

namespace Tavolix.UiLevel;

/// <summary>A clock pops up, rings and flies to the level's own clock, which then has more time.</summary>
public sealed class ClockFlight : Component
{
    const float RingMs = 1667, VanishSeconds = 0.15f, VanishScale = 3;

    public Puppet SkeletonGraphic = null!;
    public Node ClockObj = null!;
    public Group ClockCG = null!;
    public Node ClockTrs = null!;
    /// <summary>Where it begins.</summary>
    public Node ClockHoldTrs = null!;
    /// <summary>The level's clock.</summary>
    public Node TimeTrs = null!;
    /// <summary>The swing to the side, in units of the canvas.</summary>
    public Curve XCurve = Curve.Linear;
    public Curve YCurve = Curve.Linear;
    public float moveTime = 1.5f;

    protected override void OnCreated() => ShowClock(0);

    public async Task Fly()
    {
        ClockObj.IsActive = true;
        ShowClock(0);
        ClockTrs.Position = ClockHoldTrs.Position;
        await Wait.Ms(500, Life);
        // Whole numbers: it is there at once, in full size.
        await Tween.Run(0, 1, 0.25f, ShowClock, Ease.OutBack, this);
        SkeletonGraphic.Play("animation");
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterExtraTime, 0);
        await Wait.Ms(RingMs, Life);

        var start = ClockTrs.Position;
        float unit = Node.Scale.X, xValue = 0;
        _ = Tween.Run(0f, 1f, moveTime, x => xValue = x * unit, XCurve, this);
        await Tween.Run(start.Y, TimeTrs.Position.Y, moveTime, y => ClockTrs.Position = new Vector3(start.X + xValue, y, start.Z), YCurve, this);
        _ = Tween.Run(1f, VanishScale, VanishSeconds, scale => ClockTrs.LocalScale = new(scale), owner: this);
        await Tween.Run(1f, 0f, VanishSeconds, alpha => ClockCG.Alpha = alpha, owner: this);
        ClockObj.IsActive = false;
    }

    void ShowClock(int shown)
    {
        ClockCG.Alpha = shown;
        ClockTrs.LocalScale = new(shown);
    }
}
