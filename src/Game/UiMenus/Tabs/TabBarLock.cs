namespace Tavolix.UiMenus;

/// <summary>Keeps the home pages from being swiped while its popup is open.</summary>
public sealed class TabBarLock : Component
{
    static readonly PerWorld<int> open = new(() => 0);

    protected override void OnEnabled()
    {
        open.Value++;
        UIMainMenuTab.DisableMainMenuTab?.Invoke();
    }

    // Swiping stays off until the last popup has gone: one may open the next before it goes itself.
    protected override void OnDisabled()
    {
        open.Value--;
        if (open.Value == 0) UIMainMenuTab.ActiveMainMenuTab?.Invoke();
    }
}
