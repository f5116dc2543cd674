using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>What never changes about a grill.</summary>
sealed record Station(GrillType Kind)
{
    public int Places { get; init; } = Kind == GrillType.Single ? 1 : 3;
    /// <summary>Skewers can only be taken from here, and nothing comes up: a stretch of the belt.</summary>
    public bool IsBelt { get; init; }
    /// <summary>Serving this food opens the lid.</summary>
    public int OpensFor { get; init; } = -1;
    public bool OpensByKey { get; init; }
    public Top[] Waiting { get; init; } = [];

    /// <summary>Whoever leaves a skewer here may not find it when it is needed.</summary>
    public bool IsFickle => IsBelt || Kind == GrillType.Switchable;
    public bool Serves => !IsBelt && Kind is not (GrillType.NonDelivery or GrillType.Single);
}

/// <summary>An order of whoever stands at the counter.</summary>
readonly record struct Wish(int Food, bool IsSpicy);

/// <summary>What a move has led to.</summary>
struct Outcome
{
    public int Served, Risen;
    /// <summary>Skewers taken from fickle stations, less those put there.</summary>
    public int Saved;
    /// <summary>Sets that somebody waits for, less those that were given away to nobody.</summary>
    public int Pleased;

    /// <summary>Something that cannot be undone, so that play always comes to an end.</summary>
    public readonly bool IsProgress => Served > 0 || Risen > 0 || Saved > 0;
}

/// <summary>A move of one skewer to another grill.</summary>
readonly record struct Step(int From, Piece Piece, int To);

/// <summary>The rules of the board without its pictures, its clock and its places.</summary>
sealed class Kitchen(Station[] stations)
{
    public Station[] Stations => stations;
    public Action<Wish>? Served { get; init; }
    public List<Wish> Wishes { get; init; } = [];
    /// <summary>Hardly more sets are left than somebody still wants.</summary>
    public bool IsScarce { get; init; }

    public void Do(Span<Top> tops, Step step, ref Outcome outcome)
    {
        tops[step.From].Remove(step.Piece);
        outcome.Saved += (stations[step.From].IsFickle ? 1 : 0) - (stations[step.To].IsFickle ? 1 : 0);
        if (step.Piece.IsKey && tops[step.To].Shut > 0) tops[step.To].Shut = 0;
        else tops[step.To].Add(step.Piece);
        // Nothing can follow unless one of the two grills is now empty or holds a set, or a key was moved.
        if (tops[step.From].IsEmpty || tops[step.To].IsSet || step.Piece.IsKey) Settle(tops, ref outcome);
    }

    /// <summary>Serves every set and brings up what waits below empty grills, until nothing happens any more.</summary>
    public void Settle(Span<Top> tops, ref Outcome outcome)
    {
        for (bool isCalm = false; !isCalm;)
        {
            isCalm = true;
            for (int i = 0; i < stations.Length; i++)
            {
                if (tops[i].Shut > 0 || stations[i].IsBelt) continue;
                if (stations[i].Serves && tops[i].IsSet)
                {
                    Serve(tops, i, ref outcome);
                    isCalm = false;
                }
                if (tops[i].IsEmpty && tops[i].Risen < stations[i].Waiting.Length)
                {
                    tops[i] = stations[i].Waiting[tops[i].Risen] with { Risen = (byte)(tops[i].Risen + 1) };
                    tops[i].Unwrap();
                    outcome.Risen++;
                    isCalm = false;
                }
            }
        }
    }

    /// <summary>Grill after grill in the signs of a level's file, "?" for what is hidden; then the wishes.</summary>
    public string Write(Top[] tops) => string.Join(" | ", stations.Zip(tops, static (station, top) =>
            (station.Kind == GrillType.Normal ? "" : $"{station.Kind} ") + (top.Shut > 0 ? "shut " : "")
                + string.Join(" / ", station.Waiting.Prepend(top)))
        .Concat(Wishes.Select(static wish => $"wanted: {wish.Food}{(wish.IsSpicy ? " spicy" : "")}")));

    void Serve(Span<Top> tops, int from, ref Outcome outcome)
    {
        int food = tops[from].First.Id;
        tops[from].Clear();
        outcome.Served++;
        Served?.Invoke(new Wish(food, stations[from].Kind == GrillType.Spicy));
        int pleased = IsScarce ? -1 : 0;
        foreach (var wish in Wishes)
            if (wish.Food == food) pleased = wish.IsSpicy == (stations[from].Kind == GrillType.Spicy) ? 1 : -1;
        outcome.Pleased += pleased;
        for (int i = 0; i < stations.Length; i++)
        {
            tops[i].Melt();
            if (tops[i].Shut is > 0 and < Top.Closed) tops[i].Shut--;
            else if (tops[i].Shut > 0 && stations[i].OpensFor == food) tops[i].Shut = 0;
        }
    }
}
