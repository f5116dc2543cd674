using Tavolix.Engine;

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

    /// <param name="device">Stands in for the device's clock.</param>
    public EmptyWorld(TimeProvider? device = null)
    {
        File.WriteAllText(Path.Combine(folder, PictureIndex.FileName), PictureIndex.Empty.ToJson());
        World = new World(new WorldOptions(new BlindScreen(), folder, folder) { DeviceClock = device ?? TimeProvider.System });
        Run = new Driver(World);
        Log.Written += Note;
    }

    public World World { get; }
    public Driver Run { get; }
    public List<string> Logged { get; } = [];

    void Note(LogLevel level, string message) => Logged.Add(message);

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }
}
