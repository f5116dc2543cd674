using System.Numerics;
using Tavolix.Board;
using Tavolix.Shell;
using Tavolix.Stage;
using Tavolix.UiMenus;

namespace Tavolix.Bench;

/// <summary>The two screens on which a player spends most time, each in a small window and in a large one.</summary>
static class Screens
{
    static readonly (int Height, double Target)[] sizes = [(960, 4.2), (1920, 8.3)];

    public static void Level()
    {
        foreach (var (height, target) in sizes)
        {
            using var game = AtHome(level: 300, height);
            GameManager.Instance.PlayGame();
            game.Settle();
            game.Hand.Seconds(3);
            Table.Heading($"Level 300 {game.Description}");
            PrintAllocation(game.Record(() => game.Hand.Seconds(3)), game.BytesOfFrame);

            int collections = GC.CollectionCount(2);
            long end = game.World.FrameCount + 30 * 60;
            var board = GamePlayManager.Instance.CurrentLevel!;
            var player = new LivePlayer(game.Hand, board, new Random(1)) { Stops = () => game.World.FrameCount > end };
            var played = game.Record(() =>
            {
                game.Hand.Frames();
                player.Play();
            });
            played.Print("a frame of half a minute of play", target);
            Table.Target("allocated in the busiest frame", played.AllocatedAtMost / 1024, "KB", 32);
            Table.Count("  in the second busiest", played.AllocatedSecondMost / 1024, "KB", 32);
            Table.Count("full collections", GC.CollectionCount(2) - collections, "", 0);
        }
    }

    public static void Home()
    {
        foreach (var (height, target) in sizes)
        {
            using var game = AtHome(level: 35, height);
            var page = game.World.Find<ModalLevelSelect>()!.UIPresenter.View.Page;
            Table.Heading($"The home page with {Shown(page.Left) + Shown(page.Right)} buttons and {Shown(page.Bars)} bars {game.Description}");
            var resting = game.Record(() => game.Hand.Seconds(10));
            resting.Print("a frame at rest", target);
            if (height == sizes[0].Height) Table.Target("  of one core, at 60 frames a second", resting.ProcessorTime * 60 / 10, "%", 40);
            PrintAllocation(resting, game.BytesOfFrame);
            game.Record(() => SwipeThroughPages(game)).Print("a frame of swiping through the pages", 16);
        }

        static int Shown(Engine.Node place) => place.Children.ToArray().Count(child => child.IsActive);
    }

    /// <summary>Starts the game and closes the offers and news that open by themselves.</summary>
    static ShownGame AtHome(int level, int height)
    {
        GC.Collect();   // so that what the previous game has left is not counted here
        var game = new ShownGame(level, height);
        new Gallery(game, nameof(ModalSetting)).ClearUntilQuiet();
        return game;
    }

    // The poll for mail, a request every five seconds, does allocate, and so does a text that changes: the average shows how much.
    static void PrintAllocation(Frames resting, int bytesOfFrame)
    {
        Table.Count("allocated at rest by 19 of 20 frames", resting.AllocatedByMost, "bytes", bytesOfFrame);
        Table.Row("  on average", resting.AllocatedOnAverage, "bytes");
    }

    static void SwipeThroughPages(ShownGame game)
    {
        var middle = new Vector2(game.World.Screen.Width, game.World.Screen.Height) / 2;
        foreach (int side in (int[])[1, 1, -1, -1, -1, -1, 1, 1])
        {
            var reach = new Vector2(0.7f * side * middle.X, 0);
            game.Hand.Drag(middle + reach, middle - reach, frames: 30);
            game.Hand.Seconds(0.6);
        }
    }
}
