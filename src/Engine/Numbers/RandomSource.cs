namespace Tavolix.Engine;

/// <summary>Random numbers that a seed repeats.</summary>
public sealed class RandomSource
{
    static readonly RandomSource unseeded = new();
    static readonly PerWorld<RandomSource> shared = new(() => World.Current.Seed is { } seed ? new(seed) : unseeded);

    readonly Random random;

    public RandomSource() => random = Random.Shared;
    public RandomSource(int seed) => random = new Random(seed);

    /// <summary>The current world's source, which follows its seed. Outside a world it has none.</summary>
    public static RandomSource Shared { get => World.CurrentOrNone is null ? unseeded : shared.Value; set => shared.Value = value; }

    /// <summary>From 0 to 1, both included.</summary>
    public float Value => random.Next(1 << 24) / (float)((1 << 24) - 1);

    /// <summary>Both ends included.</summary>
    public float Range(float min, float max) => float.Lerp(min, max, Value);

    /// <summary>The upper end excluded; <paramref name="min"/> when both are equal. Ends may come in either order.</summary>
    public int Range(int min, int maxExclusive) => maxExclusive >= min
        ? random.Next(min, maxExclusive)
        : min - random.Next(0, min - maxExclusive);
}
