using System.Runtime.CompilerServices;

namespace Tavolix;

/// <summary>The real game, started as the program starts it, with a player who has never been here or one who is told of.</summary>
sealed class GameRun : IDisposable
{
    readonly EmptyWorld world = new(content: ContentFolder.Find());

    /// <param name="prepare">Changes the player's save before anything looks at it.</param>
    public GameRun(Action? prepare = null)
    {
        Log.Written += Note;
        prepare?.Invoke();
        GameLaunch.Start();
        // Meanwhile other threads read the pictures, and they need real time.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Hand.Frames();
            return world.World.Find<LoadingManager>() is not null;
        }, TimeSpan.FromSeconds(30)), "The main scene did not come");
    }

    public Driver Hand => world.Run;
    public List<string> Errors { get; } = [];
    public string? Screen => UiFramework.ScreenContainer.Find("Screens").Current?.Node.Name;
    public GameManager Game => GameManager.Instance;

    /// <summary>Runs on until the first screen is there.</summary>
    public GameRun Started()
    {
        Assert.True(Hand.Until(() => LoadingManager.Instance.IsLoadingComplete, 5), string.Join('\n', Errors));
        return this;
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error) Errors.Add(message);
    }

    public void Dispose()
    {
        world.Dispose();
        Log.Written -= Note;
    }
}

static class NoNetwork
{
    /// <summary>No test talks to anybody outside.</summary>
    [ModuleInitializer]
    internal static void Begin() => Reachability.IsConnected = () => false;
}
