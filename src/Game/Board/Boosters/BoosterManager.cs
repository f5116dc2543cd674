using System.Numerics;

namespace Tavolix.Board;

/// <summary>What each booster does to the board. The level's screen plays the show around it.</summary>
public sealed partial class BoosterManager : Singleton<BoosterManager>
{
    const int MaxBreakable = 20;
    /// <summary>
    /// The pack that a level can start with leaves the first five sets to the player, so that it does not spoil the first moves.
    /// If there are fewer, it takes the last one.
    /// </summary>
    const int SetsLeftToPlayer = 5;
    public static readonly Vector3 DeliveryStart = new(0, 1, 0);

    readonly Skewer[] selectSkewerBuffer = new Skewer[3];
    readonly ISkewerHolder[] selectHolderBuffer = new ISkewerHolder[3];
    PoolBuffer places = new(Level.MaxPlaces);

    static Level Board => GamePlayManager.Instance.CurrentLevel!;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameGlobalEvent.OnUseBoosterAutoDelivery += UseBoosterAutoDelivery;
        GameGlobalEvent.OnUseBoosterShuffle += UseBoosterShuffle;
        GameGlobalEvent.OnUseBoosterFreezeTime += UseBoosterFreezeTime;
        GameGlobalEvent.OnUseBoosterExtraDelivery += UseBoosterExtraDelivery;
    }

    protected override void OnDestroyed()
    {
        GameGlobalEvent.OnUseBoosterAutoDelivery -= UseBoosterAutoDelivery;
        GameGlobalEvent.OnUseBoosterShuffle -= UseBoosterShuffle;
        GameGlobalEvent.OnUseBoosterFreezeTime -= UseBoosterFreezeTime;
        GameGlobalEvent.OnUseBoosterExtraDelivery -= UseBoosterExtraDelivery;
    }

    /// <summary>Pack: the first set on the board leaves.</summary>
    public void UseBoosterAutoDelivery()
    {
        GamePlayEvent.ForceDeselectSkewer?.Invoke();
        GameGlobalEvent.DelaySuggestion?.Invoke();
        if (TryFindTripleSameSkewerGroup(selectSkewerBuffer, selectHolderBuffer)) Deliver(new DeliveryInfo { IsUsingPack = true });
    }

    public void UseBoosterExtraDelivery()
    {
        GamePlayEvent.ForceDeselectSkewer?.Invoke();
        GameGlobalEvent.DelaySuggestion?.Invoke();
        if (TryFindTripleSameSkewerGroupWithSkip(selectSkewerBuffer, selectHolderBuffer, SetsLeftToPlayer))
            Deliver(new DeliveryInfo { IsUsingSpecialBox = true });
    }

    /// <summary>Indicated pack: a set of the kind that the player has pointed at leaves.</summary>
    public void SelectSkewerDelivery(Skewer skewer)
    {
        GameGlobalEvent.DelaySuggestion?.Invoke();
        if (TryFindTripleSameSkewerGroup(skewer, selectSkewerBuffer, selectHolderBuffer)) Deliver(new DeliveryInfo { IsUsingBox = true });
    }

    public bool TryFindTripleSameSkewerGroup(Skewer[] selectSkewerBuffer, ISkewerHolder[] selectHolderBuffer) =>
        TryFindTriple(GameStaticData.SpecialSkewerIndex, 0, selectSkewerBuffer, selectHolderBuffer);

    /// <summary>Keys and stones count here too.</summary>
    public bool TryFindTripleSameSkewerGroupWithSkip(Skewer[] selectSkewerBuffer, ISkewerHolder[] selectHolderBuffer, int skipTime) =>
        TryFindTriple(GameStaticData.MaxSkewerIndex, skipTime, selectSkewerBuffer, selectHolderBuffer);

    bool TryFindTriple(int idsBelow, int skipTime, Skewer[] selectSkewerBuffer, ISkewerHolder[] selectHolderBuffer)
    {
        int count = Board.GetAllSkewersNonAlloc(ref places);
        Span<IndexTriple> kinds = stackalloc IndexTriple[GameStaticData.MaxSkewerIndex];
        int found = -1;
        for (int i = 0; i < count && skipTime >= 0; i++)
        {
            int id = places.Id[i];
            if (id < 0 || id >= idsBelow) continue;
            kinds[id].Add(i);
            if (!kinds[id].IsFull) continue;
            found = id;
            skipTime--;
        }
        if (found != -1) AssignSelectedSkewersAndHolders(kinds[found], selectSkewerBuffer, selectHolderBuffer);
        return found != -1;
    }

    /// <summary>The target itself and the first two others of its kind.</summary>
    public bool TryFindTripleSameSkewerGroup(Skewer targetSkewer, Skewer[] selectSkewerBuffer, ISkewerHolder[] selectHolderBuffer)
    {
        int count = Board.GetAllSkewersNonAlloc(ref places), others = 0;
        var found = new IndexTriple();
        for (int i = 0; i < count && !found.IsFull; i++)
        {
            if (places.Id[i] != targetSkewer.SkewerID) continue;
            bool isTarget = places.Skewer[i] == targetSkewer;
            if (!isTarget) others++;
            if (isTarget || others <= 2) found.Add(i);
        }
        if (found.IsFull) AssignSelectedSkewersAndHolders(found, selectSkewerBuffer, selectHolderBuffer);
        return found.IsFull;
    }

    void AssignSelectedSkewersAndHolders(IndexTriple indices, Skewer[] skewers, ISkewerHolder[] holders)
    {
        skewers[0] = places.Skewer[indices.Index1]!;
        skewers[1] = places.Skewer[indices.Index2]!;
        skewers[2] = places.Skewer[indices.Index3]!;
        holders[0] = places.Holder[indices.Index1];
        holders[1] = places.Holder[indices.Index2];
        holders[2] = places.Holder[indices.Index3];
    }

    void Deliver(DeliveryInfo delivery)
    {
        // All three leave their places before anybody hears of it: breaking ice makes the grills look for sets.
        delivery.Skewers = [.. selectSkewerBuffer];
        delivery.SkewerID = delivery.Skewers[0].SkewerID;
        delivery.StartPosition = DeliveryStart;
        for (int i = 0; i < delivery.Skewers.Length; i++) selectHolderBuffer[i].RemoveSkewer(delivery.Skewers[i]);
        foreach (var skewer in delivery.Skewers) skewer.ForceToDelivery();
        GamePlayEvent.OnDelivery?.Invoke(delivery);
        GamePlayEvent.OnCheckRefill?.Invoke();
    }

    public void UseBoosterFreezeTime() =>
        GamePlayManager.Instance.AddAdditionalTime(ItemGlobalConfig.Instance.GetBoosterData(BoosterType.FreezeClock)!.Effect);

    /// <summary>Whether the wand has something to break: ice or a stone in an open slot of a grill.</summary>
    public bool CanUseBoosterBreak() => GetSkewerCanBreakInGrill(out _) > 0;

    public int GetSkewerCanBreakInGrill(out Skewer[] skewers)
    {
        skewers = new Skewer[MaxBreakable];
        int found = 0, count = Board.GetAllSkewersInGrillNonAlloc(ref places);
        for (int i = 0; i < count && places.Holder[i].Depth < 0 && found < MaxBreakable; i++)
            if (places.Skewer[i] is { } skewer && (skewer.IsFrozen || skewer.IsStoneSkewer)) skewers[found++] = skewer;
        return found;
    }

    public void BreakSkewer(Skewer skewer) => skewer.ForceBreak();

    /// <summary>Darkens the scene behind the board while the player chooses a skewer.</summary>
    public void HighlightAllSkewer()
    {
        GamePlayEvent.ForceDeselectSkewer?.Invoke();
        GameBackground.SetFocusBackgroundEvent?.Invoke(true);
    }

    public void NormalAllSkewer() => GameBackground.SetFocusBackgroundEvent?.Invoke(false);

    public bool IsBoosterUnlocked(BoosterType type) =>
        ItemGlobalConfig.Instance.GetBoosterData(type) is { } booster && GameManager.Instance.Level.Value >= booster.UnlockLevel;

    /// <summary>The board's hint when the player is stuck.</summary>
    public void ShowBoosterHint(BoosterType type)
    {
        if (GamePlayManager.Instance.IsPauseGame || GamePlayManager.Instance.BlockInput) return;
        if (type == BoosterType.Swap && !IsBoosterUnlocked(type)) type = BoosterType.Pack;
        if (IsBoosterUnlocked(type)) ScreenInGameContext.Events.ShowBoosterHint?.Invoke(type);
    }
}
