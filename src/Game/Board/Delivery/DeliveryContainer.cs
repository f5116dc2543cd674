/*
 * Animates a container while skewers hop into it. TakeSkewers slides the graphic up and starts,
 * for each skewer, a hop to its seat and a timer whose end triggers a squash. The rise moves
 * MainGraphic while the squash scales Transform, so the two can overlap.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Rises from below, and gives way a little under each skewer that hops in.</summary>
public abstract class DeliveryContainer : DeliveryMotion
{
    const float Interval = 0.1f, FirstImpact = 0.7f, ImpactSeconds = 0.1f, RiseSeconds = 0.3f;
    static readonly Vector3 below = new(0, -20, 0);

    TweenHandle impactHandle, moveHandle;
    /// <summary>
    /// Created on first use and then kept, so repeated tweens share one delegate.
    /// </summary>
    Action<float> ImpactUpdate => field ??= OnImpactUpdate;
    Action<Vector3> RiseUpdate => field ??= position => MainGraphic.LocalPosition = position;
    Action Impact => field ??= PlayImpact;

    public Node MainGraphic { get; set; } = null!;
    /// <summary>How wide it is squashed over an impact; its height gives way in turn.</summary>
    public Curve ImpactCurve { get; set; } = Curve.Linear;

    /// <summary>
    /// Three skewers give 1.15 seconds. Their last squash starts at 0.2 + 0.7 = 0.9 and ends at
    /// 1.0, within that time.
    /// </summary>
    protected override float SecondsToFill => 1 + Skewers.Length * 0.05f;

    protected override void TakeSkewers()
    {
        moveHandle.Cancel();
        moveHandle = Tween.Run(below, Vector3.Zero, RiseSeconds, RiseUpdate, Ease.InOutCubic, this);
        for (int i = 0; i < Skewers.Length; i++)
        {
            Skewers[i].MoveToBox(SkewerPosition[i], i * Interval + DelayTime);
            Tween.Run(0f, 1f, i * Interval + FirstImpact, owner: this, onDone: Impact);
        }
    }

    void PlayImpact()
    {
        // Squashes start as far apart as one lasts, so the previous one may still be running;
        // cancelling it keeps two tweens from writing the scale.
        impactHandle.Cancel();
        impactHandle = Tween.Run(0f, 1f, ImpactSeconds, ImpactUpdate, owner: this);
    }

    void OnImpactUpdate(float progress)
    {
        float width = ImpactCurve.At(progress);
        // The height is the reciprocal of the width, which keeps the area constant: 1.12 wide
        // gives about 0.89 high. The curve must therefore never reach zero.
        Transform.LocalScale = new Vector3(width, 1 / width, 1);
    }
}

public sealed class DeliveryBox : DeliveryContainer;

public sealed class DeliveryPack : DeliveryContainer;
