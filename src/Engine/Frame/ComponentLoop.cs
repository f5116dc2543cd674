namespace Tavolix.Engine;

/// <summary>
/// The components that run, in the order of their steps: lower script order first, then the order in which they started.
/// Components may come and go while a step runs; a new one takes part from the next frame on.
/// </summary>
sealed class ComponentLoop
{
    readonly List<Component> fresh = [];
    readonly StepList frame = new(), frameEnd = new();

    public void Add(Component component)
    {
        if (!component.HasFirstRun) InsertInOrder(fresh, component);
        else Join(component);
    }

    public void Remove(Component component)
    {
        if (!component.HasFirstRun) fresh.Remove(component);
        if (component.Steps.Frame) frame.Remove(component);
        if (component.Steps.FrameEnd) frameEnd.Remove(component);
    }

    /// <summary>Calls the first-run hooks. Components that these create have theirs in the same frame.</summary>
    public void RunFirst()
    {
        while (fresh.Count > 0)
        {
            var component = fresh[0];
            fresh.RemoveAt(0);
            component.HasFirstRun = true;
            Join(component);
            Run(component, static c => c.RunFirst());
        }
    }

    public void RunFrame() => frame.Run(static c => c.RunFrame());
    public void RunFrameEnd() => frameEnd.Run(static c => c.RunFrameEnd());

    void Join(Component component)
    {
        if (component.Steps.Frame) frame.Add(component);
        if (component.Steps.FrameEnd) frameEnd.Add(component);
    }

    static void InsertInOrder(List<Component> list, Component component)
    {
        int at = list.Count;
        while (at > 0 && list[at - 1].Steps.Order > component.Steps.Order) at--;
        list.Insert(at, component);
    }

    static void Run(Component component, Action<Component> step)
    {
        try { step(component); }
        catch (Exception failure) { Log.Error(failure, component.GetType().Name); }
    }

    sealed class StepList
    {
        readonly List<Component?> running = [];
        readonly List<Component> joining = [];
        bool hasGaps;

        public void Add(Component component) => joining.Add(component);

        public void Remove(Component component)
        {
            if (joining.Remove(component)) return;
            int at = running.IndexOf(component);
            if (at < 0) return;
            running[at] = null;
            hasGaps = true;
        }

        public void Run(Action<Component> step)
        {
            if (hasGaps) running.RemoveAll(static c => c is null);
            hasGaps = false;
            foreach (var component in joining) InsertInOrder(running!, component);
            joining.Clear();

            for (int i = 0; i < running.Count; i++)
                if (running[i] is { } component) ComponentLoop.Run(component, step);
        }
    }
}
