namespace Tavolix.UiFramework;

/// <summary>Raises an event when its node is destroyed, even one that was never active.</summary>
public sealed class ComponentDestroyedEventDispatcher : Component
{
    public ComponentDestroyedEventDispatcher() => Life.Register(() => OnDispatch?.Invoke());

    public event Action? OnDispatch;
}
