/*
 * Checks a finished board against the rules for levels and yields a text for each one it breaks;
 * no text means the board passes. Broken first gathers skewers from grills and belt, then tests
 * stock, lids, ice, belt and guests in turn. It runs lazily, so LevelMaker, which only asks
 * whether there is Any, stops at the first breach. Draft spaces its guests by the same
 * LongestVisit that is tested here.
 */
using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>What every level keeps, whoever made it.</summary>
static class Rules
{
    /// <summary>Sets that leave while a customer stays.</summary>
    public const int LongestVisit = 7;
    const int MostSkewers = 500, MostInLayer = 3, FirstWithKinds = 10, MostOnBeltWithGuests = 6, FewestSpicy = 3;

    public static IEnumerable<string> Broken(LevelData level, int number)
    {
        var grills = level.GrillDataArray;
        // A missing conveyor or belt layer becomes an empty array, so the checks below need no
        // null test.
        var belt = level.ConveyorData?.ConveyorLayerData?.SkewerDataArray ?? [];
        var skewers = grills.SelectMany(grill => grill.LayerDataArray).SelectMany(layer => layer.SkewerDataArray).Concat(belt).ToList();
        int Count(int id) => skewers.Count(skewer => skewer.SkewerID == id);
        int sets = level.GetAllSkewerCount();
        var kinds = skewers.Where(IsFood).CountBy(skewer => skewer.SkewerID).ToList();

        if (!level.IsValid(out var errors)) yield return $"not in threes: {string.Join(", ", errors.Select(error => error.Key))}";
        // Two limits: the first leaves out entries with a negative id, the second counts every
        // entry.
        if (skewers.Count(skewer => skewer.SkewerID >= 0) > MostSkewers || skewers.Count > Level.MaxPlaces) yield return "too many skewers";
        if (grills.Any(grill => grill.LayerDataArray.Any(layer => layer.SkewerDataArray.Length > MostInLayer))) yield return "a layer is too long";
        // Keys count wherever they lie, on the belt as well as in any layer of a grill.
        if (grills.Count(grill => grill.GrillStartState == GrillState.LockByKey) > Count(GameStaticData.KeySkewerIndex))
            yield return "a key is missing";
        if (grills.Any(grill => grill is { GrillStartState: GrillState.LockByCount, OrderUnlockCount: < 1 })) yield return "a lid counts to nothing";
        if (!level.CanUnlockAllGrillLockByOrder()) yield return "a lid waits for food that is not there";
        if (grills.Any(grill => grill.GrillStartState == GrillState.LockByAds
            && grill.LayerDataArray.Any(layer => layer.SkewerDataArray.Any(skewer => skewer.SkewerID >= 0))))
            yield return "food lies under an advert";
        if (grills.Any(grill => grill.GrillStartState == GrillState.LockBySwitch && grill.GrillType != GrillType.Switchable))
            yield return "only switchable grills open by the clock";
        if (skewers.Any(skewer => skewer.IsFrozen) && belt.Length + grills.Sum(InReach) < EnoughToMelt(kinds.Count))
            yield return "a shuffle could leave too few sets to melt the ice";
        if (!level.IsFullConveyorData()) yield return "the belt has gaps";
        if (level.IsShipperIsCloseToEndLevel()) yield return "a rider comes too late";
        // With 20 sets, a customer may come after 13 at the latest, since 13 + 7 is still within
        // 20.
        if (level.CustomerActive.Any(after => after + LongestVisit > sets)) yield return "a customer comes too late";

        // Guests wish for whatever lies near the top, whether it can be reached or not, and wait 45 seconds for it.
        int[] visits = [.. level.CustomerActive.Concat(level.ShipperActive).Where(after => after > 0)];
        if (visits.Any(after => grills.Any(grill => grill.GrillStartState == GrillState.LockByCount && grill.OrderUnlockCount > after)))
            yield return "a guest comes while a lid still counts";
        if (visits is not [] && belt.Length > MostOnBeltWithGuests) yield return "the belt holds too much for guests";
        if (visits is not [] && level.ActiveGrillSpicy && grills.Count(grill => grill.GrillType == GrillType.Spicy) < FewestSpicy)
            yield return "too few spicy grills for spicy orders";
        if (visits is not [] && !level.ActiveGrillSpicy && grills.Any(grill => grill.GrillType == GrillType.Spicy))
            yield return "no guest takes what the spicy grills serve";

        if (number >= FirstWithKinds && kinds.Count(kind => kind.Value >= 3) < 3) yield return "fewer than three kinds";
    }

    /// <summary>The food that can be taken off a grill before any ice has melted or any lid has opened.</summary>
    static int InReach(GrillData grill)
    {
        // A switching lid counts as open here; grills in any other locked state add nothing.
        if (grill.GrillStartState is not (GrillState.Open or GrillState.LockBySwitch)) return 0;
        int ice = Array.FindIndex(grill.LayerDataArray, layer => layer.SkewerDataArray.Any(skewer => skewer.IsFrozen));
        // The first layer with ice still counts for its unfrozen food, but nothing deeper does:
        // ice at index 1 takes two layers. Without ice the index is -1 and all layers count.
        return grill.LayerDataArray.Take(ice < 0 ? grill.LayerDataArray.Length : ice + 1)
            .Sum(layer => layer.SkewerDataArray.Count(skewer => IsFood(skewer) && !skewer.IsFrozen));
    }

    /// <summary>So many skewers hold the sets that melt ice, however they are mixed: at worst two of each kind are left over.</summary>
    static int EnoughToMelt(int kinds) => 3 * SkewerFrozenStack.MaxFrozenStack - 2 + 2 * kinds;

    static bool IsFood(SkewerData skewer) => skewer.SkewerID is >= 0 and < GameStaticData.SpecialSkewerIndex;
}
