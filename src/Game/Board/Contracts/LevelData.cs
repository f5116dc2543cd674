using System.Numerics;

namespace Tavolix.Board;

// The names and the order of these properties are the form in which levels are stored.

public sealed partial class LevelData
{
    public Vector2Int LevelSize { get; set; }
    public GrillData[] GrillDataArray { get; set; } = [];
    public ConveyorData? ConveyorData { get; set; }
    /// <summary>After how many sets a shipper is called; -1 calls nobody.</summary>
    public int[] ShipperActive { get; set; } = [];
    public int[] CustomerActive { get; set; } = [];
    public bool ActiveGrillSpicy { get; set; }
}

public sealed class GrillData
{
    public Vector3 GrillPosition { get; set; }
    public GrillType GrillType { get; set; }
    public GrillState GrillStartState { get; set; }
    /// <summary>The skewer whose delivery opens the grill.</summary>
    public int OrderUnlockID { get; set; }
    /// <summary>How many deliveries open the grill.</summary>
    public int OrderUnlockCount { get; set; }
    /// <summary>The first fills the slots, the others wait beneath in this order.</summary>
    public GrillLayerData[] LayerDataArray { get; set; } = [];
}

public sealed class GrillLayerData
{
    public SkewerData[] SkewerDataArray { get; set; } = [];
}

public sealed class ConveyorData
{
    public bool HasConveyor { get; set; }
    public Vector3 ConveyorPosition { get; set; }
    public GrillLayerData? ConveyorLayerData { get; set; }
}

public sealed class SkewerData
{
    /// <summary>-1 for an empty place, also when the record leaves it out.</summary>
    public int SkewerID { get; set; } = -1;
    public bool IsPacked { get; set; }
    public bool IsFrozen { get; set; }
    public bool IsLocked { get; set; }
}
