/*
 * Checks when GameFeatureManager reports a feature as active, by setting the unlock levels and the
 * player's level in an empty world and asking once.
 */
namespace Tavolix.PlayerState;

public class FeatureTests
{
    [Theory]
    [InlineData(FeatureName.Team, 14, false)]
    [InlineData(FeatureName.Team, 15, true)]
    [InlineData(FeatureName.Shop, 1, true)]           // nobody holds it back
    [InlineData(FeatureName.RodudiVodu, 99, false)]   // open, but there is no hunt
    [InlineData(FeatureName.MoonCake, 1, true)]       // a link has asked for it
    public void A_feature_is_there_from_its_level_on(FeatureName feature, int level, bool isActive)
    {
        using var world = new EmptyWorld();
        // Team is listed twice, with 15 and then 3. Level 14 isn't enough, so the later and lower
        // entry doesn't open it.
        DefaultGlobalConfig.Instance.FeatureUnlocks =
        [
            new() { featureName = FeatureName.Team, levelUnlocked = 15 },
            new() { featureName = FeatureName.Team, levelUnlocked = 3 },
            new() { featureName = FeatureName.MoonCake, levelUnlocked = 30 },
        ];
        UserProfileDataSave.Instance.Level.Value = level;
        // The request outweighs the level: MoonCake is active at level 1 although its entry says
        // 30.
        GameFeatureManager.Instance.SetShowCaseFeature(FeatureName.MoonCake);
        Assert.Equal(isActive, GameFeatureManager.Instance.IsFeatureActive(feature));
    }
}
