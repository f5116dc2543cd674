using System.Numerics;

namespace Tavolix.Board;

// What a level from a file has to be before a board is built from it.
public sealed partial class LevelData
{
    const int LayerSize = 3;
    /// <summary>In units of the world; a board is about ten across.</summary>
    const float Farthest = 1000;

    IEnumerable<GrillLayerData> Layers => GrillDataArray.SelectMany(grill => grill.LayerDataArray);

    /// <summary>Mends layers of the wrong length, gaps in the belt's stock, and food beside the one place of a small grill.</summary>
    public LevelData Tidied()
    {
        foreach (var grill in GrillDataArray.Where(grill => grill.GrillType == GrillType.Single))
            grill.LayerDataArray =
            [
                .. from layer in grill.LayerDataArray
                   from skewer in layer.SkewerDataArray.Where(IsTaken).DefaultIfEmpty(DefaultDataCreator.CreateDefaultSkewerData())
                   select new GrillLayerData { SkewerDataArray = [skewer] },
            ];
        foreach (var layer in Layers)
        {
            while (layer.SkewerDataArray.Length < LayerSize)
                layer.SkewerDataArray = [.. layer.SkewerDataArray, DefaultDataCreator.CreateDefaultSkewerData()];
            if (!layer.SkewerDataArray.Skip(LayerSize).Any(IsTaken)) layer.SkewerDataArray = layer.SkewerDataArray[..LayerSize];
        }
        ConveyorData?.ConveyorLayerData?.SkewerDataArray = [.. ConveyorSkewers.Where(IsTaken)];
        return this;
    }

    static bool IsTaken(SkewerData place) => place.SkewerID != -1;

    /// <summary>The length of the board's list of places. A grill has its slots even without a layer.</summary>
    int PlaceCount => ConveyorSkewers.Length + LayerSize * GrillDataArray.Sum(grill => Math.Max(grill.LayerDataArray.Length, 1));

    /// <summary>Says why the tidied level cannot be played; null when it can.</summary>
    public string? FindFault()
    {
        var shown = GrillDataArray.Where(grill => grill.GrillStartState != GrillState.None).ToList();
        if (shown.Count == 0) return "it has no grills";
        if (!GrillDataArray.All(grill => IsNear(grill.GrillPosition)) || ConveyorData is { HasConveyor: true } belt && !IsNear(belt.ConveyorPosition))
            return "a grill or the conveyor stands nowhere";
        if (!shown.All(grill => Enum.IsDefined(grill.GrillStartState))) return "a grill starts in an unknown state";
        if (Layers.Any(layer => layer.SkewerDataArray.Length > LayerSize)) return "a layer holds too much";
        if (PlaceCount > Level.MaxPlaces) return $"it has more than {Level.MaxPlaces} places";
        if (!Skewers.Any(skewer => IsFood(skewer.SkewerID))) return "it has no food";

        var onLids = shown.Where(grill => grill.GrillStartState == GrillState.LockByOrder).Select(grill => grill.OrderUnlockID);
        foreach (int id in Skewers.Where(IsTaken).Select(skewer => skewer.SkewerID).Concat(onLids))
            if (!SkewerSetGlobalConfig.Instance.TryGetSkewerSetConfig(id, out _)) return $"food {id} has no picture";
        return null;

        static bool IsNear(Vector3 position) => position.Length() < Farthest;   // false for NaN
    }
}
