namespace Tavolix.Board;

// When others take the skewer out of the player's hand.
public sealed partial class InputManager
{
    /// <summary>A booster takes the skewer away.</summary>
    public void ForceToDelivery(Skewer skewer)
    {
        if (skewer == CurrentSkewerSelect) Deselect();
    }

    /// <summary>
    /// The skewer leaves the board with its set while the player holds it, as when the last ice beside it breaks. It must not
    /// go back into a slot, so this is no ordinary drop.
    /// </summary>
    public void ForceDropSkewer(Skewer skewer)
    {
        if (skewer != CurrentSkewerSelect) return;
        ScreenInGameContext.Events.SetScreenInteractable?.Invoke(true);
        Deselect();
    }

    public void ForceDeselectSkewer()
    {
        if (CurrentSkewerSelect is not null && !IsDragging) Deselect();
    }

    /// <summary>A skewer that was lifted from a grill goes back under its closing lid.</summary>
    void OnLidSwitch(bool opens)
    {
        if (!opens && CurrentSkewerSelect is { OwnerGrillSlot.GrillState: GrillState.LockBySwitch }) PutBack();
    }

    /// <summary>Whoever turns to another window in the middle of a drag lets go there, where the game cannot see it.</summary>
    void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && IsDragging) PutBack();
    }

    void PutBack()
    {
        var skewer = CurrentSkewerSelect!;
        if (IsDragging) skewer.OnEndDrag(skewer.LastGrillSlot!);
        else skewer.OnDeselect();
        ResetInput();
    }

    void Deselect()
    {
        var skewer = CurrentSkewerSelect!;
        LastSkewerSelect = skewer;
        CurrentSkewerSelect = null;
        skewer.OnDeselect();
        if (!IsDragging) return;
        IsDragging = false;
        skewer.ForcePopBlockUserAction();
    }

    // Whoever leaves the game in the middle of a drag has let go.
    void OnPauseChanged(bool paused)
    {
        if (CurrentSkewerSelect is not null) OnMouseUpCallback();
    }
}
