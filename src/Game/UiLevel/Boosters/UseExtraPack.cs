namespace Tavolix.UiLevel;

/// <summary>Serves a set before the level begins.</summary>
public sealed class UseExtraPack : SelfRunningBooster
{
    const int FramesBetweenBoosters = 10;

    protected override async Task Play()
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterPack, 0);
        await Wait.Ms(500);
        GameGlobalEvent.OnUseBoosterExtraDelivery?.Invoke();
        await Wait.Ms(1000);
        EndBooster(resume: false);
        for (int i = 0; i < FramesBetweenBoosters; i++) await Wait.Frame();
        Level.CheckExtraBooster();
    }
}
