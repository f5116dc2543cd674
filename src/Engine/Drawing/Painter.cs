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
    readonly PictureBatch batch = new();
    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    SKCanvas canvas = null!;
    SKMatrix view, matrix;

    public float Alpha { get; internal set; }

    /// <summary>For everything that is no picture. Asking for it first draws what was collected, so ask once and keep it.</summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Draw(canvas);
            canvas.SetMatrix(matrix);
            return canvas;
        }
    }

    internal void Begin(SKCanvas canvas, SKMatrix view)
    {
        this.canvas = canvas;
        this.view = view;
    }

    internal void Enter(in Matrix4x4 m)
    {
        // Columns of the world matrix with the local y axis turned down, then the view.
        var local = new SKMatrix(m.M11, -m.M21, m.M41, m.M12, -m.M22, m.M42, 0, 0, 1);
        matrix = view.PreConcat(local);
    }

    internal void End() => batch.Draw(canvas);

    public void Draw(Picture picture, SKRect target, SKColor tint) => Draw(picture, target, tint, SKMatrix.Identity);

    /// <param name="pose">Turns, moves or mirrors the picture within the graphic.</param>
    public void Draw(Picture picture, SKRect target, SKColor tint, in SKMatrix pose)
    {
        var posed = matrix.PreConcat(pose);
        if (batch.TryAdd(canvas, picture, target, tint.WithAlpha((byte)(tint.Alpha * Alpha + 0.5f)), posed)) return;
        batch.Draw(canvas);
        canvas.SetMatrix(posed);
        picture.Draw(canvas, target, Paint(tint));
    }

    public void DrawRect(SKRect area, SKColor color)
    {
        paint.ColorFilter = null;
        paint.Color = color.WithAlpha((byte)(color.Alpha * Alpha + 0.5f));
        Canvas.DrawRect(area, paint);
    }

    /// <summary>For pictures that are drawn by hand: tinted and as opaque as the groups above allow.</summary>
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
