using System.Numerics;
using R3;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>
/// The countdown of a lid that comes and goes: small on the rim while the grill is open, large on the closed lid. Its ring runs
/// empty while the grill is open and fills up again under the lid.
/// </summary>
public sealed class GrillSwitchTime : Component
{
    const float Whole = 359, ScaleOnRim = 0.42f;
    static readonly Vector2 onLid = new(0, 0.08f), onRim = new(0.5f, -1.14f);

    float shownOpen = -1;
    int shownSeconds = -1;

    public Grill MainGrill { get; set; } = null!;
    public RingSprite MainRenderer { get; set; } = null!;
    public ITextHandler Seconds { get; set; } = null!;
    public SKColor ClosedColor { get; set; }
    public SKColor OpenColor { get; set; }

    protected override void OnFirstRun()
    {
        MainRenderer.Arc1 = 0;
        MainRenderer.Arc2 = MainGrill.IsStartLockBySwitch ? Whole : 0;
        MainRenderer.Color = MainGrill.IsStartLockBySwitch ? ClosedColor : OpenColor;
        MainGrill.CurrentTimeSwitch.Pairwise().Subscribe(time => OnCurrentTimeChange(time.Previous, time.Current)).RegisterTo(Life);
    }

    protected override void OnFrame()
    {
        int seconds = (int)MathF.Ceiling(MathF.Max(MainGrill.CurrentTimeSwitch.Value, 0));
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            Seconds.SetText($"{seconds}");
        }

        float open = MainGrill.GrillGraphicController.Progress;
        if (open == shownOpen) return;
        shownOpen = open;
        Node.LocalPosition = new Vector3(Vector2.Lerp(onLid, onRim, open), Node.LocalPosition.Z);
        Node.LocalScale = new Vector3(float.Lerp(1, ScaleOnRim, open));
    }

    // The jump back to the full time says nothing: the next tick shows the new state.
    void OnCurrentTimeChange(float previous, float current)
    {
        if (previous < current) return;
        if (MainGrill.GrillState == GrillState.Open) SetValueOnOpen(current);
        else if (MainGrill.GrillState == GrillState.LockBySwitch) SetValueOnClose(current);
    }

    void SetValueOnOpen(float value) => Show((1 - PartLeft(value)) * Whole, 0, ClosedColor.Towards(OpenColor, PartLeft(value)));

    void SetValueOnClose(float value) => Show(0, PartLeft(value) * 360, OpenColor.Towards(ClosedColor, PartLeft(value)));

    static float PartLeft(float seconds) => Math.Clamp(seconds / Grill.MaxTimeSwitch, 0, 1);

    void Show(float arc1, float arc2, SKColor color)
    {
        MainRenderer.Arc1 = arc1;
        MainRenderer.Arc2 = arc2;
        MainRenderer.Color = color;
    }
}
