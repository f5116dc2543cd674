using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.PlayerState;
using Tavolix.Shell;

namespace Tavolix.Stage;

/// <summary>A world that is drawn into a picture, and the hand that turns it.</summary>
sealed class GameStage : IDisposable
{
    readonly Options options;
    readonly string? ownFolder;

    public GameStage(Options options)
    {
        this.options = options;
        string folder = options.DataFolder ?? (ownFolder = Directory.CreateTempSubdirectory("tavolix-").FullName);
        Screen = new PictureScreen(options.Width, options.Height);
        World = new World(new WorldOptions(Screen, ContentFolder.Find(), folder) { Language = options.Language });
        if (options.Seed is { } seed) RandomSource.Shared = new RandomSource(seed);
        Hand = new Driver(World);
    }

    public PictureScreen Screen { get; }
    public World World { get; }
    public Driver Hand { get; }

    /// <summary>Starts the game and goes on until the player can do something.</summary>
    public void StartGame()
    {
        if (options.Level is { } number) UserProfileDataSave.Instance.Level.Value = number;
        GameLaunch.Start();
        if (options.LevelFile is { } file) FactoryManager.OnCreatLevelData += level => LevelFiles.Replace(level, file);
        // Other threads read the pictures meanwhile, and need real time.
        if (!SpinWait.SpinUntil(() => IsStarted(), TimeSpan.FromSeconds(30))) throw new TimeoutException("The game does not start");

        bool IsStarted()
        {
            Hand.Frames();
            return World.Find<LoadingManager>() is { IsLoadingComplete: true };
        }
    }

    public void Dispose()
    {
        World.Dispose();
        Screen.Dispose();
        if (ownFolder is not null) Directory.Delete(ownFolder, recursive: true);
    }
}
