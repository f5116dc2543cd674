namespace Tavolix.UiFramework;

/// <summary>
/// The four ways in which a window takes part in a change: it comes or leaves itself, or another one comes or leaves above it.
/// </summary>
public enum WindowTransition
{
    PushEnter,
    PushExit,
    PopEnter,
    PopExit,
}

static class WindowTransitions
{
    public static bool IsEnter(this WindowTransition transition) =>
        transition is WindowTransition.PushEnter or WindowTransition.PopEnter;
}
