using System.Numerics;
using System.Runtime.CompilerServices;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.PlayerState;
using Tavolix.Shell;

namespace Tavolix;

/// <summary>The real game, started as the program starts it, with a player who has never been here or one who is told of.</summary>
sealed class GameRun : IDisposable
{
    const string LevelFile = "small.txt";

    readonly string content = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly EmptyWorld world;

    /// <param name="prepare">Changes the player's save before anything looks at it.</param>
    public GameRun(Action? prepare = null)
    {
        FillContent();
        world = new EmptyWorld(content: content);
        Log.Written += Note;
        LevelGlobalConfig.Instance.LevelConfigs =
            [.. Enumerable.Range(1, 20).Select(level => new LevelConfig { level = level, time = 300, levelDataTextAsset = LevelFile })];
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

    /// <summary>The game's own content, with one small level that all numbers share.</summary>
    void FillContent()
    {
        foreach (string entry in Directory.EnumerateFileSystemEntries(ContentFolder.Find()))
            if (Path.GetFileName(entry) != "levels") File.CreateSymbolicLink(Path.Combine(content, Path.GetFileName(entry)), entry);
        Directory.CreateDirectory(Path.Combine(content, "levels"));
        File.WriteAllText(Path.Combine(content, "levels", LevelFile), DataSerializer.Serialize(new LevelData
        {
            LevelSize = new Vector2Int(1, 2),
            GrillDataArray = [Grill(1.5f, 1, 2, 1), Grill(-1.5f, 2, 1, 2)],
        }));
    }

    static GrillData Grill(float y, params int[] skewers) => new()
    {
        GrillPosition = new Vector3(0, y, 0),
        GrillStartState = GrillState.Open,
        LayerDataArray = [new() { SkewerDataArray = [.. skewers.Select(id => new SkewerData { SkewerID = id })] }],
    };

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error) Errors.Add(message);
    }

    public void Dispose()
    {
        world.Dispose();
        Log.Written -= Note;
        Directory.Delete(content, recursive: true);
    }
}

static class Seclusion
{
    /// <summary>No test talks to anybody outside.</summary>
    [ModuleInitializer]
    internal static void Begin() => Reachability.IsConnected = () => false;
}
