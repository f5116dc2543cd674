using System.Numerics;

namespace Tavolix.Board;

/// <summary>Walks a character along the counter, which may move meanwhile, to its place and away again.</summary>
public abstract class CharacterMovementController : CachedComponent
{
    const float WalkSeconds = 1;

    TweenHandle moveHandle;
    Action<Vector3> OnMoveUpdateCache => field ??= OnMoveUpdate;

    /// <summary>Where it comes from and goes back to, out of sight.</summary>
    public Node PositionTransform1 { get; set; } = null!;
    /// <summary>Where it waits for its orders.</summary>
    public Node PositionTransform2 { get; set; } = null!;

    public void StandOutside() => OnMoveUpdate(PositionTransform1.LocalPosition);
    public void Arrive(out float duration) => Walk(PositionTransform1, PositionTransform2, out duration);
    public void Leave(out float duration) => Walk(PositionTransform2, PositionTransform1, out duration);

    void Walk(Node from, Node to, out float duration)
    {
        duration = WalkSeconds;
        moveHandle.Cancel();
        OnMoveUpdate(from.LocalPosition);
        moveHandle = Tween.Run(from.LocalPosition, to.LocalPosition, WalkSeconds, OnMoveUpdateCache, Ease.InOutCubic, this);
    }

    void OnMoveUpdate(Vector3 position) => Transform.LocalPosition = position;
}

public sealed class CustomerMovementController : CharacterMovementController;

public sealed class ShipperMovementController : CharacterMovementController;
