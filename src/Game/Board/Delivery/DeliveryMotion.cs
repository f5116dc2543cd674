/*
 * Flies a carrier with its skewers from where a set was made to an end position. A caller chains
 * the With methods and then calls Delivery, which blocks user actions, lets the derived class seat
 * the skewers and starts one delayed tween. When the tween is done, the block is lifted, the
 * receiver is told and the skewers are destroyed. Abandon takes the same way out, but drops the
 * receiver's callback first.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Carries a set from where it was made to whoever gets it. Until it has ended, buttons that change the board wait. Each
/// derived class says how the skewers get in.
/// </summary>
public abstract class DeliveryMotion : CachedComponent, IDeliveryBehaviour
{
    const float FlightSeconds = 0.4f, SpicyDelay = 0.5f;

    DeliveryInfo deliveryInfo;
    Vector3 startPosition, endPosition;
    Action<DeliveryInfo>? onDeliveryStart, onDeliveryComplete;
    TweenHandle deliveryHandle;
    int stackCount;
    /// <summary>
    /// Both delegates are made once and kept, so a carrier that flies again doesn't allocate new
    /// ones.
    /// </summary>
    Action<float> DeliveryUpdate => field ??= OnDeliveryUpdate;
    Action DeliveryEnd => field ??= OnDeliveryEnd;

    /// <summary>One seat for each skewer.</summary>
    public Node[] SkewerPosition { get; set; } = [];
    /// <summary>Which part of the way is done, along x and along y.</summary>
    public Curve DiskMoveCurveX { get; set; } = Curve.Linear;
    public Curve DiskMoveCurveY { get; set; } = Curve.Linear;
    /// <summary>Played where it has landed.</summary>
    public Particles Sparkle { get; set; } = null!;

    public bool IsInFlight { get; private set; }
    protected Skewer[] Skewers { get; private set; } = [];
    protected float DelayTime { get; private set; }

    public IDeliveryBehaviour WithDeliveryInfo(DeliveryInfo deliveryInfo)
    {
        this.deliveryInfo = deliveryInfo;
        // The wait counts twice: derived classes add it to each skewer's own delay, and Delivery
        // adds it to the delay of the flight.
        DelayTime = deliveryInfo.IsSpicy ? SpicyDelay : 0;
        Skewers = deliveryInfo.Skewers;
        startPosition = deliveryInfo.StartPosition;
        return this;
    }

    public IDeliveryBehaviour WithEndPosition(Vector3 end)
    {
        endPosition = end;
        return this;
    }

    public IDeliveryBehaviour WithOnStart(Action<DeliveryInfo> onStart)
    {
        onDeliveryStart = onStart;
        return this;
    }

    public IDeliveryBehaviour WithOnComplete(Action<DeliveryInfo> onComplete)
    {
        onDeliveryComplete = onComplete;
        return this;
    }

    public IDeliveryBehaviour Delivery()
    {
        IsInFlight = true;
        TriggerOnDeliveryStart();
        Transform.Position = startPosition;
        Node.IsActive = true;
        // WithDeliveryInfo must have run by now, since this step and SecondsToFill read Skewers
        // and DelayTime.
        TakeSkewers();
        deliveryHandle.Cancel();
        // A spicy plate with three skewers leaves after 0.5 + 0.39 = 0.89 seconds and lands 0.4
        // seconds later.
        deliveryHandle = Tween.Run(0f, 1f, FlightSeconds, DeliveryUpdate, delay: DelayTime + SecondsToFill, onDone: DeliveryEnd);
        return this;
    }

    void TriggerOnDeliveryStart()
    {
        GamePlayEvent.StackBlockUserAction?.Invoke(ref stackCount);
        onDeliveryStart?.Invoke(deliveryInfo);
        // NormalDelivery sets no start callback, so one kept from an earlier flight would tell a
        // character about a set that isn't theirs.
        onDeliveryStart = null;
    }

    void TriggerOnDeliveryComplete()
    {
        GamePlayEvent.PopBlockUserAction?.Invoke(ref stackCount);
        onDeliveryComplete?.Invoke(deliveryInfo);
        onDeliveryComplete = null;
    }

    /// <summary>Ends the flight without telling anybody, when its board has been cleared away.</summary>
    public void Abandon()
    {
        if (!IsInFlight) return;
        deliveryHandle.Cancel();
        // End would call it otherwise; the block on user actions is still lifted there.
        onDeliveryComplete = null;
        End();
    }

    protected abstract float SecondsToFill { get; }
    protected abstract void TakeSkewers();

    protected override void OnDestroyed() => deliveryHandle.Cancel();

    /// <summary>
    /// Each axis has its own curve, so the path can bend; the clamp keeps a curve that overshoots
    /// from leading past either end.
    /// </summary>
    void OnDeliveryUpdate(float progress) => Transform.Position = new Vector3(
        float.Lerp(startPosition.X, endPosition.X, Math.Clamp(DiskMoveCurveX.At(progress), 0, 1)),
        float.Lerp(startPosition.Y, endPosition.Y, Math.Clamp(DiskMoveCurveY.At(progress), 0, 1)), 0);

    void OnDeliveryEnd()
    {
        Sparkle.Node.Position = endPosition;
        Sparkle.Play();
        End();
    }

    void End()
    {
        // The receiver is told before the skewers are destroyed, as its DeliveryInfo still refers
        // to them.
        TriggerOnDeliveryComplete();
        Node.IsActive = false;
        foreach (var skewer in Skewers)
            if (!skewer.IsMissing()) skewer.SkewerMovementController.Transform.Destroy();
        Skewers = [];
        IsInFlight = false;
    }
}
