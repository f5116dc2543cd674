using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>What a kind of particles does. Lengths are in picture units, turns in degrees against the clock, times in seconds.</summary>
public sealed record ParticleStyle
{
    /// <summary>Each particle shows one of them.</summary>
    public required Picture[] Pictures { get; init; }
    /// <summary>How many start together.</summary>
    public int Burst { get; init; }
    /// <summary>How many follow each second, for as long as it plays.</summary>
    public float Rate { get; init; }
    /// <summary>How many follow for each unit that the node moves. They stay behind and make a trail.</summary>
    public float RateOverDistance { get; init; }
    /// <summary>How long new ones follow; without end unless set.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    /// <summary>They start anywhere in a rectangle of this size about the node.</summary>
    public Vector2 Area { get; init; }
    public Span Life { get; init; } = new(1, 1);
    public Span Speed { get; init; }
    /// <summary>Where they fly to; 90 is up.</summary>
    public Span Direction { get; init; } = new(0, 360);
    /// <summary>What pulls at all of them: down for stones, up for smoke.</summary>
    public Vector2 Pull { get; init; }
    /// <summary>The part of the speed that the air takes in a second.</summary>
    public float Drag { get; init; }

    public Span Size { get; init; } = new(1, 1);
    public Span Turn { get; init; }
    public Span Spin { get; init; }
    /// <summary>Over a particle's life, from 0 to 1.</summary>
    public Curve SizeOverLife { get; init; } = always;
    public Curve AlphaOverLife { get; init; } = fadeOut;
    public SKColor[] Colors { get; init; } = [SKColors.White];
    /// <summary>Adds its light to what lies behind.</summary>
    public bool Glows { get; init; }

    static readonly Curve always = new(new CurveKey(0, 1, 0, 0));
    static readonly Curve fadeOut = Curve.Of((0, 1), (0.6f, 1), (1, 0));

    /// <summary>Any value between two ends.</summary>
    public readonly record struct Span(float Min, float Max)
    {
        public static implicit operator Span(float only) => new(only, only);
        public static implicit operator Span((float Min, float Max) ends) => new(ends.Min, ends.Max);
        internal float Any() => RandomSource.Shared.Range(Min, Max);
    }
}
