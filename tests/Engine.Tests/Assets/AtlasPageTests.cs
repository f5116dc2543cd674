/*
 * Tests when the image behind a picture is loaded, released and replaced by a sharper one. The
 * fixture bakes a large poster and a small icon in one folder and a lid in another; each test then
 * runs a Sandbox on that output and shows the pictures as sprites. What is in memory is read from
 * the pages, what is seen from a snapshot of the screen.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests.Assets;

public sealed class AtlasPageTests : IAsyncLifetime
{
    readonly ContentFixture content = new();

    public Task InitializeAsync()
    {
        content.Draw("fair/poster", 900, 600, "#f00");
        content.Draw("fair/icon", 100, 100, "#0f0");
        content.Draw("board/lid", 100, 100, "#00f");
        return content.Bake();
    }

    public Task DisposeAsync()
    {
        content.Dispose();
        return Task.CompletedTask;
    }

    [Fact]
    public void A_poster_out_of_sight_leaves_memory_without_its_icon_and_is_back_in_the_frame_that_shows_it()
    {
        using var screen = new PictureScreen(90, 160);
        using var game = new Sandbox(new() { Screen = screen, Content = content.Output });
        game.Finish(game.World.Assets.LoadPictures("board").Task);
        var (lid, icon, poster) = (Show("board/lid"), Show("fair/icon"), Show("fair/poster"));
        game.Hand.Frames();
        // Keeps the images themselves, so that InMemory can look at these very objects later
        // without asking the pictures for their pages again.
        SKImage[] pages = [lid.Picture!.Page, icon.Picture!.Page, poster.Picture!.Page];
        lid.Node.IsActive = poster.Node.IsActive = false;

        game.Hand.Step = 1;
        game.Hand.Seconds(10);
        Assert.Equal([true, true, true], InMemory());
        game.Hand.Seconds(60);
        // After 70 seconds the hidden poster's page is gone. The lid is hidden as well but stays,
        // its folder having been loaded through LoadPictures, and the icon stays because it is
        // still shown.
        Assert.Equal([true, true, false], InMemory());

        icon.Node.IsActive = false;
        poster.Node.IsActive = true;
        // The page must be back within this one call: the pixel read below is the middle of the 90
        // by 160 screen.
        game.Hand.Frames();
        using var shot = screen.Snapshot();
        Assert.Equal(SKColors.Red, shot.PeekPixels().GetPixelColor(45, 80));

        // SkiaSharp sets the handle of a disposed image to zero.
        IEnumerable<bool> InMemory() => pages.Select(page => page.Handle != 0);
    }

    [Fact]
    public void In_a_large_window_pages_come_at_half_size_and_then_grow_one_a_frame()
    {
        using var screen = new PictureScreen(1080, 1920);
        using var game = new Sandbox(new() { Screen = screen, Content = content.Output });
        var (icon, poster) = (Show("fair/icon").Picture!, Show("fair/poster").Picture!);

        // Counts the pictures whose source has fewer pixels than their bounds: both at first, then
        // one less per frame. The second 0 makes sure that nothing shrinks again.
        foreach (int halves in (int[])[2, 1, 0, 0])
        {
            game.Hand.Frames();
            Assert.Equal(halves, new[] { icon, poster }.Count(picture => picture.Source.Width < picture.Bounds.Width));
        }
        // Without its transparent edges the poster is 900 - 2 * 10 = 880 wide; at half size the
        // page would be far below that.
        Assert.InRange(poster.Page.Width, 880, 900);
    }

    /// <summary>
    /// Takes the store from World.Current, so the sandbox has to exist before this is called.
    /// </summary>
    static Sprite Show(string name) => new Node(name).Add(new Sprite { Picture = World.Current.Assets.Picture(name) });
}
