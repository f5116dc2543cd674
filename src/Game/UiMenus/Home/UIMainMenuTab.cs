namespace Tavolix.UiMenus;

/// <summary>The home screen's bar of pages. Whoever hides or shows it again calls these with <c>?.Invoke</c>.</summary>
public sealed class UIMainMenuTab : CachedComponent
{
    public static ref Action? DisableMainMenuTab => ref disable.Value;
    public static ref Action? ActiveMainMenuTab => ref active.Value;

    static readonly PerWorld<Action?> disable = new(() => null), active = new(() => null);
}
