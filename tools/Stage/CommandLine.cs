/*
 * Declares the options and commands of the stage's command line, parses the arguments and calls
 * the chosen command with its words and an Options record. Parsing comes first: the custom readers
 * turn text into values or add an error, and any error ends the run with 2 before a command
 * starts. Otherwise the command's action gathers its words, has Read fill the Options, and turns
 * the command's bool into 0 or 1. A UsageException thrown while a command runs also ends with 2.
 */
using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;
using Tavolix.Engine;

namespace Tavolix.Stage;

/// <summary>Reads the command line and runs the command that it names. Ends with 0 for success, 1 for failure and 2 for misuse.</summary>
sealed class CommandLine
{
    const int Misuse = 2;

    readonly Option<int?> level = new("--level") { HelpName = "N", Description = "The player's level" };
    readonly Option<string> levelFile =
        new("--level-file") { HelpName = "PATH", Description = "Any other level: stored, encoded or not, or as in content/levels" };
    /// <summary>
    /// The nullable type lets Read tell a missing option, which is null, from a given one and put
    /// the default in its place.
    /// </summary>
    readonly Option<(int, int)?> size = new("--size") { HelpName = "WxH", Description = "540x960 by default", CustomParser = ReadSize };
    readonly Option<string> language = new("--language") { HelpName = "CODE", Description = "The device's language, such as de or ru" };
    readonly Option<int?> seed = new("--seed") { HelpName = "N", Description = "Other chances; the same seed gives the same run" };
    readonly Option<string> dataFolder = new("--data-dir") { HelpName = "PATH", Description = "Keep the player's data here, not in a fresh folder" };
    readonly Option<double?> seconds = new("--seconds") { HelpName = "S", Description = "How long a shot waits before it is taken" };
    readonly Option<string> film = new("--film") { HelpName = "FOLDER", Description = "A script leaves a numbered picture of each step there" };
    readonly Option<DateTime?> now = new("--now") { HelpName = "DATE", Description = "Where all clocks begin, in UTC", CustomParser = ReadDate };
    readonly Option<bool> offline = new("--offline") { Description = "No network, no servers and no trusted time" };
    readonly Option<string> server = new("--server")
    { HelpName = "URL", Description = "Use the game's servers at this address instead of the built-in ones", CustomParser = ReadUrl };
    readonly Option<bool> developer = new("--developer") { Description = "Show the developer controls" };
    readonly Option<bool> serverDemo = new("--server-demo") { Description = "Play the server features' demonstration scenes instead of the game" };
    readonly Option<bool> moonCakes = new("--moon-cakes") { Description = "Solve levels as the moon cake festival rewrites them" };
    /// <summary>
    /// Kept as seconds per frame, not as the rate that was typed: ReadSteps has already turned it
    /// over.
    /// </summary>
    readonly Option<float[]> frameRate = new("--frame-rate")
    { HelpName = "N[,N..]", Description = "Frames a second, 60 by default. Several take turns: 125,17 is a stutter", CustomParser = ReadSteps };
    readonly Option<float?> pointerRate = new("--pointer-rate")
    { HelpName = "N", Description = "The pointer's reports a second, whatever the frames do; 60 by default", CustomParser = ReadStep };
    readonly Option<bool> haste = new("--haste") { Description = "Levels are played by a player who waits for nothing" };

    /// <param name="commands">By their usage, such as "play SCRIPT FILE?", where a question mark stands for what may be left out.</param>
    public int Run(string[] args, Dictionary<string, (string Description, Func<string[], Options, bool> Run)> commands)
    {
        var root = new RootCommand("Runs the game without a display.");
        Option[] options =
        [
            level, levelFile, size, language, seed, dataFolder, seconds, film, now, offline, server, developer, serverDemo, moonCakes,
            frameRate, pointerRate, haste,
        ];
        foreach (var option in options)
        {
            // Recursive makes the option valid after a command's name too, though it is added to
            // the root alone.
            option.Recursive = true;
            root.Add(option);
        }
        // The first word of the usage becomes the command's name, the others its arguments in that
        // order.
        foreach (var (usage, (description, run)) in commands) root.Add(Build(usage.Split(' '), description, run));

        // Without a replacer, a word that begins with @ is taken as it stands and not as the name
        // of a file holding more arguments.
        var parsed = root.Parse(args, new ParserConfiguration { ResponseFileTokenReplacer = null });
        if (parsed.Errors.Count > 0)
        {
            // With errors present, Invoke runs no command but reports them, here to the error
            // stream. Its own result is dropped so that misuse ends with 2 and not with the 1 that
            // stands for failure.
            parsed.Invoke(new InvocationConfiguration { Output = Console.Error });
            return Misuse;
        }
        // The library's handler would swallow exceptions, and the catch below would never see a
        // UsageException. Exceptions of other types leave this method.
        try { return parsed.Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false }); }
        catch (UsageException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return Misuse;
        }
    }

    /// <summary>
    /// For "play SCRIPT FILE?" this makes the command play with a required SCRIPT and an optional
    /// FILE, whose question mark is cut from the name.
    /// </summary>
    Command Build(string[] usage, string description, Func<string[], Options, bool> run)
    {
        var command = new Command(usage[0], description);
        // The list must be made here. A lazy query would create new arguments at each pass, and
        // the action would then look up values for arguments that the command does not hold.
        var words = usage[1..].Select(word =>
            new Argument<string>(word.TrimEnd('?')) { Arity = word.EndsWith('?') ? ArgumentArity.ZeroOrOne : ArgumentArity.ExactlyOne }).ToList();
        foreach (var word in words)
        {
            word.Validators.Add(static result =>
            {
                // A mistyped option would otherwise pass as the value of an argument: "--sede" in
                // the place of FILE is refused here instead of being taken for a file.
                if (result.Tokens is [{ Value: ['-', '-', ..] unknown }]) result.AddError($"'{unknown}' is no option.");
            });
            command.Add(word);
        }
        // An optional word that was left out reads as null and is dropped by OfType, so the
        // command gets a shorter array and has to check its length.
        command.SetAction(parsed => run([.. words.Select(parsed.GetValue).OfType<string>()], Read(parsed)) ? 0 : 1);
        return command;
    }

    /// <summary>
    /// Options that were not given fall back on a fresh Options, except the language, which is
    /// "en", and the clock, which begins at the present time.
    /// </summary>
    Options Read(ParseResult parsed)
    {
        var usual = new Options();
        var (width, height) = parsed.GetValue(size) ?? (usual.Width, usual.Height);
        // One flag, offline, sets both Online and Disconnected. BuiltInServers can stay true
        // beside a given address, because GameStage looks at Server first. An empty list of frame
        // rates counts as none given.
        return new Options
        {
            Width = width,
            Height = height,
            Level = parsed.GetValue(level),
            LevelFile = parsed.GetValue(levelFile),
            Language = parsed.GetValue(language) ?? "en",
            Seed = parsed.GetValue(seed) ?? usual.Seed,
            DataFolder = parsed.GetValue(dataFolder),
            Seconds = parsed.GetValue(seconds) ?? usual.Seconds,
            Film = parsed.GetValue(film),
            Clock = new DeviceClock(parsed.GetValue(now) ?? DateTime.UtcNow),
            Online = !parsed.GetValue(offline),
            Disconnected = parsed.GetValue(offline),
            Server = parsed.GetValue(server),
            BuiltInServers = true,
            Developer = parsed.GetValue(developer),
            ServerDemo = parsed.GetValue(serverDemo),
            MoonCakes = parsed.GetValue(moonCakes),
            FrameSteps = parsed.GetValue(frameRate) is [_, ..] given ? given : usual.FrameSteps,
            PointerStep = parsed.GetValue(pointerRate) ?? usual.PointerStep,
            Haste = parsed.GetValue(haste),
        };
    }

    /// <summary>
    /// Wants two whole numbers above zero around a small x: 540x960 gives (540, 960), while
    /// 540X960, 0x960 and 1x2x3 are refused.
    /// </summary>
    static (int, int)? ReadSize(ArgumentResult result) =>
        result.Tokens[0].Value.Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height) && width > 0
            && height > 0
            ? (width, height) : Refuse<(int, int)?>(result, "a size such as 540x960");

    /// <summary>
    /// A time without an offset is read as UTC, whatever the machine's zone. One with an offset is
    /// converted, so 18:00+02:00 becomes 16:00.
    /// </summary>
    static DateTime? ReadDate(ArgumentResult result) =>
        DateTimeOffset.TryParse(result.Tokens[0].Value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            ? date.UtcDateTime : Refuse<DateTime?>(result, "a date such as 2026-10-31T18:00");

    /// <summary>
    /// Turns rates into seconds: 125,17 becomes 0.008 and about 0.059. StepOf gives 0 for anything
    /// that is not a number from 1 to 1000, so one bad entry refuses the whole list.
    /// </summary>
    static float[]? ReadSteps(ArgumentResult result)
    {
        float[] steps = [.. result.Tokens[0].Value.Split(',').Select(StepOf)];
        return steps.All(step => step > 0) ? steps : Refuse<float[]>(result, "a frame rate such as 30, or several such as 125,17");
    }

    /// <summary>
    /// The same conversion for a single rate, where 0 from StepOf again means refusal: 125 gives
    /// 0.008, and 0.5 is refused.
    /// </summary>
    static float? ReadStep(ArgumentResult result) =>
        StepOf(result.Tokens[0].Value) is > 0 and var step ? step : Refuse<float?>(result, "a rate such as 125");

    /// <returns>0 for what is no rate.</returns>
    static float StepOf(string rate) => float.TryParse(rate, CultureInfo.InvariantCulture, out float number) && number is >= 1 and <= 1000 ? 1 / number : 0;

    /// <summary>
    /// Relative addresses and schemes other than http and https are refused. The text stays as
    /// typed but for slashes at its end.
    /// </summary>
    static string? ReadUrl(ArgumentResult result) =>
        Uri.TryCreate(result.Tokens[0].Value, UriKind.Absolute, out var url) && url.Scheme is "http" or "https"
            ? url.OriginalString.TrimEnd('/') : Refuse<string>(result, "a web address");

    /// <summary>
    /// The default that is returned never reaches a command, since the added error makes Run stop
    /// before Read. It lets each reader refuse within one expression.
    /// </summary>
    static T? Refuse<T>(ArgumentResult result, string wanted)
    {
        result.AddError($"'{result.Tokens[0].Value}' is not {wanted}.");
        return default;
    }
}

/// <summary>The words of a command make no sense together.</summary>
sealed class UsageException(string message) : Exception(message);
