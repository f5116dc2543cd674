/*
 * Lets a LivePlayer play levels in worlds with a blind screen and prints each result. SolveAll
 * spreads a range of levels over parallel workers and SolveFile takes a single file; both hand
 * Solve a function that reads the level. Solve calls it only once the world stands, then builds
 * the board, attaches the handlers for winning and losing, and lets the player start. The Referee
 * looks on through the player's Moved callback.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Events;
using Tavolix.Foundation;
using Tavolix.Shell;

namespace Tavolix.Stage;

/// <summary>Has levels played to their end, faster than real time and without drawing, and watches that the board stays whole.</summary>
static class Solver
{
    const int AtOnce = 4;

    /// <summary>Each level runs in a world of its own, several side by side. Returns how many were not won.</summary>
    public static int SolveAll(int from, int to, Options options)
    {
        int lost = 0;
        // Without buffering a worker takes one level at a time, so a long level does not hold back
        // others queued behind it. Both ends count: 3 to 5 gives three levels.
        var levels = Partitioner.Create(Enumerable.Range(from, to - from + 1), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(levels, new ParallelOptions { MaxDegreeOfParallelism = Math.Min(AtOnce, Environment.ProcessorCount) }, level =>
        {
            if (!Solve($"level {level}", options, () => LevelFiles.Read(level))) Interlocked.Increment(ref lost);
        });
        if (to > from) Console.WriteLine($"{to - from + 1 - lost} of {to - from + 1} won");
        return lost;
    }

    public static bool SolveFile(string file, Options options)
    {
        string name = Path.GetFileName(file);
        // A file that cannot be read or parsed is reported and counts as not won; other exceptions
        // go on to the caller.
        try { return Solve(name, options, () => LevelFiles.Read(file)); }
        catch (Exception fault) when (fault is InvalidDataException or IOException or JsonException)
        {
            Console.WriteLine($"{name}: cannot be read, {fault.Message}");
            return false;
        }
    }

    static bool Solve(string name, Options options, Func<(LevelData Level, float Seconds)> read)
    {
        string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
        try
        {
            // The same seed feeds the world and the player, and it is printed with a loss so that
            // the run can be repeated.
            int seed = options.Seed;
            using var world = new World(new WorldOptions(new BlindScreen(), ContentFolder.Find(), folder) { Seed = seed });
            using var referee = new Referee();
            Template.Register(typeof(GameLaunch).Assembly);
            var (level, seconds) = read();
            if (options.MoonCakes) MoonCakeRewrite.Apply(level);
            var board = BoardScene.Play(level, seconds);
            var run = GamePlayManager.Instance;
            bool isWon = false;
            string cause = "";
            GameGlobalEvent.OnLevelComplete += () => isWon = true;
            // In place of the game's own answer, which would open a window.
            GameGlobalEvent.OnLose = () => Lose("time is up");
            GameGlobalEvent.OnLoseByCustomer = () => Lose("a customer waited too long");
            GameGlobalEvent.OnLoseByShipper = () => Lose("a rider waited too long");
            GameGlobalEvent.OnLoseByMissedCustomer = () => Lose("a customer got nothing");
            GameGlobalEvent.OnLoseByMissedShipper = () => Lose("a rider got nothing");
            var hand = new Driver(world) { FrameSteps = options.FrameSteps, PointerStep = options.PointerStep };
            if (!options.Haste) hand.Seconds(1);

            var player = new LivePlayer(hand, board, new Random(seed)) { IsHasty = options.Haste, Moved = referee.Look };
            player.Play();
            // If the player gave up, its own reason is printed; otherwise the cause comes from the
            // event that ended the level.
            string end = isWon ? $"won, {run.RemainingTime.Value:0} s left of {seconds:0}"
                : $"lost with seed {seed}, {(player.GaveUp != "" ? player.GaveUp : cause)}, "
                    + $"{run.SkewerCurrentResolveAmount.Value} of {board.AllSkewerCount} sets served: {player.Sight()}";
            Console.WriteLine($"{name}: {end}{referee.Faults}");
            // A level that was won still counts as failed if the referee noted a fault.
            return isWon && referee.Faults == "";

            void Lose(string why)
            {
                // A loss reported after the level is complete must change neither the cause nor
                // the outcome.
                if (run.LevelCompleted) return;
                cause = why;
                run.SetGameOverConfig();
            }
        }
        finally
        {
            // Runs after the world and the referee are disposed, as their scope is the try block,
            // and also when the level throws.
            Directory.Delete(folder, recursive: true);
        }
    }
}
