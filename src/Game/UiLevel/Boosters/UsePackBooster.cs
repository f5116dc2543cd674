/*
 * Asks the board for a delivery half a second after the sound, and gives the level back a second
 * after that.
 */
namespace Tavolix.UiLevel;

/// <summary>Serves the first set on the board.</summary>
public sealed class UsePackBooster : SelfRunningBooster
{
    protected override async Task Play()
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterPack, 0);
        await Wait.Ms(500);
        Apply(BoosterType.Pack, GameGlobalEvent.OnUseBoosterAutoDelivery);
        await Wait.Ms(1000);
        EndBooster();
    }
}
