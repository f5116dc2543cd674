namespace Tavolix.Shell;

public class BackgroundLoadingTests
{
    [Fact]
    public void Without_a_connection_the_next_visit_tries_again()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var loading = LoadingManager.Instance;
        loading.BackGroundLoadProgressAsync().Forget();
        Assert.Equal("No internet connection. Cannot load progress.", Assert.Single(world.Logged));
        Assert.False(loading.IsBackGroundLoadComplete);
    }

    [Fact]
    public void A_failing_step_does_not_keep_the_others()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find()) { Online = true };
        DateTimeManager.SyncWithServer(new DateTime(2026, 5, 4, 0, 0, 0, DateTimeKind.Utc));
        PlayerState.OfferManager.OnInitializeComplete += () => throw new InvalidOperationException("no offers today");
        var chain = LoadingManager.Instance.BackGroundLoadProgressAsync();
        Assert.True(world.Run.Until(() => chain.IsCompleted, 60));
        world.ExpectError("no offers today");
        Assert.Contains("Loading Events...", world.Logged);
        Assert.True(LoadingManager.Instance.IsBackGroundLoadComplete);
    }
}
