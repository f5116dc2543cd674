using System.Diagnostics;
using Tavolix.Levels.Design;
using Tavolix.Levels.Play;

const string help = """
    Makes and checks the levels in content/levels.

      make N..M    builds these levels anew; those up to 10 are made by hand and stay
      list N..M    shows them as a table for the designers' spreadsheet
      propose N    proposes a layout for each level up to N, as the levels that stand have it
      check N..M   names every rule that a level breaks, and plays each eight times in the head
    """;
const int LastByHand = 10, Rehearsals = 8;
// Far from the seeds with which the maker has judged the levels.
const int FreshSeeds = 1000;

if (args is not [("make" or "list" or "propose" or "check") and var task, var range, ..] || range.Split("..") is not [var first, .. var rest]
    || !int.TryParse(first, out int from) || !int.TryParse(rest is [var last] ? last : first, out int to))
{
    Console.Error.WriteLine(help);
    return 2;
}

string content = ContentOf(Environment.CurrentDirectory);
int faults = 0;
var levels = Enumerable.Range(from, to - from + 1);
if (task == "make")
{
    var curve = new Curve(content);
    Parallel.ForEach(levels.Where(level => level > LastByHand), new ParallelOptions { MaxDegreeOfParallelism = 4 }, level =>
    {
        var clock = Stopwatch.StartNew();
        var plan = curve.At(level);
        if (LevelMaker.Make(plan) is not var (made, tried))
        {
            Interlocked.Increment(ref faults);
            Console.WriteLine($"level {level}: no board fits {plan}");
            return;
        }
        LevelFile.Write(content, level, made);
        Console.WriteLine($"level {level}: {made.Type}, {made.Grills.Length} grills, "
            + $"{made.ToData().GetAllSkewerCount()} sets, {made.Seconds} s, {made.Units()} "
            + $"({tried} boards in {clock.Elapsed.TotalSeconds:0.0} s)");
    });
}
else if (task == "list")
{
    var sheet = new LevelDesignCsvGenerate { Levels = [.. levels.Select(level => (level, LevelFile.Read(content, level).ToData()))] };
    sheet.LevelDataCsv();
    Console.Write(sheet.Output);
}
else if (task == "propose")
{
    var proposals = new EditorSkewerSelect(new EditorProposalReader(level =>
        File.Exists(LevelFile.Path(content, level)) ? LevelFile.Read(content, level).ToData() : null));
    proposals.Generate(to);
    Console.WriteLine(proposals.ProposalText());
}
else
{
    Parallel.ForEach(levels, new ParallelOptions { MaxDegreeOfParallelism = 4 }, level =>
    {
        var data = LevelFile.Read(content, level).ToData();
        string[] broken = [.. Rules.Broken(data, level)];
        var runs = Enumerable.Range(0, Rehearsals).Select(seed => Rehearsal.Play(data, FreshSeeds + seed)).ToList();
        int won = runs.Count(run => run.IsWon), late = runs.Count(run => run.LongestWait > 1);
        if (broken.Length > 0 || won == 0) Interlocked.Increment(ref faults);
        Console.WriteLine($"level {level}: won {won} of {Rehearsals}, {late} lost to a guest, {runs.Average(run => run.Seconds):0} s, "
            + $"{runs.Average(run => run.Moves / (double)Math.Max(run.Served, 1)):0.0} moves a set, "
            + $"longest wait {runs.Average(run => run.LongestWait):0.00}; {string.Join(", ", broken)}");
    });
}
return faults == 0 ? 0 : 1;

static string ContentOf(string folder) => Directory.Exists(Path.Combine(folder, "content/levels")) ? Path.Combine(folder, "content")
    : Path.GetDirectoryName(folder) is { } above ? ContentOf(above) : throw new DirectoryNotFoundException("Start this inside the project");
