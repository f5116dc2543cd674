using System.Numerics;

namespace Tavolix.Board;

/// <summary>Finds the slot that a collider belongs to.</summary>
public static class GrillSlotManager
{
    static readonly PerWorld<Dictionary<BoxCollider, GrillSlot>> slots = new(() => new(32));
    static Dictionary<BoxCollider, GrillSlot> GrillSlots => slots.Value;

    /// <summary>The first slot of a collider stays.</summary>
    public static void RegisterGrillSlot(BoxCollider collider, GrillSlot grillSlot) => GrillSlots.TryAdd(collider, grillSlot);
    public static void UnregisterGrillSlot(BoxCollider collider, GrillSlot grillSlot) => GrillSlots.Remove(collider);
    public static bool TryGetGrillSlot(BoxCollider collider, out GrillSlot grillSlot) => GrillSlots.TryGetValue(collider, out grillSlot!);
    public static Dictionary<BoxCollider, GrillSlot>.ValueCollection GetAllGrillSlots() => GrillSlots.Values;

    /// <summary>Looks on grills only: the slots of a conveyor take no skewers.</summary>
    public static GrillSlot? FindNearestFreeSlot(Vector3 position)
    {
        GrillSlot? nearest = null;
        float best = float.PositiveInfinity;
        foreach (var slot in GetAllGrillSlots())
        {
            float distance = Vector3.DistanceSquared(slot.Node.Position, position);
            if (!slot.IsOpened || slot.HasSkewer() || slot.IsDragOnly || distance >= best) continue;
            nearest = slot;
            best = distance;
        }
        return nearest;
    }
}
