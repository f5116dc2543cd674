using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Shared paints, set anew for each stroke: a paint made per draw would be a native object each.
/// One set a thread, because tests draw side by side.
/// </summary>
static class Brush
{
    [ThreadStatic] static SKPaint? fill, stroke, picture;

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

    /// <summary>A paint without antialiasing, for pictures with a clear margin: smoothing their edges as well would triple the cost.</summary>
    public static SKPaint Picture(float alpha)
    {
        picture ??= new SKPaint();
        picture.Color = SKColors.White.Fade(alpha);
        return picture;
    }

    public static SKColor Fade(this SKColor color, float alpha) =>
        alpha >= 1 ? color : color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Max(alpha, 0)));
}
