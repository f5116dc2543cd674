using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Levels in a few signs. A text is a grill: its layers from the top, parted by "/", each with its skewers, "-" for an empty
/// place. A skewer's number may be followed by f (frozen), l (locked) or p (packed).
/// </summary>
static class LevelSketch
{
    const int Columns = 3;
    const float Width = 3.4f, Height = 3.6f;

    public static LevelData Of(params string[] grills) => new()
    {
        GrillDataArray = [.. grills.Select((grill, i) => Grill(grill, i))],
        ConveyorData = new ConveyorData(),
    };

    public static LevelData With(this LevelData level, int grill, Action<GrillData> change)
    {
        change(level.GrillDataArray[grill]);
        return level;
    }

    public static LevelData WithConveyor(this LevelData level, string skewers)
    {
        level.ConveyorData = new ConveyorData { HasConveyor = true, ConveyorPosition = new Vector3(0, -2 * Height, 0), ConveyorLayerData = Layer(skewers) };
        return level;
    }

    static GrillData Grill(string layers, int index) => new()
    {
        GrillPosition = new Vector3((index % Columns - 1) * Width, -(index / Columns) * Height, 0),
        GrillStartState = GrillState.Open,
        LayerDataArray = [.. layers.Split('/').Select(Layer)],
    };

    static GrillLayerData Layer(string skewers) =>
        new() { SkewerDataArray = [.. skewers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Skewer)] };

    static SkewerData Skewer(string sign) => sign == "-"
        ? new SkewerData { SkewerID = -1 }
        : new SkewerData
        {
            SkewerID = int.Parse(sign.TrimEnd('f', 'l', 'p')),
            IsFrozen = sign.Contains('f'),
            IsLocked = sign.Contains('l'),
            IsPacked = sign.Contains('p'),
        };
}
