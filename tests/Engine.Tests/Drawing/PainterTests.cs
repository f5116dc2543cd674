/*
 * Draws two sprites with the same red picture in the middle of a small screen and looks at the
 * pixel there. The first has a scale of 1 or 0, the second always 1, so red must show in both
 * cases.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine.Tests.Drawing;

public class PainterTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_picture_shrunk_to_nothing_hides_no_other(float scaleOfFirst)
    {
        using var screen = new PictureScreen(100, 100);
        using var test = new TestWorld(screen);
        using var page = new SKBitmap(20, 20);
        page.Erase(SKColors.Red);
        // The page makes its image from the bitmap on demand, so the bitmap has to live until the
        // frame is drawn.
        var red = new Picture("red", new AtlasPage(_ => SKImage.FromBitmap(page)),
            new PictureEntry(0, 0, 0, 20, 20, 0, 0, 1, 20, 20, ""));
        foreach (float scale in new[] { scaleOfFirst, 1 })
        {
            var sprite = new Node("sprite") { LocalScale = new Vector3(scale) }.Add<Sprite>();
            sprite.Picture = red;
            sprite.Size = new Vector2(10);
        }
        test.Run.Frames();
        using var image = screen.Snapshot();
        using var seen = SKBitmap.FromImage(image);
        Assert.Equal(SKColors.Red, seen.GetPixel(50, 50));
    }
}
