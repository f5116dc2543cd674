using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Foundation;

/// <summary>A template that is looked up when it is first needed.</summary>
public sealed class LazyLoadAsset<T>(string? assetReference) where T : Component
{
    public string? AssetReference { get; set; } = assetReference;
    public Template? Asset { get; private set; }
    public bool IsLoaded => Asset is not null;

    public bool TryGetAsset([NotNullWhen(true)] out Template? asset) => (asset = Asset) is not null;

    public ValueTask<Template?> LoadAssetAsync(CancellationToken ct = default)
    {
        ct.ThrowIfCancellationRequested();
        LoadAsset();
        return ValueTask.FromResult(Asset);
    }

    public void LoadAsset()
    {
        if (IsLoaded) return;
        if (string.IsNullOrEmpty(AssetReference))
        {
            Log.Error($"Invalid or empty AssetReference for type {typeof(T)}");
            return;
        }
        if (!Template.Exists(AssetReference))
        {
            Log.Error($"Failed to load asset: {AssetReference}");
            return;
        }
        var found = Template.Find(AssetReference);
        if (CanHold(found.Type)) Asset = found;
        else Log.Error($"Failed to get component {typeof(T)} from loaded asset: {AssetReference}");

        // A template that is declared to build a node may hold the component: that shows only when it is built.
        static bool CanHold(Type? built) => built is null || built == typeof(Node) || built.IsAssignableTo(typeof(T));
    }

    /// <summary>A new object from the template.</summary>
    public T Create(Node? parent = null)
    {
        LoadAsset();
        return (Asset ?? throw new InvalidOperationException($"There is no template for {typeof(T)}")).Create<T>(parent);
    }
}
