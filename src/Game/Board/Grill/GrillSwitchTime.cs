using R3;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>A ring that runs empty while the grill is open and fills up again under the closed lid.</summary>
public sealed class GrillSwitchTime : Component
{
    const float Whole = 359;

    public Grill MainGrill { get; set; } = null!;
    public RingSprite MainRenderer { get; set; } = null!;
    public SKColor ClosedColor { get; set; }
    public SKColor OpenColor { get; set; }

    protected override void OnFirstRun()
    {
        MainRenderer.Arc1 = 0;
        MainRenderer.Arc2 = MainGrill.IsStartLockBySwitch ? Whole : 0;
        MainRenderer.Color = MainGrill.IsStartLockBySwitch ? ClosedColor : OpenColor;
        MainGrill.CurrentTimeSwitch.Pairwise().Subscribe(time => OnCurrentTimeChange(time.Previous, time.Current)).RegisterTo(Life);
    }

    // The jump back to the full time says nothing: the next tick shows the new state.
    void OnCurrentTimeChange(float previous, float current)
    {
        if (previous < current) return;
        float left = Math.Clamp(current / Grill.MaxTimeSwitch, 0, 1);
        if (MainGrill.GrillState == GrillState.Open) Show((1 - left) * Whole, 0, ClosedColor.Towards(OpenColor, left));
        else if (MainGrill.GrillState == GrillState.LockBySwitch) Show(0, left * 360, OpenColor.Towards(ClosedColor, left));
    }

    void Show(float arc1, float arc2, SKColor color) => (MainRenderer.Arc1, MainRenderer.Arc2, MainRenderer.Color) = (arc1, arc2, color);
}
