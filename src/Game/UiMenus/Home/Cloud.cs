using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>Flies across the sky again and again, each time at another height, size and speed.</summary>
public sealed class Cloud : CachedComponent
{
    public required Node StartPoint { get; init; }
    public required Node EndPoint { get; init; }
    /// <summary>Seconds before a flight, and of one.</summary>
    public FloatRange Delay { get; init; } = new(0, 6);
    public FloatRange Duration { get; init; } = new(110, 170);
    /// <summary>World units above the line between the points.</summary>
    public FloatRange Offset { get; init; } = new(-0.3f, 0.3f);
    public FloatRange Scale { get; init; } = new(0.8f, 1.1f);
    /// <summary>The share of its way that the first flight leaves out, so that the sky is not empty at first.</summary>
    public float HeadStart { get; init; }
    public Vector3 InitialPosition { get; private set; }

    protected override void OnFirstRun() => Fly(HeadStart);

    void Fly(float from)
    {
        InitialPosition = Vector3.UnitY * Offset.GetRandomValue();
        Node.LocalScale = new(Scale.GetRandomValue());
        Move(from);
        Tween.Run(from, 1f, Duration.GetRandomValue() * (1 - from), Move, Ease.InOutSine, this, delay: Delay.GetRandomValue(), onDone: () => Fly(0));
    }

    void Move(float way) => Node.Position = Vector3.Lerp(StartPoint.Position, EndPoint.Position, Math.Clamp(way, 0, 1)) + InitialPosition;
}
