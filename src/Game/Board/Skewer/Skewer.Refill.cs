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
        OnStartCooking();
        if (TargetGrillSlot.IsMissing())
        {
            Log.Warning($"TargetGrillSlot is null in OnRefillComplete for skewer {Node.Name}. This may indicate a timing issue.");
            SkewGraphicController.SetUpperLayer(false);
            return;
        }

        OwnerGrillLayer?.RemoveSkewer(this);
        TargetGrillSlot.AddSkewer(this);
        Settle();
        GamePlayEvent.OnRefillComplete?.Invoke(this);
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
    }
}
