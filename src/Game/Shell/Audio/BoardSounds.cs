/*
 * Turns what happens on the board into sounds. The first run subscribes one small handler to each
 * gameplay event and hooks the opening and closing of modals. A handler only picks an audio key;
 * Play then lets that key sound once per frame at most. Ice and stone go through PlayUnlessTorch
 * first, which keeps them silent while a booster is in use. A handler added to OnFirstRun needs
 * its counterpart in OnDestroyed.
 */
using System.Numerics;

namespace Tavolix.Shell;

/// <summary>Plays the sounds of guests, lids, ice, stones and modals.</summary>
public sealed class BoardSounds : Component
{
    /// <summary>
    /// The frame in which each key last sounded. Keys are held apart, so one sound does not silence
    /// another.
    /// </summary>
    readonly Dictionary<AudioKey, long> lastFrames = [];

    protected override void OnFirstRun()
    {
        GamePlayEvent.OnCustomerOrder += PlayOrder;
        GamePlayEvent.OnCustomerComplete += PlayThanks;
        GamePlayEvent.OnCustomerFailed += PlayLetDown;
        GamePlayEvent.OnGuestServed += PlayServed;
        GamePlayEvent.OnGuestImpatient += PlayImpatient;
        GamePlayEvent.OnServingBell += PlayBell;
        GamePlayEvent.OnGrillUnlock += PlayUnlock;
        GamePlayEvent.OnLidSwitch += PlayLid;
        GamePlayEvent.OnFrozenBreak += PlayIce;
        GamePlayEvent.OnBrickBreak += PlayStone;
        // Stays last: whatever followed this return would be skipped when there are no modals.
        if (GameWindows.Modals is not { } modals) return;
        modals.AddCallbackReceiver(onBeforePush: (_, _, _) => Play(AudioKey.SfxPopupOpen), onBeforePop: (_, _, _) => Play(AudioKey.SfxPopupClose));
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.OnCustomerOrder -= PlayOrder;
        GamePlayEvent.OnCustomerComplete -= PlayThanks;
        GamePlayEvent.OnCustomerFailed -= PlayLetDown;
        GamePlayEvent.OnGuestServed -= PlayServed;
        GamePlayEvent.OnGuestImpatient -= PlayImpatient;
        GamePlayEvent.OnServingBell -= PlayBell;
        GamePlayEvent.OnGrillUnlock -= PlayUnlock;
        GamePlayEvent.OnLidSwitch -= PlayLid;
        GamePlayEvent.OnFrozenBreak -= PlayIce;
        GamePlayEvent.OnBrickBreak -= PlayStone;
    }

    void PlayOrder() => Play(AudioKey.SfxShipperOrder);
    void PlayThanks() => Play(AudioKey.SfxShipperComplete);
    void PlayLetDown() => Play(AudioKey.SfxShipperFailed);
    void PlayServed() => Play(AudioKey.SfxCustomerHappy);
    void PlayImpatient() => Play(AudioKey.SfxCustomerAngry);
    void PlayBell() => Play(AudioKey.SfxServingBell);
    void PlayUnlock(Grill grill) => Play(AudioKey.SfxGrillUnlock);
    void PlayLid(bool opens) => Play(opens ? AudioKey.SfxLidOpen : AudioKey.SfxLidClose);
    void PlayIce(SkewerFrozenStack ice) => PlayUnlessTorch(AudioKey.SfxIceBreak);
    void PlayStone(Vector3 place) => PlayUnlessTorch(AudioKey.SfxStoneBreak);

    /// <summary>The torch has a sound of its own for what it breaks.</summary>
    void PlayUnlessTorch(AudioKey key)
    {
        if (!GamePlayManager.Instance.IsUsingBooster) Play(key);
    }

    /// <summary>Several lids may move at once, which is not to be heard several times as loud.</summary>
    void Play(AudioKey key)
    {
        // Three lids that open in frame 900 ask for SfxLidOpen three times: the first call stores
        // 900 and plays, the other two find 900 and return. A lid closing in that same frame has
        // another key and is heard too.
        if (lastFrames.GetValueOrDefault(key) == Time.Frame) return;
        lastFrames[key] = Time.Frame;
        AudioManager.Instance.PlaySoundFx(key, 0);
    }
}
