/*
 * Runs the baker on small content folders and checks what it writes and what it reports. Each test
 * writes its sources through the ContentFixture, bakes them, and then reads either the picture
 * index or, through Middle, the colour of a picture as a game would draw it. The names that Bake
 * returns tell which pictures were drawn in that run. Broken sources have to end in a single fault
 * that names its file.
 */
using SkiaSharp;
using Tavolix.Baker;

namespace Tavolix.Engine.Tests.Assets;

public sealed class BakerTests : IDisposable
{
    readonly ContentFixture content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public async Task Pictures_of_all_sizes_find_a_place_of_their_own()
    {
        // The fixed seed gives the same 60 sizes in every run on the same runtime, so a failure
        // can be repeated.
        var random = new Random(1);
        for (int i = 0; i < 60; i++)
            content.Draw($"board/{i}", random.Next(30, 900), random.Next(30, 900), "#f00");
        await content.Bake();

        var index = PictureIndex.Read(content.Output);
        var places = index.Pictures.Values.Select(entry => (entry.Page, Place: SKRectI.Create(entry.X, entry.Y, entry.Width, entry.Height)))
            .ToArray();
        Assert.Equal(60, places.Length);
        // A picture may touch the border of its page of 2048 by 2048 but not cross it.
        Assert.All(places, one => Assert.True(new SKRectI(0, 0, 2048, 2048).Contains(one.Place)));
        // Growing the other place by 2 pixels on every side demands a gap between neighbours: 2
        // pixels pass, 1 pixel fails. Places on different pages may overlap, as they never meet.
        Assert.DoesNotContain(places, one => places.Any(other =>
            one != other && one.Page == other.Page && one.Place.IntersectsWith(SKRectI.Inflate(other.Place, 2, 2))));
    }

    [Fact]
    public async Task Only_what_changed_is_drawn_again()
    {
        content.Draw("board/left", 40, 40, "#f00");
        content.Draw("board/right", 60, 40, "#0f0");
        content.Draw("street/lamp", 50, 50, "#00f");
        // two builds at once take turns, and the second finds all done
        var both = await Task.WhenAll(content.Bake(), content.Bake());
        // Which of the two builds draws is left open; joined, their results must hold each name
        // once.
        Assert.Equal(["board/left", "board/right", "street/lamp"], both.SelectMany(drawn => drawn).Order());

        content.Draw("board/left", 40, 40, "#ff0");
        Assert.Equal(["board/left"], await content.Bake());
        // The two unchanged pictures are read as well, since a build that draws only one again
        // must still leave the others intact. Lime is the full green #0f0; SKColors.Green is a
        // darker one.
        Assert.Equal(SKColors.Yellow, Middle("board/left"));
        Assert.Equal(SKColors.Lime, Middle("board/right"));
        Assert.Equal(SKColors.Blue, Middle("street/lamp"));
    }

    [Fact]
    public async Task Folders_seen_together_share_a_page_and_soft_pictures_take_fewer_pixels()
    {
        // The group "play" joins two folders, while the density is given for a single picture by
        // its full name.
        content.Write("art/atlases.json", """{ "together": { "play": ["board", "skewers"] }, "density": { "street/sky": 0.5 } }""");
        content.Draw("board/lid", 40, 40, "#f00");
        content.Draw("skewers/beef", 40, 40, "#0f0");
        content.Draw("street/sky", 200, 100, "#00f");
        await content.Bake();

        using var assets = new AssetStore(content.Output);
        Assert.Same(assets.Picture("board/lid").Page, assets.Picture("skewers/beef").Page);
        var sky = assets.Picture("street/sky");
        Assert.Equal(new SKSize(200, 100), sky.Size);
        // Of 200 units, 180 remain without the transparent edges, and half the density makes 90
        // pixels of them; up to 2 more are allowed. Size above still gives the full 200 by 100, so
        // the layout does not notice the lower density.
        Assert.InRange(sky.Source.Width, 90, 92);
        Assert.Equal(SKColors.Blue, Middle("street/sky"));
    }

    /// <summary>
    /// The cases are an unclosed tag, a drawing without content, one 3000 wide where a page has
    /// 2048, broken JSON, and two translations that do not match a.json: one lacks text 8, the
    /// other uses {1} where {0} is expected.
    /// </summary>
    [Theory]
    [InlineData("art/board/lid.svg", "<svg viewBox='0 0 9 9'><g></svg>", "'g' start tag")]
    [InlineData("art/board/lid.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'/>", "nothing to be seen")]
    [InlineData("art/board/lid.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 3000 9'><rect width='3000' height='9'/></svg>",
        "larger than a page")]
    [InlineData("config/shop.json", "{ \"price\": }", "invalid")]
    [InlineData("texts/de.json", "{ \"7\": \"Noch {0}\" }", "\"8\" is missing")]
    [InlineData("texts/de.json", "{ \"7\": \"Noch {1}\", \"8\": \"Los\" }", "\"7\" has the values")]
    public async Task A_fault_names_its_file_and_the_reason(string file, string text, string reason)
    {
        // Gives the two translation cases something to differ from; it is valid itself, so the one
        // fault must come from the file written next.
        content.Write("texts/a.json", """{ "7": "{0} left", "8": "Go" }""");
        content.Write(file, text);
        // The type is left open because the fault may be wrapped; ContentException.In takes it out
        // of whatever was thrown.
        var failure = await Assert.ThrowsAnyAsync<Exception>(content.Bake);
        var fault = Assert.Single(ContentException.In(failure));
        // Backslashes are turned around so that the comparison also holds for Windows paths.
        Assert.EndsWith(file, fault.File.Replace('\\', '/'));
        Assert.Contains(reason, fault.Message);
    }

    /// <summary>
    /// Opens a new store for each call and so sees what the latest bake has written. The picture is
    /// stretched to 50 by 50 and read in its centre, which lies inside the coloured part: for a
    /// picture of 40 by 40, the edge of 10 grows to 12.5 pixels.
    /// </summary>
    SKColor Middle(string name)
    {
        using var assets = new AssetStore(content.Output);
        using var drawn = new SKBitmap(50, 50);
        using var canvas = new SKCanvas(drawn);
        assets.Picture(name).Draw(canvas, new SKRect(0, 0, 50, 50));
        return drawn.GetPixel(25, 25);
    }
}
