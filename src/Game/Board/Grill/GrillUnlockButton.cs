/*
 * Passes clicks on the button to its listeners and moves a hand that invites the click. OnCreated
 * registers the collider with ClickableManager, and OnDestroyed takes it out again. A click counts
 * only after SetInteract(true), called directly or through DelayActiveInteract, as IsInteractable
 * starts out false. The fade and the hand run on separate handles, so one can be cancelled without
 * the other.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>The button on a lid that opens for an ad or for coins.</summary>
public sealed class GrillUnlockButton : Component, IClickable
{
    const int RestMs = 1000;
    const float TapScale = 0.82f, TapSeconds = 0.4f;

    Action? OnClickAction;
    TweenHandle AlphaHandle, HandHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;
    Action<float> HandUpdate => field ??= scale => UnlockHand.LocalScale = new Vector3(scale);

    public Sprite[] MainRenderers { get; set; } = [];
    public BoxCollider BoxCollider2D { get; set; } = null!;
    public ITextHandler TextHandler { get; set; } = null!;
    public Node UnlockHand { get; set; } = null!;
    public bool IsInteractable { get; private set; }
    public float CurrentAlpha { get; private set; } = 1;

    protected override void OnCreated() => ClickableManager.RegisterClickable(BoxCollider2D, this);
    protected override void OnDestroyed() => ClickableManager.UnregisterClickable(BoxCollider2D);

    public void AddListener(Action action) => OnClickAction += action;
    public void RemoveListener(Action action) => OnClickAction -= action;
    public void SetActive(bool value) => Node.IsActive = value;

    public void SetInteract(bool value)
    {
        IsInteractable = value;
        BoxCollider2D.IsEnabled = value;
    }

    public void OnClick()
    {
        if (!IsInteractable) return;
        // The listeners run first, so a hand that one of them shows is hidden again right after.
        OnClickAction?.Invoke();
        SetUnlockHandActive(false);
    }

    public async ValueTask DelayActiveInteract()
    {
        // A SetInteract(false) made during the wait does not last: the button is switched on when
        // it ends.
        await Wait.Ms(RestMs, Life);
        SetInteract(true);
    }

    public void SetUnlockHandActive(bool value)
    {
        // A repeated call with the same value must not restart the endless tween.
        if (UnlockHand.IsActive == value) return;
        UnlockHand.IsActive = value;
        HandHandle.Cancel();
        if (value) HandHandle = Tween.Run(1f, TapScale, TapSeconds, HandUpdate, Ease.InOutSine, this, loops: -1, loop: Loop.BackAndForth);
    }

    public void SetAlpha(float alpha, float duration, float delay = 0) =>
        Fade.To(ref AlphaHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainRenderers) sprite.Alpha = alpha;
        TextHandler.SetAlpha(alpha);
    }
}
