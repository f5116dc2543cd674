/*
 * Gives tests a world to drive by hand and a component that logs its own life. Each hook of a
 * Diary adds a line, headed by its Name, to a list kept per world. Read returns the lines so far
 * and empties the list, so a test sees what ran between two reads, in order.
 */
namespace Tavolix.Engine.Tests;

/// <summary>An empty world.</summary>
sealed class TestWorld(IScreen? screen = null) : Sandbox(new() { Screen = screen })
{
    public Driver Run => Hand;
}

/// <summary>Writes down which of its hooks ran.</summary>
class Diary : Component
{
    static readonly PerWorld<List<string>> lines = new(() => []);

    public static List<string> Lines => lines.Value;
    public string Name = "";
    public Action? Created, Frame;

    void Write(string line) => Lines.Add(Name + line);

    /// <summary>
    /// The line is written before the callback runs, so whatever the callback causes is listed
    /// after it.
    /// </summary>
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
