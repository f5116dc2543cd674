using System.Diagnostics;
using System.Text.Json;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.Shell;

namespace Tavolix.Stage;

/// <summary>Has levels played to their end, faster than real time, and watches that the board stays whole.</summary>
static class Solver
{
    const int AtOnce = 4, LevelsAProcess = 6;

    /// <summary>Many levels are shared out among processes, since one world runs in each. Returns how many were not won.</summary>
    public static int SolveAll(int from, int to, Options options)
    {
        if (to - from < LevelsAProcess) return Enumerable.Range(from, to - from + 1).Count(level => !Solve(level, options));
        int lost = 0;
        Parallel.ForEach(Enumerable.Range(from, to - from + 1).Chunk(LevelsAProcess), new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, levels =>
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
            foreach (string word in (string[])["solve", $"{levels[0]}..{levels[^1]}", "--seed", $"{options.Seed}"]) start.ArgumentList.Add(word);
            using var process = Process.Start(start)!;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (!line.StartsWith("level", StringComparison.Ordinal)) continue;
                if (!line.Contains(": won", StringComparison.Ordinal) || line.EndsWith(']')) Interlocked.Increment(ref lost);
                Console.WriteLine(line);
            }
            process.WaitForExit();
        });
        return lost;
    }

    static bool Solve(int level, Options options) => Solve($"level {level}", options, () => LevelFiles.Read(level));

    public static bool SolveFile(string file, Options options)
    {
        string name = Path.GetFileName(file);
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
            int seed = options.Seed;
            using var world = new World(new WorldOptions(new BlindScreen(), ContentFolder.Find(), folder) { Seed = seed });
            using var referee = new Referee();
            Template.Register(typeof(GameLaunch).Assembly);
            var (level, seconds) = read();
            var board = BoardScene.Play(level, seconds);
            var hand = new Driver(world);
            bool isWon = false;
            GameGlobalEvent.OnLevelComplete += () => isWon = true;
            string cause = "";
            GameGlobalEvent.OnLose += () => cause = "time is up";
            GameGlobalEvent.OnLoseByCustomer += () => cause = "a customer waited too long";
            GameGlobalEvent.OnLoseByShipper += () => cause = "a rider waited too long";
            GameGlobalEvent.OnLoseByMissedCustomer += () => cause = "a customer got nothing";
            GameGlobalEvent.OnLoseByMissedShipper += () => cause = "a rider got nothing";
            hand.Seconds(1);

            var player = new LivePlayer(hand, board, new Random(seed)) { Moved = referee.Look };
            player.Play();
            var run = GamePlayManager.Instance;
            string end = isWon ? $"won, {run.RemainingTime.Value:0} s left"
                : $"lost, {(player.GaveUp != "" ? player.GaveUp : cause)}, {run.SkewerCurrentResolveAmount.Value} of {board.AllSkewerCount} sets served";
            Console.WriteLine($"{name}: {end}{referee.Faults}");
            return isWon && referee.Faults == "";
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
