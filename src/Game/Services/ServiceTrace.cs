namespace Tavolix.Services;

/// <summary>A service's running commentary for whoever looks for a fault in it. It reaches the log only while its switch is on.</summary>
public sealed record ServiceTrace(string Tag, bool IsShowing)
{
    const bool SDK_DEBUG_ENABLED = false;

    public static readonly ServiceTrace FirebaseLogger = new("[Firebase] ", IsShowing: false);
    public static readonly ServiceTrace AppReviewLogger = new("[AppReview] ", IsShowing: false);
    public static readonly ServiceTrace SDKDebugLogger = new("", SDK_DEBUG_ENABLED);

    public void Log(string line) => Write(Engine.Log.Info, line);
    public void LogWarning(string line) => Write(Engine.Log.Warning, line);
    public void LogError(string line) => Write(Engine.Log.Error, $"[Error] {line}");

    void Write(Action<string> write, string line)
    {
        if (IsShowing) write(Tag + line);
    }
}
