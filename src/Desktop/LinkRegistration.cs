using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;
using Tavolix.Engine;
using Tavolix.Services;

namespace Tavolix.Desktop;

/// <summary>Writes the desktop entry by which a Linux desktop opens the game's links with this program.</summary>
static class LinkRegistration
{
    const string Entry = "tavolix.desktop", MimeType = $"x-scheme-handler/{DeepLinkProcessor.Scheme}";

    /// <summary>Gives the exit code.</summary>
    public static int Run(Arguments arguments)
    {
        if (!OperatingSystem.IsLinux())
        {
            Console.Error.WriteLine("Links can be registered on Linux only.");
            return 1;
        }
        string path = Path.Combine(DataFolder.For("applications"), Entry);
        string entry = $"""
            [Desktop Entry]
            Type=Application
            Name={GameProgram.Name}
            Exec={string.Join(' ', ThisProgram.Command(arguments).Select(Quote))} %u
            Categories=Game;LogicGame;
            MimeType={MimeType};
            StartupWMClass=tavolix

            """;
        try { SafeFile.Write(path, Encoding.UTF8.GetBytes(entry)); }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(path, failure); }
        Console.WriteLine(MakeDefault() ? $"Links now open the game: {path}" : $"Wrote {path}. To finish, run: xdg-mime default {Entry} {MimeType}");
        return 0;
    }

    static bool MakeDefault()
    {
        try
        {
            using var tool = Process.Start("xdg-mime", ["default", Entry, MimeType]);
            tool.WaitForExit();
            return tool.ExitCode == 0;
        }
        catch (Win32Exception) { return false; }
    }

    // An entry is unescaped twice: as a value, then as a command line. Plain words stay unquoted, which some openers rely on.
    static string Quote(string argument) => Regex.IsMatch(argument, @"\A[\w/.:-]+\z")
        ? argument
        : $"\"{Regex.Replace(argument, @"[""`$\\]", @"\$0").Replace(@"\", @"\\").Replace("\n", @"\n").Replace("%", "%%")}\"";
}
