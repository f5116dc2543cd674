/*
 * Reports what a container shows and hides, to an implementation of the interface or to plain
 * delegates. The extension methods wrap delegates in the anonymous receiver and add it to the
 * callback source. One overload hears of every window of the container, the other filters the
 * calls down to a single window.
 */
namespace Tavolix.UiFramework;

/// <summary>A receiver of everything that an activity container or a simple control container shows and hides.</summary>
public interface IShowContainerCallbackReceiver<in T> where T : Window
{
    void BeforeShow(T window, Args args);
    void AfterShow(T window, Args args);
    void BeforeHide(T window, Args args);
    void AfterHide(T window, Args args);
}

public sealed class AnonymousShowContainerCallbackReceiver<T>(Action<T, Args>? onBeforeShow = null, Action<T, Args>? onAfterShow = null,
    Action<T, Args>? onBeforeHide = null, Action<T, Args>? onAfterHide = null) : IShowContainerCallbackReceiver<T> where T : Window
{
    public event Action<T, Args>? OnBeforeShow = onBeforeShow, OnAfterShow = onAfterShow, OnBeforeHide = onBeforeHide, OnAfterHide = onAfterHide;

    public void BeforeShow(T window, Args args) => OnBeforeShow?.Invoke(window, args);
    public void AfterShow(T window, Args args) => OnAfterShow?.Invoke(window, args);
    public void BeforeHide(T window, Args args) => OnBeforeHide?.Invoke(window, args);
    public void AfterHide(T window, Args args) => OnAfterHide?.Invoke(window, args);
}

public static class ShowContainerExtensions
{
    public static void AddCallbackReceiver<T>(this ICallbackSource<IShowContainerCallbackReceiver<T>> self,
        Action<T, Args>? onBeforeShow = null, Action<T, Args>? onAfterShow = null,
        Action<T, Args>? onBeforeHide = null, Action<T, Args>? onAfterHide = null) where T : Window =>
        self.AddCallbackReceiver(new AnonymousShowContainerCallbackReceiver<T>(onBeforeShow, onAfterShow, onBeforeHide, onAfterHide));

    /// <summary>Watches one window until it is destroyed.</summary>
    public static void AddCallbackReceiver<T>(this ICallbackSource<IShowContainerCallbackReceiver<T>> self, T window,
        Action<T, Args>? onBeforeShow = null, Action<T, Args>? onAfterShow = null,
        Action<T, Args>? onBeforeHide = null, Action<T, Args>? onAfterHide = null) where T : Window
    {
        // AddUntilDestroyed ties the receiver to the window's destruction, after which the source
        // no longer holds the delegates or what they capture.
        self.AddUntilDestroyed(window,
            new AnonymousShowContainerCallbackReceiver<T>(Only(onBeforeShow), Only(onAfterShow), Only(onBeforeHide), Only(onAfterHide)));

        // Wraps a delegate so that it runs for the watched window alone. When A is watched and B
        // is shown, the condition yields null and nothing is invoked; a delegate that was left out
        // ends the same way, so the wrapper itself is never null.
        Action<T, Args> Only(Action<T, Args>? call) => (shown, args) => (shown == window ? call : null)?.Invoke(shown, args);
    }
}
