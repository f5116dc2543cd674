namespace Tavolix.Shell;

/// <summary>Helpers for components that keep the handle of a tween.</summary>
public static class MotionHelper
{
    /// <summary>Cancels the tween if it still runs. Safe on a handle that never ran or has ended.</summary>
    public static void TryStop(this TweenHandle handle) => handle.Cancel();

    /// <summary>Does nothing: it marks a handle that is dropped on purpose.</summary>
    public static void Forget(this TweenHandle handle) { }
}
