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
        if (!component.HasFirstRun) fresh.Add(component);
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
            int next = 0;
            for (int i = 1; i < fresh.Count; i++)
                if (fresh[i].Steps.Order < fresh[next].Steps.Order) next = i;
            var component = fresh[next];
            fresh.RemoveAt(next);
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
            foreach (var component in joining)
            {
                int at = running.Count;
                while (at > 0 && running[at - 1]!.Steps.Order > component.Steps.Order) at--;
                running.Insert(at, component);
            }
            joining.Clear();

            for (int i = 0; i < running.Count; i++)
                if (running[i] is { } component) ComponentLoop.Run(component, step);
        }
    }
}
