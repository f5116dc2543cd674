using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// One item of the board: food, a key or a stone. It turns what players, grills and boosters ask for into the right order
/// of places, motions, looks and events. The orders are relied upon: do not reorder them.
/// </summary>
public sealed partial class Skewer : CachedComponent
{
    public int SkewerID { get; private set; }
    public SkewerData? SkewerData { get; private set; }

    public SkewerMovementController SkewerMovementController { get; set; } = null!;
    public SkewGraphicController SkewGraphicController { get; set; } = null!;
    public SkewerSway SkewerSway { get; set; } = null!;
    public SkewerFrozenStack SkewerFrozenStack { get; set; } = null!;
    public SkewerPack SkewerPack { get; set; } = null!;
    public SkewerLock SkewerLock { get; set; } = null!;

    public GrillSlot? OwnerGrillSlot { get; private set; }
    /// <summary>The hidden layer that lists it, until it has landed in a slot.</summary>
    public GrillLayer? OwnerGrillLayer { get; set; }
    /// <summary>Where it is flying to.</summary>
    public GrillSlot? TargetGrillSlot { get; set; }
    /// <summary>Where a drag began.</summary>
    public GrillSlot? LastGrillSlot { get; set; }
    /// <summary>How many blocks of the player's actions it holds; passed on by reference.</summary>
    public int stackCount;

    public bool IsFrozen => SkewerFrozenStack.IsFrozen();
    public bool IsPacked => SkewerPack.IsPacked;
    public bool IsLocked => SkewerLock.IsLocked;
    public bool IsKeySkewer => SkewerID == GameStaticData.KeySkewerIndex;
    public bool IsStoneSkewer => SkewerID == GameStaticData.StoneSkewerIndex;
    /// <summary>Only while it flies to a slot or a grill, not in refills and deliveries.</summary>
    public bool IsMoving => SkewerMovementController.IsMoving;
    public bool IsPlaySoundOnDrop => OwnerGrillSlot is { IsNonDelivery: false, IsDragOnly: false };
    public bool CanSuggest => !IsFrozen;
    public bool CanDrag => !IsFrozen && !IsLocked;
    public bool CanDelivery => !IsFrozen && !IsKeySkewer && !IsStoneSkewer;
    public bool CanShuffle => !IsLocked;
    public bool UpperLayerHasLockSkewer => GamePlayManager.Instance.CurrentLevel is { } level && level.UpperLayerHasLockSkewer(this);

    Node Root => SkewerMovementController.Transform;

    public Skewer WithSkewerID(int skewerID)
    {
        SkewerID = skewerID;
        if (SkewerSetGlobalConfig.Instance.TryGetSkewerSetConfig(skewerID, out var config)) SkewGraphicController.SetSkewerSpriteSet(config);
        return this;
    }

    public Skewer WithData(SkewerData skewerData)
    {
        SkewerData = skewerData;
        WithSkewerID(skewerData.SkewerID);
        if (skewerData.IsFrozen) SkewerFrozenStack.SetActive(true).SetFrozenStack(SkewerFrozenStack.MaxFrozenStack);
        if (skewerData.IsPacked) SkewerPack.SetActive(true).SetPacked(true);
        if (skewerData.IsLocked) SkewerLock.SetActive(true).SetLocked(true);
        return this;
    }

    public Skewer WithOwnerGrillSlot(GrillSlot? ownerGrillSlot)
    {
        OwnerGrillSlot = ownerGrillSlot;
        return this;
    }

    public void OnStartCooking()
    {
        if (IsFrozen) SkewerFrozenStack.StartListeningEvent();
        SkewGraphicController.SetEffect(true);
    }

    public void SetAlpha(float alpha, float duration, float delay)
    {
        SkewGraphicController.SetAlpha(alpha, duration, delay);
        if (IsPacked) SkewerPack.SetAlpha(alpha, duration, delay);
        if (IsFrozen) SkewerFrozenStack.SetAlpha(alpha, duration, delay);
        if (IsLocked) SkewerLock.SetAlpha(alpha, duration, delay);
    }

    public void ForceAlpha() => SetAlpha(1, 0, 0);
    public void TryActivateSuggestion() => SkewGraphicController.SetSuggestion(true);
    public void TryDeactivateSuggestion() => SkewGraphicController.SetSuggestion(false);

    public void SetPositionImmediate(Node pose, Node parent)
    {
        SkewerMovementController.SetPosition(pose);
        SkewerMovementController.SetParent(parent);
    }

    public void SetTransform(Vector3 position, Quaternion rotation, Vector3 scale) =>
        SkewerMovementController.SetTransform(position, rotation, scale);

    public Vector2 GetOffsetPosition(Vector2 point) => SkewerMovementController.GetOffsetPosition(point);
    public Vector2 GetCurrentPosition() => GetOffsetPosition(Vector2.Zero);

    public void ForcePopBlockUserAction() => GamePlayEvent.PopBlockUserAction?.Invoke(ref stackCount);

    protected override void OnDestroyed() => ForcePopBlockUserAction();
}
