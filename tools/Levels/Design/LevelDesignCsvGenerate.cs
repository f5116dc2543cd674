using Tavolix.Board;

namespace Tavolix.Levels.Design;

/// <summary>
/// One line a level for the designers' spreadsheet, its columns parted by tabs: number, layout, sets, skewers, wrapped, frozen,
/// and the counts at which riders and customers come.
/// </summary>
sealed class LevelDesignCsvGenerate
{
    public List<(int Number, LevelData Data)> Levels { get; init; } = [];
    public string Output { get; private set; } = "";

    public void LevelDataCsv() => Output = string.Concat(Levels.Select(level => GetLevelData(level.Number, level.Data) + "\n"));

    public static string GetLevelData(int number, LevelData level) => string.Join('\t', number, GetProposal(level),
        GetTotalSkewer(level) / 3, GetTotalSkewer(level), GetPackSkewer(level), GetIceSkewer(level), GetShipper(level), GetCustomer(level));

    /// <summary>The layout as a spreadsheet's formula, which shows the rows beneath each other in one cell.</summary>
    static string GetProposal(LevelData level)
    {
        var rows = EditorProposalReader.Rows(level).Where(row => !string.IsNullOrWhiteSpace(row));
        if (OnBelt(level) is not []) rows = rows.Append(EditorProposalReader.Belt + " ");
        return "=" + string.Join("&CHAR(10)&", rows.Select(row => $"\"{row}\""));
    }

    static int GetTotalSkewer(LevelData level) => OnGrills(level).Count() + OnBelt(level).Count(skewer => skewer.SkewerID >= 0);
    static int GetPackSkewer(LevelData level) => OnGrills(level).Count(skewer => skewer.IsPacked);
    static int GetIceSkewer(LevelData level) => OnGrills(level).Count(skewer => skewer.IsFrozen);
    static string GetShipper(LevelData level) => string.Join(',', level.ShipperActive);
    static string GetCustomer(LevelData level) => string.Join(',', level.CustomerActive);

    static IEnumerable<SkewerData> OnGrills(LevelData level) => level.GrillDataArray
        .SelectMany(grill => grill.LayerDataArray).SelectMany(layer => layer.SkewerDataArray).Where(skewer => skewer.SkewerID >= 0);

    static SkewerData[] OnBelt(LevelData level) =>
        level.ConveyorData is { HasConveyor: true, ConveyorLayerData: { } stock } ? stock.SkewerDataArray : [];
}
