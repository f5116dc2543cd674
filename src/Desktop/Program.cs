using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Shell;
using static SDL.SDL3;

if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
{
    Console.Error.WriteLine($"Tavolix cannot open a window: {SDL_GetError()}");
    foreach (string package in SystemLibraries.Missing()) Console.Error.WriteLine($"Install the system package {package}");
    return 1;
}
SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

int errors = 0;
Log.Written += (level, _) => errors += level == LogLevel.Error ? 1 : 0;

var (width, height) = Window.SizeUpTo(960);
using (var window = new Window("Tavolix", width, height))
using (var world = new World(new WorldOptions(window, ContentFolder.Find(), DataFolder.For("Tavolix", args.FirstOrDefault())) { Language = Window.Language }))
using (new Speaker(world.Sound))
{
    // Asked to go by the system, the game still stores what it has to.
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
    void Leave(PosixSignalContext signal)
    {
        signal.Cancel = true;
        world.Quit();
    }

    GameLaunch.Start();
    long last = Stopwatch.GetTimestamp();
    while (window.PassEvents(world))
    {
        var passed = Stopwatch.GetElapsedTime(last);
        last = Stopwatch.GetTimestamp();
        // After a pause of the whole program (a moved window, a sleeping machine) the game goes on where it was.
        world.Tick(Math.Min(passed.TotalSeconds, 0.1));

        // Where nothing holds the frames back, the screen's own pace does.
        double left = 1000 / 120.0 - Stopwatch.GetElapsedTime(last).TotalMilliseconds;
        if (left > 1) SDL_Delay((uint)left);
    }
}
SDL_Quit();
return errors == 0 ? 0 : 1;
