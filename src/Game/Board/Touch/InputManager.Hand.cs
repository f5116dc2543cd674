namespace Tavolix.Board;

public sealed partial class InputManager
{
    /// <summary>The pointer becomes a hand over the board's own things too: skewers that can be taken, and the signs on lids.</summary>
    void OfferHand()
    {
        if (Run.CurrentLevel is null || Run.BlockInput || IsMouseOverUI()) return;
        Node.World.Pointer.IsOverPressable = IsDragging || Picking.TryGetIClickable(out _)
            || Picking.TryGetGrillSlotPrioritizeHasSkewer(ref currentSkewerSelect, out var slot, out _)
            && slot is { IsOpened: true, Skewer.CanDrag: true };
    }
}
