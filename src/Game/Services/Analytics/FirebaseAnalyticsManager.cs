using System.Globalization;

namespace Tavolix.Services;

/// <summary>Writes analytics events and user properties, and builds the events of single features.</summary>
public static class FirebaseAnalyticsManager
{
    /// <summary>The player's level in the form in which events carry it.</summary>
    public static string Level => Text(UserProfileDataSave.Instance.Level);

    /// <summary>Reports an event.</summary>
    /// <param name="param">Texts and numbers, kept in this order.</param>
    public static void LogEvent(string eventName, params ReadOnlySpan<(string Name, object Value)> param) =>
        AnalyticsFile.Write("event", eventName, param);

    public static void SetUserProperty(string propertyName, string property) => AnalyticsFile.Write("property", propertyName, ("value", property));

    public static void DavovuzOradStart(int milestone) => LogEvent("balloon_rise_start", ("level", Level), ("milestone", Text(milestone)));

    public static void DavovuzOradComplete(int milestone, int levelCount) =>
        LogEvent("balloon_rise_complete", ("level", Level), ("milestone", Text(milestone)), ("milestone_level_count", Text(levelCount)));

    public static void DavovuzOradFail(int milestone) => LogEvent("balloon_rise_fail", ("level", Level), ("milestone", Text(milestone)));

    /// <param name="claimType">"ads" or "free".</param>
    public static void DailyRewardClaim(string milestoneID, string value, string rewardType, string claimType, string level) =>
        LogEvent("daily_reward",
            ("milestone_id", milestoneID), ("value", value), ("reward_type", rewardType), ("claim_type", claimType), ("level", level));

    public static void DailyQuestComplete(string questName, int value, int questRequire, string questType, string level) =>
        LogEvent("daily_quest_complete",
            ("quest_name", questName), ("value", value), ("quest_require", questRequire), ("quest_type", questType), ("level", level));

    public static void VuridaQuestStart(string level) => LogEvent("vurida_quest_start", ("level", level));

    public static void VuridaQuestFail(string level, int milestoneID) =>
        LogEvent("vurida_quest_fail", ("level", level), ("milestone_id", milestoneID));

    public static void VuridaQuestComplete(string level, int milestone, int value, string rewardType) =>
        LogEvent("vurida_quest_complete", ("level", level), ("milestone", milestone), ("value", value), ("reward_type", rewardType));

    public static void CookingBuddies(string level, int milestone, int rank, int score, int value, string rewardType) => LogEvent("cooking_buddies",
        ("level", level), ("milestone", milestone), ("rank", rank), ("score", score), ("value", value), ("reward_type", rewardType));

    public static void VantryPass(string level, int milestone, int value, string rewardType, string claimType) => LogEvent("vantry_pass",
        ("level", level), ("milestone", milestone), ("value", value), ("reward_type", rewardType), ("claim_type", claimType));

    public static void OpenAppFromNotification() => LogEvent("open_app_from_notification_android");

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
