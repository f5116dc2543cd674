/*
 * Carries out taps and drags: picking up, flying to a slot, dragging, dropping, and a key's flight
 * to its grill. Slot membership changes when a flight to a slot starts, while the new parent, the
 * layer and the delivery and refill checks wait for the arrival callback. The block on user
 * actions is counted in stackCount, taken by OnMove or OnBeginDrag and released on arrival, so
 * OnBeginDrag has to precede either way of ending a drag.
 */
using System.Numerics;

namespace Tavolix.Board;

// What the player does with a skewer.
public sealed partial class Skewer
{
    Action MoveToGrillSlotComplete => field ??= OnMoveToGrillSlotComplete;
    Action MoveToGrillComplete => field ??= OnMoveToGrillCompleteToConsumeKey;

    public void OnSelect()
    {
        // A flight under way lands first; its Settle lowers the layer, so the raise below must
        // come after it.
        SkewerMovementController.StopMoveToPosition();
        SkewGraphicController.OnSelect();
        SkewGraphicController.SetUpperLayer(true);
        SkewerSway.Lift();
        GamePlayEvent.OnSelectSkewer?.Invoke(this);
    }

    public void OnDeselect()
    {
        SkewGraphicController.SetUpperLayer(false);
        SkewGraphicController.OnDeselect();
        SkewerSway.LetGo();
        GamePlayEvent.OnDeselectSkewer?.Invoke(this);
    }

    /// <summary>A tap on a free slot.</summary>
    public void OnMove(GrillSlot formGrillSlot, GrillSlot toGrillSlot)
    {
        // The earlier flight has to land before ChangeSlot sets a new target, because Settle reads
        // and clears TargetGrillSlot.
        SkewerMovementController.StopMoveToPosition();
        ChangeSlot(formGrillSlot, toGrillSlot);
        GamePlayEvent.StackBlockUserAction?.Invoke(ref stackCount);
        SkewerMovementController.MoveToPosition(toGrillSlot.SkewerPosition, MoveToGrillSlotComplete);
    }

    public void OnBeginDrag(GrillSlot grillSlot)
    {
        LastGrillSlot = grillSlot;
        GamePlayEvent.StackBlockUserAction?.Invoke(ref stackCount);
    }

    public void OnDrag(Vector3 position) => SkewerMovementController.SetPosition(position);

    /// <summary>The block taken at the drag's beginning is released on arrival.</summary>
    public void OnEndDrag(GrillSlot grillSlot)
    {
        SkewerMovementController.StopMoveToPosition();
        ChangeSlot(LastGrillSlot, grillSlot);
        SkewerMovementController.MoveToPosition(grillSlot.SkewerPosition, MoveToGrillSlotComplete);
    }

    /// <summary>A key let go over a grill that waits for one.</summary>
    public void OnEndDragToConsumeKey(GrillSlot grillSlot)
    {
        // The key is not added to this slot: it is destroyed on arrival, and the slot only tells
        // which grill to unlock.
        TargetGrillSlot = grillSlot;
        LastGrillSlot?.RemoveSkewer(this);
        SkewGraphicController.OnDeselect();
        SkewerMovementController.MoveToPosition(grillSlot.Owner, MoveToGrillComplete);
    }

    // The skewer belongs to its new slot from the start of the flight.
    void ChangeSlot(GrillSlot? from, GrillSlot to)
    {
        // Removing first lets a drop back onto the starting slot end with the skewer listed there.
        from?.RemoveSkewer(this);
        to.AddSkewer(this);
        TargetGrillSlot = to;
        SkewGraphicController.OnDeselect();
        GamePlayEvent.OnDeselectSkewer?.Invoke(this);
    }

    void OnMoveToGrillSlotComplete()
    {
        // Settling first gives the checks a skewer already parented to its slot; the block goes
        // last, so buttons wait until the checks have run.
        Settle();
        GamePlayEvent.OnCheckDelivery?.Invoke();
        GamePlayEvent.OnCheckRefill?.Invoke();
        GamePlayEvent.OnCheckResetTutorial?.Invoke();
        ForcePopBlockUserAction();
    }

    void OnMoveToGrillCompleteToConsumeKey()
    {
        var lockedSlot = TargetGrillSlot!;
        Root.Destroy();
        // Harmless if destruction has released the block already: stackCount is then 0 and nothing
        // more is subtracted.
        ForcePopBlockUserAction();
        GamePlayEvent.TryUnlockGrillByKey?.Invoke(lockedSlot);
    }

    void Settle()
    {
        var slot = TargetGrillSlot!;
        SkewerMovementController.SetParent(slot.Transform);
        SkewerSway.Land();
        // Neighbours are knocked away from the landing: with this slot at X 2, one at 3 gets 1 and
        // one at 1 gets -1.
        foreach (var neighbor in slot.GrillSlotNeighbor)
            if (neighbor.TryGetASkewer(out var other)) other.SkewerSway.Knock(MathF.Sign(neighbor.Node.Position.X - slot.Node.Position.X));
        SkewGraphicController.SetUpperLayer(false);
        TargetGrillSlot = null;
    }
}
