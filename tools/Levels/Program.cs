/*
 * Checks a task word and a range of level numbers, looks for the content folder from the current
 * directory upwards, and hands both to LevelCommands. The bool that comes back becomes the exit
 * code, 0 for true and 1 for false, while arguments that do not fit end with 2.
 */
using Tavolix.Levels;

const string help = """
    Makes and checks the levels in content/levels.

      make N..M    builds these levels anew; those up to 10 are made by hand and stay
      list N..M    shows them as a table for the designers' spreadsheet
      propose N    proposes a layout for each level up to N, as the levels that stand have it
      check N..M   names every rule that a level breaks, and plays each eight times in the head
    """;

if (args is not [("make" or "list" or "propose" or "check") and var task, var range] || LevelsOf(range) is not { } levels)
{
    Console.Error.WriteLine(help);
    return 2;
}

var commands = new LevelCommands(ContentOf(Environment.CurrentDirectory), Console.Out);
// Propose takes the last number alone, so 5..30 asks it for the same as 30.
bool isSound = task switch
{
    "make" => commands.Make(levels),
    "list" => commands.List(levels),
    "propose" => commands.Propose(levels[^1]),
    _ => commands.Check(levels),
};
return isSound ? 0 : 1;

// A single number is both ends: 7 gives [7], while 0, 5..3 and 1..2..3 give null.
static int[]? LevelsOf(string range) =>
    range.Split("..") is { Length: <= 2 } ends && int.TryParse(ends[0], out int from) && int.TryParse(ends[^1], out int to) && 1 <= from && from <= to
        ? [.. Enumerable.Range(from, to - from + 1)]
        : null;

static string ContentOf(string folder) => Directory.Exists(Path.Combine(folder, "content/levels")) ? Path.Combine(folder, "content")
    : Path.GetDirectoryName(folder) is { } above ? ContentOf(above) : throw new DirectoryNotFoundException("Start this inside the project");
