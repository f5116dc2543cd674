using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Draws a picture at any size with corners that stay as they are: only what lies between them is stretched.</summary>
static class SlicedPicture
{
    public static void Draw(SKCanvas canvas, Picture picture, SKRect target, Edges slices, SKPaint paint)
    {
        // Borders that together are wider than the target are scaled down to fit.
        float x = Math.Min(1, target.Width / Math.Max(slices.Width, 1)), y = Math.Min(1, target.Height / Math.Max(slices.Height, 1));
        ReadOnlySpan<float> fromX = [0, slices.Left, picture.Size.Width - slices.Right, picture.Size.Width];
        ReadOnlySpan<float> fromY = [0, slices.Top, picture.Size.Height - slices.Bottom, picture.Size.Height];
        ReadOnlySpan<float> toX = [target.Left, target.Left + slices.Left * x, target.Right - slices.Right * x, target.Right];
        ReadOnlySpan<float> toY = [target.Top, target.Top + slices.Top * y, target.Bottom - slices.Bottom * y, target.Bottom];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                DrawPart(canvas, picture, new(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                    new(toX[column], toY[row], toX[column + 1], toY[row + 1]), paint);
    }

    /// <param name="part">In the picture's units. The page lacks the picture's transparent edges, so they are left out.</param>
    static void DrawPart(SKCanvas canvas, Picture picture, SKRect part, SKRect target, SKPaint paint)
    {
        var seen = SKRect.Intersect(part, picture.Bounds);
        if (seen.Width <= 0 || seen.Height <= 0 || target.Width <= 0 || target.Height <= 0) return;
        canvas.DrawImage(picture.Page, Map(seen, picture.Bounds, picture.Source), Map(seen, part, target), Picture.Sampling, paint);
    }

    static SKRect Map(SKRect rect, SKRect from, SKRect to)
    {
        float x = to.Width / from.Width, y = to.Height / from.Height;
        return new SKRect(
            to.Left + (rect.Left - from.Left) * x, to.Top + (rect.Top - from.Top) * y,
            to.Left + (rect.Right - from.Left) * x, to.Top + (rect.Bottom - from.Top) * y);
    }
}
