using Tavolix.Board;
using Tavolix.Foundation;
using Tavolix.Levels.Play;

namespace Tavolix.Levels.Design;

/// <summary>Builds boards to a plan, has them played, and keeps the one that fits best. The same plan always gives the same level.</summary>
static class LevelMaker
{
    const int FewestSets = 12, Candidates = 3, Tries = 80, Players = 6;
    const double SecondsPerMove = 1.25, SecondsPerSet = 0.9;
    const int ShortestTime = 90, LongestTime = 240;

    public static LevelSource? Make(Plan plan)
    {
        var fitting = new List<(LevelSource Level, double Strain, double Seconds)>();
        for (int attempt = 0; attempt < Tries && fitting.Count < Candidates; attempt++)
        {
            // A plan that asks for too much gives way little by little.
            var milder = plan with { Free = plan.Free + attempt / 12, Scatter = plan.Scatter * (1 - 0.5 * attempt / Tries) };
            var level = new Draft(milder, new Random((plan.Level * 100 + plan.Variant) * 100 + attempt)).Build();
            if (Rules.Broken(level.ToData(), plan.Level).Any()) continue;
            if (Judge(level) is { } judged) fitting.Add((level, judged.Strain, judged.Seconds));
        }
        if (fitting.Count == 0) return plan.Sets < FewestSets ? null : Make(plan with { Sets = plan.Sets * 4 / 5, Kinds = plan.Kinds * 4 / 5 });
        fitting.Sort(static (a, b) => a.Strain.CompareTo(b.Strain));
        var (chosen, _, seconds) = fitting[plan.Type switch { LevelType.Normal => plan.News != 0 ? 0 : fitting.Count / 2, _ => fitting.Count - 1 }];
        return chosen with { Seconds = Math.Clamp((int)Math.Round(seconds * plan.Ease / 5) * 5, ShortestTime, LongestTime) };
    }

    static (double Strain, double Seconds)? Judge(LevelSource level)
    {
        var data = level.ToData();
        double strain = 0, seconds = 0;
        for (int player = 0; player < Players; player++)
        {
            var played = Rehearsal.Play(data, player);
            if (!played.IsWon) return null;
            strain += (played.Moves + 3.0 * played.Tight) / played.Served;
            seconds = Math.Max(seconds, played.Moves * SecondsPerMove + played.Served * SecondsPerSet);
        }
        return (strain, seconds);
    }
}
