namespace Tavolix.UiFramework;

/// <summary>Loads the templates of windows. Each load, failed ones included, is released by its handle's id.</summary>
public interface IAssetLoader
{
    AssetLoadHandle<T> Load<T>(string key) where T : class;
    AssetLoadHandle<T> LoadAsync<T>(string key) where T : class;
    void Release(AssetLoadHandleId handle);
}

/// <summary>Base of loaders whose assets are in memory: a load ends at once, and no release unloads anything.</summary>
public abstract class ReadyAssetLoader : IAssetLoader
{
    uint nextControlId;

    public virtual AssetLoadHandle<T> Load<T>(string key) where T : class
    {
        var result = Find(key) as T;
        return new AssetLoadHandle<T>(nextControlId++).End(result,
            result is null ? new InvalidOperationException($"Requested asset（Key: {key}）was not found.") : null);
    }

    public AssetLoadHandle<T> LoadAsync<T>(string key) where T : class => Load<T>(key);
    public virtual void Release(AssetLoadHandleId handle) { }
    protected abstract object? Find(string key);
}

/// <summary>Loads the templates that the program is built with.</summary>
public sealed class ResourcesAssetLoader : ReadyAssetLoader
{
    readonly Dictionary<AssetLoadHandleId, AssetLoadHandle> lent = [];

    public override AssetLoadHandle<T> Load<T>(string key)
    {
        var handle = base.Load<T>(key);
        lent.Add(handle.Id, handle);
        return handle;
    }

    public override void Release(AssetLoadHandleId handle)
    {
        if (lent.Remove(handle, out var released)) released.TypelessResult = null;
    }

    protected override object? Find(string key) => Template.Exists(key) ? Template.Find(key) : null;
}

/// <summary>Loads objects that were registered beforehand.</summary>
public sealed class PreloadedAssetLoader : ReadyAssetLoader
{
    public Dictionary<string, object> PreloadedObjects { get; } = [];
    /// <exception cref="ArgumentException">There is an object of that name already.</exception>
    public void AddObject(Template template) => PreloadedObjects.Add(template.Name, template);

    protected override object? Find(string key) => PreloadedObjects.GetValueOrDefault(key);
}

/// <summary>Loads content from files on demand.</summary>
public sealed class AddressableAssetLoader : IAssetLoader
{
    readonly HashSet<AssetLoadHandleId> lent = [];
    uint nextControlId;

    public bool SuppressErrorLogOnRelease { get; set; }

    public AssetLoadHandle<T> Load<T>(string key) where T : class => Follow(World.Current.Assets.Load<T>(key));
    public AssetLoadHandle<T> LoadAsync<T>(string key) where T : class => Follow(World.Current.Assets.LoadAsync<T>(key));

    public void Release(AssetLoadHandleId handle)
    {
        if (!lent.Remove(handle) && !SuppressErrorLogOnRelease)
            Log.Error($"There is no asset that has been requested for release (Handle.Id: {handle}).");
    }

    AssetLoadHandle<T> Follow<T>(AssetLoad<T> load) where T : class
    {
        var handle = new AssetLoadHandle<T>(nextControlId++);
        lent.Add(handle.Id);
        Follow().Forget();
        return handle;

        async Task Follow()
        {
            await load.Task;
            handle.End(load.Result, load.Error);
        }
    }
}
