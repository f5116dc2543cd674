namespace Tavolix.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The one place where anything is reported. Tests and the window's self-check listen to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    /// <summary>Where the lines go: the console, unless the program has a better place. Called from any thread.</summary>
    public static Action<LogLevel, string> Output { get; set; } =
        static (level, message) => (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(message);

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);
    public static void Error(Exception failure, string what) => Write(LogLevel.Error, $"{what}: {failure}");

    static void Write(LogLevel level, string message)
    {
        try { Output(level, message); }
        catch (Exception) { /* A full disk or a closed pipe must not stop whoever reports, and there is nobody else to tell. */ }
        Written?.Invoke(level, message);
    }
}
