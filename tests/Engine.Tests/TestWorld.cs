namespace Tavolix.Engine.Tests;

/// <summary>An empty world in a folder of its own, and the hand that turns it.</summary>
sealed class TestWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;

    public TestWorld(IScreen? screen = null)
    {
        File.WriteAllText(Path.Combine(folder, PictureIndex.FileName), new PictureIndex([], []).ToJson());
        World = new World(new WorldOptions(screen ?? new BlindScreen(), folder, folder));
        Log.Written += Note;
        Run = new Driver(World);
    }

    public World World { get; }
    public Driver Run { get; }
    public List<string> Errors { get; } = [];

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error) Errors.Add(message);
    }

    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>Writes down which of its hooks ran.</summary>
class Diary : Component
{
    public static List<string> Lines { get; } = [];
    public string Name = "";
    public Action? Created, Frame;

    void Write(string line) => Lines.Add(Name + line);

    protected override void OnCreated() { Write("created"); Created?.Invoke(); }
    protected override void OnEnabled() => Write("enabled");
    protected override void OnFirstRun() => Write("first run");
    protected override void OnFrame() { Write("frame"); Frame?.Invoke(); }
    protected override void OnFrameEnd() => Write("frame end");
    protected override void OnDisabled() => Write("disabled");
    protected override void OnDestroyed() => Write("destroyed");

    public static string Read()
    {
        string text = string.Join(", ", Lines);
        Lines.Clear();
        return text;
    }
}

[ScriptOrder(-10)]
sealed class EarlyDiary : Diary;
