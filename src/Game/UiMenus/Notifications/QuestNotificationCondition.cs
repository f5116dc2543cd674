namespace Tavolix.UiMenus;

/// <summary>The number on the quest button. Until the button stands, nobody hears of it.</summary>
public sealed class QuestNotificationCondition
{
    /// <summary>(rewards that wait to be taken)</summary>
    public static ref Action<int>? OnQuestDoneCallback => ref onQuestDone.Value;

    static readonly PerWorld<Action<int>?> onQuestDone = new(() => null);
}
