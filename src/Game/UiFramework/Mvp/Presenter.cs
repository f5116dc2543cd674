namespace Tavolix.UiFramework;

/// <summary>Base of all presenters: holds the window, and a token that ends their work when it closes.</summary>
public abstract class Presenter : IAPresenter
{
    CancellationTokenSource? open;

    public Window Window { get; internal set; } = null!;

    /// <summary>
    /// A token that ends with the open window. Waits get it, and subscriptions are tied to it by <c>RegisterTo(Open)</c>,
    /// so that nothing piles up when the window is opened again.
    /// </summary>
    protected CancellationToken Open => open?.Token ?? new CancellationToken(true);

    /// <summary>Runs each time the window is opened. An override awaits this first.</summary>
    public virtual Task Initialize(Args args)
    {
        EndOpen();  // a window that is brought to the front starts again without having been cleaned up
        open = CancellationTokenSource.CreateLinkedTokenSource(Window.Life);
        return Task.CompletedTask;
    }

    /// <summary>Runs when the window has closed. An override awaits this too.</summary>
    public virtual Task Cleanup(Args args)
    {
        EndOpen();
        return Task.CompletedTask;
    }

    /// <inheritdoc cref="UiFramework.Window.CloseAsync"/>
    protected Task CloseAsync() => Window.CloseAsync();

    void EndOpen()
    {
        open?.Cancel();
        open?.Dispose();
        open = null;
    }
}

public abstract class Presenter<TModel, TView> : Presenter where TModel : IAModel, new() where TView : IAView
{
    public TModel Model { get; } = new();
    /// <summary>The view, which the layout fills in.</summary>
    public TView View { get; set; } = default!;

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        await Model.Initialize(args);
        await View.Initialize(args);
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
