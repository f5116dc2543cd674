namespace Tavolix.UiFramework;

/// <summary>A window over the whole layer that is shown and hidden without regard to the others: a curtain, an overlay.</summary>
public abstract class Activity : Window, IShownWindow
{
    public override Task CloseAsync() =>
        ActivityContainer.Of(Node) is { } container && container.Activities.GetValueOrDefault(ResourcePath) == this
            ? container.HideAsync(ResourcePath)
            : Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) =>
        transition.IsEnter() ? Settings.ActivityEnterAnimation : Settings.ActivityExitAnimation;
}

public abstract class Activity<TPresenter> : Activity where TPresenter : Presenter, IActivityLifecycleEvent, new()
{
    protected Activity() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
