using System.Numerics;

namespace Tavolix.Board;

// What a level from a file has to be before a board is built from it.
public sealed partial class LevelData
{
    const int LayerSize = 3;
    /// <summary>In units of the world; a board is about ten across.</summary>
    const float Farthest = 1000;

    IEnumerable<GrillLayerData> Layers => GrillDataArray.SelectMany(grill => grill.LayerDataArray);

    /// <summary>Fills short layers up with empty places.</summary>
    public LevelData WithFullLayers()
    {
        foreach (var layer in Layers)
            while (layer.SkewerDataArray.Length < LayerSize)
                layer.SkewerDataArray = [.. layer.SkewerDataArray, DefaultDataCreator.CreateDefaultSkewerData()];
        return this;
    }

    /// <summary>Says why the level cannot be played; null when it can.</summary>
    public string? FindFault()
    {
        var shown = GrillDataArray.Where(grill => grill.GrillStartState != GrillState.None).ToList();
        if (shown.Count == 0) return "it has no grills";
        if (!GrillDataArray.All(grill => IsNear(grill.GrillPosition)) || ConveyorData is { HasConveyor: true } belt && !IsNear(belt.ConveyorPosition))
            return "a grill or the conveyor stands nowhere";
        if (!shown.All(grill => Enum.IsDefined(grill.GrillStartState))) return "a grill starts in an unknown state";
        if (Layers.Any(layer => layer.SkewerDataArray.Skip(LayerSize).Any(skewer => skewer.SkewerID != -1))) return "a layer holds too much";
        if (!Skewers.Any(skewer => IsFood(skewer.SkewerID))) return "it has no food";

        var onLids = shown.Where(grill => grill.GrillStartState == GrillState.LockByOrder).Select(grill => grill.OrderUnlockID);
        foreach (int id in Skewers.Select(skewer => skewer.SkewerID).Where(id => id != -1).Concat(onLids))
            if (!SkewerSetGlobalConfig.Instance.TryGetSkewerSetConfig(id, out _)) return $"food {id} has no picture";
        return null;

        static bool IsNear(Vector3 position) => position.Length() < Farthest;   // false for NaN
    }
}
