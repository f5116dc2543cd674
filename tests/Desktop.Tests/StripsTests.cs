using SkiaSharp;
using Tavolix.Engine;

namespace Tavolix.Desktop;

public sealed class StripsTests : IDisposable
{
    readonly Strips strips = new();

    public void Dispose() => strips.Dispose();

    [Fact]
    public void A_picture_in_strips_is_the_whole_one_at_every_size_of_the_window()
    {
        foreach (var (width, height) in ((int, int)[])[(270, 480), (271, 479), (270, 480), (40, 5)])
        {
            using var picture = Record(width, height);
            using var whole = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
            using (var canvas = new SKCanvas(whole)) canvas.DrawPicture(picture);
            using var divided = new SKBitmap(whole.Info);
            for (int frame = 0; frame < 20; frame++)
            {
                divided.Erase(SKColors.Magenta);
                strips.Draw(picture, new Pixels(width, height, divided.GetPixels(), divided.RowBytes));
                Assert.InRange(whole.Pixels.Zip(divided.Pixels).Count(pair => IsOtherwise(pair.First, pair.Second)), 0, 3);
            }
        }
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
        for (int i = 0; i < 12; i++)
        {
            canvas.SaveLayer(new SKPaint { Color = SKColors.White.WithAlpha(200) });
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
