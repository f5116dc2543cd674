namespace Tavolix.UiFramework;

/// <summary>Loads the templates of windows. Each load, failed ones included, is released by its handle's id.</summary>
public interface IAssetLoader
{
    AssetLoadHandle<T> Load<T>(string key) where T : class;
    AssetLoadHandle<T> LoadAsync<T>(string key) where T : class;
    void Release(AssetLoadHandleId handle);
}

/// <summary>Base of loaders whose assets are in memory: a load ends at once, and there is nothing to release.</summary>
public abstract class ReadyAssetLoader : IAssetLoader
{
    uint nextControlId;

    public AssetLoadHandle<T> Load<T>(string key) where T : class
    {
        var result = Find(key) as T;
        return new AssetLoadHandle<T>(new(nextControlId++)).End(result,
            result is null ? new InvalidOperationException($"Requested asset（Key: {key}）was not found.") : null);
    }

    public AssetLoadHandle<T> LoadAsync<T>(string key) where T : class => Load<T>(key);
    public void Release(AssetLoadHandleId handle) { }
    protected abstract object? Find(string key);
}

/// <summary>Loads the templates that the program is built with.</summary>
public sealed class ResourcesAssetLoader : ReadyAssetLoader
{
    protected override object? Find(string key) => Template.Exists(key) ? Template.Find(key) : null;
}

/// <summary>Loads objects that were registered beforehand.</summary>
public sealed class PreloadedAssetLoader : ReadyAssetLoader
{
    public Dictionary<string, object> PreloadedObjects { get; } = [];
    protected override object? Find(string key) => PreloadedObjects.GetValueOrDefault(key);
}

/// <summary>Loads content from files on demand.</summary>
public sealed class AddressableAssetLoader : IAssetLoader
{
    readonly HashSet<AssetLoadHandleId> lent = [];
    uint nextControlId;

    public AssetLoadHandle<T> Load<T>(string key) where T : class => Follow(World.Current.Assets.Load<T>(key));
    public AssetLoadHandle<T> LoadAsync<T>(string key) where T : class => Follow(World.Current.Assets.LoadAsync<T>(key));

    public void Release(AssetLoadHandleId handle)
    {
        if (!lent.Remove(handle))
            Log.Error($"There is no asset that has been requested for release (Handle.Id: {handle.Value}).");
    }

    AssetLoadHandle<T> Follow<T>(AssetLoad<T> load) where T : class
    {
        var handle = new AssetLoadHandle<T>(new(nextControlId++));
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
