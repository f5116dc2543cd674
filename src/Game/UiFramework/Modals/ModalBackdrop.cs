namespace Tavolix.UiFramework;

/// <summary>Dims what lies below a modal and keeps the pointer from it. A click on it may close the topmost modal.</summary>
public sealed class ModalBackdrop : View, IPointerClick
{
    bool closesOnClick;

    public required Graphic Image { get; init; }
    /// <summary>The backdrop's opacity, unless a modal's options override it.</summary>
    public float DimAlpha { get; init; } = 0.65f;
    public bool CloseModalWhenClicked { get; init; }
    /// <summary>The backdrop's own animations; without them, those of the settings.</summary>
    public ITransitionAnimation? EnterAnimation { get; init; }
    public ITransitionAnimation? ExitAnimation { get; init; }

    // Each push starts from the template's own settings: a pooled backdrop must not keep those of an earlier one.
    internal void Setup(float? alpha, bool? closeModalWhenClick)
    {
        Image.Alpha = alpha ?? DimAlpha;
        closesOnClick = closeModalWhenClick ?? CloseModalWhenClicked;
        Place(isSeen: false);
    }

    internal async Task EnterAsync(bool playAnimation)
    {
        Place(isSeen: true);
        if (playAnimation && (EnterAnimation ?? Settings.ModalBackdropEnterAnimation) is { } animation)
            await animation.PlayAsync(Node, null, static _ => { });
        Place(isSeen: true);
    }

    internal async Task ExitAsync(bool playAnimation)
    {
        if (playAnimation && (ExitAnimation ?? Settings.ModalBackdropExitAnimation) is { } animation)
            await animation.PlayAsync(Node, null, static _ => { });
        Place(isSeen: false);
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (closesOnClick && ModalContainer.Of(Node) is { IsInTransition: false } container) container.PopAsync().Forget();
    }
}
