using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The settings of a particle effect. Lengths are in picture units, turns in degrees against the clock, times in seconds.</summary>
public sealed record ParticleStyle
{
    /// <summary>The pictures, of which each particle shows one.</summary>
    public required Picture[] Pictures { get; init; }
    /// <summary>The number of particles emitted at the start.</summary>
    public int Burst { get; init; }
    /// <summary>Particles emitted per second.</summary>
    public float Rate { get; init; }
    /// <summary>Particles emitted per unit that the node moves. They stay behind as a trail.</summary>
    public float RateOverDistance { get; init; }
    /// <summary>The duration of the emission; endless by default.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    /// <summary>The size of the rectangle around the node in which particles start.</summary>
    public Vector2 Area { get; init; }
    public Span Life { get; init; } = new(1, 1);
    public Span Speed { get; init; }
    /// <summary>The direction of flight in degrees; 90 is up.</summary>
    public Span Direction { get; init; } = new(0, 360);
    /// <summary>A constant acceleration: down for stones, up for smoke.</summary>
    public Vector2 Pull { get; init; }
    /// <summary>The share of its speed that a particle loses per second.</summary>
    public float Drag { get; init; }

    public Span Size { get; init; } = new(1, 1);
    public Span Turn { get; init; }
    public Span Spin { get; init; }
    /// <summary>The size factor over a particle's life, which runs from 0 to 1.</summary>
    public Curve SizeOverLife { get; init; } = always;
    public Curve AlphaOverLife { get; init; } = fadeOut;
    public SKColor[] Colors { get; init; } = [SKColors.White];
    /// <summary>Whether particles are blended additively.</summary>
    public bool Glows { get; init; }

    static readonly Curve always = new(new CurveKey(0, 1, 0, 0));
    static readonly Curve fadeOut = Curve.Of((0, 1), (0.6f, 1), (1, 0));

    /// <summary>A range from which a random value is drawn.</summary>
    public readonly record struct Span(float Min, float Max)
    {
        public static implicit operator Span(float only) => new(only, only);
        public static implicit operator Span((float Min, float Max) ends) => new(ends.Min, ends.Max);
        internal float Any() => RandomSource.Shared.Range(Min, Max);
    }
}
