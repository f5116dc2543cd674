/*
 * Follows one large poster out of memory and back. The fixture bakes it with an icon from the same
 * folder and a lid from another, and a Sandbox shows all three; the test then hides sprites, lets
 * game time pass and looks at which page images still have a handle.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests.Assets;

public sealed class PageReleaseTests : IAsyncLifetime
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
        // Loads the lid's folder as a whole, unlike the poster, which is merely asked for by name.
        // Both are hidden below, and only the poster's page goes.
        game.Finish(game.World.Assets.LoadPictures("board").Task);
        var (lid, icon, poster) = (Show("board/lid"), Show("fair/icon"), Show("fair/poster"));
        game.Hand.Frames();
        SKImage[] pages = [lid.Picture!.Page, icon.Picture!.Page, poster.Picture!.Page];
        lid.Node.IsActive = poster.Node.IsActive = false;

        game.Hand.Step = 1;
        game.Hand.Seconds(10);
        // Ten seconds out of sight are too few for a release; 60 more are enough.
        Assert.Equal([true, true, true], InMemory());
        game.Hand.Seconds(60);
        Assert.Equal([true, true, false], InMemory());

        (icon.Node.IsActive, poster.Node.IsActive) = (false, true);
        game.Hand.Frames();
        using var shot = screen.Snapshot();
        // The middle of the screen is red again after a single call of Frames, so the poster was
        // not missing from the picture that shows it.
        Assert.Equal(SKColors.Red, shot.PeekPixels().GetPixelColor(45, 80));

        // A disposed SKImage has the handle zero.
        IEnumerable<bool> InMemory() => pages.Select(page => page.Handle != 0);

        Sprite Show(string name) => new Node(name).Add(new Sprite { Picture = game.World.Assets.Picture(name) });
    }
}
