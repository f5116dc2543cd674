using System.Diagnostics.CodeAnalysis;

namespace Tavolix.UiFramework;

/// <summary>Holds the layers of windows as its children, and finds them by kind and name.</summary>
public class WindowContainerManager : Component
{
    readonly List<WindowContainerBase> containers = [];

    /// <summary>The layers, in the order in which they were added.</summary>
    public IReadOnlyList<WindowContainerBase> Containers => containers;

    public void Add(WindowContainerBase container)
    {
        ArgumentNullException.ThrowIfNull(container);
        if (containers.Contains(container)) return;
        containers.Add(container);
        if (container.TryGetTransform(out var layer)) Node.AddChild(layer);
    }

    /// <summary>Forgets a layer; its node stays.</summary>
    public bool Remove(WindowContainerBase container) => containers.Remove(container ?? throw new ArgumentNullException(nameof(container)));

    /// <summary>Destroys all layers.</summary>
    public void Clear()
    {
        foreach (var container in Enumerable.Reverse(containers)) container.Node.Destroy();
        containers.Clear();
    }

    /// <summary>The first layer of that kind, and of that name if one is given. A miss is logged as an error.</summary>
    public T? Find<T>(string? containerName = null) where T : WindowContainerBase
    {
        if (!TryFind(containerName, out T? found)) Log.Error($"Cannot find layer {containerName ?? $"of type {typeof(T).Name}"}");
        return found;
    }

    public bool TryFind<T>([NotNullWhen(true)] out T? container) where T : WindowContainerBase => TryFind(null, out container);

    public bool TryFind<T>(string? containerName, [NotNullWhen(true)] out T? container) where T : WindowContainerBase =>
        (container = containers.OfType<T>().FirstOrDefault(it => containerName is null || it.LayerName == containerName)) is not null;
}
