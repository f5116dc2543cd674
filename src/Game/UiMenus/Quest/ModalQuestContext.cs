namespace Tavolix.UiMenus;

public sealed partial class ModalQuestContext
{
    /// <summary>Empty while the quest window is closed: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        public static ref Action? UpdateQuestAlert => ref updateQuestAlert.Value;

        static readonly PerWorld<Action?> updateQuestAlert = new(() => null);
    }
}
