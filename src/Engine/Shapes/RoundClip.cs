using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Clips to a rectangle with round corners. The graphics library compiles a shader for each kind of drawing under each kind of
/// outline, in the frame that first needs it. A rounding error is enough to turn a circle into an ellipse there, or a quarter turn
/// into a free path; so the outline is given in pixels, with true circles, whenever it stands upright.
/// </summary>
static class RoundClip
{
    const float Tolerance = 1e-4f;

    [ThreadStatic] static SKRoundRect? outline;

    public static void ClipRound(this SKCanvas canvas, SKRect rect, float radius)
    {
        var matrix = canvas.TotalMatrix;
        float along = Math.Abs(matrix.ScaleX) + Math.Abs(matrix.ScaleY), across = Math.Abs(matrix.SkewX) + Math.Abs(matrix.SkewY);
        if (Math.Min(along, across) <= Tolerance * Math.Max(along, across))
        {
            rect = matrix.MapRect(rect);
            radius = Math.Min(radius * (along + across) / 2, Math.Min(rect.Width, rect.Height) / 2);
            canvas.ResetMatrix();
        }
        outline ??= new SKRoundRect();
        outline.SetRect(rect, radius, radius);
        canvas.ClipRoundRect(outline, antialias: true);
        canvas.SetMatrix(matrix);
    }
}
