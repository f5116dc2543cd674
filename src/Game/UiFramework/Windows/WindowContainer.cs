namespace Tavolix.UiFramework;

/// <summary>A layer of windows.</summary>
public abstract class WindowContainerBase : ViewContainerBase
{
    int transitions;

    // Set for the layers that a manager holds; containers inside a window have none of these.
    public WindowContainerConfig? Config { get; private protected set; }
    public WindowContainerManager? ContainerManager { get; private protected set; }
    public string LayerName => Config?.Name ?? "";
    public WindowContainerType? LayerType => Config?.ContainerType;
    public Canvas? Canvas => Get<Canvas>();

    /// <summary>Whether a window is entering or exiting.</summary>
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
        await window.BeforeReleaseAsync(args);
        DestroyAndForget(window);
    }
}

/// <summary>A container with callback receivers. Those among the components of its own node are added when it is created.</summary>
public abstract class ReportingContainer<TReceiver> : WindowContainerBase, ICallbackSource<TReceiver>
{
    readonly List<TReceiver> callbackReceivers = [];

    public void AddCallbackReceiver(TReceiver receiver) => callbackReceivers.Add(receiver);
    public void RemoveCallbackReceiver(TReceiver receiver) => callbackReceivers.Remove(receiver);

    protected override void OnCreated() => callbackReceivers.AddRange(Node.Components.ToArray().OfType<TReceiver>());

    // Goes through a copy, since receivers may come and go meanwhile.
    private protected void Tell(Action<TReceiver> news) => Array.ForEach([.. callbackReceivers], news);
}

/// <summary>Creates the layers of one kind and finds them by name.</summary>
public abstract class WindowContainer<TSelf, TReceiver> : ReportingContainer<TReceiver> where TSelf : WindowContainer<TSelf, TReceiver>, new()
{
    static readonly PerWorld<Dictionary<string, TSelf>> instancesCachedByName = new(() => []);

    public static IReadOnlyCollection<TSelf> Containers => instancesCachedByName.Value.Values;

    /// <exception cref="ArgumentException">There is a layer of that kind and name already.</exception>
    public static TSelf Create(WindowContainerConfig config, WindowContainerManager manager, WindowNavigatorSettings settings)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(settings);
        ArgumentNullException.ThrowIfNull(manager);
        var container = new TSelf { Config = config, ContainerManager = manager, Settings = settings };
        instancesCachedByName.Value.Add(config.Name, container);
        var layer = new Node(config.Name, manager.Node);
        layer.Add(new Canvas { FollowsCamera = true, SortingLayer = config.SortingLayer, SortingOrder = config.OrderInLayer });
        manager.Add(layer.Add(container));
        return container;
    }

    /// <summary>Finds a layer by name. Returns null and logs an error when there is none.</summary>
    public static TSelf Find(string containerName) => TryFind(containerName, out var container) ? container : null!;

    public static bool TryFind(string containerName, out TSelf container)
    {
        if (instancesCachedByName.Value.TryGetValue(containerName, out container!)) return true;
        Log.Error($"Cannot find any {typeof(TSelf).Name} by name `{containerName}`");
        return false;
    }

    /// <summary>Finds the layer that holds a node. Returns null and logs an error when there is none.</summary>
    public static TSelf? Of(Node node)
    {
        var container = node.GetInParents<TSelf>();
        if (container is null) Log.Error($"Cannot find any parent {typeof(TSelf).Name} component");
        return container;
    }

    /// <summary>Forgets all layers of this kind, which frees their names.</summary>
    public static void Init() => instancesCachedByName.Value.Clear();

    protected override void OnDestroyed()
    {
        if (instancesCachedByName.Value.GetValueOrDefault(LayerName) == this) instancesCachedByName.Value.Remove(LayerName);
        ContainerManager?.Remove(this);
    }
}
