/*
 * Checks how remote text becomes the numbers that the game plays with. The tests put their texts
 * into an EmptyWorld before they touch a config singleton, run one of its fetches and read the
 * resulting property. Texts that don't parse must leave the earlier number standing, and the
 * campaign's name picks one of several price sets. The last test loads the real content folder
 * instead and searches the log for complaints.
 */
namespace Tavolix.PlayerState;

public class RemoteTuningTests
{
    /// <summary>A value that cannot be used leaves what was there.</summary>
    [Theory]
    [InlineData("""  {"numReviveRw": 4}  """, 4)]
    [InlineData("numReviveRw: 4", 7)]
    [InlineData("""{"numReviveRw": many}""", 7)]
    [InlineData("", 7)]
    public void Remote_records(string adsConfig, int revives)
    {
        using var world = new EmptyWorld().WithRemote(new() { ["ads_config"] = adsConfig });
        var config = DefaultGlobalConfig.Instance;
        config.MultiRemoteConfig = new() { numReviveRw = 7 };

        // The padded JSON parses and gives 4. Text without braces, an unquoted word and an empty
        // text must all leave the 7 that was set above, so a failed parse may not put a fresh
        // object in place of the old one.
        config.FetchMultiRemoteConfig();

        Assert.Equal(revives, config.DeadCountRemain.Value);
    }

    /// <summary>The first list that holds the name decides, and a part of an entry will do.</summary>
    [Theory]
    [InlineData("summer", 1)]
    [InlineData("autumn", 3)]
    [InlineData("Summer", 9)]
    [InlineData("", 9)]
    public void Campaigns_choose_their_prices(string campaign, int revives)
    {
        // "summer" is found inside "summer_x" in one_rw_camp and also stands in tier_noads; the
        // answer 1 shows that one_rw_camp is asked first. "autumn" stands in tier_0 and tier_noads
        // and gives 3. Letter case counts, so "Summer" falls through to the 9 of ads_config. So
        // does an empty name, although a plain substring search would find it in any list.
        using var world = new EmptyWorld().WithRemote(new()
        {
            ["one_rw_camp"] = "spring,summer_x", ["tier_0"] = "autumn", ["tier_noads"] = "autumn,summer", ["ads_config"] = """{"numReviveRw": 9}""",
        });
        var config = DefaultGlobalConfig.Instance;
        // The numbers differ so that the result tells which set was used. No row expects 4: it
        // would mean that tier_noads was asked too early.
        config.multiRemoteConfig1.numReviveRw = 1;
        config.multiRemoteConfig3.numReviveRw = 3;
        config.multiRemoteConfig4.numReviveRw = 4;
        config.CampaignName = campaign;

        config.ReFetchRemote();

        Assert.Equal(revives, config.DeadCountRemain.Value);
    }

    [Fact]
    public void The_launch_takes_over_the_remote_numbers()
    {
        using var world = new EmptyWorld()
            .WithRemote(new() { ["win_reward"] = "25.9", ["revive_time"] = "40.5", ["back_to_menu"] = "4", ["show_ratting"] = "false" });
        var config = DefaultGlobalConfig.Instance;

        var pass = config.LoadRemoteConfigAsync();
        world.Run.Until(() => pass.IsCompleted, 1);

        // "25.9" arrives as 25, so the win reward is cut to a whole number and not rounded to 26,
        // while the revive time keeps its fraction.
        Assert.Equal((25f, 40.5f, 4, false), (config.WinGameReward, config.ReviveTime, config.DefaultBackToMenuLevel, config.IsShowRatting));
    }

    /// <summary>
    /// 24 December 2026 is a Thursday, so "monday" means the 21st, the start of the running week,
    /// and "+7d" leads on to the 28th. Dates are written month first, and one that is already
    /// written out passes unchanged.
    /// </summary>
    [Theory]
    [InlineData("today", "12/24/2026 00:00:00")]
    [InlineData("today-2d", "12/22/2026 00:00:00")]
    [InlineData("monday", "12/21/2026 00:00:00")]
    [InlineData("monday+7d", "12/28/2026 00:00:00")]
    [InlineData("01/05/2026 00:00:00", "01/05/2026 00:00:00")]
    public void Moments_count_from_today(string written, string read) =>
        Assert.Equal($$"""{"start": "{{read}}"}""", RemoteValues.WithMoments($$"""{"start": "{{written}}"}""", new DateTime(2026, 12, 24)));

    [Fact]
    public void Every_remote_value_is_in_the_file()
    {
        using var empty = new EmptyWorld(content: ContentFolder.Find());
        var keys = typeof(Keys).GetFields().Select(key => (string)key.GetValue(null)!);

        var known = RemoteValues.Parse(empty.World.Assets.Text("config/remote-config.json"), "the game")!;

        Assert.DoesNotContain(keys, key => !known.ContainsKey(key));
        // These calls have no result to compare. They are made for what they log, which the last
        // assertion searches for failed or defaulted values.
        DefaultGlobalConfig.Instance.ReFetchRemote();
        DefaultGlobalConfig.Instance.FetchShipperRemoteConfig();
        DefaultGlobalConfig.Instance.FetchCustomerRemoteConfig();
        RodudiVoduGlobalConfig.Instance.LoadRemoteConfigAsync();
        Assert.True(RodudiVoduGlobalConfig.Instance.IsBetweenEvent(empty.World.Device.GetUtcNow().UtcDateTime));
        Assert.DoesNotContain(empty.Logged, line => line.Contains("Error") || line.Contains("Invalid") || line.Contains("using default"));
    }
}
