/*
 * Shows that a remote time of 150 takes precedence over the configured 180, and that an extra
 * level takes 20 off both, giving 130 and 160, without changing the level it was made from.
 */
namespace Tavolix.Foundation;

public class LevelConfigTests
{
    [Fact]
    public void A_remote_time_goes_first_and_extra_levels_are_shorter()
    {
        var level = new LevelConfig { level = 7, time = 180, levelType = LevelType.Hard };
        Assert.Equal(180, level.GetTime());
        level.SetTimeRemote(150);

        var extra = level.CreateExtra(501);
        Assert.Equal((501, LevelType.Hard, 160f, 130f), (extra.level, extra.levelType, extra.time, extra.GetTime()));
        Assert.Equal((7, 150f), (level.level, level.GetTime()));
    }
}
