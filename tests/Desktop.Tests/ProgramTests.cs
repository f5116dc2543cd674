/*
 * Runs the built program as a child process and judges it by its exit code, its output and the
 * files it leaves. Each test has a temporary folder, which is the child's working directory, data
 * home and library path at once. Run starts the program, waits for its end and collects what it
 * wrote, while Start hands over the live process to a test that signals it. Some tests hold the
 * FolderLock or leave messages themselves, and so play the other game on the same folder.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Tavolix.Engine;
using Tavolix.Foundation;

namespace Tavolix.Desktop;

/// <summary>The built program as a process of its own, in all that it does without a window.</summary>
public sealed class ProgramTests : IDisposable
{
    static readonly string executable = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Tavolix.exe" : "Tavolix");

    /// <summary>
    /// xUnit makes a new instance for every test case, so each begins with an empty folder. The
    /// check that nothing was made depends on it.
    /// </summary>
    readonly string home = Directory.CreateTempSubdirectory("tavolix-desktop-").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Theory]
    [InlineData("--help", 0, "--register-links")]
    [InlineData("--version", 0, null)]
    [InlineData("--data-dri here", 2, "'--data-dri' is not an option")]
    [InlineData("--data-dir --developer", 2, "--data-dir")]
    [InlineData("--server example.org", 2, "'example.org' is not a web address")]
    [InlineData("https://example.org", 2, "is not an option or a tavolix:// link")]
    public async Task Help_and_mistakes_are_answered_before_anything_is_made(string line, int exitCode, string? words)
    {
        var (code, output, errors) = await Run(line.Split(' '));
        Assert.Equal(exitCode, code);
        // A case without words expects the version's text. Success is read from the output, a
        // mistake from the errors.
        Assert.Contains(words ?? GameVersion.Text, code == 0 ? output : errors);
        Assert.Empty(Directory.GetFileSystemEntries(home));
    }

    [Fact]
    public async Task A_second_start_hands_its_link_to_the_game_that_holds_the_folder()
    {
        using var running = FolderLock.TryTake(home)!;
        var start = Run("--data-dir", home, "tavolix://shop");
        string? message = null;
        // Ends when the link arrives or when the start gives up, so a link that never comes fails
        // the comparison below instead of waiting for ever.
        while (!start.IsCompleted && message is null)
        {
            await Task.Delay(20);
            message = running.TakeMessage();
        }
        Assert.Equal((0, "tavolix://shop"), ((await start).Code, message));
    }

    [Fact]
    public async Task A_start_while_the_game_is_closing_takes_its_place()
    {
        Task<(int Code, string, string Errors)> start;
        using (FolderLock.TryTake(home))
        {
            // IsHeard turns false once the start has left a message that nobody takes. The lock is
            // then released with the message unread, as by a game that was already closing.
            start = Run("--data-dir", home);
            while (FolderLock.IsHeard(home)) await Task.Delay(20);
        }
        // The video driver "none" lets no window open. That this is the complaint shows that the
        // start got past the lock and went on as the game itself.
        Assert.Contains("cannot open a window", (await start).Errors);
        Assert.True(FolderLock.IsHeard(home));
    }

    [Fact]
    public async Task A_data_folder_that_cannot_be_made_is_named_in_one_line()
    {
        string file = Path.Combine(home, "taken");
        // A plain file bears the folder's name, so no folder can be made there.
        File.WriteAllText(file, "");
        var (code, _, errors) = await Run("--data-dir", file);
        Assert.Equal(1, code);
        // The trailing line break goes first, since Split would otherwise yield an empty second
        // line and Single would fail.
        Assert.Contains(file, Assert.Single(errors.TrimEnd().Split('\n')));
    }

    [Fact]
    public async Task Whoever_lacks_a_library_for_the_window_is_told_its_package()
    {
        if (!OperatingSystem.IsLinux()) return;
        // LD_LIBRARY_PATH points to this folder, so the loader meets this empty file before the
        // system's library and cannot load it.
        File.WriteAllText(Path.Combine(home, "libX11.so.6"), "");
        var (code, _, errors) = await Run("--data-dir", home);
        Assert.Equal(1, code);
        Assert.Contains("Install the system package libx11-6\n", errors);
    }

    [Fact]
    public async Task Registered_links_start_the_game_on_the_same_folder_and_servers_whatever_the_path_holds()
    {
        // The folder's name holds a space, quotes, a dollar and a percent sign, each of which
        // means something in an Exec line. It is relative, so the entry must name it in full from
        // the working directory.
        var (code, output, _) = await Run("--register-links", "--data-dir", """my "$games" 100%""", "--server", "https://example.org/");
        Assert.Equal(OperatingSystem.IsLinux() ? 0 : 1, code);
        if (code != 0) return;
        string[] entry = File.ReadAllLines(Path.Combine(home, "applications", "tavolix.desktop"));
        Assert.Contains("MimeType=x-scheme-handler/tavolix;", entry);
        // Within quotes a desktop entry wants a backslash before " and $, and that backslash is
        // itself doubled in the file. A literal % becomes %%, while the %u at the end stays
        // single, as the link is put there.
        Assert.EndsWith($"""--data-dir "{home}/my \\"\\$games\\" 100%%" --server https://example.org %u""",
            entry.Single(line => line.StartsWith("Exec=")));
        Assert.Contains("To finish, run: xdg-mime default", output);
    }

    [Theory]
    // as builds registered it whose program had another name
    [InlineData("Exec=\"/old games/Tavolix.Desktop\" --data-dir \"/my games\" %u")]
    // as this one did before its folder was moved
    [InlineData("TryExec=/old games/Tavolix\nExec=\"/old games/Tavolix\" --data-dir \"/my games\" %u")]
    public void Links_whose_program_has_gone_start_this_one_with_the_options_that_were_registered(string start)
    {
        string mended = LinkRegistration.Mend($"[Desktop Entry]\n{start}\nCategories=Game;\n");
        // Mend runs inside the test's own process, so the path it writes is that of the test host
        // and not of the built program.
        Assert.StartsWith($"[Desktop Entry]\nTryExec={Environment.ProcessPath}\nExec=", mended);
        Assert.EndsWith(" --data-dir \"/my games\" %u\nCategories=Game;\n", mended);
        Assert.DoesNotContain("old games", mended);
        // Once the entry names a program that exists, mending it again must change nothing.
        Assert.Equal(mended, LinkRegistration.Mend(mended));
    }

    [Fact]
    public async Task Asked_to_go_a_second_time_it_still_stores_what_it_has_to()
    {
        if (OperatingSystem.IsWindows()) return;
        // A locked database makes the closing take its time.
        string database = Path.Combine(Directory.CreateDirectory(Path.Combine(home, "servers")).FullName, "tavolix.db");
        using var holder = new SqliteConnection($"Data Source={database};Pooling=false");
        holder.Open();
        // This begins with the write lock at once, and keeps it until the test returns, thus
        // through both requests to go.
        using var transaction = holder.BeginTransaction();
        using var program = Start("dummy", "--data-dir", home);
        // Once this message is taken, the program is up and reading its folder, so the signals do
        // not hit it halfway through its start.
        FolderLock.Tell(home, "");
        while (!FolderLock.IsHeard(home)) await Task.Delay(20);
        for (int asked = 0; asked < 2; asked++)
        {
            // Without an option, kill sends SIGTERM. The second one comes a second later, while
            // the closing may still wait for the database. Had the signal itself ended the
            // program, the exit code would not be 0.
            await Process.Start("kill", $"{program.Id}").WaitForExitAsync();
            await Task.Delay(1000);
        }
        await program.WaitForExitAsync();
        Assert.Equal(0, program.ExitCode);
    }

    // Without a search path it finds none of the desktop's tools, and so changes nothing for the user who runs the tests.
    async Task<(int Code, string Output, string Errors)> Run(params string[] arguments)
    {
        using var program = Start("none", arguments);
        // Both streams are read before the wait: a child that fills a pipe nobody empties would
        // block and never exit.
        var (output, errors) = (program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, await output, await errors);
    }

    /// <summary>
    /// The variables listed here replace or join those inherited from the test run. The display
    /// names SDL's video driver: "dummy" runs without a screen, "none" fails.
    /// </summary>
    Process Start(string display, params string[] arguments) => Process.Start(new ProcessStartInfo(executable, arguments)
    {
        WorkingDirectory = home,
        RedirectStandardOutput = true,
        RedirectStandardError = true,
        Environment =
        {
            ["XDG_DATA_HOME"] = home, ["LD_LIBRARY_PATH"] = home, ["PATH"] = "",
            ["SDL_VIDEO_DRIVER"] = display, ["SDL_AUDIO_DRIVER"] = "dummy", ["DISPLAY"] = ":none", ["DBUS_SESSION_BUS_ADDRESS"] = "",
        },
    })!;
}
