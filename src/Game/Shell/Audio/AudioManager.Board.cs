/*
 * Turns the board's events into sounds. Each handler picks a key and leaves the choice of clip to
 * the manager's play methods, which stay silent when a key has no clips. Listening starts in
 * OnFirstRun and ends in OnDestroyed.
 */
namespace Tavolix.Shell;

public sealed partial class AudioManager
{
    /// <summary>A set that is served within this time after the last one sounds a step higher.</summary>
    const float ClearStackSeconds = 5;

    void ListenToBoard()
    {
        GamePlayEvent.OnDelivery += PlayDelivery;
        GamePlayEvent.OnSelectSkewer += PlayPick;
        GamePlayEvent.OnDeselectSkewer += PlayDrop;
        GamePlayEvent.OnShipperArrived += PlayShipperArrived;
        GamePlayEvent.OnShipperOrder += PlayShipperOrder;
        GamePlayEvent.OnShipperLeave += PlayShipperLeave;
        GamePlayEvent.OnShipperComplete += PlayShipperComplete;
        GamePlayEvent.OnShipperFailed += PlayShipperFailed;
    }

    /// <summary>
    /// Mirrors ListenToBoard line by line: a handler added there must be removed here too, or the
    /// event would go on calling a destroyed manager.
    /// </summary>
    void StopListeningToBoard()
    {
        GamePlayEvent.OnDelivery -= PlayDelivery;
        GamePlayEvent.OnSelectSkewer -= PlayPick;
        GamePlayEvent.OnDeselectSkewer -= PlayDrop;
        GamePlayEvent.OnShipperArrived -= PlayShipperArrived;
        GamePlayEvent.OnShipperOrder -= PlayShipperOrder;
        GamePlayEvent.OnShipperLeave -= PlayShipperLeave;
        GamePlayEvent.OnShipperComplete -= PlayShipperComplete;
        GamePlayEvent.OnShipperFailed -= PlayShipperFailed;
    }

    /// <summary>
    /// Sets served at 0, 3 and 7 seconds play the first, second and third clip, as each one starts
    /// the five seconds anew. A gap of five seconds or more goes back to the first.
    /// </summary>
    void PlayDelivery(DeliveryInfo info) => PlaySoundFxStack(AudioKey.SfxClearSkewer, ClearStackSeconds, 0);
    void PlayPick(Skewer skewer) => PlaySoundFx(AudioKey.SfxPickSkewer, 0);
    void PlayShipperArrived() => PlaySoundFx(AudioKey.SfxShipperArrived, 0);
    void PlayShipperOrder() => PlaySoundFx(AudioKey.SfxShipperOrder, 0);
    void PlayShipperLeave() => PlaySoundFx(AudioKey.SfxShipperLeave, 0);
    void PlayShipperComplete() => PlaySoundFx(AudioKey.SfxShipperComplete, 0);
    void PlayShipperFailed() => PlaySoundFx(AudioKey.SfxShipperFailed, 0);

    /// <summary>
    /// The skewer itself decides whether its drop is heard.
    /// </summary>
    void PlayDrop(Skewer skewer)
    {
        if (skewer.IsPlaySoundOnDrop) PlaySoundFx(AudioKey.SfxDropSkewer, 0);
    }
}
