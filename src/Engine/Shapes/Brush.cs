using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The two paints everything here is drawn with, set anew for each stroke: a paint made per draw would be a native object each.
/// One pair a thread, because tests draw side by side.
/// </summary>
static class Brush
{
    [ThreadStatic] static SKPaint? fill, stroke, layer;

    public static SKPaint Fill(SKColor color, SKShader? shader = null)
    {
        fill ??= new SKPaint { IsAntialias = true };
        fill.Color = color;
        fill.Shader = shader;
        return fill;
    }

    public static SKPaint Stroke(SKColor color, float width, SKPaintStyle style = SKPaintStyle.Stroke)
    {
        stroke ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        stroke.Color = color;
        stroke.StrokeWidth = width;
        stroke.Style = style;
        return stroke;
    }

    /// <summary>Overlapping strokes fade as one only when they are drawn on a sheet of their own. End it with Restore.</summary>
    public static void BeginFade(SKCanvas canvas, SKRect bounds, float alpha)
    {
        layer ??= new SKPaint();
        layer.Color = SKColors.White.Fade(alpha);
        canvas.SaveLayer(bounds, layer);
    }

    public static SKColor Fade(this SKColor color, float alpha) =>
        alpha >= 1 ? color : color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Max(alpha, 0)));
}
