using Tavolix.Engine;

namespace Tavolix.Desktop;

/// <summary>Writes all that is logged to a file in the data folder, and only errors to the console.</summary>
sealed class ProgramLog(string folder)
{
    readonly RollingFile file = new(Path.Combine(folder, "tavolix.log"));

    public bool HasErrors { get; private set; }
    /// <summary>The game's content. When one of its files is unusable, the console names that file alone, not the errors that follow.</summary>
    public AssetStore? Content { get; set; }

    public void Write(LogLevel level, string message)
    {
        file.WriteLine($"{DateTime.UtcNow:u} {level}: {message}");
        if (level != LogLevel.Error) return;
        HasErrors = true;
        if (Content?.Fault is null) Starter.Warn(message);
    }
}
