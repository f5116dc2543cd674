namespace Tavolix.Board;

/// <summary>The lid of a grill and the signs on it that say how it opens.</summary>
public sealed class GrillGraphicController : CachedComponent
{
    const float SignFadeSeconds = 1, ClosedBelow = 0.1f;

    public GrillLid GrillLid { get; set; } = null!;
    public Node LockByOrderGroup { get; set; } = null!;
    public Node LockByKeyGroup { get; set; } = null!;
    /// <summary>Where the skewer stands whose delivery opens the grill.</summary>
    public Node OrderPosition { get; set; } = null!;
    public Skewer? OrderSkewer { get; private set; }
    /// <summary>0 closed, 1 open.</summary>
    public float Progress => GrillLid.Progress;

    public void OpenGrillLid(out float duration)
    {
        duration = GrillLid.MoveSeconds;
        GrillLid.OpenGrillLid();
        OrderSkewer?.SetAlpha(0, SignFadeSeconds, 0);
    }

    /// <summary>Takes no time when it is closed already.</summary>
    public void CloseGrillLid(out float duration)
    {
        duration = 0;
        if (Progress < ClosedBelow) return;
        duration = GrillLid.MoveSeconds;
        GrillLid.CloseGrillLid();
        OrderSkewer?.SetAlpha(1, SignFadeSeconds, 0);
    }

    public void CloseGrillLidImmediate() => GrillLid.CloseImmediate();

    public void AddSkewerOrder(int skewerOrderID)
    {
        LockByOrderGroup.IsActive = true;
        OrderSkewer = FactoryManager.Instance.CreateSkewer(skewerOrderID);
        OrderSkewer.SetPositionImmediate(OrderPosition, OrderPosition);
    }

    public void SetLockByKey(bool value) => LockByKeyGroup.IsActive = value;
}
