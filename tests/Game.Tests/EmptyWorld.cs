// There is one running world.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tavolix;

/// <summary>
/// A world without a scene, in a folder of its own, turned by hand. Make it inside the test's method: between a test class's
/// constructor and the method the runner changes the thread's context, and tasks would no longer come back to the world.
/// </summary>
sealed class EmptyWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly string content;

    /// <param name="content">Left out, there is none.</param>
    public EmptyWorld(DeviceClock? clock = null, string? content = null)
    {
        this.content = content ?? folder;
        Clock = clock ?? new DeviceClock(new DateTime(2025, 12, 15, 10, 0, 0));
        File.WriteAllText(Path.Combine(folder, PictureIndex.FileName), PictureIndex.Empty.ToJson());
        Restart();
        Log.Written += Note;
    }

    public World World { get; private set; } = null!;
    public Driver Run { get; private set; } = null!;
    public List<string> Logged { get; } = [];
    public DeviceClock Clock { get; }

    /// <summary>The player closes the game and opens it again.</summary>
    public void Restart()
    {
        World?.Dispose();
        World = new World(new WorldOptions(new BlindScreen(), content, folder) { DeviceClock = Clock });
        Run = new Driver(World);
    }

    void Note(LogLevel level, string message) => Logged.Add(message);

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }
}
