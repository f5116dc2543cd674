using System.Numerics;
using Tavolix.Engine;

namespace Tavolix.Board;

/// <summary>A level that is played in the test's own world, through the pointer.</summary>
sealed class PlayedBoard : IDisposable
{
    const double LidsOpen = 1;
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;

    public PlayedBoard(LevelData level, float seconds = 600, int seed = 1, IScreen? screen = null, Random? chance = null)
    {
        World = new World(new WorldOptions(screen ?? new BlindScreen(), ContentFolder.Find(), folder));
        Run = new Driver(World);
        Log.Written += Note;
        Template.Register(typeof(GameLaunch).Assembly);
        RandomSource.Shared = new RandomSource(seed);
        GameStaticData.Random = chance ?? new Random(seed);
        BoardScene.Play(level, seconds);
        Run.Seconds(LidsOpen);
    }

    public World World { get; }
    public Driver Run { get; }
    public Level Board => Game.CurrentLevel!;
    public List<string> Errors { get; } = [];

    public GamePlayManager Game => GamePlayManager.Instance;
    public GrillSlot Slot(int grill, int slot) => Board.GrillArray[grill].GrillSlots[slot];
    public Vector2 PixelsOf(GrillSlot slot) => Run.PixelsOf(slot.SkewerPosition.Position);

    public void Drag(GrillSlot from, GrillSlot to) => Run.Drag(PixelsOf(from), PixelsOf(to));

    public void Tap(GrillSlot slot)
    {
        var at = PixelsOf(slot);
        Run.Tap(at.X, at.Y);
    }

    // There are no windows here for the end of a level to open.
    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error && !message.Contains(nameof(ModalContainer))) Errors.Add(message);
    }

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }
}
