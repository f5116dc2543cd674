/*
 * Reports pushes and pops of stacked windows, to an implementation of the interface or to plain
 * delegates. The anonymous receiver turns the four calls into events, and the extension methods
 * build it and add it to a callback source. When a single window is watched, local wrappers check
 * which side of the change it is on and pass only the other window on.
 */
namespace Tavolix.UiFramework;

/// <summary>A receiver of every push and pop of a modal or screen container. Either window may be missing.</summary>
public interface IStackContainerCallbackReceiver<in T> where T : Window
{
    void BeforePush(T? enter, T? exit, Args args);
    void AfterPush(T? enter, T? exit, Args args);
    void BeforePop(T? enter, T? exit, Args args);
    void AfterPop(T? enter, T? exit, Args args);
}

public sealed class AnonymousStackContainerCallbackReceiver<T>(Action<T?, T?, Args>? onBeforePush = null, Action<T?, T?, Args>? onAfterPush = null,
    Action<T?, T?, Args>? onBeforePop = null, Action<T?, T?, Args>? onAfterPop = null) : IStackContainerCallbackReceiver<T> where T : Window
{
    public event Action<T?, T?, Args>? OnBeforePush = onBeforePush, OnAfterPush = onAfterPush, OnBeforePop = onBeforePop, OnAfterPop = onAfterPop;

    public void BeforePush(T? enter, T? exit, Args args) => OnBeforePush?.Invoke(enter, exit, args);
    public void AfterPush(T? enter, T? exit, Args args) => OnAfterPush?.Invoke(enter, exit, args);
    public void BeforePop(T? enter, T? exit, Args args) => OnBeforePop?.Invoke(enter, exit, args);
    public void AfterPop(T? enter, T? exit, Args args) => OnAfterPop?.Invoke(enter, exit, args);
}

public static class StackContainerExtensions
{
    public static void AddCallbackReceiver<T>(this ICallbackSource<IStackContainerCallbackReceiver<T>> self,
        Action<T?, T?, Args>? onBeforePush = null, Action<T?, T?, Args>? onAfterPush = null,
        Action<T?, T?, Args>? onBeforePop = null, Action<T?, T?, Args>? onAfterPop = null) where T : Window =>
        self.AddCallbackReceiver(new AnonymousStackContainerCallbackReceiver<T>(onBeforePush, onAfterPush, onBeforePop, onAfterPop));

    /// <summary>Watches one window's own push and pop until it is destroyed. The delegates are given its partner.</summary>
    public static void AddCallbackReceiver<T>(this ICallbackSource<IStackContainerCallbackReceiver<T>> self, T window,
        Action<T?, Args>? onBeforePush = null, Action<T?, Args>? onAfterPush = null,
        Action<T?, Args>? onBeforePop = null, Action<T?, Args>? onAfterPop = null) where T : Window
    {
        // Pushes are matched by the entering window and pops by the exiting one. The watched
        // window being covered by another push, or uncovered by another pop, is therefore not
        // reported.
        self.AddUntilDestroyed(window,
            new AnonymousStackContainerCallbackReceiver<T>(Entering(onBeforePush), Entering(onAfterPush), Exiting(onBeforePop), Exiting(onAfterPop)));

        // Swaps the windows so that Entering can test the exiting one. When B is popped and A
        // returns, enter is A and exit is B; a watcher of B passes the test and its delegate is
        // given A.
        Action<T?, T?, Args> Exiting(Action<T?, Args>? call) => (enter, exit, args) => Entering(call)(exit, enter, args);
        // When B is pushed over A, a watcher of B is called with A, and a watcher of A is not
        // called. The partner is null when the container names none.
        Action<T?, T?, Args> Entering(Action<T?, Args>? call) => (enter, exit, args) => (enter == window ? call : null)?.Invoke(exit, args);
    }
}
