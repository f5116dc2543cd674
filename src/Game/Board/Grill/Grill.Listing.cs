namespace Tavolix.Board;

// Lists what lies where, without allocating.
public partial class Grill
{
    /// <summary>Layer -1 is the open slots, 0 the layer that comes up next. Lists nothing if the grill has no such layer.</summary>
    public int GetAllSkewersNonAlloc(int layer, ref PoolBuffer layerBuffer) =>
        layer == -1 ? GetAllSkewersInGrillSlotNonAlloc(ref layerBuffer)
        : layer < grillLayerQueue.Length ? GetAllSkewersInGrillLayerNonAlloc(grillLayerQueue[layer], ref layerBuffer)
        : 0;

    public int GetAllSkewersInGrillSlotNonAlloc(ref PoolBuffer layerBuffer)
    {
        for (int i = 0; i < GrillSlots.Length; i++)
        {
            GrillSlots[i].TryGetASkewer(out var skewer);
            layerBuffer.Set(i, skewer, GrillSlots[i]);
        }
        return GrillSlots.Length;
    }

    public int GetAllSkewersInGrillLayerNonAlloc(GrillLayer grillLayer, ref PoolBuffer layerBuffer) =>
        grillLayer.GetAllSkewersNonAlloc(ref layerBuffer);

    /// <summary>Whether a chained skewer lies in a shallower place of this grill than the given one.</summary>
    public bool HasLockSkewerAbove(Skewer skewer)
    {
        bool isLocked = false;
        foreach (var slot in GrillSlots)
        {
            if (!slot.TryGetASkewer(out var other)) continue;
            if (other == skewer) return false;
            isLocked |= other.IsLocked;
        }
        if (isLocked) return true;

        foreach (var layer in grillLayerQueue.AsSpan())
        {
            foreach (var other in layer.Skewers)
            {
                if (other.IsMissing()) continue;
                if (other == skewer) return false;
                isLocked |= other.IsLocked;
            }
            if (isLocked) return true;
        }
        return false;
    }
}
