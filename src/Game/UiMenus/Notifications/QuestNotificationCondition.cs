namespace Tavolix.UiMenus;

/// <summary>The number on the quest button. Until the button stands, nobody hears of it.</summary>
public sealed class QuestNotificationCondition
{
    sealed class Handlers
    {
        public Action<int>? QuestDone;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());

    /// <summary>(rewards that wait to be taken)</summary>
    public static ref Action<int>? OnQuestDoneCallback => ref handlers.Value.QuestDone;
}
