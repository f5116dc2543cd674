/*
 * Checks which food sets a player's level yields, with fewer bonus pictures than usual where a row
 * asks for it. Build makes a new config from the real pictures and lets it generate its sets. The
 * level is stored first, because the generated result depends on it.
 */
namespace Tavolix.Board;

public class SkewerSetTests
{
    [Theory]
    [InlineData(199, 24, 0)]
    [InlineData(200, 24, 5)]
    [InlineData(260, 24, 7)]
    [InlineData(420, 24, 11)]
    [InlineData(420, 3, 3)]    // a short list gives what it has
    [InlineData(420, 0, 0)]
    public void High_levels_mix_in_new_food_the_same_for_everybody(int level, int bonusPictures, int newFoods)
    {
        using var board = new GrillBoard();
        UserProfileDataSave.Instance.Level.Value = level;
        var real = SkewerSetGlobalConfig.Instance;
        var (one, two) = (Build(), Build());
        // Two separate builds must agree, so the mix may not hang on chance.
        Assert.Equal(one, two);
        Assert.Equal(newFoods, one.Count(set => set.DefaultSprite!.Name.Contains("bonus")));
        // Below level 200 the sets are the configured ones in their order. From 200 on they
        // differ, even in the row without any bonus picture.
        Assert.Equal(level < 200, one.SequenceEqual(real.SkewerSetConfigs));
        Assert.Equal(one.Length, one.Distinct().Count());

        SkewerSetConfig[] Build()
        {
            var config = new SkewerSetGlobalConfig
            {
                DefaultSkewerSprites = real.DefaultSkewerSprites,
                BonusSkewerSprites = [.. real.BonusSkewerSprites.Take(bonusPictures)],
            };
            config.GenerateFinalSkewerSetConfigs();
            return config.FinalSkewerSetConfigs;
        }
    }
}
