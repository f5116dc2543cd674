/*
 * Animates a skewer's root by blending position, rotation and scale from a recorded start pose to
 * a target node, whose pose is read again at each update. Every motion passes through Begin, which
 * cancels the running tween and records the start, and then drives Blend, directly or through
 * curves. Only MoveToPosition raises IsMoving and stores a completion callback, which
 * StopMoveToPosition runs early; a refill hands its callback straight to the tween, and deliveries
 * take none.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Moves a skewer's root, one motion at a time. Targets are followed while they move.</summary>
public sealed class SkewerMovementController : CachedComponent
{
    const float MoveSeconds = 0.2f, RefillSeconds = 0.6f, DiskSeconds = 0.2f, BoxSeconds = 0.75f;

    public Curve RefillMoveCurve { get; set; } = Curve.Linear;
    public Curve RefillScaleCurve { get; set; } = Curve.Linear;
    public Curve RefillRotateCurve { get; set; } = Curve.Linear;
    public Curve DeliveryMoveCurve { get; set; } = Curve.Linear;
    public Curve DeliveryScaleCurve { get; set; } = Curve.Linear;
    public Curve DeliveryRotateCurve { get; set; } = Curve.Linear;
    /// <summary>The height of the hop into a box, in world units.</summary>
    public Curve JumpCurve { get; set; } = Curve.Linear;
    public Curve BoxMoveCurve { get; set; } = Curve.Linear;
    public Curve BoxScaleCurve { get; set; } = Curve.Linear;
    public Curve BoxRotateCurve { get; set; } = Curve.Linear;

    Node positionTransform = null!;
    /// <summary>
    /// Target of a slot or grill move alone, cleared on arrival; positionTransform serves all
    /// motions.
    /// </summary>
    Node? targetTransform;
    TweenHandle moveHandle;
    Vector3 startPosition, startScale;
    Quaternion startQuaternion;
    Action? onMoveCompleteCallback;

    Action<float> MoveUpdate => field ??= OnMoveUpdate;
    Action<float> RefillUpdate => field ??=
        progress => Blend(RefillMoveCurve.At(progress), RefillRotateCurve.At(progress), RefillScaleCurve.At(progress));
    Action<float> DiskUpdate => field ??=
        progress => Blend(DeliveryMoveCurve.At(progress), DeliveryRotateCurve.At(progress), DeliveryScaleCurve.At(progress));
    Action<float> BoxUpdate => field ??= progress =>
    {
        Blend(BoxMoveCurve.At(progress), BoxRotateCurve.At(progress), BoxScaleCurve.At(progress));
        // Blend has just placed the skewer on its path, and the hop is added on top: a curve value
        // of 0.5 lifts it by 0.5.
        Transform.Position += Vector3.UnitY * JumpCurve.At(progress);
    };
    Action MoveComplete => field ??= OnMoveComplete;

    public bool IsMoving { get; private set; }

    /// <summary>A move still under way is finished first, with all that follows from it.</summary>
    public void MoveToPosition(Node target, Action onComplete)
    {
        // Must come before the fields are set: the old callback would otherwise be overwritten,
        // and its arrival steps, such as releasing the block on user actions, would be lost.
        StopMoveToPosition();
        IsMoving = true;
        targetTransform = target;
        onMoveCompleteCallback = onComplete;
        Begin(target);
        moveHandle = Tween.Run(0f, 1f, MoveSeconds, MoveUpdate, Ease.OutCubic, this, onDone: MoveComplete);
    }

    /// <summary>Ends the running motion; a move snaps to its target and counts as arrived.</summary>
    public void StopMoveToPosition()
    {
        moveHandle.Cancel();
        // With no move under way, target and callback are null, and this only sets IsMoving to
        // false.
        OnMoveComplete();
    }

    public void Refill(Node target, float delay, out float duration, Action onComplete)
    {
        // Leaves out the delay: called with a delay of 0.2, the refill lands after about 0.8
        // seconds.
        duration = RefillSeconds;
        Begin(target);
        moveHandle = Tween.Run(0f, 1f, RefillSeconds, RefillUpdate, Ease.InOutSine, this, delay, onDone: onComplete);
    }

    public TweenHandle DeliveryToDisk(Node seat, float delay) => FlyToSeat(seat, delay, DiskSeconds, DiskUpdate);
    public TweenHandle DeliveryToBox(Node seat, float delay) => FlyToSeat(seat, delay, BoxSeconds, BoxUpdate);

    public void SetParent(Node parent) => Transform.SetParent(parent);
    public void SetPosition(Vector3 position) => Transform.Position = position;
    public void SetPosition(Node pose) => SetTransform(pose.Position, pose.Rotation, pose.LocalScale);
    public void SetTransform(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Transform.Position = position;
        Transform.Rotation = rotation;
        Transform.LocalScale = scale;
    }

    public Vector2 GetOffsetPosition(Vector2 point) => new Vector2(Transform.Position.X, Transform.Position.Y) - point;

    TweenHandle FlyToSeat(Node seat, float delay, float seconds, Action<float> update)
    {
        // Parenting comes before Begin because the start scale it records is local, and so depends
        // on the parent.
        SetParent(seat);
        Begin(seat);
        return moveHandle = Tween.Run(0f, 1f, seconds, update, owner: this, delay: delay);
    }

    void Begin(Node target)
    {
        moveHandle.Cancel();
        positionTransform = target;
        startPosition = Transform.Position;
        startQuaternion = Transform.Rotation;
        startScale = Transform.LocalScale;
    }

    void OnMoveUpdate(float progress)
    {
        // The clamp keeps a plain move from passing its target; the curve-driven motions reach
        // Blend without one.
        float part = Math.Clamp(progress, 0, 1);
        Blend(part, part, part);
    }

    // Curves may lead past the target and back.
    void Blend(float move, float rotate, float scale)
    {
        // If the target is destroyed in mid-flight, the skewer stays where it is; the tween is not
        // cancelled here.
        if (positionTransform.IsMissing()) return;
        // Lerp does not clamp the vectors: from X 1 to X 3, a part of 0.5 gives 2 and a part of
        // 1.1 gives 3.2.
        SetTransform(
            Vector3.Lerp(startPosition, positionTransform.Position, move),
            Quaternion.Lerp(startQuaternion, positionTransform.Rotation, rotate),
            Vector3.Lerp(startScale, positionTransform.LocalScale, scale));
    }

    void OnMoveComplete()
    {
        if (!targetTransform.IsMissing()) SetPosition(targetTransform);
        targetTransform = null;
        // Taken out of its field before it runs, so a stop or a new move started by the callback
        // cannot run it twice.
        var callback = onMoveCompleteCallback;
        onMoveCompleteCallback = null;
        callback?.Invoke();
        IsMoving = false;
    }
}
