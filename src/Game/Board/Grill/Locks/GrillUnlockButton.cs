/*
 * Passes taps on a lid to its listeners, but only while interaction is on. The collider is
 * registered as clickable on creation and unregistered on destruction, and SetInteract switches
 * flag and collider together. The flag starts out false, so a tap counts only after
 * SetInteract(true), or a second after DelayActiveInteract is called.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>The button on a lid that opens for an ad or for coins.</summary>
public sealed class GrillUnlockButton : LidSign, IClickable
{
    const int RestMs = 1000;
    const float TapScale = 0.82f, TapSeconds = 0.4f;

    Action? onClickAction;
    TweenHandle handHandle;
    Action<float> HandUpdate => field ??= scale => UnlockHand.LocalScale = new Vector3(scale);

    public BoxCollider BoxCollider2D { get; set; } = null!;
    public Node UnlockHand { get; set; } = null!;
    public bool IsInteractable { get; private set; }

    protected override void OnCreated() => ClickableManager.RegisterClickable(BoxCollider2D, this);
    protected override void OnDestroyed() => ClickableManager.UnregisterClickable(BoxCollider2D);

    public void AddListener(Action action) => onClickAction += action;
    public void RemoveListener(Action action) => onClickAction -= action;

    public void SetInteract(bool value)
    {
        IsInteractable = value;
        BoxCollider2D.IsEnabled = value;
    }

    public void OnClick()
    {
        if (!IsInteractable) return;
        onClickAction?.Invoke();
        // Comes after the listeners, so a hand that one of them shows during this tap is hidden
        // again.
        SetUnlockHandActive(false);
    }

    public async ValueTask DelayActiveInteract()
    {
        await Wait.Ms(RestMs, Life);
        SetInteract(true);
    }

    public void SetUnlockHandActive(bool value)
    {
        // Without this check a repeated true would restart the pulse from full size.
        if (UnlockHand.IsActive == value) return;
        UnlockHand.IsActive = value;
        handHandle.Cancel();
        if (value) handHandle = Tween.Run(1f, TapScale, TapSeconds, HandUpdate, Ease.InOutSine, this, loops: -1, loop: Loop.BackAndForth);
    }
}
