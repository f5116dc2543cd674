namespace Tavolix.UiMenus;

/// <summary>A button whose action is given to it and started by others.</summary>
public class CustomButton : Component
{
    public Button button = null!;
    public Action? action;

    protected override void OnFirstRun() => button ??= Get<Button>()!;

    public void AddListener(Action action) => this.action = action;

    public void StartAction()
    {
        if (CheckCanAction()) action?.Invoke();
    }

    public virtual bool CheckCanAction() => true;
    public void SetInteractable(bool value) => button.IsInteractable = value;
}
