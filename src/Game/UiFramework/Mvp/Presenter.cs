namespace Tavolix.UiFramework;

/// <summary>The part that all presenters share: their model and view, and an end to whatever they start.</summary>
public abstract class Presenter<TModel, TView> : IAPresenter where TModel : IAModel, new() where TView : IAView
{
    CancellationTokenSource? open;

    public TModel Model { get; } = new();
    public TView View { get; set; } = default!;

    /// <summary>
    /// Ends when the window is closed. Waits get it, and subscriptions are tied to it by <c>RegisterTo(Open)</c>, so that
    /// nothing piles up when the window is opened again.
    /// </summary>
    protected CancellationToken Open => open?.Token ?? new CancellationToken(true);

    /// <summary>An override calls this first.</summary>
    public virtual async Task Initialize(Args args)
    {
        open = new CancellationTokenSource();
        await Model.Initialize(args);
        await View.Initialize(args);
    }

    /// <summary>An override calls this too.</summary>
    public virtual Task Cleanup(Args args)
    {
        open?.Cancel();
        open = null;
        return Task.CompletedTask;
    }
}

/// <summary>Base of the presenters of modals and screens.</summary>
public abstract class StackPresenter<TModel, TView> : Presenter<TModel, TView>, IStackLifecycleEvent
    where TModel : IAModel, new() where TView : IAView
{
    public virtual Task WillPushEnter(Args args) => Task.CompletedTask;
    public virtual void DidPushEnter(Args args) { }
    public virtual Task WillPushExit(Args args) => Task.CompletedTask;
    public virtual void DidPushExit(Args args) { }
    public virtual Task WillPopEnter(Args args) => Task.CompletedTask;
    public virtual void DidPopEnter(Args args) { }
    public virtual Task WillPopExit(Args args) => Task.CompletedTask;
    public virtual void DidPopExit(Args args) { }
}

/// <summary>Base of the presenters of activities.</summary>
public abstract class ActivityPresenter<TModel, TView> : Presenter<TModel, TView>, IActivityLifecycleEvent
    where TModel : IAModel, new() where TView : IAView
{
    public virtual Task WillEnter(Args args) => Task.CompletedTask;
    public virtual void DidEnter(Args args) { }
    public virtual Task WillExit(Args args) => Task.CompletedTask;
    public virtual void DidExit(Args args) { }
}
