namespace Tavolix.Services;

/// <summary>The game's way to remote values and analytics.</summary>
public static class OrvexFirebaseManager
{
    /// <summary>Analytics go to a file, which needs no start-up: nothing is dropped for coming early.</summary>
    public static bool IsReady => World.IsRunning;

    /// <param name="key">One of <see cref="Keys"/>.</param>
    public static ConfigValue GetConfigValue(string key) => FirebaseRemoteConfigManager.GetValues(key);
    public static string GetConfigString(string key) => GetConfigValue(key).StringValue;
    public static double GetConfigDouble(string key) => GetConfigValue(key).DoubleValue;
    public static bool GetConfigBool(string key) => GetConfigValue(key).BooleanValue;

    /// <inheritdoc cref="FirebaseAnalyticsManager.LogEvent"/>
    public static void LogFirebaseEvent(string eventName, params ReadOnlySpan<(string Name, object Value)> param)
    {
        if (IsReady) FirebaseAnalyticsManager.LogEvent(eventName, param);
    }

    public static void SetUserProperty(string propertyName, string property)
    {
        if (IsReady) FirebaseAnalyticsManager.SetUserProperty(propertyName, property);
    }
}
