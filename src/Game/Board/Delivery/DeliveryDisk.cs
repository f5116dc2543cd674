/*
 * Pops a plate from 0.3 to full size while each skewer flies to its seat, 0.03 seconds after the
 * one before.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>A plate: it takes what is made on a grill.</summary>
public sealed class DeliveryDisk : DeliveryMotion
{
    const float Interval = 0.03f, PopSeconds = 0.2f;

    Action<float> PopUpdate => field ??= scale => MainGraphic.LocalScale = new Vector3(scale);

    public Node MainGraphic { get; set; } = null!;

    /// <summary>
    /// Five skewers give 0.3 + 5 * 0.03 = 0.45 seconds, which the base class waits before it moves
    /// the plate.
    /// </summary>
    protected override float SecondsToFill => 0.3f + Skewers.Length * Interval;

    protected override void TakeSkewers()
    {
        Tween.Run(0.3f, 1, PopSeconds, PopUpdate, Ease.OutBack, this);
        for (int i = 0; i < Skewers.Length; i++) Skewers[i].MoveToDisk(SkewerPosition[i], i * Interval + DelayTime);
    }
}
