namespace Tavolix.UiMenus;

public static partial class ScreenHomeContext
{
    /// <summary>Which page the home screen shows. Empty while it is not there: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        public static ref Action? ShowModalShop => ref handlers.Value.ShowModalShop;
        public static ref Action? ShowModalTeam => ref handlers.Value.ShowModalTeam;

        static readonly PerWorld<Handlers> handlers = new(() => new());

        sealed class Handlers
        {
            public Action? ShowModalShop, ShowModalTeam;
        }
    }
}
