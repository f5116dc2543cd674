/*
 * Holds plain data: a list of weekdays, each with its own list of times and the number of the text
 * that belongs to each time.
 */
namespace Tavolix.PlayerState;

/// <summary>The week's reminders.</summary>
public sealed class DailyNotificationGlobalConfig : ConfigAsset<DailyNotificationGlobalConfig>
{
    public List<DailyNotificationConfig> dailyNotificationRewards = [];
}

public sealed class DailyNotificationConfig
{
    public DayOfWeek day;
    public List<DailyNotificationDetail> dailyNotificationDetails = [];
}

public sealed class DailyNotificationDetail
{
    /// <summary>Such as "18:30".</summary>
    public string time = "";
    /// <summary>Number of the text.</summary>
    public int indexNotification;
}
