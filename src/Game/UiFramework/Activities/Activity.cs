namespace Tavolix.UiFramework;

/// <summary>A window over the whole layer that is shown and hidden without regard to the others: a curtain, an overlay.</summary>
public abstract class Activity : Window, IShownWindow
{
    public override Task CloseAsync() => Node.GetInParents<ActivityContainer>()?.CloseAsync(this) ?? Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) =>
        Settings.GetDefaultActivityTransitionAnimation(transition.IsEnter());
}

public abstract class Activity<TPresenter> : Activity where TPresenter : Presenter, IActivityLifecycleEvent, new()
{
    protected Activity() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
