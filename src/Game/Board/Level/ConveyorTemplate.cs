using System.Numerics;

namespace Tavolix.Board;

// The belt runs from one edge of the window to the other; the hoods at both ends hide what comes and goes.
static class ConveyorTemplate
{
    const int SlotCount = 6, PieceCount = 8;
    const float HalfLength = 5.4f, HoodWidth = 1.5f, Height = 3.3f;
    /// <summary>The belt's drawing repeats after so much, and a lap of the pattern moves it by as much.</summary>
    const float Step = 1;
    const float SlotDepth = -1, HoodDepth = -2;
    const float LapSeconds = 15;

    [Template(BoardTemplates.Conveyor)]
    static Conveyor Build()
    {
        var conveyor = new Node("Conveyor").Add<Conveyor>();
        conveyor.Owner = conveyor.Node;
        conveyor.SkewerContainer = new Node("Stock", conveyor.Node) { IsActive = false };

        conveyor.PatternLoop = [.. Enumerable.Range(0, PieceCount).Select(_ => conveyor.Node.ShowAt("board/conveyor-belt").Node)];
        conveyor.PositionLoop = [.. Enumerable.Range(0, PieceCount + 1).Select(i => new Vector3(Step * (i - PieceCount / 2f), 0, 0))];
        AddHood(-1);
        AddHood(1).MirrorX = true;

        conveyor.GrillSlots = [.. Enumerable.Range(0, SlotCount).Select(_ => AddSlot())];
        float hidden = HalfLength - HoodWidth / 2;
        conveyor.SlotMoveRangeMin = new Vector3(-hidden, 0, SlotDepth);
        conveyor.SlotMoveRangeMax = new Vector3(hidden, 0, SlotDepth);
        conveyor.SlotSpeed = 1 / LapSeconds;
        conveyor.PatternSpeed = 2 * hidden / LapSeconds / Step;
        return conveyor;

        Sprite AddHood(int side)
        {
            var hood = conveyor.Node.ShowAt("board/conveyor-end", side * (HalfLength - HoodWidth / 2), z: HoodDepth);
            hood.Size = new Vector2(HoodWidth, Height);
            return hood;
        }

        GrillSlot AddSlot()
        {
            var node = conveyor.Node.Place("Slot");
            node.Layer = BoardLayers.Grill;
            var collider = node.Add<BoxCollider>();
            collider.Size = new Vector2(1.5f, Height);
            var slot = node.Add<GrillSlot>();
            slot.Collider2D = collider;
            slot.SkewerPosition = node.Stand();
            // Skewers can be taken from the belt, not laid onto it.
            slot.GrillState = GrillState.Open;
            slot.GrillType = GrillType.DragOnly;
            slot.WithOwner(conveyor.Node, null);
            return slot;
        }
    }
}
