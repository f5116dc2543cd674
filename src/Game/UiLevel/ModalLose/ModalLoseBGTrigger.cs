namespace Tavolix.UiLevel;

/// <summary>Fades the window out while the pointer is held beside it, to show the board.</summary>
public sealed class ModalLoseBGTrigger : Component, IPointerDown, IPointerUp
{
    const float HoldSeconds = 0.35f, FadeSeconds = 0.1f;

    float currentAlpha = 1, counter;
    bool pointerDown;
    TweenHandle fade;

    /// <summary>The window's content.</summary>
    public required Group CanvasGroup { get; init; }

    protected override void OnFrame()
    {
        if (!pointerDown || counter >= HoldSeconds) return;
        counter += Time.Delta;
        if (counter >= HoldSeconds) FadeTo(0);
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => (pointerDown, counter) = (true, 0);

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        pointerDown = false;
        FadeTo(1);
    }

    void FadeTo(float alpha)
    {
        fade.Cancel();
        fade = Tween.Run(currentAlpha, alpha, FadeSeconds, UpdateAlpha, owner: this);
    }

    void UpdateAlpha(float alpha)
    {
        currentAlpha = CanvasGroup.Alpha = alpha;
        ModalBackDropListener.OnAlphaChangeEvent?.Invoke(alpha);
    }
}
