namespace Tavolix.UiFramework;

/// <summary>A container that tells receivers of its changes, in the order in which they were added.</summary>
public interface ICallbackSource<TReceiver>
{
    void AddCallbackReceiver(TReceiver receiver);
    void RemoveCallbackReceiver(TReceiver receiver);
}

static class CallbackSourceExtensions
{
    public static void AddUntilDestroyed<TReceiver>(this ICallbackSource<TReceiver> self, Window window, TReceiver receiver)
    {
        self.AddCallbackReceiver(receiver);
        window.GetOrAddComponent<ComponentDestroyedEventDispatcher>().OnDispatch += () => self.RemoveCallbackReceiver(receiver);
    }
}
