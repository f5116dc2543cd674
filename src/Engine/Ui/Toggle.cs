namespace Tavolix.Engine;

/// <summary>A switch that a click turns on or off. In a group, one is on at a time.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value || !value && Group is { MayBeEmpty: false } strict && strict.Selected == this) return;
            isOn = value;
            Group?.Follow(this);
            Show();
            Changed?.Invoke(value);
        }
    }

    public bool IsInteractable { get; set; } = true;
    public bool CanClick => IsInteractable && Engine.Group.Allows(Node);
    public ToggleGroup? Group { get; set; }
    /// <summary>Shown while it is on.</summary>
    public Node? OnLook { get; set; }
    /// <summary>Shown while it is off.</summary>
    public Node? OffLook { get; set; }

    public event Action<bool>? Changed;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (CanClick) IsOn = !isOn;
    }

    protected override void OnCreated() => Show();

    void Show()
    {
        if (OnLook is not null) OnLook.IsActive = isOn;
        if (OffLook is not null) OffLook.IsActive = !isOn;
    }
}

/// <summary>Toggles of which one is on.</summary>
public sealed class ToggleGroup
{
    /// <summary>Whether the one that is on can be turned off by itself.</summary>
    public bool MayBeEmpty { get; init; }
    public Toggle? Selected { get; private set; }

    internal void Follow(Toggle toggle)
    {
        var before = Selected;
        if (toggle.IsOn) Selected = toggle;
        else if (before == toggle) Selected = null;
        if (toggle.IsOn && before is not null && before != toggle && !before.IsDestroyed) before.IsOn = false;
    }
}
