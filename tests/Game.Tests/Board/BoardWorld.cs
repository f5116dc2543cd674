namespace Tavolix.Board;

/// <summary>A world with the game's own content, the same chances each time, a hand that turns it, and a note of what goes wrong.</summary>
abstract class BoardWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;

    protected BoardWorld(IScreen? screen = null, int seed = 1, Random? chance = null)
    {
        World = new World(new WorldOptions(screen ?? new BlindScreen(), ContentFolder.Find(), folder));
        Run = new Driver(World);
        Log.Written += Note;
        Template.Register(typeof(GameLaunch).Assembly);
        RandomSource.Shared = new RandomSource(seed);
        GameStaticData.Random = chance ?? new Random(seed);
    }

    public World World { get; }
    public Driver Run { get; }
    public List<string> Errors { get; } = [];

    protected virtual bool IsFault(LogLevel level, string message) => level == LogLevel.Error;

    void Note(LogLevel level, string message)
    {
        if (IsFault(level, message)) Errors.Add(message);
    }

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }
}
