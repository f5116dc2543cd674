namespace Tavolix.UiFramework;

/// <summary>A panel or widget that a container inside a window shows and hides. It has the lifecycle steps of an activity.</summary>
public class Control : Window, IShownWindow
{
    /// <summary>Its id in its container.</summary>
    public int Id => Node.Id;

    public override Task CloseAsync() => Node.GetInParents<SimpleControlContainer>()?.HideAsync(Id) ?? Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) => null;

    // Unlike other windows it keeps its own size.
    private protected override void Fit() => Node.SetParentRect();

    /// <summary>Initialises it and leaves it inactive, ready for its first show.</summary>
    internal async Task LoadAsync(Args args)
    {
        Node.IsActive = false;
        Fit();
        OnAfterLoad();
        await InitializeAsync(args);
    }

    // Hooks for subclasses. Each runs before the listeners or the animation of its step; OnExit after the animation.
    protected virtual void OnAfterLoad() { }
    protected virtual void OnBeforeEnter() { }
    protected virtual void OnEnter() { }
    protected virtual void OnBeforeExit() { }
    protected virtual void OnExit() { }

    private protected override void OnBefore(WindowTransition transition)
    {
        if (transition.IsEnter()) OnBeforeEnter();
        else OnBeforeExit();
    }

    internal override Task EnterAsync(bool push, bool playAnimation, Window? partner)
    {
        OnEnter();
        return base.EnterAsync(push, playAnimation, partner);
    }

    internal override async Task ExitAsync(bool push, bool playAnimation, Window? partner)
    {
        await base.ExitAsync(push, playAnimation, partner);
        OnExit();
    }
}
