namespace Tavolix.Services;

/// <summary>Writes the game's reports. There is no service to send them to yet.</summary>
public static class FirebaseAnalyticsManager
{
    public static void DailyQuestComplete(string questName, int value, int questRequire, string questType, string level) { }
}
