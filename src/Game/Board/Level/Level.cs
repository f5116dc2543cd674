/*
 * Holds the board from building to the end of the level. WithLevelData creates the grills and the
 * conveyor, and the first run calls LoadLevel, which fills them from the same data and resets the
 * counters. After that the class mostly reacts: global events ask it to check for the end or to
 * restart the idle hint, and delivery code can compare the number of delivered sets with the
 * level's thresholds. GrillArray and LevelData.GrillDataArray are matched by index, so neither may
 * be reordered alone.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>The board of the level being played: its grills, its conveyor, and what they hold together.</summary>
public sealed partial class Level : CachedComponent
{
    public LevelData LevelData { get; private set; } = new();
    /// <summary>In the order of the level's records.</summary>
    public Grill[] GrillArray { get; private set; } = [];
    public Conveyor? Conveyor { get; private set; }
    /// <summary>Sets delivered so far.</summary>
    public ReactiveValue<int> SkewerResolveCount { get; private set; } = new();
    /// <summary>Sets that the level holds.</summary>
    public int AllSkewerCount { get; private set; }

    public bool ActiveGrillSpicy => LevelData.ActiveGrillSpicy;

    /// <summary>
    /// Stops at the first unfinished grill; a board without grills counts as complete.
    /// </summary>
    public bool IsAllGrillComplete
    {
        get
        {
            foreach (var grill in GrillArray)
                if (!grill.IsComplete()) return false;
            return true;
        }
    }

    /// <summary>Builds the board. It is set up when it first runs.</summary>
    public Level WithLevelData(LevelData levelData)
    {
        var factory = FactoryManager.Instance;
        LevelData = levelData;
        GrillArray = [.. levelData.GrillDataArray.Select(grill => factory.CreateGrill(grill, Node))];
        if (levelData.ConveyorData is { HasConveyor: true } conveyor) Conveyor = factory.CreateConveyor(conveyor, Node);
        return this;
    }

    protected override void OnCreated()
    {
        GameGlobalEvent.CheckWin += CheckWinCondition;
        GameGlobalEvent.DelaySuggestion += DelaySuggestion;
    }

    protected override void OnFirstRun() => LoadLevel();

    protected override void OnDestroyed()
    {
        // These events are static and would go on calling a destroyed level, so whatever is
        // subscribed has to be taken off here.
        GameGlobalEvent.CheckWin -= CheckWinCondition;
        GameGlobalEvent.DelaySuggestion -= DelaySuggestion;
        GamePlayEvent.OnSelectSkewer -= FinishArrival;
        DeactivateSuggestion();
    }

    /// <summary>
    /// The order matters: ad grills are swapped first, so that SetupData reaches the replacements
    /// and not the grills they displace.
    /// </summary>
    public void LoadLevel()
    {
        TryReplaceGrillAdsToGrillLockStep();
        SkewerSetGlobalConfig.Instance.ShuffleConfig();
        for (int i = 0; i < GrillArray.Length; i++) GrillArray[i].SetupData(LevelData.GrillDataArray[i]);
        AllSkewerCount = LevelData.GetAllSkewerCount();
        if (Conveyor is not null) Conveyor.SetupData(LevelData.ConveyorData!).Run();
        // From here on the counter is the manager's own object and not a copy, so setting it to
        // zero resets both, and a later increase is seen by both.
        SkewerResolveCount = GamePlayManager.Instance.SkewerCurrentResolveAmount;
        SkewerResolveCount.Value = 0;
        ShuffleGrillPosition();
        ComboBar.ForceResetCombo?.Invoke();
        ScreenInGameContext.Events.LoadNewLevelInfo?.Invoke();
    }

    /// <summary>Grills that an advert opens at once become ones that open slot by slot, when the tuning says so.</summary>
    public void TryReplaceGrillAdsToGrillLockStep()
    {
        if (DefaultGlobalConfig.Instance.AdditionalGrill.additionalGrillType == 0) return;
        for (int i = 0; i < GrillArray.Length; i++)
        {
            if (LevelData.GrillDataArray[i].GrillStartState != GrillState.LockByAds) continue;
            // The replacement takes the same index and position, so record i still belongs to it.
            // The old node is only switched off and stays in the tree.
            var replaced = GrillArray[i].Node;
            GrillArray[i] = FactoryManager.Instance.CreateGrillLockStep(replaced.Position, Quaternion.Identity, Node);
            replaced.IsActive = false;
        }
    }

    public void ShuffleGrillPosition()
    {
        // Only the node positions are swapped, never the array entries, so each grill keeps its
        // record. Hidden grills neither move nor give up their place, and drawing j equal to i
        // changes nothing.
        for (int i = 0; i < GrillArray.Length; i++)
        {
            if (IsHidden(i)) continue;
            int j = RandomSource.Shared.Range(0, GrillArray.Length);
            if (IsHidden(j)) continue;
            var one = GrillArray[i].Node;
            var other = GrillArray[j].Node;
            (one.Position, other.Position) = (other.Position, one.Position);
        }
    }

    /// <summary>The level ends when no set of three is left. It is won unless somebody still waits for a set that they asked for.</summary>
    public void CheckWinCondition()
    {
        if (IsAnySkewerCanMatch()) return;
        var delivery = DeliveryManager.Instance;
        // Reached only when no match is left. Completed deliveries win; otherwise the waiting
        // character decides which loss is raised, and anything but a Shipper counts as a customer.
        if (delivery.IsCharacterDeliveryComplete) GameGlobalEvent.OnWin?.Invoke();
        else if (delivery.CurrentDeliveryCharacter is Shipper) GameGlobalEvent.OnLoseByMissedShipper?.Invoke();
        else GameGlobalEvent.OnLoseByMissedCustomer?.Invoke();
    }

    public void IncreaseSkewerResolveCount() => SkewerResolveCount.Value++;

    /// <summary>
    /// An exact match, not a minimum: with thresholds 5 and 12 this is true at 5 and at 12 but
    /// false at 6, so it has to be asked while the count stands there.
    /// </summary>
    public bool CanActivateShipper() => LevelData.ShipperActive.Contains(SkewerResolveCount.Value);
    public bool CanActivateCustomer() => LevelData.CustomerActive.Contains(SkewerResolveCount.Value);
    public bool IsSkewerResolveCountMatch(int activationThreshold) => activationThreshold == SkewerResolveCount.Value;

    public bool UpperLayerHasLockSkewer(Skewer skewer)
    {
        foreach (var grill in GrillArray)
            if (grill.HasLockSkewerAbove(skewer)) return true;
        return false;
    }
}
