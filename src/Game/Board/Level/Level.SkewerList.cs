namespace Tavolix.Board;

// Every place of the board in one fixed order: the conveyor, what lies open on the grills, then what waits beneath, depth
// by depth. Callers own the list and reuse it.
public sealed partial class Level
{
    /// <summary>No board has more places.</summary>
    public const int MaxPlaces = 512;
    const int MaxPlacesInRow = 8;

    PoolBuffer places = new(MaxPlaces), row = new(MaxPlacesInRow);

    public int GetAllSkewersNonAlloc(ref PoolBuffer buffer) => ListGrills(ref buffer, GetAllConveyorSkewersIDNonAlloc(ref buffer));

    public int GetAllSkewersInGrillNonAlloc(ref PoolBuffer buffer) => ListGrills(ref buffer, 0);

    public int GetAllConveyorSkewersIDNonAlloc(ref PoolBuffer buffer) => Conveyor?.GetSkewersIDNonAlloc(ref buffer) ?? 0;

    int ListGrills(ref PoolBuffer buffer, int count)
    {
        for (int depth = -1; ; depth++)
        {
            int before = count;
            foreach (var grill in GrillArray)
            {
                int found = grill.GetAllSkewersNonAlloc(depth, ref row);
                for (int i = 0; i < found; i++) buffer.Set(count++, row.Skewer[i], row.Holder[i]);
            }
            if (count == before) return count;
        }
    }

    /// <summary>Whether three of a kind are left anywhere, whatever lies on them.</summary>
    public bool IsAnySkewerCanMatch()
    {
        int count = GetAllSkewersNonAlloc(ref places);
        Span<IndexTriple> kinds = stackalloc IndexTriple[GameStaticData.MaxSkewerIndex];
        for (int i = 0; i < count; i++)
        {
            int id = places.Id[i];
            if (id is < 0 or >= GameStaticData.SpecialSkewerIndex) continue;
            kinds[id].Add(i);
            if (kinds[id].IsFull) return true;
        }
        return false;
    }

    /// <summary>Open places without a skewer.</summary>
    public int GetEmptyGrillSlotCount()
    {
        int empty = 0, count = GetAllSkewersInGrillNonAlloc(ref places);
        for (int i = 0; i < count && places.Holder[i].Depth == -1; i++)
            if (places.Id[i] == -1 && places.Holder[i].IsActive() && places.Holder[i].IsEmpty()) empty++;
        return empty;
    }

    /// <summary>Three of a kind that all lie open.</summary>
    public bool TryFindSuggestionSkewers(Skewer?[] skewers)
    {
        int count = GetAllSkewersInGrillNonAlloc(ref places);
        Span<IndexTriple> kinds = stackalloc IndexTriple[GameStaticData.MaxSkewerIndex];
        for (int i = 0; i < count && places.Holder[i].Depth == -1; i++)
        {
            int id = places.Id[i];
            if (id is < 0 or >= GameStaticData.SpecialSkewerIndex || !places.Holder[i].CanSuggest) continue;
            kinds[id].Add(i);
            if (!kinds[id].IsFull) continue;
            skewers[0] = places.Skewer[kinds[id].Index1];
            skewers[1] = places.Skewer[kinds[id].Index2];
            skewers[2] = places.Skewer[kinds[id].Index3];
            return true;
        }
        return false;
    }
}
