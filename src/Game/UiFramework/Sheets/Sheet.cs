namespace Tavolix.UiFramework;

/// <summary>A page behind a tab: a control that fills its container, which shows one at a time.</summary>
public class Sheet : Control
{
    public override Task CloseAsync() =>
        Node.GetInParents<SheetContainer>() is { } container && container.ActiveSheet == this ? container.HideAsync() : Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) =>
        Settings.GetDefaultSheetTransitionAnimation(transition.IsEnter());

    private protected override void Fit() => Node.FillParent();
}

public abstract class Sheet<TPresenter> : Sheet where TPresenter : Presenter, IActivityLifecycleEvent, new()
{
    protected Sheet() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
