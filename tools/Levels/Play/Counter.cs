using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>The guests of a rehearsal: they come, wish and wait by the rules of the real ones.</summary>
/// <param name="inReach">Gives the kinds of which a set lies on the grills and in the next so many layers.</param>
sealed class Counter(LevelData level, Random random, Func<int, int[]> inReach)
{
    const double SecondsPerWish = 45, WalkIn = 1, Thinking = 3, WalkOut = 2.5;

    int served, roundsLeft, wishesARound;
    /// <summary>When the guest asks next, or has gone.</summary>
    double due;
    double asked, allowed;

    public List<Wish> Wishes { get; } = [];
    /// <summary>The largest part of a guest's patience that was used. Above 1 the level is lost.</summary>
    public double LongestWait { get; private set; }
    public bool IsContent => roundsLeft == 0 && Wishes.Count == 0;

    public bool IsScarce => !IsContent && wishesARound == 1 && level.GetAllSkewerCount() - served <= roundsLeft + 2;

    public void Serve(Wish set, double now)
    {
        served++;
        if (Wishes.Remove(set) && Wishes.Count == 0) due = now + (roundsLeft > 0 ? Thinking : WalkOut);
        if (!IsContent || now < due) return;
        if (level.ShipperActive.Contains(served))
        {
            roundsLeft = 1;
            wishesARound = random.Next(1, 4);
            due = now + WalkIn;
        }
        else if (level.CustomerActive.Contains(served))
        {
            roundsLeft = random.Next(2, 4);
            wishesARound = 1;
            due = now + WalkIn;
        }
    }

    public void WaitUntil(double now)
    {
        if (Wishes.Count == 0 && roundsLeft > 0 && now >= due) Ask();
        if (Wishes.Count > 0) LongestWait = Math.Max(LongestWait, (now - asked) / allowed);
    }

    void Ask()
    {
        int[] kinds = inReach(random.Next(100) < served ? 2 : 1);
        if (kinds is []) kinds = inReach(int.MaxValue);
        if (kinds is []) return;
        random.Shuffle(kinds);
        Wishes.AddRange(kinds.Take(wishesARound).Select(kind => new Wish(kind, level.ActiveGrillSpicy && random.Next(2) == 0)));
        asked = due;
        allowed = Wishes.Count * SecondsPerWish;
        roundsLeft--;
    }
}
