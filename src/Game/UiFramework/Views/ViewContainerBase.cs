namespace Tavolix.UiFramework;

/// <summary>
/// Makes views from templates. Those that leave wait in a pool for the next time, or are destroyed; a template is given back
/// to its loader once no copy of it is left.
/// </summary>
public abstract class ViewContainerBase : View
{
    sealed class Source(string path)
    {
        public readonly string Path = path;
        public readonly Queue<View> Pool = new();
        public AssetLoadHandle<Template>? Handle;
        /// <summary>The number of living copies, pooled and loading ones included.</summary>
        public int Copies;
    }

    readonly Dictionary<string, Source> sources = [];
    Node? pool;

    /// <summary>The inactive parent of pooled views.</summary>
    Node PoolTransform => pool ??= new Node($"[Pool] {Node.Name}", Node) { IsActive = false };

    /// <summary>The loader of the settings unless set.</summary>
    public IAssetLoader AssetLoader { get => field ?? Settings.AssetLoader; set => field = value ?? throw new ArgumentNullException(nameof(value)); }

    public bool EnablePooling => Settings.EnablePooling;

    public bool CanPool(PoolingPolicy policy) => policy == PoolingPolicy.UseSettings ? EnablePooling : policy == PoolingPolicy.EnablePooling;
    public bool ContainsInPool(string resourcePath) => CountInPool(resourcePath) > 0;
    public int CountInPool(string resourcePath) => sources.GetValueOrDefault(resourcePath)?.Pool.Count ?? 0;

    /// <summary>Fills the pool ahead of time, up to that many copies.</summary>
    public async Task PreloadAsync(string resourcePath, bool loadAsync = true, int amount = 1)
    {
        if (amount <= 0) Log.Warning("The amount of preloaded view instances should be greater than 0.");
        while (CountInPool(resourcePath) < amount) await InstantiateToPool(SourceOf(resourcePath), loadAsync);
    }

    async Task InstantiateToPool(Source source, bool loadAsync) => source.Pool.Enqueue(await CreateAsync<View>(source, loadAsync, PoolTransform));

    /// <summary>Destroys pooled copies beyond that amount, the oldest first.</summary>
    public void KeepInPool(string resourcePath, int amount)
    {
        while (CountInPool(resourcePath) > Math.Max(amount, 0)) sources[resourcePath].Pool.Dequeue().Owner?.Destroy();
    }

    /// <summary>The same, and waits until the copies have gone.</summary>
    public async Task KeepInPoolAsync(string resourcePath, int amount)
    {
        int before = CountInPool(resourcePath);
        KeepInPool(resourcePath, amount);
        if (CountInPool(resourcePath) < before) await Wait.Frame(Life);
    }

    /// <summary>Takes a view from the pool or creates one, as the foremost child of this container.</summary>
    protected async Task<T> GetViewAsync<T>(ViewOptions options) where T : View
    {
        var source = SourceOf(options.ResourcePath);
        var view = (CanPool(options.PoolingPolicy) ? GetFromPool<T>(source) : null) ?? await CreateAsync<T>(source, options.LoadAsync, Node);
        view.Settings = Settings;
        view.PoolingPolicy = options.PoolingPolicy;
        view.Node.SetParent(Node, keepWorldPose: false);
        view.Node.ToFront();
        return view;
    }

    /// <summary>Returns a view to the pool, or destroys it at the end of the frame.</summary>
    protected virtual void DestroyAndForget(View view)
    {
        if (!view.IsMissing() && !ReturnToPool(view)) view.Node.Destroy();
    }

    bool ReturnToPool(View view)
    {
        if (!CanPool(view.PoolingPolicy)) return false;
        view.Node.SetParent(PoolTransform, keepWorldPose: false);
        SourceOf(view.ResourcePath).Pool.Enqueue(view);
        return true;
    }

    /// <summary>The oldest pooled copy. Copies of another kind are destroyed, and those that are gone are skipped.</summary>
    static T? GetFromPool<T>(Source source) where T : View
    {
        while (source.Pool.TryDequeue(out var pooled))
        {
            if (pooled is T { IsDestroyed: false } view) return view;
            pooled.Owner?.Destroy();
        }
        return null;
    }

    Source SourceOf(string resourcePath)
    {
        ArgumentNullException.ThrowIfNull(resourcePath);
        return sources.TryGetValue(resourcePath, out var source) ? source : sources[resourcePath] = new Source(resourcePath);
    }

    async Task<T> CreateAsync<T>(Source source, bool loadAsync, Node parent) where T : View
    {
        source.Copies++;    // from here on, so that nobody gives the template back meanwhile
        try
        {
            source.Handle ??= loadAsync ? AssetLoader.LoadAsync<Template>(source.Path) : AssetLoader.Load<Template>(source.Path);
            var template = await source.Handle.Task ?? throw source.Handle.OperationException!;
            var copy = template.Create(parent);
            if (copy.Get<T>() is not { } view)
            {
                copy.DestroyNow();
                throw new InvalidOperationException($"Cannot find the {typeof(T).Name} component on the specified resource `{source.Path}`.");
            }
            view.ResourcePath = source.Path;
            view.Life.Register(() => GiveBack(source));
            return view;
        }
        catch
        {
            GiveBack(source);
            throw;
        }
    }

    void GiveBack(Source source)
    {
        if (--source.Copies > 0) return;
        sources.Remove(source.Path);
        if (source.Handle is { } handle) AssetLoader.Release(handle.Id);
    }
}
