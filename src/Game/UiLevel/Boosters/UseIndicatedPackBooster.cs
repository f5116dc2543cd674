/*
 * Highlights the skewers and waits for the player to point at one that is neither key nor stone,
 * in an opened slot that does not block selection, then asks for its delivery.
 */
namespace Tavolix.UiLevel;

/// <summary>Serves a set of the kind that the player points at.</summary>
public sealed class UseIndicatedPackBooster : PickBooster
{
    protected override BoosterType Type => BoosterType.IndicatedPack;

    public override Task ShowBooster()
    {
        BeginBooster();
        BoosterManager.Instance.HighlightAllSkewer();
        WaitForPick();
        return Task.CompletedTask;
    }

    protected override bool Accepts(Skewer skewer) => !skewer.IsKeySkewer && !skewer.IsStoneSkewer;
    protected override bool Reaches(GrillSlot slot) => slot.IsOpened && !slot.IsBlockSelectAndDrag();

    protected override Task UseOn(Skewer skewer)
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxGasTorch, 0);
        BoosterManager.Instance.SelectSkewerDelivery(skewer);
        // Raises the use event and then calls End, so the highlight and the hold go without
        // waiting for the delivery.
        OnUseBooster();
        return Task.CompletedTask;
    }

    protected override void End()
    {
        BoosterManager.Instance.NormalAllSkewer();
        EndBooster();
    }
}
