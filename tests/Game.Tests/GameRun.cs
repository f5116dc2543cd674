namespace Tavolix;

/// <summary>The real game, started as the program starts it, with a player who has never been here or one who is told of.</summary>
sealed class GameRun : EmptyWorld
{
    /// <param name="prepare">Changes the player's save before anything looks at it.</param>
    /// <param name="servers">The game plays on these, and by their clock. Left out, it has none.</param>
    public GameRun(Action? prepare = null, LocalServers? servers = null) : base(servers?.Clock, ContentFolder.Find())
    {
        prepare?.Invoke();
        GameLaunch.Start(servers?.LaunchOptions);
        Assert.True(Hand.Until(() => World.Find<LoadingManager>() is not null, 5), "The main scene did not come");
    }

    public string? Screen => ScreenContainer.Find("Screens").Current?.Node.Name;
    public GameManager Game => GameManager.Instance;

    /// <summary>Runs on until the first screen is there.</summary>
    public GameRun Started()
    {
        Assert.True(Hand.Until(() => LoadingManager.Instance.IsLoadingComplete, 5), string.Join('\n', Errors));
        return this;
    }
}
