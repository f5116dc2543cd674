using Tavolix.Board;

namespace Tavolix.Levels.Design;

/// <summary>
/// A board in letters, a letter a grill: B plain, P single, C spicy, K storage, F and E with a switching lid that starts open or
/// shut; D opens for a food, T after some sets, Q by an advert; X is an empty place and "I I I" the belt.
/// </summary>
static class LayoutCode
{
    const string Belt = "I I I";

    /// <summary>One text a row, the top one first. The belt takes the last row's place.</summary>
    public static string[] Layout(LevelData level)
    {
        string[] rows = [.. Rows(level).Select(row => row.TrimEnd())];
        if (rows.Length > 0 && level.ConveyorData is { HasConveyor: true }) rows[^1] = Belt;
        return rows;
    }

    /// <summary>The same as a spreadsheet's formula, which shows the rows beneath each other in one cell.</summary>
    public static string Formula(LevelData level)
    {
        var rows = Rows(level).Where(row => !string.IsNullOrWhiteSpace(row));
        if (level.ConveyorData is { HasConveyor: true, ConveyorLayerData.SkewerDataArray.Length: > 0 }) rows = rows.Append(Belt + " ");
        return "=" + string.Join("&CHAR(10)&", rows.Select(row => $"\"{row}\""));
    }

    static IEnumerable<string> Rows(LevelData level) => Enumerable.Range(0, level.LevelSize.Y)
        .Select(row => string.Concat(level.GrillDataArray.Skip(row * level.LevelSize.X).Take(level.LevelSize.X).Select(Token)));

    static string Token(GrillData grill) => (grill.GrillType, grill.GrillStartState) switch
    {
        (GrillType.Normal, GrillState.None) => "X ",
        (GrillType.Normal, GrillState.Open) => "B ",
        (GrillType.Normal, GrillState.LockByOrder) => "D ",
        (GrillType.Normal, GrillState.LockByAds) => "Q ",
        (GrillType.Normal, GrillState.LockByCount) => "T ",
        (GrillType.Single, _) => "P ",
        (GrillType.Spicy, _) => "C ",
        (GrillType.NonDelivery, _) => "K ",
        (GrillType.Switchable, GrillState.Open) => "F ",
        (GrillType.Switchable, GrillState.LockBySwitch) => "E ",
        _ => "",
    };
}
