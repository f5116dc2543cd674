/*
 * Checks what is reported about play and adverts, how the install campaign is found, and which
 * page the review opens. Most tests use an EmptyWorld with preferences, clock and files under
 * their control, and restart it to see what outlasts a launch. Reports are read back as lines of
 * an event name followed by JSON. Requests for the campaign are counted by a served function in
 * place of a server, so the tests can tell how often the game asks.
 */
namespace Tavolix.Services;

public class AnalyticsTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_won_level_is_reported_unless_a_developer_plays(bool isDeveloper)
    {
        using var run = new GameRun().Started();
        LaunchOptions.Current = new() { Developer = isDeveloper };
        run.Hand.Seconds(2);
        var level = GamePlayManager.Instance;
        level.AddUsedBooster(BoosterType.Swap);
        // The duration is cut to whole seconds and not rounded: 12.9 is reported as 12.
        level.PlayingTime.Value = 12.9f;
        level.SetSkewerResolveCount(1);
        // One skewer is resolved above, so the report must show one completed dish and all the
        // others as pending.
        int pending = level.CurrentLevel!.AllSkewerCount - 1;
        run.Finish(level.CompleteLevelAsync());

        Assert.True(run.Game.WinLastGame);
        // Keeps the level and checkpoint events, so that other reports do not disturb the order
        // compared below.
        var reports = run.Reports().FindAll(line => line.StartsWith("level_start") || line.StartsWith("level_end") || line.StartsWith("checkpoint"));
        if (isDeveloper)
        {
            Assert.Empty(reports);
            return;
        }
        Assert.Equal(["level_start", "checkpoint_start", "level_end", "checkpoint_complete"], reports.Select(line => line.Split(' ')[0]));
        Assert.StartsWith("""level_end {"level":"1","iswin":"true","retry":0,"duration_end":12,"booster_spend_level":1,""", reports[2]);
        Assert.EndsWith($$"""Clock_spend":0,"Swap_spend":1,"Wand_spend":0,"completed_dishes":1,"pending_dishes":{{pending}}}""", reports[2]);
    }

    /// <summary>
    /// The count goes up by one and is then compared: 19 becomes 20 and reports three milestones,
    /// 20 becomes 21 and reports none, 31 becomes 32 and reports one.
    /// </summary>
    [Theory]
    [InlineData(19, "ad_rewarded_show_count_20 af_rewarded_view_5 af_rewarded_view_20")]
    [InlineData(20, "")]
    [InlineData(31, "af_rewarded_view_32")]
    public void Watched_adverts_are_counted_across_launches(int before, string milestones)
    {
        using var world = new EmptyWorld();
        // Stands for the adverts watched in earlier launches, which are read from the preferences.
        world.World.Preferences.SetInt(OrvexAnalyticsManager.KEY_AD_REWARDED_COUNT, before);
        OrvexAnalyticsManager.TrackAdsReward_ShowCompleted(null);
        // Runs the events put off to the next frame, so the reports are there to be read without
        // running a frame.
        EventManager.ExecuteNextFrameEvents();
        // Leaves out the first two reports and compares the names of the rest.
        Assert.Equal(milestones, string.Join(' ', world.Reports().Skip(2).Select(line => line.Split(' ')[0])));
    }

    [Fact]
    public void The_campaign_of_the_file_stays_and_its_link_is_followed_once()
    {
        // The remote value tier_0 names the same campaign as the file, and the test expects that
        // match to select multiRemoteConfig3.
        using var world = new EmptyWorld().WithRemote(new() { ["tier_0"] = "autumn" })
            .With("from.json", """{"campaign": "autumn", "campaign_id": 7, "deep_link_value": "event", "eventId": "ServiceTime"}""");
        Assert.Equal("tavolix://event?eventId=ServiceTime", Launch("from.json"));
        Assert.Same(DefaultGlobalConfig.Instance.multiRemoteConfig3, DefaultGlobalConfig.Instance.MultiRemoteConfig);
        Assert.Contains("""camp_id {"value":"7"}""", world.Reports());
        // The same file in a second launch must not lead to the link again.
        Assert.Equal("[none]", Launch("from.json"));
        // With the file gone, the campaign name has to come from what an earlier launch stored.
        Launch("gone.json");
        Assert.Equal("autumn", DefaultGlobalConfig.Instance.CampaignName);

        // Each call is one launch: a restarted world, a new link processor with the conversion
        // file to read beside it, and five frames for the link to get through.
        string Launch(string file)
        {
            world.Restart();
            var links = new Node().Add<DeepLinkProcessor>();
            links.Node.Add(new AppsFlyerManualObject { ConversionFile = Path.Combine(world.Folder, file) });
            world.Hand.Frames(5);
            return links.GetLastUrl();
        }
    }

    /// <summary>
    /// Two launches of 70 s each. An empty name is asked for at the start and again after a minute,
    /// which makes 2 per launch and 4 in all. An unreadable answer stops the asking until the next
    /// launch, so 2. A found name is kept and asked for once. Day 7 still counts as the first week
    /// and day 8 does not.
    /// </summary>
    [Theory]
    [InlineData(7, """{"campaign_name": "spring"}""", 1, true)]
    [InlineData(8, """{"campaign_name": "spring"}""", 0, false)]
    [InlineData(0, """{"campaign_name": ""}""", 4, false)]   // each minute
    [InlineData(0, "<html>", 2, false)]                      // each launch
    public void The_campaign_is_looked_up_in_the_first_week_until_it_is_found(int day, string answer, int requests, bool isFound)
    {
        using var world = new EmptyWorld();
        int asked = 0;
        for (int launch = 0; launch < 2; launch++)
        {
            world.Restart();
            // Set after each restart and relative to the device clock, so both launches see the
            // same age of the install.
            UserProfileDataSave.Instance.InstallDate = DataTimeHelper.DateTimeToString(Time.DeviceNow.AddDays(-day));
            RemoteConfigTests.Serve(_ =>
            {
                asked++;
                return answer;
            });
            new Node().Add<UserCampaignManager>();
            world.Hand.Seconds(70);
        }
        Assert.Equal(requests, asked);
        Assert.Equal(isFound ? "spring" : "", world.World.Preferences.GetText("camp_name3"));
    }

    [Fact]
    public void A_game_that_is_left_open_asks_for_its_campaign_only_in_the_first_week()
    {
        using var world = new EmptyWorld();
        int asked = 0;
        UserProfileDataSave.Instance.InstallDate = DataTimeHelper.DateTimeToString(Time.DeviceNow.AddDays(-7));
        RemoteConfigTests.Serve(_ =>
        {
            asked++;
            return """{"campaign_name": ""}""";
        });
        new Node().Add<UserCampaignManager>();
        world.Hand.Seconds(70);
        // The first 70 s bring two requests. One more day makes the install eight days old, so the
        // 200 s that follow must add none although the game was never restarted.
        world.Clock.Passed += TimeSpan.FromDays(1);
        world.Hand.Seconds(200);
        Assert.Equal(2, asked);
    }

    /// <summary>
    /// Only the https address may be opened; a file address and an unset page must be ignored.
    /// </summary>
    [Theory]
    [InlineData("https://reviews.example/tavolix", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("", false)]
    public void The_review_opens_nothing_but_a_web_page(string page, bool opens)
    {
        using var world = new EmptyWorld();
        List<string> opened = [];
        world.World.PageOpened += opened.Add;
        AppReviewConfig.Instance.Page = page;
        AppReviewManager.Instance.AllInOneFlowClick();
        AppReviewManager.Instance.LaunchFlowClick();
        world.Hand.Seconds(1);
        // Both review flows were started, yet the page is expected once.
        Assert.Equal(opens ? [page] : [], opened);
    }
}
