namespace Tavolix.Levels.Play;

/// <summary>The belt of a rehearsal: its slots move on by one place at a time, and half of them are within reach.</summary>
sealed class Belt(List<Piece> stock, Random random)
{
    const int Slots = 6, FirstInReach = 1, SlotsInReach = 3, EmptyLaps = 30;
    const double SecondsAPlace = 2.5;

    readonly List<Piece> slots = [.. new Piece[Slots]];
    int turns;

    public IEnumerable<Piece> All => stock.Concat(slots);
    public Top InReach => Top.Of(slots.GetRange(FirstInReach, SlotsInReach));

    public void Take(Piece piece) => slots[slots.IndexOf(piece, FirstInReach)] = default;

    public void RunUntil(double now)
    {
        for (; turns * SecondsAPlace < now; turns++)
        {
            if (!slots[^1].IsNone) stock.Add(slots[^1]);
            slots.RemoveAt(Slots - 1);
            slots.Insert(0, stock.Count == 0 || random.Next(100) < EmptyLaps ? default : stock[random.Next(stock.Count)]);
            stock.Remove(slots[0]);
        }
    }
}
