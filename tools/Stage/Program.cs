/*
 * Maps each command to a handler that gets the words and the options and tells by its result
 * whether all went well. Most handlers do their work inside Try, which turns the expected
 * exceptions into a line on the error stream and a false. Play and TapAtRandom also catch a
 * StageException themselves, so that the report and the picture still follow a fault.
 */
using Tavolix.Engine;
using Tavolix.Stage;

return new CommandLine().Run(args, new()
{
    ["shot NAME FILE"] =
        ("Draw one window, or any other template such as Board", (words, options) => Try(() => Shots.Take(words[0], words[1], options))),
    ["shot-all FOLDER"] = ("Draw every window", (words, options) => ShootAll(words[0], options)),
    ["play SCRIPT FILE?"] = ($"Run the game by a script (a file, or the lines themselves), then draw it. The steps:\n{Script.Help}", Play),
    ["solve LEVELS?"] = ("Have a patient player play the levels N..M, or the --level-file, and say how each ended", Solve),
    ["monkey STEPS FILE?"] = ("Tap at random until something goes wrong, then draw it. Prints the windows that were reached", TapAtRandom),
    ["backend CALLS"] = (BackendSamples.Help, RunSamples),
});

static bool RunSamples(string[] words, Options options) => Try(() =>
{
    using var stage = new GameStage(options);
    stage.World.Logged += static (_, line) => Console.WriteLine(line);
    new BackendSamples(stage).Run(words[0]);
});

static bool ShootAll(string folder, Options options)
{
    Directory.CreateDirectory(folder);
    // Counts the failures instead of stopping at the first, so one window that cannot be drawn
    // does not keep the rest from their pictures.
    return Gallery.Windows.Where(name => !Gallery.IsBlank(name))
        .Count(name => !Try(() => Shots.Take(name, Path.Combine(folder, name + ".png"), options), $"{name}: ")) == 0;
}

static bool Play(string[] words, Options options) => Try(() =>
{
    using var stage = new GameStage(options);
    try
    {
        stage.StartGame();
        // A word that names no existing file is run as the script itself, and so is a mistyped
        // path.
        new Script(stage, Console.Out).Run(File.Exists(words[0]) ? File.ReadAllText(words[0]) : words[0]);
    }
    catch (StageException fault)
    {
        // Logged as an error of the game, it is reported together with those that may have caused it.
        Log.Error(fault.Message);
    }
    if (words is [_, var file]) stage.Shot(file);
});

static bool TapAtRandom(string[] words, Options options) => Try(() =>
{
    // Thrown before a stage exists. Try does not catch a UsageException, so it passes on to the
    // caller.
    if (!int.TryParse(words[0], out int steps)) throw new UsageException("monkey wants a number of steps");
    using var stage = new GameStage(options);
    var monkey = new Monkey(stage);
    stage.StartGame();
    try { monkey.Play(steps); }
    catch (StageException fault) { Log.Error(fault.Message); }
    foreach (var (window, times) in monkey.Reached) Console.WriteLine($"{times,5} {window}");
    if (words is [_, var file]) stage.Shot(file);
});

// A single number is a range of one: "5" splits into one part, which is both first and last.
// "3..7" gives 3 and 7, while "1..2..3" has three parts and ends as a usage error.
static bool Solve(string[] words, Options options) => (words, options.LevelFile) switch
{
    ([], { } file) => Solver.SolveFile(file, options),
    ([var range], _) when range.Split("..") is { Length: <= 2 } ends && int.TryParse(ends[0], out int from) && int.TryParse(ends[^1], out int to) =>
        Solver.SolveAll(from, to, options) == 0,
    _ => throw new UsageException("solve wants N..M or --level-file"),
};

static bool Try(Action work, string prefix = "")
{
    try
    {
        work();
        return true;
    }
    catch (Exception fault) when (fault is StageException or LoggedErrorException or IOException or UnauthorizedAccessException
        or InvalidDataException or System.Text.Json.JsonException)
    {
        Console.Error.WriteLine(prefix + fault.Message);
        return false;
    }
}
