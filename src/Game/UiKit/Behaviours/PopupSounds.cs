namespace Tavolix.UiKit;

/// <summary>Plays a modal's open and close sounds for a popup.</summary>
sealed class PopupSounds : Component
{
    protected override void OnEnabled() => AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupOpen, 0);

    protected override void OnDisabled()
    {
        // A popup that goes because its whole layer does makes no sound.
        if (!Node.IsActive) AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupClose, 0);
    }
}
