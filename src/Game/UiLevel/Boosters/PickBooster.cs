namespace Tavolix.UiLevel;

/// <summary>A booster for which the player points at a skewer. There is no way back: it waits until one is chosen.</summary>
public abstract class PickBooster : UseBooster
{
    bool isUsingBooster;

    protected void WaitForPick() => isUsingBooster = true;

    /// <summary>Whether the booster does anything to the skewer in that slot.</summary>
    protected abstract bool Accepts(GrillSlot slot, Skewer skewer);
    protected abstract Task UseOn(Skewer skewer);

    // The board itself does not answer meanwhile.
    protected override void OnFrame()
    {
        if (!isUsingBooster || !World.Current.Input.WasPressed) return;
        Skewer? held = null;
        if (!CameraManager.Instance.TryGetGrillSlotPrioritizeHasSkewer(ref held, out var slot, out _)
            || !slot.TryGetASkewer(out var skewer) || !Accepts(slot, skewer)) return;
        isUsingBooster = false;
        UseOn(skewer).Forget();
    }
}
