/*
 * Draws a Puppet through a whole TestWorld onto a screen of 100 by 100 pixels and judges it by two
 * of them. The constructor writes the figure into the world's data folder before the puppet is
 * told its name. Look runs the frames that bring a change onto the screen, so a test sets
 * properties first and looks afterwards.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public sealed class PuppetInWorldTests : IDisposable
{
    // Its pictures are missing, so that each part is a magenta square of 64 units.
    const string Pair = """
        {
          "parts": { "under": { "at": [50, 0], "picture": "a" }, "over": { "at": [50, 0], "picture": "b" } },
          "clips": { "hop": { "length": 0.1 } }
        }
        """;

    readonly PictureScreen screen = new(100, 100);
    readonly TestWorld test;
    readonly Puppet puppet;

    public PuppetInWorldTests()
    {
        test = new TestWorld(screen);
        Directory.CreateDirectory(Path.Combine(test.World.DataFolder, "puppets"));
        File.WriteAllText(Path.Combine(test.World.DataFolder, "puppets", "pair.json"), Pair);
        // The screen now spans 2 units, 50 pixels to each. At 100 picture units to a unit, a part
        // at 50 lies 25 pixels right of the middle, on the pixel 75 that Look reads.
        test.World.Camera.HalfHeight = 1;
        puppet = new Node("Puppet").Add<Puppet>();
        puppet.Figure = "pair";
    }

    public void Dispose()
    {
        // The world goes before the screen that it draws on.
        test.Dispose();
        screen.Dispose();
    }

    /// <summary>The colours a quarter of the picture to the left and to the right of the middle.</summary>
    (SKColor Left, SKColor Right) Look()
    {
        test.Run.Frames();
        using var image = screen.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        return (pixels.GetPixel(25, 50), pixels.GetPixel(75, 50));
    }

    [Fact]
    public void It_is_mirrored_with_its_node_and_fades_as_one_picture()
    {
        Assert.Equal((SKColors.Black, SKColors.Magenta), Look());
        puppet.Node.LocalScale = new(-1, 1, 1);
        Assert.Equal((SKColors.Magenta, SKColors.Black), Look());
        puppet.Alpha = 0.5f;
        // Both parts cover this pixel. Faded one by one they would leave 191 of 255 red; faded as
        // one picture they leave about 128.
        Assert.InRange(Look().Left.Red, 126, 130);
    }

    [Fact]
    public void It_tells_when_a_clip_has_ended()
    {
        string ended = "";
        puppet.Completed += clip => ended += clip;
        puppet.Play("hop");
        test.Run.Seconds(0.3);
        // Names are appended, so a second call would show as hophop.
        Assert.Equal("hop", ended);
    }

    [Fact]
    public void An_unknown_figure_is_named_and_shows_nothing()
    {
        puppet.Figure = "nobody";
        puppet.Play("hop", loop: true);
        Assert.Equal((SKColors.Black, SKColors.Black), Look());
        test.ExpectError("There is no puppet \"nobody\"");
    }
}
