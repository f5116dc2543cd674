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
        Span<int> ids = stackalloc int[count];
        places.Id.AsSpan(0, count).CopyTo(ids);
        ShuffleIndicesWithValidation(ids);
        for (int i = 0; i < count; i++)
            if (places.Id[i] != -1) places.Skewer[i]!.WithSkewerID(ids[i]);
        return true;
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
            (ids[i], ids[other]) = (ids[other], ids[i]);
            if (IsRefused(i, ids) || IsRefused(other, ids)) (ids[i], ids[other]) = (ids[other], ids[i]);
        }
    }

    bool IsRefused(int index, ReadOnlySpan<int> ids) =>
        !places.Skewer[index]!.CanShuffle || IsSameOwnerAndId(index, ids) || IsGrillLockByOrderWithSameId(index, ids) || IsKeyLockedIn(index, ids);

    /// <summary>Three of a kind side by side in one holder would leave without the player.</summary>
    bool IsSameOwnerAndId(int index, ReadOnlySpan<int> ids)
    {
        int same = 0;
        for (int i = Math.Max(index - Reach, 0); i <= Math.Min(index + Reach, ids.Length - 1); i++)
            if (ids[i] == ids[index] && places.Holder[i] == places.Holder[index]) same++;
        return same >= 3;
    }

    /// <summary>The kind that opens a grill must not be locked into it.</summary>
    bool IsGrillLockByOrderWithSameId(int index, ReadOnlySpan<int> ids) =>
        places.Holder[index].GrillOwner is { GrillState: GrillState.LockByOrder } grill && grill.OrderUnlockID == ids[index];

    bool IsKeyLockedIn(int index, ReadOnlySpan<int> ids) =>
        ids[index] == GameStaticData.KeySkewerIndex && places.Holder[index].GrillOwner is { GrillState: GrillState.LockByKey };
}
