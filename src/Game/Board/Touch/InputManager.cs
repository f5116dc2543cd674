using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Turns the pointer into moves of skewers: a tap selects one and another tap sends it to a free slot, or it is dragged there.
/// </summary>
public sealed partial class InputManager : Singleton<InputManager>
{
    /// <summary>So many pixels a finger may slip before a press becomes a drag.</summary>
    const float Slip = 10;
    /// <summary>At 75 frames a second or fewer the skewer is exactly where the finger is.</summary>
    const float FollowSpeed = 75;

    Skewer? currentSkewerSelect;
    /// <summary>What was pressed while its grill was closed, as long as the finger is down.</summary>
    GrillSlot? closedSlot;
    /// <summary>Where the dragged skewer is held. Its own position will not do: that jumps along with a slot of the belt.</summary>
    Vector2 heldAt;

    /// <summary>The slot of the selected skewer, or of the touch that is going on.</summary>
    public GrillSlot? CurrentGrillSlotSelect { get; private set; }
    public Skewer? CurrentSkewerSelect
    {
        get => currentSkewerSelect.IsMissing() ? null : currentSkewerSelect;
        private set => currentSkewerSelect = value;
    }
    /// <summary>What this press has picked; nothing when it was refused.</summary>
    public GrillSlot? PickGrillSlot { get; private set; }
    public GrillSlot? LastGrillSlot { get; private set; }
    public Skewer? LastSkewerSelect { get; private set; }
    /// <summary>From where the selected skewer was touched to where it stands.</summary>
    public Vector2 Offset { get; private set; }
    public Vector2 StartMousePosition { get; private set; }
    public Vector2 CurrentMousePosition { get; private set; }
    public bool IsDragging { get; private set; }
    public Vector2 Point { get; private set; }
    public IClickable? Clickable1 { get; private set; }
    public IClickable? Clickable2 { get; private set; }

    static Input Pointer => World.Current.Input;
    static CameraManager Picking => CameraManager.Instance;
    static GamePlayManager Run => GamePlayManager.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        GamePlayEvent.ForceToDelivery += ForceToDelivery;
        GamePlayEvent.ForceDropSkewer += ForceDropSkewer;
        GamePlayEvent.ForceDeselectSkewer += ForceDeselectSkewer;
        GamePlayEvent.OnLidSwitch += OnLidSwitch;
        Node.World.PauseChanged += OnPauseChanged;
        Node.World.FocusChanged += OnFocusChanged;
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.ForceToDelivery -= ForceToDelivery;
        GamePlayEvent.ForceDropSkewer -= ForceDropSkewer;
        GamePlayEvent.ForceDeselectSkewer -= ForceDeselectSkewer;
        GamePlayEvent.OnLidSwitch -= OnLidSwitch;
        Node.World.PauseChanged -= OnPauseChanged;
        Node.World.FocusChanged -= OnFocusChanged;
    }

    protected override void OnFrame()
    {
        if (Pointer.WasPressed) OnMouseDownCallback();
        if (Pointer.IsHeld) OnMouseCallback();
        if (Pointer.WasReleased) OnMouseUpCallback();
        if (Pointer.WasPressed) OnMoveDownClickCallback();
        if (Pointer.WasReleased) OnMoveUpClickCallback();
        OfferHand();
    }

    // The conveyor has moved its slots since OnFrame, and with them a skewer that is being dragged from there.
    protected override void OnFrameEnd()
    {
        if (IsDragging) CurrentSkewerSelect?.OnDrag(new Vector3(heldAt, 0));
    }

    void OnMouseDownCallback()
    {
        PickGrillSlot = null;
        closedSlot = null;
        if (IsMouseOverUI()) return;
        ScreenInGameContext.Events.SetScreenInteractable?.Invoke(false);
        if (Run.BlockInput) return;
        StartMousePosition = Pointer.Position;
        if (!Picking.TryGetGrillSlotPrioritizeHasSkewer(ref currentSkewerSelect, out var slot, out var point)) return;
        Point = point;
        if (slot.IsOpened) Pick(slot);
        else
        {
            closedSlot = slot;
            slot.GrillOwner?.ShakeHead();
        }
    }

    /// <summary>New skewers lie still for a moment before their grill opens. A finger that waits on one takes it up then.</summary>
    void PickOnceOpened()
    {
        if (closedSlot.IsMissing() || !closedSlot.IsOpened || Run.BlockInput || IsMouseOverUI()) return;
        if (closedSlot.HasSkewer()) Pick(closedSlot);
        closedSlot = null;
    }

    void Pick(GrillSlot slot)
    {
        if (slot.IsBlockSelectAndDrag()) return;
        Run.PauseGame(false);
        LastGrillSlot = CurrentGrillSlotSelect;
        CurrentGrillSlotSelect = slot;
        PickGrillSlot = slot;
        GameGlobalEvent.DelaySuggestion?.Invoke();
        try
        {
            if (!TrySelectSkewer() && !TrySelectGrillSlot()) CurrentGrillSlotSelect = LastGrillSlot;
        }
        catch (NullReferenceException fault)
        {
            // Whoever hears of a pick may fail; the next press must not find half a selection.
            Log.Error($"NullReferenceException in input handling: {fault.Message}");
            Log.Error($"CurrentGrillSlotSelect: {CurrentGrillSlotSelect}");
            Log.Error($"CurrentSkewerSelect: {CurrentSkewerSelect}");
            ResetInput();
        }
    }

    bool TrySelectSkewer()
    {
        if (!CurrentGrillSlotSelect!.TryGetASkewer(out var skewer)) return false;
        if (!skewer.CanDrag)
        {
            skewer.SkewerSway.Knock(1);
            return false;
        }
        LastSkewerSelect = CurrentSkewerSelect;
        bool isNew = skewer != CurrentSkewerSelect;
        if (isNew)
        {
            CurrentSkewerSelect?.OnDeselect();
            CurrentSkewerSelect = skewer;
            skewer.OnSelect();
        }
        // Measured only now, since selecting a skewer that was still on its way lets it land.
        Offset = skewer.GetOffsetPosition(Point);
        return isNew;
    }

    bool TrySelectGrillSlot()
    {
        var slot = CurrentGrillSlotSelect!;
        if (slot.HasSkewer() || slot.IsDragOnly || CurrentSkewerSelect is not { } skewer) return false;
        skewer.OnMove(LastGrillSlot!, slot);
        LastSkewerSelect = skewer;
        CurrentSkewerSelect = null;
        return true;
    }

    void OnMouseCallback()
    {
        PickOnceOpened();
        if (CurrentSkewerSelect is not { } skewer) return;
        // A quick finger may be over the interface when it is first seen away from the skewer.
        if (!IsDragging && PickGrillSlot is not null && CurrentGrillSlotSelect == PickGrillSlot
            && Vector2.Distance(StartMousePosition, Pointer.Position) > Slip)
        {
            IsDragging = true;
            heldAt = skewer.GetCurrentPosition();
            skewer.OnBeginDrag(CurrentGrillSlotSelect);
        }
        if (IsMouseOverUI()) return;
        CurrentMousePosition = Pointer.Position;
        if (IsDragging) FollowPointer(skewer);
    }

    void FollowPointer(Skewer skewer)
    {
        var target = Picking.ScreenToWorldPoint(CurrentMousePosition) + Offset;
        heldAt = Vector2.Lerp(heldAt, target, Math.Clamp(Time.Delta * FollowSpeed, 0, 1));
        skewer.OnDrag(new Vector3(heldAt, 0));
    }

    void OnMouseUpCallback()
    {
        closedSlot = null;
        ScreenInGameContext.Events.SetScreenInteractable?.Invoke(true);
        if (CurrentSkewerSelect is not { } skewer) return;
        if (IsDragging && skewer.IsKeySkewer && CanUnlockGrill(out var locked)) UnlockGrill(locked);
        else if (IsDragging) MouseUpOnDrag();
        else MouseUpOnNonDrag();
    }

    void MouseUpOnDrag()
    {
        IsDragging = false;
        var skewer = CurrentSkewerSelect!;
        if (Picking.TryGetGrillSlotPrioritizeEmpty(ref currentSkewerSelect, out var slot, out _)
            && slot.TryGetEmptyGrillSlotIncludeNeighbor(ref skewer, out var free) && !free.IsDragOnly)
            CurrentGrillSlotSelect = free;
        skewer.OnEndDrag(CurrentGrillSlotSelect!);
        CurrentSkewerSelect = null;
    }

    void MouseUpOnNonDrag()
    {
        if (LastSkewerSelect != CurrentSkewerSelect) return;
        CurrentSkewerSelect!.OnDeselect();
        CurrentSkewerSelect = null;
    }

    static bool CanUnlockGrill(out GrillSlot grillSlot) => Picking.TryGetGrillSlotRequireKey(out grillSlot, out _);

    void UnlockGrill(GrillSlot slot)
    {
        CurrentSkewerSelect!.OnEndDragToConsumeKey(slot);
        ResetInput();
    }

    void OnMoveDownClickCallback() => Clickable1 = FindClickable();

    void OnMoveUpClickCallback()
    {
        if (FindClickable() is not { } clickable) return;
        Clickable2 = clickable;
        if (Clickable1 != Clickable2) return;
        clickable.OnClick();
        Clickable1 = Clickable2 = null;
    }

    IClickable? FindClickable() =>
        CurrentSkewerSelect is null && !IsMouseOverUI() && !Run.BlockInput && Picking.TryGetIClickable(out var clickable)
            ? clickable : null;

    static bool IsMouseOverUI() => World.Current.Pointer.IsOverInterface;

    public void ResetInput()
    {
        CurrentSkewerSelect = null;
        CurrentGrillSlotSelect = null;
        closedSlot = null;
        IsDragging = false;
    }

    public bool IsDraggingSkewer(Skewer skewer) => IsDragging && skewer == CurrentSkewerSelect;
}
