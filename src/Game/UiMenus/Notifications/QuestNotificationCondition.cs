namespace Tavolix.UiMenus;

/// <summary>The number on the quest button: quests that are done, and the day's gifts that are left.</summary>
public sealed class QuestNotificationCondition : ICountNotificationCondition
{
    /// <summary>Fixed, whatever the length of the ladder.</summary>
    public const int DailySteps = 5;

    static readonly PerWorld<Action<int>?> onQuestDone = new(() => null);

    /// <summary>Called with the number of quests whose reward waits to be taken.</summary>
    public static ref Action<int>? OnQuestDoneCallback => ref onQuestDone.Value;

    public ReactiveValue<int> IsShowNotification { get; } = new();

    public void Initialize()
    {
        OnQuestDoneCallback += OnQuestDone;
        OnQuestDone(QuestManager.Instance.CheckQuestDone());
    }

    public void Dispose() => OnQuestDoneCallback -= OnQuestDone;

    void OnQuestDone(int count) => IsShowNotification.Value = GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Quest)
        ? count + DailySteps - DailyRewardDataSave.Instance.DailyRewardClaimed.Value
        : 0;
}
