using SkiaSharp;

namespace Tavolix.Engine.Tests.Assets;

public sealed class AssetStoreTests : IAsyncLifetime
{
    readonly ContentFixture content = new();
    AssetStore assets = null!;

    public async Task InitializeAsync()
    {
        content.Draw("board/lid", 100, 50, "#f00");
        content.Write("config/shop.json", "12");
        await content.Bake();
        assets = new AssetStore(content.Output);
        // The loader for int turns a key into a config path, so "shop" yields 12, while "bank"
        // leads to a file that nobody wrote.
        assets.Register(key => int.Parse(assets.Text($"config/{key}.json")));
    }

    public Task DisposeAsync()
    {
        assets.Dispose();
        content.Dispose();
        return Task.CompletedTask;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_load_ends_with_a_result_or_with_a_failure_that_names_the_asset(bool background)
    {
        var found = background ? assets.LoadAsync<int>("shop") : assets.Load<int>("shop");
        Assert.Equal(12, await found.Task);
        Assert.Equal((AssetStatus.Loaded, 1f), (found.Status, found.Progress));

        var missing = background ? assets.LoadAsync<int>("bank") : assets.Load<int>("bank");
        // The task of a failed load ends normally with the default value, 0 for an int; the
        // failure shows in Status and Error.
        Assert.Equal(0, await missing.Task);
        Assert.Equal(AssetStatus.Failed, missing.Status);
        Assert.Contains("config/bank.json", missing.Error!.Message);
    }

    [Fact]
    public void A_missing_picture_is_seen_and_reported_once()
    {
        int reports = 0;
        void Listen(LogLevel level, string message) => reports += message.Contains("board/nowhere") ? 1 : 0;
        Log.Written += Listen;
        using var drawn = new SKBitmap(10, 10);
        using var canvas = new SKCanvas(drawn);
        // The second round looks up and draws the same name again, which must add no second
        // report.
        for (int i = 0; i < 2; i++)
            assets.Picture("board/nowhere").Draw(canvas, new SKRect(0, 0, 10, 10));
        Log.Written -= Listen;
        Assert.Equal(1, reports);
        Assert.Equal(SKColors.Magenta, drawn.GetPixel(5, 5));
    }

    [Fact]
    public void A_picture_keeps_its_transparent_edge_at_every_size()
    {
        using var drawn = new SKBitmap(200, 100);
        using var canvas = new SKCanvas(drawn);
        assets.Picture("board/lid").Draw(canvas, new SKRect(0, 0, 200, 100));
        // Drawn at twice its size, the edge of 10 units takes 20 pixels and the red runs from x =
        // 20 to 180. The samples lie 3 pixels to either side of those borders, clear of the
        // smoothing.
        Assert.Equal([(byte)0, (byte)255, (byte)255, (byte)0], new[] { 17, 23, 177, 183 }.Select(x => drawn.GetPixel(x, 50).Alpha));
    }
}
