using System.Numerics;

namespace Tavolix.UiMenus;

// Turning pages by dragging them sideways.
public sealed partial class UIMainMenuTab
{
    public enum SwipeStateType { Wait, Active, Disable }

    /// <summary>A swipe that is let go within this share of a page slides back.</summary>
    const float LeastSwipe = 0.1f;

    ModalContainer? modals;

    /// <summary>Pixels after which a drag is judged, once: sideways it is a swipe, otherwise it is left to the lists.</summary>
    public float ThresholdSwipe { get; init; } = 20;
    public SwipeStateType SwipeState { get; private set; }
    public bool IsSwiping { get; private set; }
    public Vector2 StartSwipePosition { get; private set; }
    public Vector2 CurrentSwipePosition { get; private set; }
    public float StartSwipeIndex { get; private set; }

    protected override void OnFrame()
    {
        var input = World.Current.Input;
        modals ??= GameWindows.Modals;
        // A window that opens in the middle of a swipe ends it: the release would never be heard here.
        if (IsDisableMainMenuTab || modals.Modals.Count > 0 || !input.IsHeld) EndSwipe();
        else if (SwipeState == SwipeStateType.Disable) return;
        else if (input.WasPressed) StartSwipe(input.Position);
        else ContinueSwipe(input.Position);
    }

    void StartSwipe(Vector2 pointer)
    {
        var point = World.Current.Camera.ScreenToWorld(pointer);
        // Popups and activities lie above the pages too, and in a text field a drag selects.
        bool isTaken = World.Current.Pointer.Find(point) is { } pressed && (!pressed.IsUnder(Node) || pressed.Get<TextInput>() is not null);
        IsSwiping = !isTaken && SwipeRect.Contains(point);
        StartSwipePosition = CurrentSwipePosition = pointer;
    }

    void ContinueSwipe(Vector2 pointer)
    {
        if (!IsSwiping) return;
        CurrentSwipePosition = pointer;
        var way = pointer - StartSwipePosition;
        if (SwipeState == SwipeStateType.Wait && way.Length() >= ThresholdSwipe)
        {
            if (Math.Abs(way.X) > Math.Abs(way.Y)) TakeHold();
            else SwipeState = SwipeStateType.Disable;
        }
        if (SwipeState == SwipeStateType.Active)
            UpdateTabUIPosition(Math.Clamp(StartSwipeIndex - way.X / World.Current.Screen.Width, 0, OpenTabUI.Count - 1));
    }

    void TakeHold()
    {
        SwipeState = SwipeStateType.Active;
        StartSwipeIndex = CurrentTabIndex;
        for (int i = 0; i < OpenTabUI.Count; i++) OpenTabUI[i].SetVisible(Math.Abs(CurrentTabIndex - i) < 1.1f).SetInteractable(false);
        CurrentTabUI!.ReleaseUI();
    }

    void EndSwipe()
    {
        if (!IsSwiping) return;
        IsSwiping = false;
        float moved = CurrentTabIndex - StartSwipeIndex;
        if (SwipeState != SwipeStateType.Active) SwipeState = SwipeStateType.Wait;
        else if (Math.Abs(moved) > LeastSwipe) AllTabButton[IndexOf(CurrentTabUI!) + Math.Sign(moved)].ForceClick();
        else OpenTabSwipe(CurrentTabUI!);
    }
}
