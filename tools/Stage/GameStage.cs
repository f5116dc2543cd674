using Tavolix.Engine;

namespace Tavolix.Stage;

/// <summary>A world that is drawn into a picture, and the hand that turns it.</summary>
sealed class GameStage : IDisposable
{
    readonly string? ownFolder;

    public GameStage(Options options)
    {
        string folder = options.DataFolder ?? (ownFolder = Directory.CreateTempSubdirectory("tavolix-").FullName);
        Screen = new PictureScreen(options.Width, options.Height);
        World = new World(new WorldOptions(Screen, ContentFolder.Find(), folder));
        if (options.Seed is { } seed) RandomSource.Shared = new RandomSource(seed);
        Hand = new Driver(World);
    }

    public PictureScreen Screen { get; }
    public World World { get; }
    public Driver Hand { get; }

    public void Dispose()
    {
        World.Dispose();
        Screen.Dispose();
        if (ownFolder is not null) Directory.Delete(ownFolder, recursive: true);
    }
}
