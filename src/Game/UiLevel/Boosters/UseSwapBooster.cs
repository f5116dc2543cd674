/*
 * Fades the swap picture in, plays its animation, has the board shuffle a second later, and gives
 * the level back after one more second.
 */
namespace Tavolix.UiLevel;

/// <summary>Mixes up the skewers.</summary>
public sealed class UseSwapBooster : SelfRunningBooster
{
    public Puppet SkeletonGraphic = null!;
    public Node BoosterObj = null!;
    public Group BoosterCG = null!;

    protected override async Task Play()
    {
        BoosterObj.IsActive = true;
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterSwap, 0.55f);
        BoosterCG.Alpha = 0;
        // No owner is passed, so the fade is not tied to the widget and EndBooster is still
        // reached.
        await Tween.Run(0f, 1f, 0.15f, alpha => BoosterCG.Alpha = alpha);
        SkeletonGraphic.Play("animation");
        await Wait.Ms(1000);
        Apply(BoosterType.Swap, GameGlobalEvent.OnUseBoosterShuffle);
        await Wait.Ms(1000);
        EndBooster();
        BoosterObj.IsActive = false;
    }
}
