using System.Diagnostics;

namespace Tavolix.Desktop;

/// <summary>How this program is started again, on the same data folder and servers.</summary>
static class ThisProgram
{
    public static string Library => typeof(ThisProgram).Assembly.Location;

    /// <summary>The executable and its arguments.</summary>
    public static List<string> Command(Arguments arguments, params string[] more)
    {
        List<string> command = [Environment.ProcessPath!];
        if (Path.GetFileNameWithoutExtension(command[0]) == "dotnet") command.Add(Library);
        if (arguments.DataFolder is { } folder) command.AddRange("--data-dir", Path.GetFullPath(folder));
        if (arguments.Server is { } server) command.AddRange("--server", server);
        command.AddRange(more);
        return command;
    }

    /// <summary>Starts it and does not wait. It gets no share in this console, or whoever reads that would wait for it too.</summary>
    public static void Start(Arguments arguments, params string[] more) =>
        Process.Start("/bin/sh", ["-c", "exec \"$@\" </dev/null >/dev/null 2>&1", "sh", .. Command(arguments, more)]).Dispose();
}
