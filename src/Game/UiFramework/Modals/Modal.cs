/*
 * Ties a window's transitions to those of its backdrop and leaves closing to the ModalContainer
 * among its parents. Without such a container, CloseAsync does nothing.
 */
namespace Tavolix.UiFramework;

/// <summary>A window above the screen. It stays as it is while others open and close above it.</summary>
public abstract class Modal : Window, IStackedWindow
{
    public ModalBackdrop? Backdrop { get; internal set; }

    public override Task CloseAsync() => Node.GetInParents<ModalContainer>()?.CloseAsync(this) ?? Task.CompletedTask;

    protected override bool Moves(WindowTransition transition) => transition is WindowTransition.PushEnter or WindowTransition.PopExit;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) =>
        Settings.GetDefaultModalTransitionAnimation(transition.IsEnter());

    internal override void SetUnseen(bool value)
    {
        base.SetUnseen(value);
        // Comes after the base call, so that the backdrop takes over the window's new Alpha.
        Backdrop?.Alpha = Alpha;
    }

    internal override async Task EnterAsync(bool push, bool playAnimation, Window? partner)
    {
        // The backdrop finishes entering before the window starts, and only on a push.
        if (push && Backdrop is not null) await Backdrop.EnterAsync(playAnimation);
        await base.EnterAsync(push, playAnimation, partner);
    }

    internal override async Task ExitAsync(bool push, bool playAnimation, Window? partner)
    {
        await base.ExitAsync(push, playAnimation, partner);
        // In reverse order, the backdrop leaves last. For an unseen modal it skips the animation
        // but is still put out of sight.
        if (!push && Backdrop is not null) await Backdrop.ExitAsync(playAnimation && !IsUnseen);
    }
}

public abstract class Modal<TPresenter> : Modal where TPresenter : Presenter, IStackLifecycleEvent, new()
{
    /// <summary>
    /// The property initialiser runs before this body, so the presenter exists when it is
    /// registered.
    /// </summary>
    protected Modal() => AddLifecycleEvent(UIPresenter, 1);
    public TPresenter UIPresenter { get; } = new();
}
