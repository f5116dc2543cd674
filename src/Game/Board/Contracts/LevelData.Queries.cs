/*
 * Answers questions about the food in a level and moves food from the grills to the belt. The
 * queries read grills and conveyor through Skewers, while TryFillConveyorData changes the records
 * in place, using TryGetRandomSkewerData to choose where to take from.
 */
namespace Tavolix.Board;

public sealed partial class LevelData
{
    const int MaxRecords = 500, Draws = 100;

    /// <summary>
    /// Evaluated afresh on each enumeration and yields the level's own records, so later changes to
    /// them show up.
    /// </summary>
    IEnumerable<SkewerData> GrillSkewers =>
        from grill in GrillDataArray from layer in grill.LayerDataArray from skewer in layer.SkewerDataArray select skewer;

    SkewerData[] ConveyorSkewers => ConveyorData?.ConveyorLayerData?.SkewerDataArray ?? [];

    internal IEnumerable<SkewerData> Skewers => GrillSkewers.Concat(ConveyorSkewers);

    internal static bool IsFood(int id) => id is >= 0 and < GameStaticData.SpecialSkewerIndex;

    /// <summary>How many sets of three the food makes.</summary>
    public int GetAllSkewerCount() => Skewers.Count(skewer => IsFood(skewer.SkewerID)) / 3;

    /// <summary>Whether all food can leave in threes. Errors are the ids that cannot, each as often as it occurs.</summary>
    public bool IsValid(out List<IGrouping<int, int>> errors)
    {
        // Takes one id beyond the limit so that an oversized level can be noticed: 501 ids give a
        // count of 501 and the result is false, even if no group is at fault.
        var ids = Skewers.Select(skewer => skewer.SkewerID).Where(id => id >= 0).Take(MaxRecords + 1).ToList();
        // Five skewers of one food leave 5 % 3 = 2, so that id is reported as a group of five. Ids
        // outside the food range are not checked.
        errors = [.. ids.Take(MaxRecords).GroupBy(id => id).Where(group => IsFood(group.Key) && group.Count() % 3 != 0)];
        return errors.Count == 0 && ids.Count <= MaxRecords;
    }

    /// <summary>
    /// A level without a conveyor counts as full. The length is tested because All is true for an
    /// empty array, which would make a belt without places look full.
    /// </summary>
    public bool IsFullConveyorData() =>
        ConveyorData is not { HasConveyor: true } || ConveyorSkewers.Length > 0 && ConveyorSkewers.All(skewer => skewer.SkewerID != -1);

    public bool CanUnlockAllGrillLockByOrder() =>
        GrillDataArray.All(grill => grill.GrillStartState != GrillState.LockByOrder || HasSkewerID(grill.OrderUnlockID));

    public bool HasSkewerID(int skewerID) => Skewers.Any(skewer => skewer.SkewerID == skewerID);

    /// <summary>Whether a shipper is called within the last five sets.</summary>
    public bool IsShipperIsCloseToEndLevel() => ShipperActive.Any(sets => sets != -1 && sets + 5 > GetAllSkewerCount());

    /// <summary>Moves skewers from the grills to the conveyor's empty places.</summary>
    public void TryFillConveyorData()
    {
        foreach (var place in ConveyorSkewers)
        {
            if (place.SkewerID != -1) continue;
            var drawn = TryGetRandomSkewerData();
            // Only the id moves; the packed, frozen and locked flags stay with their places. The
            // id must be copied before the source is set to -1, and an empty draw leaves this
            // place empty.
            place.SkewerID = drawn.SkewerID;
            drawn.SkewerID = -1;
        }
    }

    /// <summary>May be an empty place.</summary>
    public SkewerData TryGetRandomSkewerData()
    {
        // Grills without layers are left out because drawing from an empty list would index out of
        // range.
        var open = GrillDataArray.Where(grill => grill.GrillStartState != GrillState.LockByAds && grill.LayerDataArray.Length > 0).ToList();
        // This record belongs to no grill, so when no grill qualifies the caller can write to it
        // without changing the level.
        var pick = DefaultDataCreator.CreateDefaultSkewerData();
        for (int draw = 0; draw < Draws && open.Count > 0; draw++)
        {
            var layer = Any(Any(open).LayerDataArray).SkewerDataArray;
            if (layer.Length > 0) pick = Any(layer);
        }
        return pick;

        static T Any<T>(IReadOnlyList<T> list) => list[RandomSource.Shared.Range(0, list.Count)];
    }
}
