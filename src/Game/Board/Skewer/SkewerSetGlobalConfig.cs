/*
 * Works out which picture each skewer id wears at the current level. ShuffleConfig rebuilds one
 * working array in place from the default set and then draws a new Offset. TryGetSkewerSetConfig
 * reads that array through the Offset and passes ids outside its range to the special list.
 */
namespace Tavolix.Board;

public readonly record struct SkewerSetConfig(int Index, Picture? DefaultSprite);

/// <summary>
/// Which picture a skewer's id wears. Each level shifts the foods by <see cref="Offset"/>; high levels also mix them and
/// bring in new ones, the same for everybody who plays that level.
/// </summary>
public sealed class SkewerSetGlobalConfig : ConfigAsset<SkewerSetGlobalConfig>
{
    const int BandLength = 50, MostPicks = 11;

    public int LevelToUnlockBonusSkewer { get; set; } = 200;
    public Picture[] DefaultSkewerSprites { get; set; } = [];
    public Picture[] BonusSkewerSprites { get; set; } = [];
    /// <summary>Of the key, the stone and other ids that are no ordinary food.</summary>
    public SkewerSetConfig[] SpecialSkewerSetConfigs { get; set; } = [];

    /// <summary>
    /// Built on the first read and then kept, so pictures assigned to DefaultSkewerSprites later
    /// are not seen.
    /// </summary>
    public SkewerSetConfig[] SkewerSetConfigs => field ??= SetsOf(DefaultSkewerSprites);
    public SkewerSetConfig[] BonusSkewerSetConfigs => field ??= SetsOf(BonusSkewerSprites);
    /// <summary>What the current level shows.</summary>
    public SkewerSetConfig[] FinalSkewerSetConfigs => field ??= [.. SkewerSetConfigs];
    public int Offset { get; set; }
    public int SkewerSetCount => SkewerSetConfigs.Length;

    public void ShuffleConfig()
    {
        GenerateFinalSkewerSetConfigs();
        Offset = RandomSource.Shared.Range(0, SkewerSetCount);
    }

    public void GenerateFinalSkewerSetConfigs()
    {
        var final = FinalSkewerSetConfigs;
        // Starts again from the defaults, so that changes made for an earlier level do not pile
        // up. Below the unlock level this copy is the result.
        SkewerSetConfigs.CopyTo(final, 0);
        int level = UserProfileDataSave.Instance.Level, beyond = level - LevelToUnlockBonusSkewer;
        if (beyond < 0) return;

        // The level is the seed, so the number and order of the draws below decide what it shows.
        // The loop trades pictures only; each Index stays equal to its position.
        var random = new RandomSource(level);
        for (int i = 0; i < final.Length; i++)
        {
            int j = random.Range(i, final.Length);
            (final[i], final[j]) =
                (final[i] with { DefaultSprite = final[j].DefaultSprite }, final[j] with { DefaultSprite = final[i].DefaultSprite });
        }

        // At 60 levels beyond the unlock, band is 1, range 10 and picks 7, given at least 10
        // entries in both sets. Capping range by both lengths keeps each place valid in either
        // array.
        int band = beyond / BandLength;
        int range = Math.Min(5 * band + 5, Math.Min(BonusSkewerSetConfigs.Length, final.Length));
        int picks = Math.Min(Math.Min(5 + 2 * band, MostPicks), range);
        int[] places = [.. Enumerable.Range(0, range)];
        for (int i = 0; i < picks; i++)
        {
            int j = random.Range(i, range);
            (places[i], places[j]) = (places[j], places[i]);
            final[places[i]] = BonusSkewerSetConfigs[places[i]];
        }
    }

    public bool TryGetSkewerSetConfig(int id, out SkewerSetConfig config)
    {
        if (id < 0 || id >= SkewerSetCount) return TryGetSpecialSkewerSetConfig(id, out config);
        // With 12 sets and an Offset of 5, id 9 wears set 14 % 12 = 2. With no sets at all, the
        // check above has already sent the id to the special list.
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

    static SkewerSetConfig[] SetsOf(Picture[] pictures) => [.. pictures.Select(static (picture, i) => new SkewerSetConfig(i, picture))];
}
