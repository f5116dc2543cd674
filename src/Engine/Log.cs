namespace Tavolix.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The log. Writing to it never throws.</summary>
public static class Log
{
    /// <summary>Hears the whole process, on any thread. For the messages of one game, listen to <see cref="World.Logged"/>.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Receives the lines that no world listens to, on any thread. The console by default.</summary>
    public static Action<LogLevel, string> Output { get; set; } =
        static (level, message) => (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(message);

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);
    public static void Error(Exception failure, string what) => Write(LogLevel.Error, $"{what}: {failure}");

    static void Write(LogLevel level, string message)
    {
        foreach (var listener in Delegate.EnumerateInvocationList((World.CurrentOrNone?.LogListeners ?? Output) + Written))
        {
            try { listener(level, message); }
            catch (Exception) { /* A full disk or a closed pipe must not stop whoever reports, and there is nobody else to tell. */ }
        }
    }
}
