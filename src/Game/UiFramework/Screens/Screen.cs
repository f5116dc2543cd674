namespace Tavolix.UiFramework;

/// <summary>A window that fills the game. Only the topmost one is seen.</summary>
public abstract class Screen : Window, IStackedWindow
{
    public override Task CloseAsync() => ScreenContainer.Of(Node)?.CloseAsync(this) ?? Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) => transition switch
    {
        WindowTransition.PushEnter => Settings.ScreenPushEnterAnimation,
        WindowTransition.PushExit => Settings.ScreenPushExitAnimation,
        WindowTransition.PopEnter => Settings.ScreenPopEnterAnimation,
        _ => Settings.ScreenPopExitAnimation,
    };
}

public abstract class Screen<TPresenter> : Screen where TPresenter : Presenter, IStackLifecycleEvent, new()
{
    protected Screen() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
