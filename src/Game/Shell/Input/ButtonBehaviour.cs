/*
 * Turns changes in a button's look into press feedback. Follow hears each change, picks out the
 * moments when the pressed state flips, and starts a tween that OnProgressUpdate turns into the
 * node's scale; sound and haptic go with the press alone.
 */
namespace Tavolix.Shell;

/// <summary>Gives a button its press animation, click sound and haptic.</summary>
public sealed class ButtonBehaviour : CachedComponent
{
    const float Seconds = 0.15f;

    TweenHandle buttonMotion;
    bool wasPressed;

    /// <summary>Leaves the animation out; sound and haptic stay.</summary>
    public bool IsDisableAnim { get; set; }
    public Button MainButton { get; private set; } = null!;
    /// <summary>1 released, 0 pressed.</summary>
    public float CurrentProgress { get; private set; } = 1;

    protected override void OnCreated()
    {
        MainButton ??= Get<Button>() ?? throw new InvalidOperationException($"{Node.Name} has no button to move");
        MainButton.LookChanged += Follow;
    }

    protected override void OnDestroyed() => MainButton.LookChanged -= Follow;

    void Follow()
    {
        if (MainButton.IsPressed == wasPressed) return;
        wasPressed = MainButton.IsPressed;
        if (!IsDisableAnim) Move(wasPressed ? 0 : 1, wasPressed ? Ease.Linear : Ease.InOutSine);
        if (!wasPressed) return;
        VibrationManager.Instance.CallHaptic(HapticPreset.MediumImpact);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIClickBtn, 0);
    }

    void Move(float to, Ease ease)
    {
        buttonMotion.Cancel();
        // Starts from the present progress, so a release at 0.4 grows from 0.4 to 1 without a
        // jump.
        buttonMotion = Tween.Run(CurrentProgress, to, Seconds, OnProgressUpdate, ease, owner: this);
    }

    public void OnProgressUpdate(float progress)
    {
        CurrentProgress = progress;
        // Pressed gives 0.9 of full size, halfway 0.95, released 1; the clamp holds an
        // overshooting value in that range.
        MainButton.Node.LocalScale = new(0.9f + 0.1f * Math.Clamp(progress, 0, 1));
    }
}
