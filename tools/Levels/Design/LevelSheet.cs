using Tavolix.Board;

namespace Tavolix.Levels.Design;

/// <summary>
/// One line a level for the designers' spreadsheet, its columns parted by tabs: number, layout, sets, skewers, wrapped, frozen,
/// and the counts at which riders and customers come.
/// </summary>
static class LevelSheet
{
    public static string Line(int number, LevelData level)
    {
        var skewers = level.GrillDataArray.SelectMany(grill => grill.LayerDataArray).SelectMany(layer => layer.SkewerDataArray)
            .Where(skewer => skewer.SkewerID >= 0).ToList();
        int total = skewers.Count;
        if (level.ConveyorData is { HasConveyor: true } belt) total += belt.ConveyorLayerData!.SkewerDataArray.Count(skewer => skewer.SkewerID >= 0);
        return string.Join('\t', number, LayoutCode.Formula(level), total / 3, total,
            skewers.Count(skewer => skewer.IsPacked), skewers.Count(skewer => skewer.IsFrozen),
            string.Join(',', level.ShipperActive), string.Join(',', level.CustomerActive));
    }
}
