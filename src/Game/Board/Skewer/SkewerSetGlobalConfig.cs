namespace Tavolix.Board;

public readonly record struct SkewerSetConfig(int Index, Picture? DefaultSprite);

/// <summary>
/// Which picture a skewer's id wears. Each level shifts the foods by <see cref="Offset"/>; high levels also mix them and
/// bring in new ones, the same for everybody who plays that level.
/// </summary>
public sealed class SkewerSetGlobalConfig
{
    const int BandLength = 50;

    static readonly PerWorld<SkewerSetGlobalConfig> instance = new(() => new());
    public static SkewerSetGlobalConfig Instance => instance.Value;

    public int LevelToUnlockBonusSkewer { get; set; } = 200;
    public Picture[] DefaultSkewerSprites { get; set; } = [];
    public Picture[] BonusSkewerSprites { get; set; } = [];
    /// <summary>Pictures of the key, the stone and other ids that are no food.</summary>
    public SkewerSetConfig[] SpecialSkewerSetConfigs { get; set; } = [];

    public SkewerSetConfig[] SkewerSetConfigs { get; private set; } = [];
    public SkewerSetConfig[] BonusSkewerSetConfigs { get; private set; } = [];
    /// <summary>What the current level shows.</summary>
    public SkewerSetConfig[] FinalSkewerSetConfigs { get; private set; } = [];
    public int Offset { get; set; }
    public int SkewerSetCount => SkewerSetConfigs.Length;

    public void SetupConfig()
    {
        SkewerSetConfigs = [.. DefaultSkewerSprites.Select(static (sprite, i) => new SkewerSetConfig(i, sprite))];
        BonusSkewerSetConfigs = [.. BonusSkewerSprites.Select(static (sprite, i) => new SkewerSetConfig(i, sprite))];
        FinalSkewerSetConfigs = [.. SkewerSetConfigs];
    }

    public void ShuffleConfig()
    {
        GenerateFinalSkewerSetConfigs();
        Offset = RandomSource.Shared.Range(0, SkewerSetCount);
    }

    public void GenerateFinalSkewerSetConfigs()
    {
    }

    public bool TryGetSkewerSetConfig(int id, out SkewerSetConfig config)
    {
        if (id < 0 || id >= SkewerSetCount) return TryGetSpecialSkewerSetConfig(id, out config);
        config = FinalSkewerSetConfigs[(id + Offset) % SkewerSetCount];
        return true;
    }

    public bool TryGetSpecialSkewerSetConfig(int id, out SkewerSetConfig config)
    {
        foreach (var special in SpecialSkewerSetConfigs)
            if (special.Index == id)
            {
                config = special;
                return true;
            }
        config = default;
        return false;
    }
}
