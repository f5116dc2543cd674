namespace Tavolix.UiFramework;

/// <summary>How a window is opened. Mostly its name is enough, and a text converts to that.</summary>
/// <param name="ResourcePath">The name of the window's template.</param>
/// <param name="OnLoaded">Hears of the window before it is initialised.</param>
public record ViewOptions(string ResourcePath, bool PlayAnimation = true, Action<View, Args>? OnLoaded = null, bool LoadAsync = true,
    PoolingPolicy PoolingPolicy = PoolingPolicy.UseSettings)
{
    public static implicit operator ViewOptions(string resourcePath) => new(resourcePath);
}
