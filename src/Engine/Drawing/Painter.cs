using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// What graphics draw with. Coordinates are the node's own with y down, the pivot at the origin; <see cref="Alpha"/> already
/// holds what the groups above a graphic allow.
/// </summary>
public sealed class Painter
{
    readonly SKPaint paint = new();
    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    SKMatrix view;

    public SKCanvas Canvas { get; private set; } = null!;
    public float Alpha { get; internal set; }

    internal void Begin(SKCanvas canvas, SKMatrix view)
    {
        Canvas = canvas;
        this.view = view;
    }

    internal void Enter(in Matrix4x4 m)
    {
        // Columns of the world matrix with the local y axis turned down, then the view.
        var local = new SKMatrix(m.M11, -m.M21, m.M41, m.M12, -m.M22, m.M42, 0, 0, 1);
        Canvas.SetMatrix(view.PreConcat(local));
    }

    public void Draw(Picture picture, SKRect target, SKColor tint)
    {
        picture.Draw(Canvas, target, Paint(tint));
    }

    public void DrawRect(SKRect area, SKColor color)
    {
        paint.ColorFilter = null;
        paint.Color = color.WithAlpha((byte)(color.Alpha * Alpha + 0.5f));
        Canvas.DrawRect(area, paint);
    }

    public SKPaint Paint(SKColor tint)
    {
        paint.Color = SKColors.White.WithAlpha((byte)(tint.Alpha * Alpha + 0.5f));
        var colour = tint.WithAlpha(255);
        if (colour == SKColors.White) paint.ColorFilter = null;
        else
        {
            if (!tints.TryGetValue(colour, out var filter))
                tints[colour] = filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
            paint.ColorFilter = filter;
        }
        return paint;
    }
}
