namespace Tavolix.UiFramework;

/// <summary>A modal, screen, activity or control. Its container takes it through the steps below, always in this order.</summary>
public abstract partial class Window : View
{
    readonly UniquePriorityList<IWindowLifecycleEvent> lifecycleEvents = new();

    protected Window()
    {
        if (this is IWindowLifecycleEvent own) AddLifecycleEvent(own);
    }

    /// <summary>Animations for certain transitions and partners. They come before the two below.</summary>
    public TransitionAnimationContainer AnimationContainer { get; } = new();
    /// <summary>The window's own enter animation; without one, that of the settings.</summary>
    public ITransitionAnimation? EnterAnimation { get; set; }
    public ITransitionAnimation? ExitAnimation { get; set; }

    /// <summary>The transition that the window is taking part in.</summary>
    public WindowTransition? TransitionAnimationType { get; private set; }
    public bool IsTransitioning => TransitionAnimationType is not null;
    public float TransitionAnimationProgress { get; private set; }
    public event Action<float>? TransitionAnimationProgressChanged;
    /// <summary>It springs up under a hand that may mean something else, and answers a moment later than others.</summary>
    public bool IsSudden { get; set; }
    /// <summary>The player has left it together with the window above: what steps remain run out of sight.</summary>
    internal bool IsUnseen { get; private set; }

    /// <summary>Adds a listener. Lower priorities run earlier: the window itself has 0, its presenter 1.</summary>
    public void AddLifecycleEvent(IWindowLifecycleEvent lifecycleEvent, int priority = 0)
    {
        lifecycleEvents.Add(lifecycleEvent, priority);
        if (lifecycleEvent is Presenter presenter) presenter.Window = this;
    }

    public void RemoveLifecycleEvent(IWindowLifecycleEvent lifecycleEvent) => lifecycleEvents.Remove(lifecycleEvent);

    /// <summary>
    /// Closes this very window, whatever lies above it by now, as soon as its layer rests. Nothing happens when it has gone.
    /// A lifecycle step must not await this, since the window waits for the step. To call off an opening, the step throws.
    /// </summary>
    public abstract Task CloseAsync();

    /// <summary>The animation for that partner, else the window's own, else that of the settings.</summary>
    public ITransitionAnimation? GetAnimation(WindowTransition transition, Window? partner) =>
        AnimationContainer.GetAnimation(transition, partner?.Identifier)
        ?? (transition.IsEnter() ? EnterAnimation : ExitAnimation) ?? DefaultAnimation(transition);

    protected abstract ITransitionAnimation? DefaultAnimation(WindowTransition transition);

    /// <summary>Whether the window itself comes or goes; otherwise it stays as it is.</summary>
    protected virtual bool Moves(WindowTransition transition) => true;

    /// <summary>Whether it can come into the midst of what the player does.</summary>
    private protected virtual bool MaySpringUp => true;

    /// <summary>Runs when the window stands ready for a transition, before its listeners hear of it.</summary>
    private protected virtual void OnBefore(WindowTransition transition) { }

    internal Task AfterLoadAsync(Args args)
    {
        IsUnseen = false;
        IsSudden = MaySpringUp && Node.World.Pointer.IsTappingAbout;
        Place(isSeen: false);
        return InitializeAsync(args);
    }

    private protected Task InitializeAsync(Args args) => TellAsync(listener => listener.Initialize(args));

    // In the steps below, push says whether the change is a push. Windows that are only shown and hidden enter by a push and exit by a pop.
    static WindowTransition Entering(bool push) => push ? WindowTransition.PushEnter : WindowTransition.PopEnter;

    static WindowTransition Exiting(bool push) => push ? WindowTransition.PushExit : WindowTransition.PopExit;

    internal Task BeforeEnterAsync(bool push, Args args) => BeforeAsync(Entering(push), args);

    internal Task BeforeExitAsync(bool push, Args args) => BeforeAsync(Exiting(push), args);

    Task BeforeAsync(WindowTransition transition, Args args)
    {
        TransitionAnimationType = transition;
        if (Moves(transition)) Place(isSeen: !transition.IsEnter() && !IsUnseen);
        SetTransitionProgress(0);
        OnBefore(transition);
        return TellAsync(listener => listener.Will(transition, args));
    }

    internal virtual async Task EnterAsync(bool push, bool playAnimation, Window? partner)
    {
        if (Moves(Entering(push)))
        {
            await AnimateAsync(Entering(push), playAnimation, partner);
            Place(isSeen: !IsUnseen);
        }
        SetTransitionProgress(1);
    }

    internal virtual async Task ExitAsync(bool push, bool playAnimation, Window? partner)
    {
        if (Moves(Exiting(push)))
        {
            await AnimateAsync(Exiting(push), playAnimation, partner);
            Alpha = 0;
        }
        SetTransitionProgress(1);
    }

    Task AnimateAsync(WindowTransition transition, bool playAnimation, Window? partner)
    {
        if (IsUnseen) return Task.CompletedTask;
        Alpha = 1;
        return playAnimation && GetAnimation(transition, partner) is { } animation
            ? animation.PlayAsync(Node, partner?.Node, SetTransitionProgress)
            : Task.CompletedTask;
    }

    internal void AfterEnter(bool push, Args args) => After(Entering(push), args);

    internal void AfterExit(bool push, Args args) => After(Exiting(push), args);

    void After(WindowTransition transition, Args args)
    {
        if (IsSudden && transition == WindowTransition.PushEnter) CanvasGroup.SpringUp();
        using var listeners = new PooledList<IWindowLifecycleEvent>(lifecycleEvents);
        try
        {
            foreach (var listener in listeners) listener.Did(transition, args);
        }
        finally
        {
            if (Moves(transition) && !transition.IsEnter()) Node.IsActive = false;
            TransitionAnimationType = null;
        }
    }

    /// <summary>Takes the window out of sight for the rest of its steps, or back into sight.</summary>
    internal virtual void SetUnseen(bool value)
    {
        IsUnseen = value;
        Alpha = value ? 0 : 1;
    }

    /// <summary>Makes the window visible again after its transition has failed.</summary>
    internal void Stay()
    {
        Place(isSeen: true);
        TransitionAnimationType = null;
    }

    /// <summary>Runs the cleanup step. A failure is only logged, since the window has closed.</summary>
    internal async Task BeforeReleaseAsync(Args args)
    {
        try { await TellAsync(listener => listener.Cleanup(args)); }
        catch (Exception failure) when (failure is not OperationCanceledException) { Log.Error(failure, $"Cleanup of {Node.Name}"); }
    }

    // Goes through a copy, since listeners may come and go meanwhile.
    async Task TellAsync(Func<IWindowLifecycleEvent, Task> step)
    {
        using var listeners = new PooledList<IWindowLifecycleEvent>(lifecycleEvents);
        await WaitForAsync(listeners.Select(step));
    }

    public void SetTransitionProgress(float progress)
    {
        TransitionAnimationProgress = progress;
        TransitionAnimationProgressChanged?.Invoke(progress);
    }
}
