namespace Tavolix.Services;

/// <summary>Events known by a name, and work put off until the frame's changes are through. Saving is such work.</summary>
public sealed class EventManager : Component
{
    static readonly PerWorld<Dictionary<string, Action>> events = new(() => []);
    static readonly PerWorld<Stack<Action?>> stack = new(() => []);

    static Dictionary<string, Action> EventDictionary => events.Value;
    static Stack<Action?> EventStack => stack.Value;

    public static void StartListening(string eventName, Action listener) =>
        EventDictionary[eventName] = EventDictionary.GetValueOrDefault(eventName) + listener;

    public static void StopListening(string eventName, Action listener)
    {
        if (!EventDictionary.TryGetValue(eventName, out var listeners)) return;
        if (listeners - listener is { } others) EventDictionary[eventName] = others;
        else EventDictionary.Remove(eventName);
    }

    public static void TriggerEvent(string eventName) => EventDictionary.GetValueOrDefault(eventName)?.Invoke();

    /// <summary>Last come, first served; what a listener adds in its turn still runs in the same frame.</summary>
    public static void AddEventNextFrame(Action? listener) => EventStack.Push(listener);

    public static void ExecuteNextFrameEvents()
    {
        while (EventStack.TryPop(out var listener)) listener?.Invoke();
    }

    public static void ClearEvents()
    {
        EventDictionary.Clear();
        EventStack.Clear();
    }

    protected override void OnCreated() => Node.World.Quitting += FinishAll;
    protected override void OnDestroyed() => Node.World.Quitting -= FinishAll;
    protected override void OnFrame() => ExecuteNextFrameEvents();

    // There is no next frame: one failure must not cost the others their save.
    static void FinishAll()
    {
        while (EventStack.Count > 0)
        {
            try { ExecuteNextFrameEvents(); }
            catch (Exception failure) { Log.Error(failure, "Work put off to the next frame failed"); }
        }
    }
}
