using System.Diagnostics;
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.Servers;
using Tavolix.Shell;

namespace Tavolix.Bench;

/// <summary>The whole way from a new process to a board that answers, in a process of its own.</summary>
static class Launch
{
    public const string Word = "launch";

    public static (double FirstPicture, double Ready, double Memory) Measure()
    {
        // This program may run by itself or through the common host, which has to be told what to run.
        string program = Environment.ProcessPath!;
        string[] args = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(Launch).Assembly.Location, Word] : [Word];
        using var child = Process.Start(new ProcessStartInfo(program, args) { RedirectStandardOutput = true })!;
        string[] figures = child.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1].Split(' ');
        return (double.Parse(figures[0]), double.Parse(figures[1]), double.Parse(figures[2]));
    }

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
        using (var servers = new BuiltInServers(new ServerOptions(Path.Combine(folder, "servers"))))
        using (var window = new Window("bench", 540, 960))
        using (var world = new World(new WorldOptions(window, ContentFolder.Find(), folder)))
        {
            GameLaunch.Start(new LaunchOptions { ServerAddress = servers.Address });
            double firstPicture = 0;
            long last = Stopwatch.GetTimestamp();
            while (world.Find<LoadingManager>() is not { IsLoadingComplete: true })
            {
                double passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
                last = Stopwatch.GetTimestamp();
                world.Tick(Math.Min(passed, 0.1));
                if (firstPicture == 0) firstPicture = SinceStart();
                servers.Start();
            }
            Console.WriteLine($"{firstPicture} {SinceStart()} {Memory.Used()}");
        }
        Directory.Delete(folder, recursive: true);
    }

    static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
