/*
 * Turns the manager's counts of waiting gifts and quests into badge values. Between Initialize and
 * Dispose, a refresh runs the function that the subclass passed in: with 2 gifts and 3 quests the
 * three subclasses give 5, 3 and true.
 */
namespace Tavolix.Events;

/// <summary>Works out a badge from the festival's gifts and quests that wait.</summary>
public abstract class MoonCakeCondition<T>(Func<int, int, T> ofGiftsAndQuests) : IBadgeCondition<T>
{
    public ReactiveValue<T> IsShowNotification { get; } = new();

    public void Initialize()
    {
        // Listening comes first, so that the refresh requested next reaches this badge as well.
        MoonCakeManager.OnNotificationRefresh += OnNotificationRefresh;
        MoonCakeManager.Instance.NotificationRefresh();
    }

    /// <summary>
    /// The event is static, so a handler left on it would keep this object alive and updating.
    /// </summary>
    public void Dispose() => MoonCakeManager.OnNotificationRefresh -= OnNotificationRefresh;

    void OnNotificationRefresh(int dailyGiftCount, int questCount) => IsShowNotification.Value = ofGiftsAndQuests(dailyGiftCount, questCount);
}

public sealed class MoonCakeNotificationCondition() : MoonCakeCondition<int>(static (gifts, quests) => gifts + quests), ICountNotificationCondition;

public sealed class MoonCakeQuestNotificationCondition() : MoonCakeCondition<int>(static (_, quests) => quests), ICountNotificationCondition;

public sealed class MoonCakeDailyGiftNotificationCondition() : MoonCakeCondition<bool>(static (gifts, _) => gifts > 0), INotificationCondition;
