/*
 * Loads the templates of the board and makes levels, grills, belts, skewers and layers from them
 * on request. The first run starts the loading without awaiting it, so code that needs the
 * templates waits with WaitForAssetsLoadedAsync, which watches LoadProgress. A level asked for by
 * name is read, offered to OnCreatLevelData, tidied and checked before it is built, while a
 * LevelData that is passed in directly is only tidied. The other methods create a piece from its
 * template and give it its place or its data.
 */
using System.Numerics;
using System.Text.Json;

namespace Tavolix.Board;

/// <summary>Makes the pieces of the board from their templates, and a board from a level's file.</summary>
public sealed class FactoryManager : Singleton<FactoryManager>
{
    /// <summary>May change a level that was read from a file, before its board is built.</summary>
    public static ref Action<LevelData>? OnCreatLevelData => ref onCreatLevelData.Value;

    static readonly PerWorld<Action<LevelData>?> onCreatLevelData = new(() => null);

    public LazyLoadAsset<Level> LevelAsset { get; } = new(BoardTemplates.Level);
    public LazyLoadAsset<LevelTutorialHandler> LevelTutorialHandler { get; } = new(BoardTemplates.LevelTutorialHandler);
    public LazyLoadAsset<Grill> GrillNormalAsset { get; } = new(BoardTemplates.GrillNormal);
    public LazyLoadAsset<Grill> GrillNonDeliveryAsset { get; } = new(BoardTemplates.GrillNonDelivery);
    public LazyLoadAsset<Grill> GrillSingleAsset { get; } = new(BoardTemplates.GrillSingle);
    public LazyLoadAsset<Grill> GrillSpicyAsset { get; } = new(BoardTemplates.GrillSpicy);
    public LazyLoadAsset<Grill> GrillSwitchAsset { get; } = new(BoardTemplates.GrillSwitch);
    public LazyLoadAsset<GrillLockStep> GrillLockStepAsset { get; } = new(BoardTemplates.GrillLockStep);
    public LazyLoadAsset<Conveyor> ConveyorAsset { get; } = new(BoardTemplates.Conveyor);
    public LazyLoadAsset<Skewer> SkewerAsset { get; } = new(BoardTemplates.Skewer);
    public LazyLoadAsset<GrillLayer> GrillLayerAsset { get; } = new(BoardTemplates.GrillLayer);

    /// <summary>1 exactly when every template is there.</summary>
    public int LoadProgress { get; private set; }

    protected override void OnFirstRun() => LoadAssetsAsync(Life).Forget();

    public async Task LoadAssetsAsync(CancellationToken ct)
    {
        // Counts the templates that came back null. The loads run one after the other, so the
        // local function can raise the count without a lock.
        int missing = 0;
        await Load(LevelAsset);
        await Load(LevelTutorialHandler);
        await Load(GrillNormalAsset);
        await Load(GrillNonDeliveryAsset);
        await Load(GrillSingleAsset);
        await Load(GrillSpicyAsset);
        await Load(GrillSwitchAsset);
        await Load(GrillLockStepAsset);
        await Load(ConveyorAsset);
        await Load(SkewerAsset);
        await Load(GrillLayerAsset);
        // Set only after the last load, so it stays 0 until then. With none missing it becomes 1,
        // with one missing 0, with two -1; IsAllAssetsLoaded accepts nothing but 1.
        LoadProgress = 1 - missing;

        async ValueTask Load<T>(LazyLoadAsset<T> asset) where T : Component
        {
            if (await asset.LoadAssetAsync(ct) is null) missing++;
        }
    }

    public ValueTask WaitForAssetsLoadedAsync(CancellationToken ct) => Wait.Until(IsAllAssetsLoaded, ct);

    public bool IsAllAssetsLoaded() => LoadProgress == 1;

    /// <summary>Gives nothing, and says why in the log, when the file is missing or holds no level that can be played.</summary>
    public Level? CreateLevel(string levelDataAsset)
    {
        if (ReadLevel(levelDataAsset) is not { } levelData) return null;
        // Runs before tidying and the fault check, so that what a listener changes in the level is
        // tidied and checked as well.
        OnCreatLevelData?.Invoke(levelData);
        if (levelData.Tidied().FindFault() is not { } fault) return CreateLevel(levelData);
        Log.Error($"The level \"{levelDataAsset}\" cannot be played: {fault}");
        return null;
    }

    public Level CreateLevel(LevelData levelData) => LevelAsset.Create().WithLevelData(levelData.Tidied());

    /// <summary>
    /// Gives null after logging when the text cannot be read, is not valid JSON, or deserializes to
    /// null, as the JSON literal null does. Exceptions of other kinds pass on to the caller.
    /// </summary>
    public static LevelData? ReadLevel(string levelDataAsset)
    {
        try
        {
            if (DataSerializer.Deserialize<LevelData>(World.Current.Assets.Text($"levels/{levelDataAsset}")) is { } level) return level;
            Log.Error($"\"{levelDataAsset}\" is no level");
        }
        catch (Exception failure) when (failure is JsonException or IOException)
        {
            Log.Error(failure, $"The level \"{levelDataAsset}\" cannot be read");
        }
        return null;
    }

    public Grill CreateGrill(GrillData grillData, Node parent)
    {
        // Types without a template of their own, DragOnly among them, get the normal grill.
        var grill = (grillData.GrillType switch
        {
            GrillType.Single => GrillSingleAsset,
            GrillType.Spicy => GrillSpicyAsset,
            GrillType.NonDelivery => GrillNonDeliveryAsset,
            GrillType.Switchable => GrillSwitchAsset,
            _ => GrillNormalAsset,
        }).Create(parent);
        grill.Node.LocalPosition = grillData.GrillPosition;
        return grill;
    }

    public Conveyor CreateConveyor(ConveyorData data, Node parent)
    {
        var conveyor = ConveyorAsset.Create(parent);
        conveyor.Node.LocalPosition = data.ConveyorPosition;
        return conveyor;
    }

    public GrillLockStep CreateGrillLockStep(Vector3 position, Quaternion rotation, Node parent)
    {
        var grill = GrillLockStepAsset.Create(parent);
        // World position and rotation, unlike the local positions that grills and conveyor get, so
        // the parent's own place does not shift the piece. They are set after it has been attached
        // to the parent.
        grill.Node.Position = position;
        grill.Node.Rotation = rotation;
        return grill;
    }

    /// <summary>
    /// Skewers are created without a parent; the caller puts them in place, as Conveyor.AddSkewer
    /// does.
    /// </summary>
    public Skewer CreateSkewer(int skewerID) => SkewerAsset.Create().WithSkewerID(skewerID);
    public Skewer CreateSkewer(SkewerData skewerData) => SkewerAsset.Create().WithData(skewerData);
    public GrillLayer CreateGrillLayer(GrillLayerData data) => GrillLayerAsset.Create().WithGrillLayerData(data);
    public LevelTutorialHandler CreateLevelTutorialHandler(Node parent) => LevelTutorialHandler.Create(parent);
}
