/*
 * Frames the board in its zone of the window and answers what the pointer touches. SetupCamera
 * lays out the level and sets the camera's size and place; OnFrame repeats this when the zone
 * changes. The slot queries first gather candidates under the pointer into shared arrays and then
 * choose one by ownership, filter and distance, or by the need for a key. Each query overwrites
 * the results of the one before, so only the values handed out last beyond the call.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Fits the camera to the board and finds what lies under the pointer.</summary>
public sealed class CameraManager : Singleton<CameraManager>
{
    /// <summary>
    /// Size of the shared buffers, and so the most colliders one pick can hand back.
    /// </summary>
    const int MaxHits = 5;

    readonly BoxCollider[] hits = new BoxCollider[MaxHits];
    readonly GrillSlot[] availableSlots = new GrillSlot[MaxHits];
    readonly Vector2[] availablePoints = new Vector2[MaxHits];
    /// <summary>
    /// Only the entries below this count belong to the current query; later ones may be left from
    /// an earlier one.
    /// </summary>
    int availableCount;
    Level? level;
    (Vector2 Size, float MiddleAbove) zone;

    public static Camera MainCamera => World.Current.Camera;

    /// <summary>Lays the board out for its zone of the window, and shows it as large as it fits there.</summary>
    public void SetupCamera(Level level)
    {
        this.level = level;
        var camera = MainCamera;
        // Stored before the early return below, so a level with an empty rectangle is not laid out
        // again on each frame.
        zone = BoardZone.Now;
        level.Arrange(zone.Size);
        level.TryGetLevelRect(out var min, out var max);
        // A minimum beyond the maximum marks an empty rectangle, which has no size to fit.
        if (min.X > max.X) return;

        float canvasHeight = World.Current.Screen.Height / camera.PixelsPerCanvasUnit;
        float unit = BoardZone.UnitFor(max - min, zone.Size);
        var middle = (min + max) / 2;
        // Half the window's height in world units: a canvas 1200 high at 100 units per world unit
        // gives 6.
        camera.HalfHeight = canvasHeight / 2 / unit;
        // The camera looks at the window's middle, so it must stand lower for the board to appear
        // higher. If the zone's middle lies 20 canvas units above and unit is 100, the camera goes
        // 0.2 below the board's middle.
        camera.Node.Position = new Vector3(middle.X, middle.Y - zone.MiddleAbove / unit, camera.Node.Position.Z);
    }

    protected override void OnFrame()
    {
        if (!level.IsMissing() && zone != BoardZone.Now) SetupCamera(level);
    }

    /// <summary>For a press: the selected skewer's own slot, else the nearest one with a skewer.</summary>
    public bool TryGetGrillSlotPrioritizeHasSkewer(ref Skewer? currentSkewer, out GrillSlot grillSlot, out Vector2 point) =>
        TryGetGrillSlotWithPriority(ref currentSkewer, out grillSlot, out point, PrioritizeHasSkewer);

    /// <summary>For a drop: the selected skewer's own slot, else the nearest empty one.</summary>
    public bool TryGetGrillSlotPrioritizeEmpty(ref Skewer? currentSkewer, out GrillSlot grillSlot, out Vector2 point) =>
        TryGetGrillSlotWithPriority(ref currentSkewer, out grillSlot, out point, PrioritizeEmpty);

    static bool PrioritizeHasSkewer(GrillSlot slot) => slot.HasSkewer();

    static bool PrioritizeEmpty(GrillSlot slot) => slot.IsEmpty();

    /// <summary>
    /// True means only that a slot lies under the pointer, not that it passes the filter. When none
    /// passes, the nearest slot is returned, so callers must still check its state. The ref
    /// parameter is read and not reassigned.
    /// </summary>
    public bool TryGetGrillSlotWithPriority(ref Skewer? currentSkewer, out GrillSlot grillSlot, out Vector2 point, Func<GrillSlot, bool> filter)
    {
        grillSlot = null!;
        point = Vector2.Zero;
        if (!TryGetAvailableGrillSlots()) return false;

        int chosen = -1;
        // The selected skewer's own slot wins without regard to filter or distance, so sorting is
        // needed only when it is not among the candidates.
        for (int i = 0; i < availableCount && chosen < 0 && currentSkewer is not null; i++)
            if (availableSlots[i].Skewer == currentSkewer) chosen = i;
        if (chosen < 0)
        {
            SortSlotsByDistanceToSkewer();
            for (int i = 0; i < availableCount && chosen < 0; i++)
                if (filter(availableSlots[i])) chosen = i;
        }
        // A chosen of -1 becomes 0, which is the nearest slot, because the sort has run in that
        // case.
        grillSlot = availableSlots[Math.Max(chosen, 0)];
        point = availablePoints[Math.Max(chosen, 0)];
        return true;
    }

    /// <summary>
    /// Takes the first match in the order of the pick, without sorting by distance.
    /// </summary>
    public bool TryGetGrillSlotRequireKey(out GrillSlot grillSlot, out Vector2 point)
    {
        grillSlot = null!;
        point = Vector2.Zero;
        if (!TryGetAvailableGrillSlots()) return false;
        for (int i = 0; i < availableCount; i++)
        {
            if (!availableSlots[i].RequireKeyToOpen) continue;
            grillSlot = availableSlots[i];
            point = availablePoints[i];
            return true;
        }
        return false;
    }

    bool TryGetAvailableGrillSlots()
    {
        availableCount = 0;
        var point = PointerPoint();
        int foundCount = World.Current.Pick(point, hits, BoardLayers.Grill);
        for (int i = 0; i < foundCount; i++)
        {
            // Colliders that belong to no slot are skipped, so availableCount can be smaller than
            // foundCount.
            if (!GrillSlotManager.TryGetGrillSlot(hits[i], out var slot)) continue;
            availableSlots[availableCount] = slot;
            availablePoints[availableCount++] = point;
        }
        return availableCount > 0;
    }

    /// <summary>
    /// Returns the first interactable hit in pick order. It reuses the hits buffer but leaves the
    /// gathered slots alone.
    /// </summary>
    public bool TryGetIClickable(out IClickable clickable)
    {
        int found = World.Current.Pick(PointerPoint(), hits, BoardLayers.Clickable);
        for (int i = 0; i < found; i++)
            if (ClickableManager.TryGetClickable(hits[i], out clickable!) && clickable.IsInteractable) return true;
        clickable = null!;
        return false;
    }

    public Vector2 ScreenToWorldPoint(Vector2 screenPoint)
    {
        var world = MainCamera.ScreenToWorld(screenPoint);
        return new Vector2(world.X, world.Y);
    }

    public Vector2 WorldToScreenPoint(Vector3 worldPoint) => MainCamera.WorldToScreen(worldPoint);

    Vector2 PointerPoint() => ScreenToWorldPoint(World.Current.Input.Position);

    /// <summary>The slot whose skewer stands nearest to the finger comes first; of two equally near, the later one.</summary>
    void SortSlotsByDistanceToSkewer()
    {
        // Distances 4, 1, 1 end with the third slot first, then the second, then the first, since
        // equal distances swap too.
        for (int i = 0; i < availableCount; i++)
            for (int j = i + 1; j < availableCount; j++)
                if (Distance(i) >= Distance(j)) SwapSlots(i, j);

        // Squared distances sort in the same order as real ones and need no root. The pointer
        // counts as Z 0, so a skewer's own Z adds to its distance.
        float Distance(int k) => Vector3.DistanceSquared(availableSlots[k].SkewerPosition.Position, new Vector3(availablePoints[k], 0));
    }

    void SwapSlots(int one, int other)
    {
        (availableSlots[one], availableSlots[other]) = (availableSlots[other], availableSlots[one]);
        (availablePoints[one], availablePoints[other]) = (availablePoints[other], availablePoints[one]);
    }
}
