using System.Diagnostics;
using SDL;
using Tavolix.Bench;
using Tavolix.Engine;

// Speed and memory, each figure beside its yardstick. Ends with 1 when a count of bytes or collections is missed.
Dictionary<string, Action> groups = new()
{
    ["level"] = Screens.Level,
    ["home"] = Screens.Home,
    ["windows"] = EveryWindow.Opening,
    ["list"] = LongList.Measure,
    ["start"] = Launch.Measure,
    ["memory"] = EveryWindow.OpenedOften,
    ["engine"] = FullScene.Measure,
#pragma warning disable RS0030 // no world runs here, so nothing needs this thread meanwhile
    ["servers"] = () => ServerLoad.Compare().Wait(),
#pragma warning restore RS0030
};

// With priority, since the game may prefer some displays to others when it starts.
SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
if (args is [Launch.Word, var folder, var started]) return Launch.Run(folder, long.Parse(started));
if (!args.All(groups.ContainsKey))
{
    Console.Error.WriteLine($"Name some of these groups, or none for all: {string.Join(' ', groups.Keys)}");
    return 2;
}
// Each group gets a process of its own, so that none finds code compiled or memory taken by another.
if (args is not [var group]) return (args is [] ? [.. groups.Keys] : args).Max(RunApart);

// The game's own notes would stand between the figures.
Log.Output = static (level, line) =>
{
    if (level == LogLevel.Error) Console.Error.WriteLine(line);
};
SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
groups[group]();
return Table.HasMissedCount ? 1 : 0;

static int RunApart(string group)
{
    using var child = Process.Start(OwnProcess.With(group))!;
    child.WaitForExit();
    return child.ExitCode == 0 ? 0 : 1;
}
