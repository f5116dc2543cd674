using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A bar that fills from the left: a progress bar, or a slider that the player moves.</summary>
public sealed class Slider : Graphic, IPointerDown, IPointerDrag
{
    BarPainter? painter;
    float value;

    public Slider() => BlocksPointer = false;

    public float MinValue { get; set; }
    public float MaxValue { get; set; } = 1;
    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, MinValue, MaxValue);
            if (this.value == value) return;
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>How full it is, from 0 to 1.</summary>
    public float Share => MaxValue > MinValue ? Math.Clamp((value - MinValue) / (MaxValue - MinValue), 0, 1) : 0;

    /// <summary>Whether the player can move it.</summary>
    public bool IsInteractable { get => BlocksPointer; set => BlocksPointer = value; }

    public event Action<float>? Changed;

    /// <summary>The knob, kept at the end of the filling.</summary>
    public Node? Handle { get; set; }

    public void SetStyle(ShapeStyle well, ShapeStyle filling, float inset)
    {
        painter?.Dispose();
        painter = new BarPainter(well, filling, inset);
    }

    public override void Draw(Painter painter) => this.painter?.Draw(painter.Canvas, Node.Rect.Area, Share, painter.Alpha * Alpha);

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Follow(pointer);
    void IPointerDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || !Group.Allows(Node)) return;
        var track = Track;
        Value = MinValue + (Node.ToLocal(pointer.World).X - track.Left) / track.Width * (MaxValue - MinValue);
    }

    protected override void OnFrameEnd()
    {
        if (Handle is not { HasRect: true } handle) return;
        var track = Track;
        var place = new System.Numerics.Vector3(track.Left + track.Width * Share, -track.MidY, 0);
        if (handle.LocalPosition != place) handle.LocalPosition = place;
    }

    // The values run from the middle of one round end to that of the other.
    SKRect Track => SKRect.Inflate(Node.Rect.Area, -Node.Rect.Height / 2, 0);

    protected override void OnDestroyed() => painter?.Dispose();
}
