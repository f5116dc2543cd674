using Tavolix.Engine;

namespace Tavolix.Desktop;

/// <summary>Writes all that is logged to a file in the data folder, and only errors to the console.</summary>
sealed class ProgramLog(string folder)
{
    readonly RollingFile file = new(Path.Combine(folder, "tavolix.log"));

    public bool HasErrors { get; private set; }
    /// <summary>Once a file of it has proved unusable, the errors that follow from that would only bury its name.</summary>
    public AssetStore? Content { get; set; }

    public void Write(LogLevel level, string message)
    {
        file.WriteLine($"{DateTime.UtcNow:u} {level}: {message}");
        if (level != LogLevel.Error) return;
        HasErrors = true;
        if (Content?.Fault is null) Console.Error.WriteLine(message);
    }
}
