namespace Tavolix.Services;

/// <summary>The remote values. Until there is a service to ask, they are those of content/config/remote-config.json.</summary>
public static class OrvexFirebaseManager
{
    static readonly PerWorld<RemoteConfigFile> values = new(RemoteConfigFile.Read);

    public static bool IsReady => true;

    /// <summary>Empty for a key that nobody set; so are the number (0) and the flag (false).</summary>
    public static string GetConfigString(string key) => values.Value.Text(key);

    public static double GetConfigDouble(string key) =>
        double.TryParse(GetConfigString(key), System.Globalization.CultureInfo.InvariantCulture, out double number) ? number : 0;

    /// <summary>Says something about the player to whoever counts players. Nobody does yet.</summary>
    public static void SetUserProperty(string propertyName, string property) { }

    public static bool GetConfigBool(string key) => bool.TryParse(GetConfigString(key), out bool flag) && flag;
}

/// <summary>The file is read when it is first asked, so it is always there.</summary>
public static class FirebaseRemoteConfigManager
{
    public static bool IsReady => OrvexFirebaseManager.IsReady;
}
