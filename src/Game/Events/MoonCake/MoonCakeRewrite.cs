namespace Tavolix.Events;

/// <summary>Turns two kinds of a level's food into moon cakes.</summary>
public static class MoonCakeRewrite
{
    public const int FirstLevel = 10;
    const int SetSize = 3, FewestKinds = 3;

    /// <summary>A level with too few kinds to choose from stays as it is.</summary>
    public static void Apply(LevelData level)
    {
        var kinds = KindsByThirdOccurrence(level);
        // A kind with a chained skewer is left out: merged with another kind, its other skewers could be served without the chained one.
        kinds.RemoveAll(kind => level.Skewers.Any(skewer => skewer.SkewerID == kind && skewer.IsLocked));
        if (kinds.Count < FewestKinds) return;
        int[] chosen = [kinds[(int)MathF.Round(kinds.Count * 0.4f)], kinds[(int)MathF.Round(kinds.Count * 0.8f)]];

        foreach (var grill in level.GrillDataArray)
            if (grill.GrillStartState == GrillState.LockByOrder && chosen.Contains(grill.OrderUnlockID))
                grill.OrderUnlockID = GameStaticData.MoonCakeSkewerIndex;
        foreach (var skewer in level.Skewers)
            if (chosen.Contains(skewer.SkewerID))
                skewer.SkewerID = GameStaticData.MoonCakeSkewerIndex;
    }

    static List<int> KindsByThirdOccurrence(LevelData level)
    {
        var counts = new int[GameStaticData.SpecialSkewerIndex];
        var kinds = new List<int>();
        foreach (int id in level.Skewers.Select(static skewer => skewer.SkewerID).Where(LevelData.IsFood))
            if (++counts[id] == SetSize)
                kinds.Add(id);
        return kinds;
    }
}
