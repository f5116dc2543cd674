namespace Tavolix.Foundation;

/// <summary>The ids of skewers and the random source that all boards share.</summary>
public static class GameStaticData
{
    /// <summary>Size of every table indexed by skewer id.</summary>
    public const int MaxSkewerIndex = 256;
    public const int MoonCakeSkewerIndex = 151;
    public const int KeySkewerIndex = 200;
    public const int StoneSkewerIndex = 201;
    /// <summary>Ids below are food, which counts towards sets of three; the key is the first that is not.</summary>
    public const int SpecialSkewerIndex = KeySkewerIndex;

    static readonly PerWorld<Random> random = new(() => World.Current.Seed is { } seed ? new(seed) : new());

    /// <summary>Follows the world's seed, so that a level can be played again as it was.</summary>
    public static ref Random Random => ref random.Value;

    /// <summary>One step of a 32-bit hash; never negative.</summary>
    public static int XorShift32(int seed)
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return seed & int.MaxValue;
    }
}
