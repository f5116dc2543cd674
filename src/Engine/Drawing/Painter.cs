using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The drawing context of graphics. Coordinates are the node's own with y down, the pivot at the origin; <see cref="Alpha"/> already
/// holds what the groups above a graphic allow.
/// </summary>
public sealed class Painter
{
    // A colour that glides makes a new tint each frame. At this number all are dropped.
    const int MostTints = 256;

    readonly SKPaint paint = new();
    readonly Dictionary<SKColor, SKColorFilter> tints = new(MostTints);
    SKCanvas canvas = null!;
    SKMatrix view, matrix;

    public float Alpha { get; internal set; }

    /// <summary>The canvas in the graphic's own space, for drawing other things than pictures.</summary>
    public SKCanvas Canvas
    {
        get
        {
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

    public void Draw(Picture picture, SKRect target, SKColor tint) => Draw(picture, target, tint, SKMatrix.Identity);

    /// <param name="pose">Turns, moves or mirrors the picture within the graphic.</param>
    public void Draw(Picture picture, SKRect target, SKColor tint, in SKMatrix pose)
    {
        // One call a picture: the graphics library gathers those of one page by itself, twice as fast as a list of ours did.
        canvas.SetMatrix(matrix.PreConcat(pose));
        picture.Draw(canvas, target, Paint(tint));
    }

    public void DrawRect(SKRect area, SKColor color)
    {
        paint.ColorFilter = null;
        paint.Color = color.WithAlpha((byte)(color.Alpha * Alpha + 0.5f));
        Canvas.DrawRect(area, paint);
    }

    /// <summary>Returns a paint for drawing pictures directly: tinted, and with the alpha of the groups above.</summary>
    public SKPaint Paint(SKColor tint)
    {
        paint.Color = SKColors.White.WithAlpha((byte)(tint.Alpha * Alpha + 0.5f));
        var colour = tint.WithAlpha(255);
        if (colour == SKColors.White) paint.ColorFilter = null;
        else
        {
            if (!tints.TryGetValue(colour, out var filter))
            {
                if (tints.Count == MostTints) ForgetTints();
                tints[colour] = filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
            }
            paint.ColorFilter = filter;
        }
        return paint;
    }

    void ForgetTints()
    {
        paint.ColorFilter = null;
        foreach (var filter in tints.Values) filter.Dispose();
        tints.Clear();
    }
}
