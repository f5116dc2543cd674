namespace Tavolix.UiFramework;

/// <summary>
/// A listener to a window's lifecycle. The steps of all listeners run one after another, the lowest priority first, and
/// the window waits for them. Every step is optional.
/// </summary>
public interface IWindowLifecycleEvent
{
    /// <summary>Runs each time the window is opened, also when it comes from the pool.</summary>
    Task Initialize(Args args) => Task.CompletedTask;
    /// <summary>Runs when the window has closed, before it is pooled or destroyed.</summary>
    Task Cleanup(Args args) => Task.CompletedTask;

    internal Task Will(WindowTransition transition, Args args);
    internal void Did(WindowTransition transition, Args args);
}

/// <summary>The lifecycle steps of modals and screens, which are stacked.</summary>
public interface IStackLifecycleEvent : IWindowLifecycleEvent
{
    Task WillPushEnter(Args args) => Task.CompletedTask;
    void DidPushEnter(Args args) { }
    Task WillPushExit(Args args) => Task.CompletedTask;
    void DidPushExit(Args args) { }
    Task WillPopEnter(Args args) => Task.CompletedTask;
    void DidPopEnter(Args args) { }
    Task WillPopExit(Args args) => Task.CompletedTask;
    void DidPopExit(Args args) { }

    Task IWindowLifecycleEvent.Will(WindowTransition transition, Args args) => transition switch
    {
        WindowTransition.PushEnter => WillPushEnter(args),
        WindowTransition.PushExit => WillPushExit(args),
        WindowTransition.PopEnter => WillPopEnter(args),
        _ => WillPopExit(args),
    };

    void IWindowLifecycleEvent.Did(WindowTransition transition, Args args)
    {
        switch (transition)
        {
            case WindowTransition.PushEnter: DidPushEnter(args); break;
            case WindowTransition.PushExit: DidPushExit(args); break;
            case WindowTransition.PopEnter: DidPopEnter(args); break;
            default: DidPopExit(args); break;
        }
    }
}

/// <summary>The lifecycle steps of activities, which are independent of each other.</summary>
public interface IActivityLifecycleEvent : IWindowLifecycleEvent
{
    Task WillEnter(Args args) => Task.CompletedTask;
    void DidEnter(Args args) { }
    Task WillExit(Args args) => Task.CompletedTask;
    void DidExit(Args args) { }

    Task IWindowLifecycleEvent.Will(WindowTransition transition, Args args) => transition.IsEnter() ? WillEnter(args) : WillExit(args);

    void IWindowLifecycleEvent.Did(WindowTransition transition, Args args)
    {
        if (transition.IsEnter()) DidEnter(args);
        else DidExit(args);
    }
}
