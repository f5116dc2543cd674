using Tavolix.Board;
using Tavolix.Foundation;
using Tavolix.Levels.Play;

namespace Tavolix.Levels.Design;

/// <summary>
/// Builds boards to a plan, has them played with their guests, and keeps a fair one that fits. Fair is a board that a hasty player
/// wins every time, whatever the guests wish for, and never at the last moment. The same plan always gives the same level.
/// </summary>
static class LevelMaker
{
    const int Candidates = 3, Tries = 120, FirstRuns = 4, AllRuns = 32, ShortestTime = 90, LongestTime = 300;
    /// <summary>The attempts from which a plan goes without these.</summary>
    const int NoSpicyOrdersFrom = 24, NoCustomersFrom = 36, NoGuestsFrom = 60;
    /// <summary>Of a guest's patience: at most in any run, and for the longest wait of a run on average.</summary>
    const double LongestWait = 0.75, UsualWait = 0.4;

    sealed record Trial(LevelSource Level, List<Rehearsal.Result> Runs)
    {
        public double Strain => Runs.Average(run => (run.Moves + 3.0 * run.Tight) / run.Served);
    }

    /// <summary>The level, and how many boards were tried for it.</summary>
    public static (LevelSource Level, int Tried)? Make(Plan plan)
    {
        var fitting = new List<Trial>();
        for (int attempt = 0; attempt < Tries; attempt++)
        {
            var trial = new Trial(new Draft(Milder(plan, attempt), new Random(plan.Level * 1000 + attempt)).Build(), []);
            if (Rules.Broken(trial.Level.ToData(), plan.Level).Any() || !trial.Level.Units().HasFlag(plan.News | plan.Theme)) continue;
            if (IsFair(trial, FirstRuns)) fitting.Add(trial);
            if (fitting.Count < Candidates) continue;

            fitting.Sort(static (a, b) => a.Strain.CompareTo(b.Strain));
            var chosen = fitting[plan.News != 0 ? 0 : plan.Type == LevelType.Normal ? Candidates / 2 : Candidates - 1];
            fitting.Remove(chosen);
            if (!IsFair(chosen, AllRuns) || OpeningShuffle.DeadEnds(chosen.Level.ToData) > OpeningShuffle.MostDeadEnds) continue;
            int seconds = Math.Clamp((int)Math.Round(chosen.Runs.Average(run => run.Seconds) / plan.Pressure / 5) * 5, ShortestTime, LongestTime);
            // The upper bound may have cut the limit below what a run needs.
            if (chosen.Runs.TrueForAll(run => run.Seconds < seconds)) return (chosen.Level with { Seconds = seconds }, attempt + 1);
        }
        return null;
    }

    /// <summary>A plan that asks for too much gives way little by little: first what guests ask, then guests, and room only a little.</summary>
    static Plan Milder(Plan plan, int attempt)
    {
        var unwanted = attempt < NoCustomersFrom ? 0 : attempt < NoGuestsFrom ? SpecialUnitContainer.CustomerDelivery : Plan.Guests;
        return plan with
        {
            SpicyOrders = plan.SpicyOrders && attempt < NoSpicyOrdersFrom,
            Units = plan.Units & ~unwanted | plan.News | plan.Theme,
            Free = plan.Free + Math.Min(attempt / 10, 2) + attempt / 40,
            Scatter = plan.Scatter * (1 - 0.7 * attempt / Tries),
        };
    }

    /// <summary>Plays on until there are so many runs.</summary>
    static bool IsFair(Trial trial, int runs)
    {
        var level = trial.Level.ToData();
        while (trial.Runs.Count < runs)
        {
            trial.Runs.Add(Rehearsal.Play(level, seed: trial.Runs.Count));
            if (trial.Runs[^1] is { IsWon: false } or { LongestWait: > LongestWait }) return false;
        }
        return trial.Runs.Average(run => run.LongestWait) <= UsualWait;
    }
}
