namespace Tavolix.UiFramework;

/// <summary>Dims what lies below a modal and keeps the pointer from it. A click on it may close the topmost modal.</summary>
public sealed class ModalBackdrop : View, IPointerClick
{
    public required Graphic Image { get; init; }
    /// <summary>The backdrop's opacity, unless a modal's options override it.</summary>
    public float DimAlpha { get; init; } = 0.65f;
    public bool CloseModalWhenClicked { get; init; }
    /// <summary>Whether a click closes, for the present push.</summary>
    public bool ClosesOnClick { get; private set; }
    /// <summary>The backdrop's own animations; without them, those of the settings.</summary>
    public ITransitionAnimation? EnterAnimation { get; init; }
    public ITransitionAnimation? ExitAnimation { get; init; }

    public ITransitionAnimation? GetAnimation(bool enter) =>
        (enter ? EnterAnimation : ExitAnimation) ?? Settings.GetDefaultModalBackdropTransitionAnimation(enter);

    /// <summary>Pops the topmost modal, unless a transition runs.</summary>
    public void CloseModalOnClick()
    {
        if (ModalContainer.Of(Node) is { IsInTransition: false } container) container.Pop();
    }

    // Each push starts from the template's own settings: a pooled backdrop must not keep those of an earlier one.
    internal void Setup(float? alpha, bool? closeModalWhenClick)
    {
        SetAlpha(alpha);
        SetCloseModalOnClick(closeModalWhenClick);
        Place(isSeen: false);
    }

    /// <param name="value">Without one, the template's own.</param>
    public void SetAlpha(float? value) => Image.Alpha = value ?? DimAlpha;

    /// <inheritdoc cref="SetAlpha"/>
    public void SetCloseModalOnClick(bool? value) => ClosesOnClick = value ?? CloseModalWhenClicked;

    internal async Task EnterAsync(bool playAnimation)
    {
        Place(isSeen: true);
        if (playAnimation && GetAnimation(enter: true) is { } animation)
            await animation.PlayAsync(Node, null, static _ => { });
        Place(isSeen: true);
    }

    internal async Task ExitAsync(bool playAnimation)
    {
        if (playAnimation && GetAnimation(enter: false) is { } animation)
            await animation.PlayAsync(Node, null, static _ => { });
        Place(isSeen: false);
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (ClosesOnClick) CloseModalOnClick();
    }
}
