namespace Tavolix.Engine;

/// <summary>A source of random numbers that can be seeded.</summary>
public sealed class RandomSource
{
    static readonly RandomSource unseeded = new();
    static readonly PerWorld<RandomSource> shared = new(() => World.Current.Seed is { } seed ? new(seed) : unseeded);

    readonly Random random;

    public RandomSource() => random = Random.Shared;
    public RandomSource(int seed) => random = new Random(seed);

    /// <summary>The current world's source, which follows its seed. Outside a world it is unseeded.</summary>
    public static RandomSource Shared { get => World.CurrentOrNone is null ? unseeded : shared.Value; set => shared.Value = value; }

    /// <summary>A random number from 0 to 1, both included.</summary>
    public float Value => random.Next(1 << 24) / (float)((1 << 24) - 1);

    /// <summary>Returns a random number; both ends are included.</summary>
    public float Range(float min, float max) => float.Lerp(min, max, Value);

    /// <summary>Returns a random integer below the upper end, or <paramref name="min"/> when both are equal. Ends may come in either order.</summary>
    public int Range(int min, int maxExclusive) => maxExclusive >= min
        ? random.Next(min, maxExclusive)
        : min - random.Next(0, min - maxExclusive);
}
