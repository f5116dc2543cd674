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
        if (!OperatingSystem.IsLinux()) return Starter.Fail("Links can be registered on Linux only.");
        string path = Path.Combine(DataFolder.For("applications"), Entry);
        string entry = $"""
            [Desktop Entry]
            Type=Application
            Name={GameProgram.Name}
            {Start(ThisProgram.Command(arguments))} %u
            Categories=Game;LogicGame;
            MimeType={MimeType};
            StartupWMClass=tavolix

            """;
        try { SafeFile.Write(path, Encoding.UTF8.GetBytes(entry)); }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(path, failure); }
        Starter.Tell(MakeDefault() ? $"Links now open the game: {path}" : $"Wrote {path}. To finish, run: xdg-mime default {Entry} {MimeType}");
        return 0;
    }

    /// <summary>Called when the game starts: links that were registered go on opening it after its folder was moved.</summary>
    public static void Repair()
    {
        string users = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        string path = Path.Combine(users, "applications", Entry);
        try
        {
            if (!OperatingSystem.IsLinux() || !File.Exists(path)) return;
            string entry = File.ReadAllText(path);
            string mended = Mend(entry);
            if (mended != entry) SafeFile.Write(path, Encoding.UTF8.GetBytes(mended));
        }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { Log.Warning($"Links may not open the game: {failure.Message}"); }
    }

    /// <summary>Where an entry's program is no longer there, this one takes its place, with the options that were registered.</summary>
    internal static string Mend(string entry)
    {
        // Builds whose program had another name wrote no TryExec.
        var program = Regex.Match(entry, "^TryExec=(.+)$", RegexOptions.Multiline);
        if (program.Success && File.Exists(program.Groups[1].Value.Replace(@"\\", @"\"))) return entry;
        string start = Start(ThisProgram.Command(new(null, null, false, null)));
        return Regex.Replace(entry, @"^(TryExec=.*\n)?Exec=.+?(?= --data-dir | --server | %u$)", _ => start, RegexOptions.Multiline);
    }

    /// <summary>The entry's lines on how to start. A desktop leaves out an entry whose TryExec is not there.</summary>
    static string Start(List<string> command) =>
        $"TryExec={command[0].Replace(@"\", @"\\")}\nExec={string.Join(' ', command.Select(Quote))}";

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
