/*
 * Pressing and releasing both end in ScaleTo, which stops the running tween and starts one from
 * CurrentScale. The tween feeds its values to ScaleUpdate, which records the scale and applies it
 * to RectTransform, so a tween cut short leaves the next one a correct start.
 */
namespace Tavolix.Shell;

/// <summary>Shrinks a button slightly while it is pressed, without sound.</summary>
public sealed class UIButtonAnimation : Component, IPointerDown, IPointerUp
{
    const float Pressed = 0.95f, Seconds = 0.15f;

    public Button Button { get; set; } = null!;
    public Node RectTransform { get; set; } = null!;
    public TweenHandle AnimMotion { get; private set; }
    public float CurrentScale { get; private set; } = 1;

    /// <summary>
    /// Made on first use and then kept, so a press does not allocate a new delegate.
    /// </summary>
    Action<float> OnScaleUpdateCache => field ??= ScaleUpdate;

    protected override void OnCreated()
    {
        Button ??= Get<Button>()!;
        RectTransform ??= Node;
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => ScaleTo(Pressed);
    void IPointerUp.OnPointerUp(PointerEvent pointer) => ScaleTo(1);

    public void ScaleUpdate(float scale)
    {
        CurrentScale = scale;
        RectTransform.LocalScale = new(scale);
    }

    // From wherever it is: a quick release turns back smoothly.
    void ScaleTo(float scale)
    {
        if (!Button.IsInteractable) return;
        AnimMotion.TryStop();
        AnimMotion = Tween.Run(CurrentScale, scale, Seconds, OnScaleUpdateCache, owner: this);
    }
}
