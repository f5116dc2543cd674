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

    /// <summary>One text a row, the top one first. The belt takes the last of the level's rows.</summary>
    public static string[] GetProposalLayout(LevelData level)
    {
        var rows = Rows(level).Select(row => row.TrimEnd());
        return level.ConveyorData is { HasConveyor: true } ? [.. rows.Take(level.LevelSize.Y - 1), Belt] : [.. rows];
    }

    /// <summary>Grills of one height are a row, however many stand there.</summary>
    public static IEnumerable<string> Rows(LevelData level) => level.GrillDataArray
        .GroupBy(grill => grill.GrillPosition.Y).OrderByDescending(row => row.Key)
        .Select(row => string.Concat(row.OrderBy(grill => grill.GrillPosition.X).Select(Token)));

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
