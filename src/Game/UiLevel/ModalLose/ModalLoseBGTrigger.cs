/*
 * Fades the window's content out once the pointer has been held for 0.35 seconds, and back in on
 * release. OnFrame measures the hold, and each fade starts from currentAlpha, so a release halfway
 * turns round without a jump. Every step also reports the alpha through ModalBackDropListener.
 */
namespace Tavolix.UiLevel;

/// <summary>Fades the window out while the pointer is held beside it, to show the board.</summary>
public sealed class ModalLoseBGTrigger : Component, IPointerDown, IPointerUp
{
    const float HoldSeconds = 0.35f, FadeSeconds = 0.1f;

    float currentAlpha = 1, counter;
    bool pointerDown;
    TweenHandle motionHandle;

    /// <summary>The window's content.</summary>
    public required Group CanvasGroup { get; init; }

    protected override void OnFrame()
    {
        // The counter stops once it reaches the limit, so the fade starts only once per press; the
        // next press resets it.
        if (!pointerDown || counter >= HoldSeconds) return;
        counter += Time.Delta;
        if (counter >= HoldSeconds) HideContent();
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        pointerDown = true;
        counter = 0;
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        pointerDown = false;
        ShowContent();
    }

    void HideContent() => FadeTo(0);

    void ShowContent() => FadeTo(1);

    void FadeTo(float alpha)
    {
        motionHandle.Cancel();
        motionHandle = Tween.Run(currentAlpha, alpha, FadeSeconds, UpdateAlpha, owner: this);
    }

    void UpdateAlpha(float alpha)
    {
        currentAlpha = CanvasGroup.Alpha = alpha;
        ModalBackDropListener.OnAlphaChangeEvent?.Invoke(alpha);
    }
}
