/*
 * Closes a screen through the container it lies in, takes its default animation from the settings,
 * and in the generic variant registers a presenter for its lifecycle.
 */
namespace Tavolix.UiFramework;

/// <summary>A window that fills the game. Only the topmost one is seen.</summary>
public abstract class Screen : Window, IStackedWindow
{
    private protected override bool MaySpringUp => false;

    /// <summary>
    /// A screen outside any ScreenContainer gets a completed task, and nothing is closed.
    /// </summary>
    public override Task CloseAsync() => Node.GetInParents<ScreenContainer>()?.CloseAsync(this) ?? Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) =>
        Settings.GetDefaultScreenTransitionAnimation(transition is WindowTransition.PushEnter or WindowTransition.PushExit, transition.IsEnter());
}

public abstract class Screen<TPresenter> : Screen where TPresenter : Presenter, IStackLifecycleEvent, new()
{
    /// <summary>
    /// Property initializers run before this body, so UIPresenter already exists here.
    /// </summary>
    protected Screen() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
