namespace Tavolix.UiFramework;

/// <summary>Gets a component of the node that another component is on, and adds it when it is missing.</summary>
public static class SceneObjectExtensions
{
    public static T GetOrAddComponent<T>(this Component self) where T : Component, new() => self.Node.GetOrAdd<T>();

    /// <returns>Whether the component is alive.</returns>
    public static bool TryGetOrAddComponent<T>(this Component self, out T component) where T : Component, new() =>
        !(component = self.GetOrAddComponent<T>()).IsMissing();
}
