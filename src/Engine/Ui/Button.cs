namespace Tavolix.Engine;

/// <summary>A clickable control. Other components draw it, and follow <see cref="LookChanged"/>.</summary>
public sealed class Button : Component, IPointerDown, IPointerUp, IPointerClick
{
    bool isInteractable = true;

    public event Action? Clicked;
    public event Action? LookChanged;

    /// <summary>The button's own switch; groups above can switch it off too.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;
            isInteractable = value;
            LookChanged?.Invoke();
        }
    }

    public bool IsPressed { get; private set; }
    public bool CanClick => isInteractable && IsRunning && Group.Allows(Node);

    /// <summary>Clicks it, if the player could.</summary>
    public void Click()
    {
        if (CanClick) Clicked?.Invoke();
    }

    /// <summary>Raises <see cref="Clicked"/>, whether the player could click now or not.</summary>
    public void ForceClick() => Clicked?.Invoke();

    public void RemoveAllListeners() => Clicked = null;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => SetPressed(CanClick);
    void IPointerUp.OnPointerUp(PointerEvent pointer) => SetPressed(false);
    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click();

    protected override void OnDisabled() => SetPressed(false);

    void SetPressed(bool pressed)
    {
        if (IsPressed == pressed) return;
        IsPressed = pressed;
        LookChanged?.Invoke();
    }
}
