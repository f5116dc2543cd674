using System.Numerics;

namespace Tavolix.Board;

/// <summary>Walks a character to its place at the counter and away again.</summary>
public abstract class CharacterMovementController : CachedComponent
{
    const float WalkSeconds = 1;

    TweenHandle moveHandle;
    Action<Vector3> MoveUpdate => field ??= OnMoveUpdate;

    /// <summary>Out of sight.</summary>
    public Node PositionTransform1 { get; set; } = null!;
    /// <summary>Where it waits for its orders.</summary>
    public Node PositionTransform2 { get; set; } = null!;

    public void StandOutside() => OnMoveUpdate(PositionTransform1.Position);
    public void Arrive(out float duration) => Walk(PositionTransform1, PositionTransform2, out duration);
    public void Leave(out float duration) => Walk(PositionTransform2, PositionTransform1, out duration);

    void Walk(Node from, Node to, out float duration)
    {
        duration = WalkSeconds;
        moveHandle.Cancel();
        OnMoveUpdate(from.Position);
        moveHandle = Tween.Run(from.Position, to.Position, WalkSeconds, MoveUpdate, Ease.InOutCubic, this);
    }

    void OnMoveUpdate(Vector3 position) => Transform.Position = position;
}

public sealed class CustomerMovementController : CharacterMovementController;

public sealed class ShipperMovementController : CharacterMovementController;
