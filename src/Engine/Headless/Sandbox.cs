namespace Tavolix.Engine;

/// <summary>What a <see cref="Sandbox"/> is made of.</summary>
public record SandboxOptions
{
    /// <summary>Nothing is drawn by default.</summary>
    public IScreen? Screen { get; init; }
    /// <summary>The content folder. By default it is the data folder, which holds none until somebody writes files there.</summary>
    public string? Content { get; init; }
    /// <summary>A temporary one by default.</summary>
    public string? DataFolder { get; init; }
    public DeviceClock? Clock { get; init; }
    public string Language { get; init; } = "";
    public int Seed { get; init; } = 1;
    public bool Online { get; init; }
    /// <inheritdoc cref="Driver.FrameSteps"/>
    public IReadOnlyList<float> FrameSteps { get; init; } = [Driver.FrameSeconds];
    /// <inheritdoc cref="Driver.PointerStep"/>
    public float PointerStep { get; init; } = Driver.FrameSeconds;
}

/// <summary>
/// A world without a window, the base of all tests and scripted runs: it has a folder, a clock and random numbers of its own, and is
/// turned by hand. Disposing it throws if an error was logged that nobody expected.
/// </summary>
public class Sandbox : IDisposable
{
    readonly SandboxOptions options;
    readonly List<(LogLevel Level, string Message)> log = [];
    readonly List<string> expected = [], allowed = [];
    bool isDisposed;

    public Sandbox(SandboxOptions? options = null)
    {
        options ??= new();
        this.options = options;
        Clock = options.Clock ?? new DeviceClock(DefaultStart);
        Online = options.Online;
        Folder = (options.DataFolder is { } given ? Directory.CreateDirectory(given) : Directory.CreateTempSubdirectory("tavolix-")).FullName;
        if (options.Content is null)
        {
            File.WriteAllText(Path.Combine(Folder, PictureIndex.FileName), PictureIndex.Empty.ToJson());
            allowed.AddRange("There is no picture", "There is no text");
        }
        Open();
    }

    /// <summary>A Monday morning.</summary>
    public static DateTime DefaultStart => new(2025, 12, 15, 10, 0, 0, DateTimeKind.Utc);

    public World World { get; private set; } = null!;
    public Driver Hand { get; private set; } = null!;
    public DeviceClock Clock { get; }
    public string Folder { get; }
    /// <summary>What <see cref="Reachability"/> answers.</summary>
    public bool Online { get; set; }

    /// <summary>The messages of all levels so far.</summary>
    public List<string> Logged => Read(static _ => true);
    /// <summary>The errors so far, without the allowed ones.</summary>
    public List<string> Errors => Read(IsError).FindAll(error => !allowed.Any(error.Contains));

    /// <summary>An error with these words has to be logged, before or after this call.</summary>
    public void ExpectError(string words) => expected.Add(words);

    /// <summary>Errors with these words may be logged.</summary>
    public void AllowErrors(string words) => allowed.Add(words);

    /// <summary>Closes the game and opens a new world on the same folder.</summary>
    public virtual void Restart()
    {
        World.Dispose();
        Open();
    }

    /// <summary>Turns frames until the work is done, and throws what it has thrown.</summary>
    public void Finish(Task work, double atMostSeconds = 30)
    {
        if (!Hand.Until(() => work.IsCompleted, atMostSeconds)) throw new TimeoutException($"The task has not ended after {atMostSeconds} s");
#pragma warning disable RS0030 // it is complete, so nothing blocks
        work.GetAwaiter().GetResult();
#pragma warning restore RS0030
        Hand.Frames(2);
    }

    /// <inheritdoc cref="Finish(Task, double)"/>
    public T Finish<T>(Task<T> work, double atMostSeconds = 30)
    {
        Finish((Task)work, atMostSeconds);
#pragma warning disable RS0030
        return work.Result;
#pragma warning restore RS0030
    }

    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        World.Dispose();
        OnClosed();
        if (options.DataFolder is null) Directory.Delete(Folder, recursive: true);
        var errors = Errors;
        string[] faults =
        [
            .. errors.Where(error => !expected.Any(error.Contains)).Distinct().Select(error => $"Logged error: {error}"),
            .. expected.Where(words => !Read(IsError).Any(line => line.Contains(words))).Select(words => $"Expected error did not come: {words}"),
        ];
        if (faults is not []) throw new LoggedErrorException(string.Join('\n', faults));
    }

    /// <summary>Releases what the world has used, after its end.</summary>
    protected virtual void OnClosed() { }

    void Open()
    {
        World = new World(new WorldOptions(options.Screen ?? new BlindScreen(), options.Content ?? Folder, Folder)
        {
            DeviceClock = Clock, Language = options.Language, Seed = options.Seed, Logged = Note,
        });
        Reachability.IsConnected = () => Online;
        Hand = new Driver(World) { FrameSteps = options.FrameSteps, PointerStep = options.PointerStep };
    }

    static bool IsError(LogLevel level) => level == LogLevel.Error;

    /// <summary>Adds a line to the log, from any thread and also after the world's end.</summary>
    protected void Note(LogLevel level, string message)
    {
        lock (log) log.Add((level, message));
    }

    List<string> Read(Func<LogLevel, bool> wanted)
    {
        lock (log) return [.. log.Where(line => wanted(line.Level)).Select(line => line.Message)];
    }
}

/// <summary>The errors that a <see cref="Sandbox"/> logged were not the expected ones.</summary>
public sealed class LoggedErrorException(string message) : Exception(message);
