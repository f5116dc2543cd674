namespace Tavolix.Board;

/// <summary>A plate: it takes what is made on a grill.</summary>
public sealed class DeliveryDisk : DeliveryMotion
{
    const float Interval = 0.03f;

    protected override float SecondsToFill => 0.3f + Skewers.Length * Interval;

    protected override void TakeSkewers()
    {
        for (int i = 0; i < Skewers.Length; i++) Skewers[i].MoveToDisk(SkewerPosition[i], i * Interval + DelayTime);
    }
}
