namespace Tavolix.Board;

/// <summary>Names under which the pieces of grills are built.</summary>
public static class BoardTemplates
{
    public const string GrillNormal = "GrillNormal";
    public const string GrillNonDelivery = "GrillNonDelivery";
    public const string GrillSingle = "GrillSingle";
    public const string GrillSpicy = "GrillSpicy";
    public const string GrillSwitch = "GrillSwitch";
    public const string GrillLockStep = "GrillLockStep";
    public const string Skewer = "Skewer";
    public const string GrillLayer = "GrillLayer";
}
