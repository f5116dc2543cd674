namespace Tavolix.Board;

/// <summary>Asks for a character to be skipped. It takes one tap, then waits until it is switched on again.</summary>
public sealed class SkipCharacterButton : Component, IPointerClick
{
    Action? onClickAction;

    /// <summary>What can be tapped; it lets the pointer through while the button is off.</summary>
    public Graphic ClickCollider { get; set; } = null!;
    public bool IsInteract { get; private set; }
    bool IPointerClick.CanClick => IsInteract;

    public SkipCharacterButton AddListener(Action action)
    {
        onClickAction += action;
        return this;
    }

    public SkipCharacterButton RemoveListener(Action action)
    {
        onClickAction -= action;
        return this;
    }

    public SkipCharacterButton SetInteract(bool value)
    {
        IsInteract = value;
        ClickCollider.BlocksPointer = value;
        return this;
    }

    public SkipCharacterButton SetActive(bool value)
    {
        Node.IsActive = value;
        return this;
    }

    public async Task DelayActiveInteract()
    {
        await Wait.Ms(1000, Life);
        SetInteract(true);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteract) return;
        SetInteract(false);
        onClickAction?.Invoke();
    }
}
