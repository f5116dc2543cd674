/*
 * Raises the extra delivery event half a second after the sound, lets go of the level a second
 * later without resuming its clock, and then has the level check its extra boosters.
 */
namespace Tavolix.UiLevel;

/// <summary>Serves a set before the level begins.</summary>
public sealed class UseExtraPack : SelfRunningBooster
{
    const int FramesBetweenBoosters = 10;

    protected override async Task Play()
    {
        var board = Level.CurrentLevel;
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterPack, 0);
        await Wait.Ms(500);
        // The waits are not tied to this component's life, so the board taken at the start is
        // checked again after them.
        if (board.IsMissing()) return;
        GameGlobalEvent.OnUseBoosterExtraDelivery?.Invoke();
        await Wait.Ms(1000);
        if (board.IsMissing()) return;
        EndBooster(resume: false);
        for (int i = 0; i < FramesBetweenBoosters; i++) await Wait.Frame();
        if (!board.IsMissing()) Level.CheckExtraBooster();
    }
}
