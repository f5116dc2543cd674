namespace Tavolix.UiKit;

/// <summary>Lets a click on what is no button be heard and felt like one.</summary>
public sealed class ClickFeel : Component, IPointerClick
{
    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!Group.Allows(Node)) return;
        VibrationManager.Instance.CallHaptic(HapticPreset.LightImpact);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIClickBtn, 0);
    }
}
