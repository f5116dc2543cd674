/*
 * Plays one level file without the launch and the home screen around it, and draws a frame per
 * `Tick`. Each `Tick` feeds one pointer event at most and then advances the world by a sixtieth of
 * a second.
 */
using System.Numerics;
using Tavolix.Board;
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Shell;

namespace Tavolix.Bench;

/// <summary>A real level in a real window, under a restless finger.</summary>
sealed class PlayedBoard : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly Window window;
    readonly World world;
    /// <summary>
    /// A fixed seed, so that each run makes the same gestures.
    /// </summary>
    readonly RandomSource chance = new(7);
    int frame;

    public PlayedBoard(int level)
    {
        window = new Window("bench", 540, 960) { WaitsForPicture = true };
        world = new World(new WorldOptions(window, ContentFolder.Find(), folder));
        Template.Register(typeof(GameLaunch).Assembly);
        // Level 7 reads level-007.txt.
        BoardScene.Play(FactoryManager.ReadLevel($"level-{level:000}.txt")!);
    }

    public void Tick()
    {
        // A drag every half second, from anywhere to anywhere.
        Vector2 at = new(chance.Range(40f, 500f), chance.Range(330f, 860f));
        // Frame 0 presses, 1 to 19 move, 20 releases, and 21 to 29 leave the pointer alone. The
        // place is drawn in all 30.
        switch (frame++ % 30)
        {
            case 0: world.Input.PointerPressed(at.X, at.Y); break;
            case 20: world.Input.PointerReleased(at.X, at.Y); break;
            case < 20: world.Input.PointerMoved(at.X, at.Y); break;
        }
        world.Tick(1 / 60.0);
    }

    public void Dispose()
    {
        world.Dispose();
        window.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
