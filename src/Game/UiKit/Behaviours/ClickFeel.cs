namespace Tavolix.UiKit;

/// <summary>Gives tabs and switches a button's click sound and haptic.</summary>
public sealed class ClickFeel : Component, IPointerClick
{
    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!Group.Allows(Node)) return;
        VibrationManager.Instance.CallHaptic(HapticPreset.LightImpact);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIClickBtn, 0);
    }
}
