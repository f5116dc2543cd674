using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tavolix.Board;

// Three of a kind leave, the next layer comes up.
public partial class Grill
{
    public const int SetSize = 3;
    const int RefillDelayMs = 100, SpicyRefillDelayMs = 500;
    const float SmokeAfterAtLeast = 20, SmokeAfterAtMost = 100;
    /// <summary>From a grill's middle to where its sets take off.</summary>
    public static readonly Vector3 ToSet = 2 * Vector3.UnitY;

    TweenHandle smokeSpawnHandle;
    Action SpawnSmokeComplete => field ??= OnSpawnSmokeComplete;

    /// <summary>Milliseconds to wait before the next layer comes up; set by a delivery and used up by the refill.</summary>
    public int DelayRefillTime { get; private set; }

    /// <summary>Whether the skewers in its slots would leave if they were of one kind.</summary>
    public bool CanServe => CanInitiateDelivery() && Array.TrueForAll(GrillSlots, static slot => slot.TryGetASkewer(out var skewer) && !skewer.IsFrozen);
    /// <summary>Whether the next layer leaves a slot free.</summary>
    public bool HasRoomBeneath => grillLayerQueue.Length == 0 || Array.Exists(grillLayerQueue.Peek().Skewers, static skewer => skewer.IsMissing());

    public void CheckDelivery()
    {
        if (CanInitiateDelivery() && TryCollectDeliverableSkewers(out var skewers)) ProcessSuccessfulDelivery(skewers);
    }

    bool CanInitiateDelivery() => !IsNonDelivery && GrillState == GrillState.Open && GrillSlots.Length == SetSize;

    /// <summary>Every open grill is asked after every move, so the array is made only for a set.</summary>
    bool TryCollectDeliverableSkewers([NotNullWhen(true)] out Skewer[]? skewers)
    {
        skewers = null;
        foreach (var slot in GrillSlots)
            if (!TryGetDeliverableSkewer(slot, out var skewer) || skewer.SkewerID != GrillSlots[0].Skewer!.SkewerID) return false;
        skewers = Array.ConvertAll(GrillSlots, static slot => slot.Skewer!);
        return true;
    }

    static bool TryGetDeliverableSkewer(GrillSlot slot, [NotNullWhen(true)] out Skewer? skewer) =>
        slot.TryGetASkewer(out skewer) && skewer.CanDelivery;

    void ProcessSuccessfulDelivery(Skewer[] skewers)
    {
        RemoveSkewersFromSlots(skewers);
        TriggerDeliveryEvent(skewers);
        SetDelayRefill(IsSpicy ? SpicyRefillDelayMs : RefillDelayMs);
    }

    void RemoveSkewersFromSlots(Skewer[] skewers)
    {
        for (int i = 0; i < skewers.Length; i++) GrillSlots[i].RemoveSkewer(skewers[i]);
    }

    // Whoever listens carries them away.
    void TriggerDeliveryEvent(Skewer[] skewers) => GamePlayEvent.OnDelivery?.Invoke(new DeliveryInfo
    {
        SkewerID = skewers[0].SkewerID,
        Skewers = skewers,
        IsSpicy = IsSpicy,
        StartPosition = Node.Position + ToSet,
    });

    public void CheckRefill()
    {
        DequeueEmptyGrillLayer();
        if (!CanInitiateRefill()) return;
        SetGrillState(GrillState.LockByFilling);
        StateMachine.RequestTransition(Refill);
    }

    void DequeueEmptyGrillLayer()
    {
        while (grillLayerQueue.Length > 0 && grillLayerQueue.Peek().IsEmpty()) DequeueGrillLayer();
    }

    bool CanInitiateRefill() =>
        GrillState == GrillState.Open && grillLayerQueue.Length > 0 && !Array.Exists(GrillSlots, static slot => slot.HasSkewer());

    public void SetDelayRefill(int milliseconds) => DelayRefillTime = milliseconds;

    async ValueTask WaitDelayRefill(CancellationToken end)
    {
        if (DelayRefillTime > 0) await Wait.Ms(DelayRefillTime, end);
        SetDelayRefill(0);
    }

    async ValueTask RefillFromNextLayer(CancellationToken end)
    {
        await WaitDelayRefill(end);
        if (grillLayerQueue.Length == 0) return;

        var layer = grillLayerQueue.Peek();
        layer.Refill(GrillSlots, out float duration);
        await Wait.Ms(MathF.Ceiling(duration * 1000), end);
        // A skewer that found no room has gone back into its layer, which then has to come up once more.
        if (layer.IsEmpty()) DequeueGrillLayer();
    }

    void DequeueGrillLayer()
    {
        grillLayerQueue.Dequeue().GrillLayerSetAlpha(0, 0.05f);
        if (grillLayerQueue.Length > 0) grillLayerQueue.Peek().SetSkewerAlpha(1, 0.2f, 0.05f);
        for (int i = 0; i < grillLayerQueue.Length; i++) grillLayerQueue[i].WithDepth(i).MoveUp();
    }

    // Now and then a grill that is still in use smokes.
    void StartSmokeSpawn() => smokeSpawnHandle = Tween.Run(0f, 1f,
        RandomSource.Shared.Range(SmokeAfterAtLeast, SmokeAfterAtMost), owner: this, onDone: SpawnSmokeComplete);

    void StopSmokeSpawn() => smokeSpawnHandle.Cancel();

    void OnSpawnSmokeComplete()
    {
        if (!IsComplete()) GamePlayEvent.OnSpawnSmoke?.Invoke(this);
        StartSmokeSpawn();
    }
}
