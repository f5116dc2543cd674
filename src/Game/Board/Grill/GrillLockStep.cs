namespace Tavolix.Board;

/// <summary>A grill whose slots are opened one by one, each from under a small lid.</summary>
public sealed class GrillLockStep : Grill
{
    public GrillLid[] GrillLidGroup { get; set; } = [];
    /// <summary>The next slot to open.</summary>
    public int CurrentUnlockStep { get; private set; }
}
