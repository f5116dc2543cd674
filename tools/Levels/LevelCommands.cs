using System.Text.Json;
using Tavolix.Levels.Design;
using Tavolix.Levels.Play;

namespace Tavolix.Levels;

/// <summary>The tool's commands. Each prints a line a level, in their order, and returns whether all went well.</summary>
sealed class LevelCommands(string content, TextWriter output)
{
    const int LastByHand = 10, FirstShuffled = 7, Rehearsals = 8, AtOnce = 4;
    /// <summary>Far from the seeds with which the maker has judged the levels.</summary>
    const int FreshSeeds = 1000;

    public bool Make(int[] levels)
    {
        var curve = new Design.Curve(content);
        return ForEach(levels, level =>
        {
            if (level <= LastByHand) return (true, $"level {level}: made by hand, and stays");
            var plan = curve.At(level);
            if (LevelMaker.Make(plan) is not var (made, tried)) return (false, $"level {level}: no board fits {plan}");
            LevelFile.Write(content, level, made);
            return (true, $"level {level}: {made.Type}, {made.Grills.Length} grills, {made.ToData().GetAllSkewerCount()} sets, "
                + $"{made.Seconds} s, {made.Units()} ({tried} boards)");
        });
    }

    public bool List(int[] levels)
    {
        var standing = levels.Where(Exists).Select(level => (level, LevelFile.Read(content, level).ToData()));
        var sheet = new LevelDesignCsvGenerate { Levels = [.. standing] };
        sheet.LevelDataCsv();
        output.Write(sheet.Output);
        return sheet.Levels.Count > 0;
    }

    public bool Propose(int last)
    {
        var proposals = new EditorSkewerSelect(new EditorProposalReader(level => Exists(level) ? LevelFile.Read(content, level).ToData() : null));
        proposals.Generate(last);
        output.WriteLine(proposals.ProposalText());
        return true;
    }

    /// <summary>
    /// A level fails when it breaks a rule, when no rehearsal wins it within its time, or when a shuffle at its beginning is often
    /// a dead end.
    /// </summary>
    public bool Check(int[] levels) => ForEach(levels, level =>
    {
        var source = LevelFile.Read(content, level);
        var data = source.ToData();
        string[] broken = [.. Rules.Broken(data, level)];
        var runs = Enumerable.Range(0, Rehearsals).Select(seed => Rehearsal.Play(data, FreshSeeds + seed)).ToList();
        int slow = runs.Count(run => run.IsWon && source.Seconds > 0 && run.Seconds > source.Seconds);
        int won = runs.Count(run => run.IsWon) - slow, late = runs.Count(run => run.LongestWait > 1);
        int deadEnds = level < FirstShuffled ? 0 : OpeningShuffle.DeadEnds(source.ToData);
        return (broken is [] && won > 0 && deadEnds <= OpeningShuffle.MostDeadEnds,
            $"level {level}: won {won} of {Rehearsals}, {late} lost to a guest, {slow} to the clock, "
            + $"{runs.Average(run => run.Seconds):0} of {source.Seconds} s, "
            + $"{runs.Average(run => run.Moves / (double)Math.Max(run.Served, 1)):0.0} moves a set, "
            + $"longest wait {runs.Average(run => run.LongestWait):0.00}, "
            + $"{deadEnds} of {OpeningShuffle.Tries} shuffles a dead end; {string.Join(", ", broken)}");
    });

    bool Exists(int level) => File.Exists(LevelFile.Path(content, level));

    /// <summary>A file that is missing or has a slip in it fails its own level only.</summary>
    bool ForEach(int[] levels, Func<int, (bool IsSound, string Line)> work)
    {
        bool areSound = true;
        var results = levels.AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(Try);
        foreach (var (isSound, line) in results)
        {
            output.WriteLine(line);
            areSound &= isSound;
        }
        return areSound;

        (bool, string) Try(int level)
        {
            try { return work(level); }
            catch (Exception failure) when (failure is IOException or JsonException) { return (false, $"level {level}: {failure.Message}"); }
        }
    }
}
