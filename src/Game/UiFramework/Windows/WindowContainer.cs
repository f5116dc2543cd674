namespace Tavolix.UiFramework;

/// <summary>A layer of windows.</summary>
public abstract class WindowContainerBase : ViewContainerBase
{
    int transitions;

    public string LayerName { get; internal set; } = "";

    /// <summary>A window is coming or going.</summary>
    public bool IsInTransition => transitions > 0;

    private protected virtual bool LocksInTransition => !Settings.EnableInteractionInTransition;

    private protected void BeginTransition()
    {
        transitions++;
        Interactable = !LocksInTransition;
    }

    private protected void EndTransition()
    {
        if (--transitions == 0) Interactable = true;
    }

    private protected async Task LetGoAsync(Window window, Args args)
    {
        if (window.IsMissing()) return;     // went with its scene
        await window.CleanupAsync(args);
        Release(window);
    }
}

/// <summary>How the layers of a kind are found.</summary>
public abstract class WindowContainer<TSelf> : WindowContainerBase where TSelf : WindowContainer<TSelf>
{
    static readonly PerWorld<Dictionary<string, TSelf>> byName = new(() => []);

    /// <summary>Missing, with an error in the log, when there is no such layer.</summary>
    public static TSelf Find(string containerName) => TryFind(containerName, out var container) ? container : null!;

    public static bool TryFind(string containerName, out TSelf container)
    {
        if (byName.Value.TryGetValue(containerName, out container!)) return true;
        Log.Error($"Cannot find any {typeof(TSelf).Name} by name `{containerName}`");
        return false;
    }

    /// <summary>The layer that holds this node.</summary>
    public static TSelf? Of(Node node) => node.GetInParents<TSelf>();

    protected override void OnCreated() => byName.Value.Add(LayerName, (TSelf)this);
    protected override void OnDestroyed() => byName.Value.Remove(LayerName);
}
