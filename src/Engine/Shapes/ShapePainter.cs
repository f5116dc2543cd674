using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Shows one painted body. A body is six strokes and a gradient, so it is painted once, pixel for pixel as it stands on the
/// screen, and then shown as a picture. What moves or grows shows that picture stretched, and is painted anew when it rests.
/// Of a wide body only the two ends are painted, and one column of pixels is stretched between them.
/// </summary>
public sealed class ShapePainter : IDisposable
{
    /// <summary>A body's size and position in pixels; equal ones can share a picture.</summary>
    readonly record struct Stand(SKSize Size, float ScaleX, float ScaleY, float PartX, float PartY);

    // A body that grows must not be stretched until it blurs.
    const float MostStretch = 1.5f;
    const int KeptColumns = 8, LeastLeftOut = 64, Turns = 7;

    SKImage? picture;
    SKRect area;
    /// <summary>The column of the picture that is stretched, and by how many pixels.</summary>
    int column, leftOut;
    Stand painted, last;
    int restingFrames;

    public ShapePainter() { }
    public ShapePainter(ShapeStyle style) => Style = style;

    public ShapeStyle Style
    {
        get;
        set
        {
            if (field != value) Dispose();
            field = value;
        }
    } = new();

    public void Draw(SKCanvas canvas, SKRect rect, float alpha = 1)
    {
        if (rect.Width <= 0 || rect.Height <= 0 || alpha <= 0) return;
        // Rows of a list that are out of sight are not painted before they come into view.
        float reach = Style.Reach(rect.Size);
        if (canvas.QuickReject(SKRect.Inflate(rect, reach, reach))) return;
        var matrix = canvas.TotalMatrix;
        var now = StandOf(matrix, rect);
        if (now.ScaleX <= 0 || now.ScaleY <= 0) return;
        restingFrames = now == last ? restingFrames + 1 : 0;
        last = now;
        bool hasSettled = now != painted && restingFrames > Turn(matrix, rect);
        if (picture is null || now.Size != painted.Size || hasSettled || now.ScaleX > painted.ScaleX * MostStretch) Paint(now);

        // At the place that it was painted for, the picture matches the screen pixel by pixel, and filtering would only cost time.
        bool isOnGrid = now == painted && matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };
        var sampling = new SKSamplingOptions(isOnGrid ? SKFilterMode.Nearest : SKFilterMode.Linear);
        var target = area;
        target.Offset(rect.Left, rect.Top);
        if (leftOut == 0) canvas.DrawImage(picture, target, sampling, Brush.Picture(alpha));
        else DrawStretched(canvas, picture!, target, sampling, Brush.Picture(alpha));
    }

    void DrawStretched(SKCanvas canvas, SKImage ends, SKRect target, SKSamplingOptions sampling, SKPaint paint)
    {
        float from = target.Left + column / painted.ScaleX, to = from + (leftOut + 1) / painted.ScaleX;
        canvas.DrawImage(ends, new SKRect(0, 0, column, ends.Height), target with { Right = from }, sampling, paint);
        canvas.DrawImage(ends, new SKRect(column, 0, column + 1, ends.Height), target with { Left = from, Right = to }, sampling, paint);
        canvas.DrawImage(ends, new SKRect(column + 1, 0, ends.Width, ends.Height), target with { Left = to }, sampling, paint);
    }

    public void Dispose()
    {
        picture?.Dispose();
        picture = null;
    }

    // All bodies of a window come to rest in the same frame. Their places spread the painting over the next few.
    static int Turn(SKMatrix matrix, SKRect rect) => (int)matrix.MapPoint(rect.Left, rect.Top).Length % Turns;

    static Stand StandOf(SKMatrix matrix, SKRect rect)
    {
        var origin = matrix.MapPoint(rect.Left, rect.Top);
        return new Stand(rect.Size,
            new SKPoint(matrix.ScaleX, matrix.SkewY).Length, new SKPoint(matrix.SkewX, matrix.ScaleY).Length,
            origin.X - MathF.Floor(origin.X), origin.Y - MathF.Floor(origin.Y));
    }

    void Paint(Stand stand)
    {
        Dispose();
        // A whole number of pixels is left out, so that both ends keep their place on the pixel grid.
        leftOut = (int)(Style.PlainWidth(stand.Size) * stand.ScaleX) - KeptColumns;
        if (leftOut < LeastLeftOut) leftOut = 0;
        using var body = new PaintedBody(Style, new SKSize(stand.Size.Width - leftOut / stand.ScaleX, stand.Size.Height));
        var toPixels = new SKMatrix(stand.ScaleX, 0, stand.PartX, 0, stand.ScaleY, stand.PartY, 0, 0, 1);
        var pixels = SKRectI.Ceiling(toPixels.MapRect(body.Bounds), outwards: true);
        column = pixels.Width / 2;
        pixels.Size = new SKSizeI(TextureSize.AtLeast(pixels.Width), TextureSize.AtLeast(pixels.Height));
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        surface.Canvas.Concat(toPixels);
        body.Draw(surface.Canvas);
        picture = surface.Snapshot();
        area = toPixels.Invert().MapRect(pixels with { Right = pixels.Right + leftOut });
        painted = stand;
    }
}
