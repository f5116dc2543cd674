namespace Tavolix.Board;

/// <summary>Levels in a few signs: a text for each grill, written as in the files of levels.</summary>
static class LevelSketch
{
    const int Columns = 3;
    const float Width = 3.4f, Height = 3.6f;

    public static LevelData Of(params string[] grills) => new LevelSource
    {
        Seconds = 0,
        Grills = [.. grills.Select((food, i) => new GrillSource { At = [(i % Columns - 1) * Width, -(i / Columns) * Height], Food = food })],
    }.ToData();

    public static LevelData With(this LevelData level, int grill, Action<GrillData> change)
    {
        change(level.GrillDataArray[grill]);
        return level;
    }

    /// <summary>The clock opens it.</summary>
    public static LevelData WithClosedLid(this LevelData level, int grill) =>
        level.With(grill, data => data.GrillType = GrillType.Switchable).With(grill, data => data.GrillStartState = GrillState.LockBySwitch);

    public static LevelData WithConveyor(this LevelData level, string food)
    {
        level.ConveyorData = new BeltSource { At = [0, -2 * Height], Food = food }.ToData();
        return level;
    }
}
