using System.Runtime.InteropServices;
using SDL;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.Servers;
using Tavolix.Services;
using Tavolix.Shell;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>Runs the game in a window, on a data folder that this process holds.</summary>
sealed class GameProgram(Arguments arguments, string folder, FolderLock owner)
{
    public const string Name = "Tavolix";
    /// <summary>SIGXFSZ: left alone, it ends the process before the write can fail in an orderly way.</summary>
    const PosixSignal FileTooLarge = (PosixSignal)25;

    readonly ProgramLog log = new(folder);
    volatile bool isAskedToQuit;

    /// <summary>Hears of each finished frame, for measuring.</summary>
    public Action<World>? AfterFrame { get; init; }

    /// <summary>Gives the exit code.</summary>
    public int Run()
    {
        using var tooLarge = OperatingSystem.IsWindows() ? null : PosixSignalRegistration.Create(FileTooLarge, signal => signal.Cancel = true);
        Log.Output = log.Write;
        WarmUp.Begin(folder);
        SDL_SetAppMetadata(Name, GameVersion.Text, "tavolix");   // the last is the window's class
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");   // the player may leave the game open and walk away
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // and come back by the very press that takes up a skewer
        // Otherwise X11 tells a click of under two milliseconds twice, as some touchpads and remote desktops make them: a tapped skewer
        // would be taken up and put back.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        SystemLibraries.PreferDisplayWithTitleBars();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(string.Join('\n', [SDL_GetError(), .. SystemLibraries.Missing().Select(it => $"Install the system package {it}")]));
        ReminderProgram.End(folder);
        try { Play(); }
        finally { SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO); }   // SDL_Quit would wait for a sound server that hangs
        WarmUp.End();
        ReminderProgram.Begin(arguments, folder);
        return log.HasErrors ? 1 : 0;
    }

    void Play()
    {
        var (width, height) = Window.SizeUpTo(960);
        using var window = new Window(Name, width, height);
        // Heard until all is stored: asked a second time, the process would else end on the spot.
        using var terminated = QuitOn(PosixSignal.SIGTERM);
        using var interrupted = QuitOn(PosixSignal.SIGINT);
        using var servers = new BuiltInServers(new ServerOptions(Path.Combine(folder, "servers"))
        {
            OnFailure = static failure => Log.Error(failure, "The built-in servers failed"),
        })
        { ClosingLimit = TimeSpan.FromSeconds(3) };
        using var world = new World(new WorldOptions(window, ContentFolder.Find(), folder) { Language = Window.Language });
        using var speaker = new Speaker(world.Sound);

        log.Content = world.Assets;
        world.OpeningLink = arguments.Link;
        if (arguments.FromReminder is { } reminder) world.OpeningNotification = (reminder, ReminderPlan.Channel);
        world.PageOpened += page => SDL_OpenURL(page);
        world.Copied += text => SDL_SetClipboardText(text);
        var address = arguments.Server is null ? servers.Address : Task.FromResult<string?>(arguments.Server);
        GameLaunch.Start(new LaunchOptions
        {
            Developer = arguments.Developer,
            ServerDemo = arguments.ServerDemo,
            ServerAddress = address,
            DeliversReminders = DesktopNotifications.IsAvailable,
        });
        world.Tick(0);
        AfterFrame?.Invoke(world);

        // The first picture stands: what can wait begins here.
        LinkRegistration.Repair();
        if (arguments.Server is null) servers.Start();
        SetIcon(window, world).Forget();

        var pace = new FramePace();
        bool isLoading = !arguments.ServerDemo;
        while (window.PassEvents(world) && !isAskedToQuit)
        {
            if (owner.TakeMessage() is { } link)
            {
                window.Raise();
                if (link != "") world.Thread.Post(() => world.OpenLink(link));
            }
            isLoading = isLoading && world.Find<LoadingManager>() is not { IsLoadingComplete: true };
            world.Tick(pace.BeginFrame(isLoading));
            AfterFrame?.Invoke(world);
            if (world.Assets.Fault is { } fault) throw fault;
            window.ShowHand(world.Pointer.IsOverPressable);
            window.OfferKeyboard(world.Pointer.EditedField);
            speaker.Update(world.IsPaused);
            pace.WaitForNext(world, window.RefreshRate);
        }
    }

    /// <summary>Drawing the icon takes a frame's time. It waits until the loading bar runs, which does not stop for it.</summary>
    static async Task SetIcon(Window window, World world)
    {
        await Wait.UnscaledSeconds(0.5);
        window.SetIcon(world.Assets.Picture("shell/icon"));
    }

    /// <summary>Asked to go by the system, the game still stores what it has to.</summary>
    PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        isAskedToQuit = true;
    });
}
