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
        ApplyShuffledIndices(currentIndices);
        return true;
    }

    void InitializeCurrentIndices(Span<int> ids) => places.Id.AsSpan(0, ids.Length).CopyTo(ids);

    void ApplyShuffledIndices(ReadOnlySpan<int> ids)
    {
        for (int i = 0; i < ids.Length; i++)
            if (places.Id[i] != -1) places.Skewer[i]!.WithSkewerID(ids[i]);
    }

    /// <summary>An exchange that would break a rule is taken back, and not tried again.</summary>
    void ShuffleIndicesWithValidation(Span<int> ids)
    {
        Span<int> seen = stackalloc int[ids.Length];
        int seenCount = 0;
        for (int i = 0; i < ids.Length; i++)
        {
            if (ids[i] == -1) continue;
            seen[seenCount++] = i;
            int other = seen[GameStaticData.Random.Next(seenCount)];
            SwapIndices(ids, i, other);
            if (IsRefused(i, other, ids)) SwapIndices(ids, i, other);
        }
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
