namespace Tavolix.UiLevel;

/// <summary>Serves a set of the kind that the player points at.</summary>
public sealed class UseIndicatedPackBooster : PickBooster
{
    public override Task ShowBooster()
    {
        BeginBooster();
        BoosterManager.Instance.HighlightAllSkewer();
        WaitForPick();
        return Task.CompletedTask;
    }

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        BoosterManager.Instance.NormalAllSkewer();
        EndBooster();
    }

    protected override bool Accepts(GrillSlot slot, Skewer skewer) =>
        slot.IsOpened && !slot.IsBlockSelectAndDrag() && !skewer.IsKeySkewer && !skewer.IsStoneSkewer;

    protected override Task UseOn(Skewer skewer)
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxGasTorch, 0);
        BoosterManager.Instance.SelectSkewerDelivery(skewer);
        OnUseBooster();
        return Task.CompletedTask;
    }
}
