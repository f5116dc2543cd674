namespace Tavolix.Engine;

/// <summary>A named animation: curves that set properties over its duration.</summary>
public sealed record StateClip(string Name, float Seconds, params StateTrack[] Tracks)
{
    public bool Loops { get; init; }
    /// <summary>The flag that keeps it playing for as long as it is set.</summary>
    public string? Flag { get; init; }
    /// <summary>The callbacks on the way, in the order of their times.</summary>
    public (float At, Action Call)[] Calls { get; init; } = [];
}

/// <param name="Apply">Gets the curve's value, a scale or an alpha say.</param>
public readonly record struct StateTrack(Curve Curve, Action<float> Apply);
