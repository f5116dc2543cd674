namespace Tavolix.UiMenus;

public sealed partial class ModalQuestContext
{
    /// <summary>Empty while the quest window is closed: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        static readonly PerWorld<Handlers> handlers = new(() => new());

        public static ref Action? UpdateQuestAlert => ref handlers.Value.UpdateQuestAlert;

        sealed class Handlers
        {
            public Action? UpdateQuestAlert;
        }
    }
}
