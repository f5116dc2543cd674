namespace Tavolix.UiMenus;

/// <summary>A window that can also be a page of the home screen's bar.</summary>
public interface IUITabLifecycleEvent
{
    /// <summary>Called once, when the page is made.</summary>
    void Initialize();
    void OnTabEnter();
    void OnTabExit();
}
