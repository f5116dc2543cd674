namespace Tavolix.Board;

// The ways in from a hidden layer and out with a delivery.
public sealed partial class Skewer
{
    Action RefillComplete => field ??= OnRefillComplete;

    public void Refill(GrillSlot grillSlot, float delay, out float duration)
    {
        ForceUnpack();
        TargetGrillSlot = grillSlot;
        SkewGraphicController.SetUpperLayer(true);
        SkewerMovementController.Refill(grillSlot.SkewerPosition, delay, out duration, RefillComplete);
    }

    void OnRefillComplete()
    {
        if (!TargetGrillSlot.IsMissing() && TargetGrillSlot.HasSkewer())
        {
            MakeRoom();
            return;
        }
        OnStartCooking();
        if (TargetGrillSlot.IsMissing())
        {
            Log.Warning($"TargetGrillSlot is null in OnRefillComplete for skewer {Node.Name}. This may indicate a timing issue.");
            SkewGraphicController.SetUpperLayer(false);
            return;
        }

        // Until now the layer has listed it, from now on the slot does: a shuffle must never meet it twice, or not at all.
        OwnerGrillLayer?.RemoveSkewer(this);
        TargetGrillSlot.AddSkewer(this);
        Settle();
        GamePlayEvent.OnRefillComplete?.Invoke(this);
    }

    /// <summary>Its slot was taken meanwhile: on to the nearest free one, or back down until there is one.</summary>
    void MakeRoom()
    {
        TargetGrillSlot = null;
        if (GrillSlotManager.FindNearestFreeSlot(Root.Position) is not { } free)
        {
            SkewGraphicController.SetUpperLayer(false);
            OwnerGrillLayer?.TakeBack(this);
            return;
        }
        OnStartCooking();
        OwnerGrillLayer?.RemoveSkewer(this);
        free.AddSkewer(this);
        TargetGrillSlot = free;
        SkewerMovementController.MoveToPosition(free.SkewerPosition, MoveToGrillSlotComplete);
    }

    public void MoveToDisk(Node seat, float delay)
    {
        LeaveBoard();
        SkewerMovementController.DeliveryToDisk(seat, delay);
    }

    public void MoveToBox(Node seat, float delay)
    {
        LeaveBoard();
        SkewerMovementController.DeliveryToBox(seat, delay);
    }

    void LeaveBoard()
    {
        GamePlayEvent.ForceDropSkewer?.Invoke(this);
        SkewGraphicController.SetEffect(false);
        SkewGraphicController.SetUpperLayer(true);
        SkewerSway.Leap();
    }
}
