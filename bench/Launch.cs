/*
 * Measures start-up by running this program again as a child process, which opens the real game on
 * a given folder. `Measure` calls `Once` for each run, `Once` prepares a folder and calls `Start`,
 * and `Start` launches the child with `Word`, which leads it into `Run`. The child prints one line
 * with three figures and quits; their order there is the index that `Median` takes.
 */
using System.Diagnostics;
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Shell;
using Tavolix.Stage;

namespace Tavolix.Bench;

/// <summary>The program's way from a new process to a screen that answers.</summary>
static class Launch
{
    public const string Word = "launch";
    const int Runs = 5;

    public static void Measure()
    {
        Table.Heading($"From the start of the process, the median of {Runs}");
        foreach (int level in (int[])[1, 35])
        {
            double[][] runs = [.. Enumerable.Range(0, Runs).Select(_ => Once(level))];
            Table.Row($"level {level}: to the first picture", Median(0), "s");
            Table.Target("  to a screen that answers", Median(1), "s", 1.5);
            Table.Row("  processor time until then", Median(2), "s");

            // Each figure is sorted by itself, so the three medians may stem from different runs.
            double Median(int figure) => runs.Select(run => run[figure]).Order().ElementAt(Runs / 2);
        }
    }

    /// <summary>Runs the program itself on a folder, prints its times and ends it.</summary>
    public static int Run(string folder, long started) => Desktop.CommandLine.Run(["--data-dir", folder], arguments =>
    {
        using var owner = FolderLock.TryTake(folder)!;
        double? firstPicture = null;
        return new GameProgram(arguments, folder, owner) { AfterFrame = Look }.Run();

        // Called after each frame: the first call fixes `firstPicture`, and the later ones return
        // early until loading is complete.
        void Look(World world)
        {
            double seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
            firstPicture ??= seconds;
            if (world.Find<LoadingManager>() is not { IsLoadingComplete: true }) return;
            Console.WriteLine($"{firstPicture} {seconds} {Environment.CpuUsage.TotalTime.TotalSeconds}");
            world.Quit();
        }
    });

    // Level 1 is a new player's very first start; at any other the program has run on that folder before.
    static double[] Once(int level)
    {
        string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
        if (level > 1)
        {
            // The stage leaves a saved game at this level and is disposed before a child takes the
            // folder's lock. The figures of the first start after it are dropped; only the second
            // counts.
            var options = new Options { Level = level, DataFolder = folder, BuiltInServers = true, Clock = new(DateTime.UtcNow) };
            using (var before = new GameStage(options)) before.StartGame();
            Start(folder);
        }
        double[] figures = Start(folder);
        Directory.Delete(folder, recursive: true);
        return figures;
    }

    static double[] Start(string folder)
    {
        // The time stamp is taken before the child exists, so that creating the process and
        // loading the runtime count too. It relies on both processes reading the same system clock
        // through `Stopwatch`.
        var start = OwnProcess.With(Word, folder, $"{Stopwatch.GetTimestamp()}");
        start.RedirectStandardOutput = true;
        using var child = Process.Start(start)!;
        string figures = child.StandardOutput.ReadToEnd().Split('\n')[0];
        child.WaitForExit();
        return Array.ConvertAll(figures.Split(' '), double.Parse);
    }
}
