/*
 * Holds two ways of painting a wide body against each other: ShapePainter, as the game uses it,
 * and a PaintedBody made for the full size. Both draw the same style onto equal black bitmaps,
 * which are then compared byte by byte.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class WideBodyTests
{
    [Theory]
    [InlineData(8, 300, 1)]             // the shine reaches further in than the corner
    [InlineData(70, 300, 0.5f)]
    [InlineData(float.MaxValue, 90, 0.73f)]
    public void A_body_painted_by_its_ends_looks_like_one_painted_whole(float radius, float height, float scale)
    {
        var style = new ShapeStyle
        {
            Form = new RoundForm(radius), Top = SKColors.Gold, Bottom = SKColors.Red, Outline = SKColors.Navy, Rim = SKColors.Lime,
            Shine = SKColors.White, Shadow = SKColors.Gray, Depth = 12,
        };
        // The broken width, like the broken shift below, puts edges between pixels, where a seam
        // or a wrong offset would show.
        var size = new SKSize(801.3f, height);
        using var shown = new ShapePainter(style);
        using var whole = new PaintedBody(style, size);

        var differences = Pixels(canvas => shown.Draw(canvas, SKRect.Create(size))).Zip(Pixels(whole.Draw), (one, other) => Math.Abs(one - other));

        // Curves are smoothed a little differently at another place.
        Assert.InRange(differences.Max(), 0, 40);

        byte[] Pixels(Action<SKCanvas> draw)
        {
            // Holds the largest case: 20.4 + 801.3 wide and 20.7 + 300 high at scale 1.
            using var bitmap = new SKBitmap(860, 360);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(SKColors.Black);
            canvas.Translate(20.4f, 20.7f);
            canvas.Scale(scale);
            draw(canvas);
            return bitmap.Bytes;
        }
    }
}
