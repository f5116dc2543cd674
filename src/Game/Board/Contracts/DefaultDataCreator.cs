/*
 * Builds new objects on every call, so filling in one record leaves the others untouched. Larger
 * records are put together from the smaller ones, down to places with id -1, which level queries
 * read as empty.
 */
namespace Tavolix.Board;

/// <summary>Blank records to begin a level with.</summary>
public static class DefaultDataCreator
{
    public static SkewerData CreateDefaultSkewerData() => new() { SkewerID = -1 };

    public static GrillLayerData CreateDefaultLayerData() => new()
    {
        SkewerDataArray = [CreateDefaultSkewerData(), CreateDefaultSkewerData(), CreateDefaultSkewerData()],
    };

    public static ConveyorData CreateDefaultConveyorData() => new() { HasConveyor = true, ConveyorLayerData = CreateDefaultLayerData() };

    public static GrillData CreateDefaultGrillData() => new()
    {
        GrillType = GrillType.Normal,
        GrillStartState = GrillState.Open,
        LayerDataArray = [CreateDefaultLayerData()],
    };
}
