namespace Tavolix.Foundation;

/// <summary>The log of the server features. It is off in every build; to read it, turn <see cref="IsShowing"/> on here.</summary>
public static class ServerLogger
{
    const string Tag = "<color=#317F43>[Server]</color>";

    public static bool IsShowing => false;

    public static void Log(object? message) => Write("", message);
    public static void LogWarning(object? message) => Write("<color=yellow>[Warning]</color>", message);
    public static void LogError(object? message) => Write("<color=red>[Error]</color>", message);

    static void Write(string kind, object? message)
    {
        if (IsShowing) Engine.Log.Info($"{Tag}{kind} {message}");
    }
}
