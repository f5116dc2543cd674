namespace Tavolix.Board;

// Swap: every skewer stays where it is and takes another one's kind.
public sealed partial class BoosterManager
{
    /// <summary>Places at most so far apart in the list count as side by side.</summary>
    const int Reach = 2;

    public void UseBoosterShuffle()
    {
        GamePlayEvent.ForceDeselectSkewer?.Invoke();
        GameGlobalEvent.DelaySuggestion?.Invoke();
        TryShuffleSkewers();
        GamePlayEvent.ReOpenGrill?.Invoke();
    }

    public bool TryShuffleSkewers()
    {
        int count = Board.GetAllSkewersNonAlloc(ref places);
        if (count == 0) return false;
        Span<int> currentIndices = stackalloc int[count];
        InitializeCurrentIndices(currentIndices);
        ShuffleIndicesWithValidation(currentIndices);
        if (Board.GetEmptyGrillSlotCount() == 0) GatherSet(currentIndices);
        ApplyShuffledIndices(currentIndices);
        return true;
    }

    void InitializeCurrentIndices(Span<int> ids) => places.Id.AsSpan(0, ids.Length).CopyTo(ids);

    void ApplyShuffledIndices(ReadOnlySpan<int> ids)
    {
        for (int i = 0; i < ids.Length; i++)
            if (places.Id[i] != -1) places.Skewer[i]!.WithSkewerID(ids[i]);
    }

    void ShuffleIndicesWithValidation(Span<int> ids)
    {
        Span<int> seen = stackalloc int[ids.Length];
        int seenCount = 0;
        for (int i = 0; i < ids.Length; i++)
        {
            if (ids[i] == -1) continue;
            seen[seenCount++] = i;
            Exchange(i, seen[GameStaticData.Random.Next(seenCount)], ids);
        }
    }

    /// <summary>No skewer can be moved on a full board. There the shuffle itself makes a set, where its leaving makes room if it can.</summary>
    void GatherSet(Span<int> ids)
    {
        foreach (var grill in Board.GrillArray.Where(static grill => grill.CanServe).OrderByDescending(static grill => grill.HasRoomBeneath))
        {
            int first = Array.IndexOf(places.Holder, grill.GrillSlots[0]);
            for (int i = first; i < first + Grill.SetSize; i++)
                if (!IsWantedFromOthers(ids[i], grill) && TryGather(ids[i], first, ids)) return;
        }
    }

    /// <summary>Whether a guest waits for that dish with chilli and the grill serves it mild, or the other way round.</summary>
    static bool IsWantedFromOthers(int kind, Grill grill) =>
        DeliveryManager.Instance.CurrentDeliveryCharacter is { } guest
        && guest.CanTakeDelivery(new DeliveryInfo { SkewerID = kind, IsSpicy = !grill.IsSpicy });

    bool TryGather(int kind, int first, Span<int> ids)
    {
        if (kind >= GameStaticData.SpecialSkewerIndex) return false;
        Span<int> tried = stackalloc int[ids.Length];
        ids.CopyTo(tried);
        int end = first + Grill.SetSize;
        for (int i = first; i < end; i++)
            for (int other = 0; other < ids.Length && tried[i] != kind; other++)
                if (tried[other] == kind && (other < first || other >= end)) Exchange(i, other, tried);
        if (tried[first..end].ContainsAnyExcept(kind)) return false;
        tried.CopyTo(ids);
        return true;
    }

    /// <summary>An exchange that would break a rule is taken back.</summary>
    void Exchange(int i, int other, Span<int> ids)
    {
        SwapIndices(ids, i, other);
        if (IsRefused(i, other, ids)) SwapIndices(ids, i, other);
    }

    static void SwapIndices(Span<int> ids, int i, int j) => (ids[i], ids[j]) = (ids[j], ids[i]);

    bool IsRefused(int i, int j, ReadOnlySpan<int> ids) =>
        !places.Skewer[i]!.CanShuffle || !places.Skewer[j]!.CanShuffle || HasInvalidOwnership(i, j, ids)
        || IsOpenerShutIn(i, ids) || IsOpenerShutIn(j, ids);

    bool HasInvalidOwnership(int i, int j, ReadOnlySpan<int> ids) => IsSameOwnerAndId(i, ids) || IsSameOwnerAndId(j, ids);

    /// <summary>Three of a kind side by side in one holder would leave without the player.</summary>
    bool IsSameOwnerAndId(int index, ReadOnlySpan<int> ids)
    {
        int same = 0;
        for (int i = Math.Max(index - Reach, 0); i <= Math.Min(index + Reach, ids.Length - 1); i++)
            if (ids[i] == ids[index] && places.Holder[i] == places.Holder[index]) same++;
        return same >= 3;
    }

    /// <summary>
    /// What opens a lid or frees a chained skewer must wait neither under a lid nor beneath a chain: one could need the other.
    /// </summary>
    bool IsOpenerShutIn(int index, ReadOnlySpan<int> ids) => IsShutIn(index) && IsOpener(ids[index], ids);

    bool IsShutIn(int index) => places.Holder[index].GrillOwner is { } grill
        && (grill.GrillState is GrillState.LockByOrder or GrillState.LockByKey || grill.HasLockSkewerAbove(places.Skewer[index]!));

    bool IsOpener(int id, ReadOnlySpan<int> ids)
    {
        if (id == GameStaticData.KeySkewerIndex) return true;
        for (int i = 0; i < ids.Length; i++)
            if (ids[i] == id && places.Skewer[i]!.IsLocked
                || places.Holder[i].GrillOwner is { GrillState: GrillState.LockByOrder } grill && grill.OrderUnlockID == id) return true;
        return false;
    }
}
