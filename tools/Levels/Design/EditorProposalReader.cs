using Tavolix.Board;

namespace Tavolix.Levels.Design;

/// <summary>
/// Reads the levels that stand as letters, a letter a grill: B plain, P single, C spicy, K storage, F and E with a switching lid that starts open or
/// shut; D opens for a food, T after some sets, Q by an advert; X is an empty place and "I I I" the belt.
/// </summary>
sealed class EditorProposalReader(Func<int, LevelData?> standing)
{
    public const string Belt = "I I I";

    public ProposalLevelData? GetProposalLevelData(int level) =>
        standing(level) is { } data ? new() { Level = level, ProposalLayout = GetProposalLayout(data) } : null;

    /// <summary>One text a row, the top one first. The belt takes the last row's place.</summary>
    public static string[] GetProposalLayout(LevelData level)
    {
        string[] rows = [.. Rows(level).Select(row => row.TrimEnd())];
        if (rows.Length > 0 && level.ConveyorData is { HasConveyor: true }) rows[^1] = Belt;
        return rows;
    }

    public static IEnumerable<string> Rows(LevelData level) => Enumerable.Range(0, level.LevelSize.Y)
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
