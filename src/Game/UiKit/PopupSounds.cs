namespace Tavolix.UiKit;

/// <summary>Lets a popup come and go with the sounds of a modal.</summary>
sealed class PopupSounds : Component
{
    protected override void OnEnabled() => AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupOpen, 0);

    protected override void OnDisabled()
    {
        // Not when it goes with its layer.
        if (!Node.IsActive) AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupClose, 0);
    }
}
