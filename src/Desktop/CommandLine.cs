/*
 * Turns the program's arguments into an Arguments record and hands it to the caller's start
 * function, whose result becomes the exit code. Run declares the options, attaches the checks that
 * Require builds, and parses once. Mistakes, help and version end in Run without a call of start;
 * for help and mistakes, AnswerTo collects the library's own output as text for Starter to show.
 */
using System.CommandLine;
using System.CommandLine.Help;
using System.CommandLine.Parsing;
using Tavolix.Foundation;

namespace Tavolix.Desktop;

/// <summary>What the command line asks for.</summary>
/// <param name="Server">Without a closing slash.</param>
sealed record Arguments(string? DataFolder, string? Server, bool Developer, string? Link)
{
    public bool ServerDemo { get; init; }
    public bool RegisterLinks { get; init; }
    /// <summary>Makes this the <see cref="ReminderProgram"/>.</summary>
    public string? ReminderTicket { get; init; }
    /// <summary>The reminder that the player clicked to get here.</summary>
    public int? FromReminder { get; init; }
}

/// <summary>Reads the command line. Help, version and mistakes are answered here, before anything is opened or made.</summary>
static class CommandLine
{
    const string LinkStart = "tavolix://";
    const int Misuse = 2;

    public static int Run(string[] args, Func<Arguments, int> start)
    {
        var version = new Option<bool>("--version") { Description = "Show the game's version" };
        var dataFolder = new Option<string>("--data-dir") { HelpName = "PATH", Description = "Keep the save and the log in this folder" };
        var server = new Option<string>("--server") { HelpName = "URL", Description = "Use the servers at this address, not the built-in ones" };
        var developer = new Option<bool>("--developer") { Description = "Show the developer controls" };
        var demo = new Option<bool>("--server-demo") { Description = "With --developer: open the server features' demonstration scenes" };
        var registerLinks = new Option<bool>("--register-links") { Description = $"Have the desktop open {LinkStart} links with this program" };
        // The program passes these two to itself.
        var remind = new Option<string>("--remind") { Hidden = true };
        var fromReminder = new Option<int?>("--from-reminder") { Hidden = true };
        var link = new Argument<string>("link") { Arity = ArgumentArity.ZeroOrOne, Description = $"A {LinkStart} link to follow" };
        // A leading hyphen is refused so that a mistyped option after --data-dir is not taken for
        // a folder's name.
        dataFolder.Validators.Add(Require(path => path != "" && !path.StartsWith('-'), "a path"));
        server.Validators.Add(Require(url => Uri.TryCreate(url, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https", "a web address"));
        // A mistyped option such as --develper ends up in this argument too, which is why the
        // message speaks of both.
        link.Validators.Add(Require(text => text.StartsWith(LinkStart, StringComparison.OrdinalIgnoreCase), $"an option or a {LinkStart} link"));

        // A plain Command, unlike RootCommand, brings no help or version option of its own, so
        // both are listed here.
        var command = new Command(GameProgram.Name, "Sort the skewers on the street's grills.")
        {
            link, dataFolder, server, developer, demo, registerLinks, remind, fromReminder, version, new HelpOption(),
        };
        // Without a replacer, an argument that begins with @ is taken as it stands, not as the
        // name of a file with more arguments.
        var parsed = command.Parse(args, new ParserConfiguration { ResponseFileTokenReplacer = null });
        // Help goes before mistakes and version: --help beside a bad --server still prints the
        // help and gives 0.
        bool wantsHelp = parsed.Action is HelpAction;
        if (!wantsHelp && parsed.Errors.Count > 0) return Starter.Fail(AnswerTo(parsed), Misuse);
        // Trimming comes after the check and removes all closing slashes; without --server the
        // value stays null. The demo counts only together with --developer.
        if (!wantsHelp && !parsed.GetValue(version))
            return start(new(parsed.GetValue(dataFolder), parsed.GetValue(server)?.TrimEnd('/'), parsed.GetValue(developer), parsed.GetValue(link))
            {
                ServerDemo = parsed.GetValue(developer) && parsed.GetValue(demo),
                RegisterLinks = parsed.GetValue(registerLinks),
                ReminderTicket = parsed.GetValue(remind),
                FromReminder = parsed.GetValue(fromReminder),
            });
        Starter.Tell(wantsHelp ? AnswerTo(parsed) : GameVersion.Text);
        return 0;
    }

    /// <summary>The help, below what is wrong.</summary>
    static string AnswerTo(ParseResult parsed)
    {
        // Invoke runs the action that parsing chose, either the help or the report of errors. Both
        // streams go to one writer, so their order is kept.
        using var words = new StringWriter();
        parsed.Invoke(new InvocationConfiguration { Output = words, Error = words });
        return words.ToString().TrimEnd();
    }

    /// <summary>
    /// An omitted link has no tokens and so passes; each bad token adds an error of its own.
    /// </summary>
    static Action<SymbolResult> Require(Func<string, bool> isValid, string what) => result =>
    {
        foreach (var token in result.Tokens)
            if (!isValid(token.Value)) result.AddError($"'{token.Value}' is not {what}.");
    };
}
