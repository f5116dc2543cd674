namespace Tavolix.UiMenus;

/// <summary>The home screen's bar of pages. Whoever hides or shows it again calls these with <c>?.Invoke</c>.</summary>
public sealed class UIMainMenuTab : CachedComponent
{
    sealed class Handlers
    {
        public Action? Disable, Active;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());

    public static ref Action? DisableMainMenuTab => ref handlers.Value.Disable;
    public static ref Action? ActiveMainMenuTab => ref handlers.Value.Active;
}
