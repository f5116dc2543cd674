using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Tavolix.Engine.Tests;

/// <summary>
/// A picture that only an eye can judge, held against the one last found good. After a wanted change look at the new one,
/// which the failure names, and copy it over the old.
/// </summary>
static class ReferencePicture
{
    const double Tolerance = 1.5;

    public static void Check(string name, int width, int height, Action<SKCanvas> draw, [CallerFilePath] string test = "")
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        using var drawn = surface.Snapshot();
        string path = Path.Combine(AppContext.BaseDirectory, name + ".png");
        using (var png = drawn.Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(path, png.ToArray());
        if (!OperatingSystem.IsLinux()) return;     // each picture holds letters, which every system draws in its own way

        string wanted = Path.Combine(Path.GetDirectoryName(test)!, name + ".png");
        Assert.True(File.Exists(wanted), $"No picture to compare with: look at {path} and copy it to {wanted}");
        using var before = SKBitmap.Decode(wanted);
        using var now = SKBitmap.FromImage(drawn);
        Assert.Equal((before.Width, before.Height), (now.Width, now.Height));
        double difference = Difference(before, now);
        Assert.True(difference < Tolerance, $"{path} differs from {wanted} by {difference:0.0} of 255 in its worst part");
    }

    /// <summary>The mean difference of the worst field of 16 by 16 pixels: edges may shimmer, but nothing may be missing.</summary>
    static double Difference(SKBitmap one, SKBitmap other)
    {
        const int field = 16;
        double worst = 0.0;
        for (int y = 0; y < one.Height; y += field)
            for (int x = 0; x < one.Width; x += field)
                worst = Math.Max(worst, FieldDifference(one, other, x, y, field));
        return worst;
    }

    static double FieldDifference(SKBitmap one, SKBitmap other, int left, int top, int field)
    {
        double sum = 0;
        int pixels = 0;
        for (int y = top; y < Math.Min(top + field, one.Height); y++)
            for (int x = left; x < Math.Min(left + field, one.Width); x++, pixels++)
            {
                var (a, b) = (one.GetPixel(x, y), other.GetPixel(x, y));
                sum += Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
            }
        return sum / pixels / 3;
    }
}
