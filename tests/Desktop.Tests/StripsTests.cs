/*
 * Checks that a picture drawn through Strips looks as if drawn in one piece, and that its colours
 * survive other pixel formats. The first test draws the same recorded picture directly with Skia
 * and compares pixel by pixel; the second fills an SDL surface and reads one pixel back. One
 * Strips serves all the sizes and frames of a test, so whatever it keeps between draws is tested
 * too. Both tests compare through IsOtherwise, which forgives small differences.
 */
using SDL;
using SkiaSharp;
using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

public sealed class StripsTests : IDisposable
{
    readonly Strips strips = new();

    public void Dispose() => strips.Dispose();

    [Fact]
    public void A_picture_in_strips_is_the_whole_one_at_every_size_of_the_window()
    {
        // The window changes by one pixel each way, returns to its earlier size, and then becomes
        // only 5 pixels high, which leaves little to divide.
        foreach (var (width, height) in ((int, int)[])[(270, 480), (271, 479), (270, 480), (40, 5)])
        {
            using var picture = Record(width, height);
            using var whole = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
            using (var canvas = new SKCanvas(whole)) canvas.DrawPicture(picture);
            using var divided = new SKBitmap(whole.Info);
            for (int frame = 0; frame < 20; frame++)
            {
                // Magenta is not among the picture's colours, so a strip left undrawn shows, and
                // nothing of the frame before can pass for this one.
                divided.Erase(SKColors.Magenta);
                strips.Draw(picture, new Pixels(divided.Info, divided.GetPixels(), divided.RowBytes));
                // Three pixels may differ, out of 129,600 at 270 by 480.
                Assert.InRange(whole.Pixels.Zip(divided.Pixels).Count(pair => IsOtherwise(pair.First, pair.Second)), 0, 3);
            }
        }
    }

    [Theory]
    [InlineData(SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888)]
    [InlineData(SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888)]
    [InlineData(SDL_PixelFormat.SDL_PIXELFORMAT_XRGB2101010)]
    [InlineData(SDL_PixelFormat.SDL_PIXELFORMAT_RGB565)]
    public unsafe void Colours_are_true_on_displays_of_every_depth(SDL_PixelFormat format)
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(9, 33)).Clear(SKColors.OrangeRed);
        using var picture = recorder.EndRecording();
        var surface = SDL_CreateSurface(9, 33, format);
        strips.Draw(picture, ProcessorSurface.PixelsOf(surface));
        byte red, green, blue, alpha;
        // Reads the corner farthest from the origin, which is missed if the last row or column is
        // left out. RGB565 keeps only 5 or 6 bits of a channel, so the colour may come back
        // slightly changed, within what IsOtherwise allows.
        SDL_ReadSurfacePixel(surface, 8, 32, &red, &green, &blue, &alpha);
        SDL_DestroySurface(surface);
        Assert.False(IsOtherwise(SKColors.OrangeRed, new SKColor(red, green, blue)));
    }

    // Where a shape is cut, its edge may be rounded a little otherwise, which nobody sees.
    static bool IsOtherwise(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) > 4 || Math.Abs(a.Green - b.Green) > 4 || Math.Abs(a.Blue - b.Blue) > 4;

    /// <summary>Texts, bodies and layers that reach over many strips. What they were made of is gone before they are drawn.</summary>
    static SKPicture Record(int width, int height)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(width, height));
        canvas.Clear(SKColors.DarkSlateBlue);
        // At a height of 480 the rows begin 40 apart but the bodies are 60 high, so neighbours
        // overlap and their translucent layers blend. A cut through them shows any fault in order
        // or blending.
        for (int i = 0; i < 12; i++)
        {
            canvas.SaveLayer(new SKPaint { Color = SKColors.White.WithAlpha(200) });
            // Restore undoes the turn with the layer, so the angles do not add up: the last is 11
            // * 7 = 77 degrees. Slanted edges cross the strips' borders at many places.
            canvas.RotateDegrees(i * 7, width / 2f, height / 2f);
            using (var body = new ShapePainter(new ShapeStyle { Top = SKColors.Gold, Bottom = SKColors.Firebrick, Outline = SKColors.Black, Depth = 6 }))
                body.Draw(canvas, SKRect.Create(20, i * height / 12f, width / 2f, 60));
            using (var text = new TextBlock { Text = $"Street {i}", Style = new TextStyle { Size = 40, Outline = SKColors.Brown } })
                text.Draw(canvas, width / 2f, i * height / 12f);
            canvas.Restore();
        }
        return recorder.EndRecording();
    }
}
