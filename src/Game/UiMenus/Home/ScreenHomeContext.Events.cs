namespace Tavolix.UiMenus;

public static partial class ScreenHomeContext
{
    /// <summary>Turn the home screen to a page. Empty while it is not there: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        public static ref Action? ShowModalShop => ref showModalShop.Value;
        public static ref Action? ShowModalTeam => ref showModalTeam.Value;

        static readonly PerWorld<Action?> showModalShop = new(() => null), showModalTeam = new(() => null);
    }
}
