using System.Numerics;

namespace Tavolix.Board;

// Three of a kind leave, the next layer comes up.
public partial class Grill
{
    const int SetSize = 3, RefillDelayMs = 100, SpicyRefillDelayMs = 500;
    const float SmokeAfterAtLeast = 20, SmokeAfterAtMost = 100;
    /// <summary>From a grill's middle to where its sets take off.</summary>
    public static readonly Vector3 ToSet = 2 * Vector3.UnitY;

    TweenHandle smokeSpawnHandle;
    Action SpawnSmokeComplete => field ??= OnSpawnSmokeComplete;

    /// <summary>Milliseconds to wait before the next layer comes up; set by a delivery and used up by the refill.</summary>
    public int DelayRefillTime { get; private set; }

    public void CheckDelivery()
    {
        if (IsNonDelivery || GrillState != GrillState.Open || GrillSlots.Length != SetSize || !HasDeliverableSet()) return;

        var skewers = new Skewer[SetSize];
        for (int i = 0; i < SetSize; i++)
        {
            skewers[i] = GrillSlots[i].Skewer!;
            GrillSlots[i].RemoveSkewer(skewers[i]);
        }
        // Whoever listens carries them away.
        GamePlayEvent.OnDelivery?.Invoke(new DeliveryInfo
        {
            SkewerID = skewers[0].SkewerID,
            Skewers = skewers,
            IsSpicy = IsSpicy,
            StartPosition = Node.Position + ToSet,
        });
        DelayRefillTime = IsSpicy ? SpicyRefillDelayMs : RefillDelayMs;
    }

    bool HasDeliverableSet()
    {
        int id = -1;
        foreach (var slot in GrillSlots)
        {
            if (!slot.TryGetASkewer(out var skewer) || !skewer.CanDelivery) return false;
            if (id == -1) id = skewer.SkewerID;
            else if (id != skewer.SkewerID) return false;
        }
        return true;
    }

    public void CheckRefill()
    {
        while (grillLayerQueue.Length > 0 && grillLayerQueue.Peek().IsEmpty()) DequeueGrillLayer();
        if (GrillState != GrillState.Open || grillLayerQueue.Length == 0) return;
        foreach (var slot in GrillSlots)
            if (slot.HasSkewer()) return;

        SetGrillState(GrillState.LockByFilling);
        StateMachine.RequestTransition(Refill);
    }

    async ValueTask RefillFromNextLayer(CancellationToken end)
    {
        if (DelayRefillTime > 0) await Wait.Ms(DelayRefillTime, end);
        DelayRefillTime = 0;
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
