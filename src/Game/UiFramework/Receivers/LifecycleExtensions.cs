namespace Tavolix.UiFramework;

/// <summary>Marks the windows that are pushed and popped: modals and screens.</summary>
public interface IStackedWindow;

/// <summary>Marks the windows that are shown and hidden: activities, controls and sheets.</summary>
public interface IShownWindow;

/// <summary>Registers loose delegates on a window. The receiver that is returned can be removed again.</summary>
public static class LifecycleExtensions
{
    public static IWindowLifecycleEvent AddLifecycleEvent<T>(this T self, LifecycleStep? initialize = null,
        LifecycleStep? onWillPushEnter = null, Action<Args>? onDidPushEnter = null, LifecycleStep? onWillPushExit = null,
        Action<Args>? onDidPushExit = null, LifecycleStep? onWillPopEnter = null, Action<Args>? onDidPopEnter = null,
        LifecycleStep? onWillPopExit = null, Action<Args>? onDidPopExit = null, LifecycleStep? onCleanup = null, int priority = 0)
        where T : Window, IStackedWindow =>
        Register(self, priority, new AnonymousStackLifecycleEvent(initialize, onWillPushEnter, onDidPushEnter, onWillPushExit, onDidPushExit,
            onWillPopEnter, onDidPopEnter, onWillPopExit, onDidPopExit, onCleanup));

    public static IWindowLifecycleEvent AddLifecycleEvent<T>(this T self, LifecycleStep? initialize = null,
        LifecycleStep? onWillEnter = null, Action<Args>? onDidEnter = null, LifecycleStep? onWillExit = null, Action<Args>? onDidExit = null,
        LifecycleStep? onCleanup = null, int priority = 0)
        where T : Window, IShownWindow =>
        Register(self, priority, new AnonymousActivityLifecycleEvent(initialize, onWillEnter, onDidEnter, onWillExit, onDidExit, onCleanup));

    static IWindowLifecycleEvent Register(Window window, int priority, IWindowLifecycleEvent receiver)
    {
        window.AddLifecycleEvent(receiver, priority);
        return receiver;
    }
}
