using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>
/// Flies across the sky again and again, each time at another height, size and speed. Where one scene gives way to another, the
/// clouds fly on.
/// </summary>
public sealed class Cloud : CachedComponent
{
    static readonly PerWorld<Dictionary<string, Flight>> flights = new(() => []);

    Flight flight = null!;

    /// <summary>Clouds of the same name in different scenes share one flight.</summary>
    public required string Name { get; init; }
    public required Node StartPoint { get; init; }
    public required Node EndPoint { get; init; }
    /// <summary>Seconds before a flight. The flight itself takes <see cref="Duration"/>.</summary>
    public FloatRange Delay { get; init; } = new(0, 6);
    public FloatRange Duration { get; init; } = new(110, 170);
    /// <summary>World units above the line between the points.</summary>
    public FloatRange Offset { get; init; } = new(-0.3f, 0.3f);
    public FloatRange Scale { get; init; } = new(0.8f, 1.1f);
    /// <summary>The share of its way that the first flight leaves out, so that the sky is not empty at first.</summary>
    public float HeadStart { get; init; }
    public Vector3 InitialPosition => flight.InitialPosition;

    // Placed before the first frame is drawn, or the cloud would be seen to jump.
    protected override void OnCreated()
    {
        if (!flights.Value.TryGetValue(Name, out flight!)) flights.Value[Name] = flight = new Flight();
        Fly(HeadStart);
    }

    protected override void OnFrame() => Fly(0);

    /// <param name="from">The share of the way that is left out if another flight is due.</param>
    void Fly(float from)
    {
        if (flight.IsOver) flight.Begin(this, from);
        Node.LocalScale = new(flight.Size);
        Node.Position = Vector3.Lerp(StartPoint.Position, EndPoint.Position, flight.Way) + flight.InitialPosition;
    }

    sealed class Flight
    {
        double start;
        float from, seconds;

        public Vector3 InitialPosition { get; private set; }
        public float Size { get; private set; }
        public bool IsOver => Time.Now >= start + seconds;
        public float Way => float.Lerp(from, 1, Ease.InOutSine.At((float)(Time.Now - start) / seconds));

        public void Begin(Cloud cloud, float from)
        {
            this.from = from;
            InitialPosition = Vector3.UnitY * cloud.Offset.GetRandomValue();
            Size = cloud.Scale.GetRandomValue();
            seconds = cloud.Duration.GetRandomValue() * (1 - from);
            start = Time.Now + cloud.Delay.GetRandomValue();
        }
    }
}
