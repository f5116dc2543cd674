using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Cloudy masks that cover more and more, for pictures that crumble away.</summary>
static class Crumbs
{
    const int Size = 128, Steps = 32;
    const float Softness = 0.12f;

    static readonly Lazy<float[]> ranks = new(RankPixels);
    static readonly SKShader?[] masks = new SKShader?[Steps + 1];

    /// <summary>A mask that is opaque on this share of its area.</summary>
    public static SKShader At(float amount)
    {
        int step = (int)MathF.Round(amount * Steps);
        return masks[step] ??= MakeMask((float)step / Steps);
    }

    static SKShader MakeMask(float amount)
    {
        float edge = amount * (1 + Softness);
        byte[] alphas = Array.ConvertAll(ranks.Value, rank => (byte)(255 * Math.Clamp((edge - rank) / Softness, 0, 1)));
        using var data = SKData.CreateCopy(alphas);
        using var image = SKImage.FromPixels(new SKImageInfo(Size, Size, SKColorType.Alpha8, SKAlphaType.Premul), data, Size);
        return SKShader.CreateImage(image, SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, new SKSamplingOptions(SKFilterMode.Linear));
    }

    // Gives each pixel its rank by brightness. Clouds are mostly middle grey: by brightness itself, nearly all would crumble in a few steps.
    static float[] RankPixels()
    {
        using var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var canvas = new SKCanvas(bitmap))
        using (var clouds = SKShader.CreatePerlinNoiseFractalNoise(0.06f, 0.06f, 3, 7))
        using (var paint = new SKPaint { Shader = clouds, BlendMode = SKBlendMode.Src })
            canvas.DrawPaint(paint);
        int[] grey = Array.ConvertAll(bitmap.Pixels, pixel => pixel.Red + pixel.Green);
        int[] order = Enumerable.Range(0, grey.Length).OrderBy(index => grey[index]).ToArray();
        float[] ranks = new float[grey.Length];
        for (int place = 0; place < order.Length; place++) ranks[order[place]] = (float)place / order.Length;
        return ranks;
    }
}
