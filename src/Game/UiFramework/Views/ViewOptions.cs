namespace Tavolix.UiFramework;

/// <summary>Hears of a view that has been loaded, with the arguments of its push or show.</summary>
public delegate void OnViewLoadedCallback(View view, Args args);

/// <summary>Options for opening a window. A template's name converts to the default ones.</summary>
/// <param name="ResourcePath">The name of the window's template.</param>
/// <param name="OnLoaded">Hears of the window before it is initialised.</param>
public record ViewOptions(string ResourcePath, bool PlayAnimation = true, OnViewLoadedCallback? OnLoaded = null, bool LoadAsync = true,
    PoolingPolicy PoolingPolicy = PoolingPolicy.UseSettings)
{
    public static implicit operator ViewOptions(string resourcePath) => new(resourcePath);
}
