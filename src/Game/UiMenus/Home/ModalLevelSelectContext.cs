namespace Tavolix.UiMenus;

/// <summary>The page from which levels are started.</summary>
public sealed class ModalLevelSelectContext
{
    public static class Events
    {
        /// <summary>Shows what the last level has changed. Empty while the page is not there.</summary>
        public static ref Action? ShowLevelUpdateInfo => ref showLevelUpdateInfo.Value;

        static readonly PerWorld<Action?> showLevelUpdateInfo = new(() => null);
    }
}
