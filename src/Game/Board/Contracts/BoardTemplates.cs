/*
 * Each value is the constant's own identifier, taken with nameof. Renaming a constant therefore
 * changes the name a piece is looked up by, and a template registered under a literal string has
 * to be renamed along with it.
 */
namespace Tavolix.Board;

/// <summary>Names under which the pieces of the board are built.</summary>
public static class BoardTemplates
{
    public const string Level = nameof(Level);
    public const string LevelTutorialHandler = nameof(LevelTutorialHandler);
    public const string GrillNormal = nameof(GrillNormal);
    public const string GrillNonDelivery = nameof(GrillNonDelivery);
    public const string GrillSingle = nameof(GrillSingle);
    public const string GrillSpicy = nameof(GrillSpicy);
    public const string GrillSwitch = nameof(GrillSwitch);
    public const string GrillLockStep = nameof(GrillLockStep);
    public const string Conveyor = nameof(Conveyor);
    public const string Skewer = nameof(Skewer);
    public const string GrillLayer = nameof(GrillLayer);
}
