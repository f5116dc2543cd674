using Tavolix.Board;

namespace Tavolix.Levels.Design;

/// <summary>
/// One line a level, its columns parted by tabs, to see the whole curve in a spreadsheet: number, difficulty, seconds, layout, sets,
/// skewers, wrapped, frozen, riders, customers. In the layout a letter is a grill: B plain, P single, C spicy, K storage, F and E
/// with a switching lid that starts open or shut; D opens for a food, T after some sets, Q by an advert, Y by a key; I I I is the belt.
/// </summary>
static class LevelSheet
{
    public static string Line(int number, LevelSource source)
    {
        var level = source.ToData();
        var skewers = level.GrillDataArray.SelectMany(grill => grill.LayerDataArray).SelectMany(layer => layer.SkewerDataArray)
            .Where(skewer => skewer.SkewerID >= 0).ToList();
        int belt = level.ConveyorData?.ConveyorLayerData?.SkewerDataArray.Length ?? 0;
        return string.Join('\t', number, source.Type, source.Seconds, Layout(level), level.GetAllSkewerCount(), skewers.Count + belt,
            skewers.Count(skewer => skewer.IsPacked), skewers.Count(skewer => skewer.IsFrozen),
            string.Join(',', level.ShipperActive), string.Join(',', level.CustomerActive));
    }

    static string Layout(LevelData level)
    {
        var rows = level.GrillDataArray.GroupBy(grill => grill.GrillPosition.Y)
            .Select(row => (row.Key, string.Join(' ', row.OrderBy(grill => grill.GrillPosition.X).Select(Letter))));
        if (level.ConveyorData is { HasConveyor: true } belt) rows = rows.Append((belt.ConveyorPosition.Y, "I I I"));
        return string.Join(" / ", rows.OrderByDescending(row => row.Key).Select(row => row.Item2));
    }

    static char Letter(GrillData grill) => (grill.GrillType, grill.GrillStartState) switch
    {
        (GrillType.Single, _) => 'P',
        (GrillType.Spicy, _) => 'C',
        (GrillType.NonDelivery, _) => 'K',
        (GrillType.Switchable, GrillState.LockBySwitch) => 'E',
        (GrillType.Switchable, _) => 'F',
        (_, GrillState.LockByOrder) => 'D',
        (_, GrillState.LockByAds) => 'Q',
        (_, GrillState.LockByCount) => 'T',
        (_, GrillState.LockByKey) => 'Y',
        (_, GrillState.None) => 'X',
        _ => 'B',
    };
}
