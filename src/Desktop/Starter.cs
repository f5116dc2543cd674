using System.Runtime.InteropServices;
using SDL;
using Tavolix.Services;

namespace Tavolix.Desktop;

/// <summary>Speaks to whoever started the program, at a terminal or on a desktop.</summary>
static partial class Starter
{
    const int Output = -11, Errors = -12, ParentProcess = -1, NoFile = 0;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    public static void Tell(string words) => Write(words, Output);
    public static void Warn(string words) => Write(words, Errors);

    /// <summary>Says why the program ends, in a message box where no terminal shows it. Gives the exit code.</summary>
    public static unsafe int Fail(string words, int exitCode = 1)
    {
        if (Write(words, Errors)) return exitCode;
        bool hasBox = SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, GameProgram.Name, words, null);
        // Whoever lacks the libraries for a window gets no box either, but the desktop can still say it.
        if (!hasBox && DesktopNotifications.IsAvailable) Task.WaitAny([Notify(words)], patience);
        return exitCode;
    }

    static async Task Notify(string words)
    {
        using var notifications = new DesktopNotifications();
        await notifications.Connect();
        await notifications.Show(new Reminder(0, default, GameProgram.Name, words));
    }

    /// <summary>
    /// Says whether a terminal shows it. On Windows, a program with a window has none of its own and borrows its starter's. It does so
    /// for these words alone, since closing a terminal ends every program that holds it.
    /// </summary>
    static bool Write(string words, int place)
    {
        bool borrows = OperatingSystem.IsWindows() && GetFileType(GetStdHandle(place)) == NoFile && AttachConsole(ParentProcess) != 0;
        using (var stream = place == Errors ? Console.OpenStandardError() : Console.OpenStandardOutput())
            stream.Write(Console.OutputEncoding.GetBytes(words + Environment.NewLine));
        bool isShown = place == Errors ? !Console.IsErrorRedirected : !Console.IsOutputRedirected;
        if (borrows) FreeConsole();
        return isShown;
    }

    [LibraryImport("kernel32")] private static partial nint GetStdHandle(int place);
    [LibraryImport("kernel32")] private static partial int GetFileType(nint handle);
    [LibraryImport("kernel32")] private static partial int AttachConsole(int process);
    [LibraryImport("kernel32")] private static partial int FreeConsole();
}
