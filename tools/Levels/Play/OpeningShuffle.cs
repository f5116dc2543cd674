using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>What a shuffle at the very beginning makes of a level: with few grills open, it can be a dead end.</summary>
static class OpeningShuffle
{
    public const int Tries = 32, MostDeadEnds = 3;
    /// <summary>Whoever has served more has found a way on.</summary>
    const int FirstSets = 3;

    /// <summary>How often a hasty player comes to a stop at once.</summary>
    /// <param name="read">Gives the level anew each time.</param>
    public static int DeadEnds(Func<LevelData> read) => Enumerable.Range(0, Tries)
        .Count(seed => Rehearsal.Play(Shuffled(read(), new Random(seed)), seed) is { IsWon: false, Served: <= FirstSets });

    /// <summary>Without guests, whose patience is another matter. Food that opens a lid or frees a chained skewer stays in reach.</summary>
    static LevelData Shuffled(LevelData level, Random random)
    {
        level.CustomerActive = level.ShipperActive = [];
        var skewers = level.GrillDataArray.SelectMany(grill => grill.LayerDataArray).Append(level.ConveyorData?.ConveyorLayerData)
            .SelectMany(layer => layer?.SkewerDataArray ?? []).Where(skewer => Piece.Of(skewer).IsFood).ToList();
        int[] openers =
        [
            .. level.GrillDataArray.Where(grill => grill.GrillStartState == GrillState.LockByOrder).Select(grill => grill.OrderUnlockID),
            .. skewers.Where(skewer => skewer.IsLocked).Select(skewer => skewer.SkewerID),
        ];
        skewers.RemoveAll(skewer => openers.Contains(skewer.SkewerID));
        int[] kinds = [.. skewers.Select(skewer => skewer.SkewerID)];
        random.Shuffle(kinds);
        for (int i = 0; i < kinds.Length; i++) skewers[i].SkewerID = kinds[i];
        return level;
    }
}
