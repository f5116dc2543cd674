using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Pictures of one atlas page that follow each other go out in a single call, which costs half of one call each.</summary>
sealed class PictureBatch
{
    const int Most = 512;

    // The drawing call takes whole arrays. A few fixed lengths serve every count: what is left over has no size.
    readonly Run[] runs = [new(8), new(32), new(128), new(Most)];
    readonly Run collected;
    readonly SKPaint paint = new();
    SKImage? page;
    int count;

    public PictureBatch() => collected = runs[^1];

    /// <summary>Takes a picture that is neither mirrored nor stretched; others have to be drawn by themselves.</summary>
    public bool TryAdd(SKCanvas canvas, Picture picture, SKRect target, SKColor color, in SKMatrix matrix)
    {
        if (matrix is { ScaleX: 0, SkewY: 0 }) return true;    // nothing to see, but it would take those after it along
        float stretch = picture.Size.Width * target.Height - picture.Size.Height * target.Width;
        if (MathF.Abs(matrix.ScaleX - matrix.ScaleY) + MathF.Abs(matrix.SkewX + matrix.SkewY) > 1e-4f * MathF.Abs(matrix.ScaleX) + 1e-5f
            || MathF.Abs(stretch) > 1e-3f * target.Width * picture.Size.Height) return false;

        if (count == Most || count > 0 && page != picture.Page) Draw(canvas);
        page = picture.Page;
        var place = picture.Fit(target);
        float scale = place.Width / picture.Source.Width;
        var corner = matrix.MapPoint(place.Left, place.Top);
        collected.Sources[count] = picture.Source;
        collected.Places[count] = new SKRotationScaleMatrix(matrix.ScaleX * scale, matrix.SkewY * scale, corner.X, corner.Y);
        collected.Colors[count] = color;
        count++;
        return true;
    }

    public void Draw(SKCanvas canvas)
    {
        if (count == 0) return;
        var run = collected;
        foreach (var shorter in runs)
            if (shorter.Places.Length >= count)
            {
                run = shorter;
                break;
            }
        if (run != collected)
        {
            Array.Copy(collected.Sources, run.Sources, count);
            Array.Copy(collected.Places, run.Places, count);
            Array.Copy(collected.Colors, run.Colors, count);
        }
        Array.Clear(run.Places, count, run.Places.Length - count);
        canvas.ResetMatrix();
        canvas.DrawAtlas(page!, run.Sources, run.Places, run.Colors, SKBlendMode.Modulate, Picture.Sampling, paint);
        count = 0;
    }

    sealed class Run(int length)
    {
        public readonly SKRect[] Sources = new SKRect[length];
        public readonly SKRotationScaleMatrix[] Places = new SKRotationScaleMatrix[length];
        public readonly SKColor[] Colors = new SKColor[length];
    }
}
