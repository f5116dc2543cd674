namespace Tavolix.Engine;

/// <summary>
/// Plays one of several named motions. A state that was asked for holds its last look when it ends. While a flag is set, the
/// state with that flag plays instead.
/// </summary>
public sealed class StatePlayer : Component
{
    readonly HashSet<string> flags = [];
    StateClip? asked, playing;
    float time;
    int called;

    public StateClip[] States { get; set; } = [];
    /// <summary>Whether it plays in unscaled time.</summary>
    public bool IsUnscaled { get; set; }
    public string? State => playing?.Name;

    /// <param name="from">How far in it starts, as a share of its length.</param>
    public void Play(string state, float from = 0)
    {
        asked = Find(state);
        Start(asked, from);
    }

    public float Length(string state) => Find(state).Seconds;

    public void SetFlag(string flag, bool isSet)
    {
        if (!(isSet ? flags.Add(flag) : flags.Remove(flag))) return;
        var wanted = Array.Find(States, state => state.Flag is not null && flags.Contains(state.Flag)) ?? asked;
        if (wanted != playing) Start(wanted, 0);
    }

    StateClip Find(string name) =>
        Array.Find(States, state => state.Name == name) ?? throw new KeyNotFoundException($"{Node.Name} has no state \"{name}\"");

    // Shown at once, or its object would flash up as it was before.
    void Start(StateClip? state, float from)
    {
        playing = state;
        time = from * (state?.Seconds ?? 0);
        called = state?.Calls.Count(call => call.At < time) ?? 0;
        Show();
    }

    void Show()
    {
        foreach (var (curve, apply) in playing?.Tracks ?? []) apply(curve.At(time));
    }

    protected override void OnFrame()
    {
        if (playing is not { } state || time >= state.Seconds && !state.Loops) return;
        time += IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        Show();
        while (called < state.Calls.Length && state.Calls[called].At <= time)
        {
            state.Calls[called++].Call();
            if (playing != state) return;
        }
        if (state.Loops && time >= state.Seconds)
        {
            time %= state.Seconds;
            called = 0;
        }
    }
}
