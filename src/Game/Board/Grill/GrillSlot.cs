using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

/// <summary>A visible place on a grill, for one skewer at most.</summary>
public sealed class GrillSlot : CachedComponent, ISkewerHolder
{
    public Node Owner { get; private set; } = null!;
    public Grill? GrillOwner { get; private set; }
    public int Depth { get; set; } = -1;
    public GrillState GrillState { get; set; }
    public GrillType GrillType { get; set; }
    public Skewer? Skewer { get; private set; }
    public Node SkewerPosition { get; set; } = null!;
    public BoxCollider Collider2D { get; set; } = null!;
    /// <summary>The other slots of the same grill.</summary>
    public GrillSlot[] GrillSlotNeighbor { get; set; } = [];

    public bool HasSkewerCanDrag => TryGetASkewer(out var skewer) && skewer.CanDrag;
    public bool IsOpened => GrillState == GrillState.Open;
    public bool RequireKeyToOpen => GrillState == GrillState.LockByKey;
    public bool IsDragOnly => GrillType == GrillType.DragOnly;
    public bool IsNonDelivery => GrillType == GrillType.NonDelivery;
    public bool CanSuggest => IsOpened && TryGetASkewer(out var skewer) && skewer.CanSuggest;

    protected override void OnCreated() => GrillSlotManager.RegisterGrillSlot(Collider2D, this);
    protected override void OnDestroyed() => GrillSlotManager.UnregisterGrillSlot(Collider2D, this);

    public bool HasSkewer() => !Skewer.IsMissing();
    public bool IsActive() => GrillState != GrillState.Deactivate;
    public bool IsEmpty() => !IsActive() || IsOpened && !HasSkewer();
    public bool IsComplete() => !TryGetASkewer(out var skewer) || skewer.IsStoneSkewer;

    /// <summary>A finished set that is about to leave must not be broken up.</summary>
    public bool IsBlockSelectAndDrag()
    {
        if (!TryGetASkewer(out var own) || own.IsKeySkewer || own.IsStoneSkewer || GrillSlotNeighbor.Length == 0 || IsNonDelivery)
            return false;
        foreach (var neighbor in GrillSlotNeighbor)
            if (!neighbor.IsActive() || !neighbor.TryGetASkewer(out var other) || other.IsFrozen || other.SkewerID != own.SkewerID)
                return false;
        return true;
    }

    public GrillSlot WithOwner(Node owner, Grill? grill)
    {
        Owner = owner;
        GrillOwner = grill;
        return this;
    }

    public GrillSlot WithDepth(int depth)
    {
        Depth = depth;
        return this;
    }

    /// <summary>A slot that is switched off stays so.</summary>
    public void SetGrillState(GrillState grillState)
    {
        if (IsActive()) GrillState = grillState;
    }

    /// <summary>Puts a skewer here that has just been made, or comes from the belt's hidden stock.</summary>
    public void InitSkewer(Skewer skewer)
    {
        if (SkewerPosition.IsMissing()) return;
        Skewer = skewer;
        skewer.SetPositionImmediate(SkewerPosition, Transform);
        skewer.OnStartCooking();
        skewer.WithOwnerGrillSlot(this);
    }

    /// <summary>Lets go of the skewer, which stays where it is.</summary>
    public void ClearSkewer()
    {
        if (TryGetASkewer(out var skewer)) skewer.OnDeselect();
        Skewer = null;
    }

    public void AddSkewer(Skewer skewer)
    {
        if (HasSkewer()) return;
        Skewer = skewer;
        skewer.WithOwnerGrillSlot(this);
    }

    public void RemoveSkewer(Skewer skewer)
    {
        if (Skewer != skewer) return;
        skewer.WithOwnerGrillSlot(null);
        Skewer = null;
    }

    public bool TryGetASkewer([NotNullWhen(true)] out Skewer? skewer)
    {
        skewer = Skewer.IsMissing() ? null : Skewer;
        return skewer is not null;
    }

    public int GetAllSkewersNonAlloc(Skewer?[] skewers)
    {
        TryGetASkewer(out skewers[0]);
        return 1;
    }

    public int GetAllSkewersNonAlloc(ref PoolBuffer skewerBuffer)
    {
        TryGetASkewer(out var skewer);
        skewerBuffer.Set(0, skewer, this);
        return 1;
    }

    /// <summary>Where a skewer let go over this slot may stand: here, else on the first free slot beside it.</summary>
    public bool TryGetEmptyGrillSlotIncludeNeighbor(ref Skewer currentSelectSkewer, [NotNullWhen(true)] out GrillSlot? grillSlot)
    {
        grillSlot = IsEmpty() || HasSkewer() && Skewer == currentSelectSkewer ? this : null;
        if (grillSlot is not null) return true;
        foreach (var neighbor in GrillSlotNeighbor)
            if (neighbor.IsActive() && neighbor.IsEmpty())
            {
                grillSlot = neighbor;
                return true;
            }
        return false;
    }
}
