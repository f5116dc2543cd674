/*
 * Holds the painters of texts and shapes to two rules: drawing again allocates nothing, and a
 * shape whose scale has settled looks like a freshly painted one. The first test draws a few times
 * to warm up and then measures with Garbage.Of. The second compares the pixel bytes that DrawAt
 * returns for a used and a new painter.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class DrawingCostTests
{
    static readonly ShapeStyle button = new()
    {
        Bottom = SKColors.Red, Outline = SKColors.Black, Shine = SKColors.White, Shadow = SKColors.Gray, Depth = 9,
    };

    [Fact]
    public void Drawing_what_stands_still_allocates_nothing()
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 200));
        var canvas = surface.Canvas;
        using var block =
            new TextBlock { Style = new() { Outline = SKColors.Black, Gradient = new(SKColors.Red, SKColors.Blue) }, Text = "a <color=#ff0000>b" };
        using var body = new ShapePainter(button);
        // Three draws let the painters build what they keep. The measured ones go on to step 9,
        // with places and opacities (down to 0.1) not met before, so moving and fading must be
        // free too.
        for (int i = 0; i < 3; i++) Draw(i);
        Assert.Equal(0, Garbage.Of(() => { for (int i = 0; i < 10; i++) Draw(i); }));

        void Draw(int step)
        {
            body.Draw(canvas, SKRect.Create(step, step, 200, 90), 1 - step * 0.1f);
            block.Draw(canvas, 100 + step, 50, 1 - step * 0.1f);
        }
    }

    [Fact]
    public void A_body_that_came_to_rest_is_as_sharp_as_a_new_one()
    {
        using var grown = new ShapePainter(button);
        DrawAt(grown, 0.6f);
        byte[] moving = DrawAt(grown, 0.83f);
        // The first draw at 0.83 comes after one at 0.6 and still differs from a new painter's.
        // After six more at the same scale, the next must match it byte for byte.
        for (int frame = 0; frame < 6; frame++) DrawAt(grown, 0.83f);
        byte[] resting = DrawAt(grown, 0.83f);
        using var fresh = new ShapePainter(button);
        byte[] sharp = DrawAt(fresh, 0.83f);
        Assert.NotEqual(sharp, moving);
        Assert.Equal(sharp, resting);
    }

    static byte[] DrawAt(ShapePainter painter, float scale)
    {
        using var bitmap = new SKBitmap(300, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        painter.Draw(canvas, SKRect.Create(20.3f, 20.7f, 200, 90));
        return bitmap.Bytes;
    }
}
