/*
 * Tests where configuration values come from, how malformed ones are survived, and how the
 * servers' time reaches the game. Serve replaces the shared Http and the launch options, which are
 * static, so it has to run before the code that fetches. A value is looked for in the servers'
 * answer, then in the last saved answer, then in the shipped file, and finally in the built-in
 * defaults.
 */
namespace Tavolix.Services;

public sealed class RemoteConfigTests
{
    static readonly DateTime serversTime = new(2026, 12, 24, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The game's servers answer each path with a body, or not at all.</summary>
    internal static void Serve(Func<string, string?> answer)
    {
        // A null body becomes an HttpRequestException, just as if no server could be reached. Each
        // answer also carries serversTime as its date.
        Http.Shared = new Http(new Answering(path => answer(path) ?? throw new HttpRequestException("Nobody listens")) { Date = serversTime });
        LaunchOptions.Current = new() { ServerAddress = Task.FromResult<string?>("http://servers.invalid") };
    }

    /// <summary>
    /// Each row spoils or removes sources from the left, until only the built-in 40 remains. A body
    /// that is no JSON is passed over as a whole, but a bad string beside win_reward does not cost
    /// the good 7. A value of the wrong type, such as "many", counts as missing, so the shipped 9
    /// is used.
    /// </summary>
    [Theory]
    [InlineData("""{"win_reward": 7}""", """{"win_reward": 8}""", """{"win_reward": 9}""", 7)]
    [InlineData(null, """{"win_reward": 8}""", """{"win_reward": 9}""", 8)]
    [InlineData("<html>", """{"win_reward": 8}""", """{"win_reward": 9}""", 8)]
    [InlineData("""{"win_reward": 7, "one_rw_camp": "\ud800"}""", """{"win_reward": 8}""", """{"win_reward": 9}""", 7)]
    [InlineData("""{"win_reward": "many"}""", null, """{"win_reward": 9}""", 9)]
    [InlineData(null, null, """{"win_reward": """, 40)]
    [InlineData(null, null, null, 40)]
    public void A_value_comes_from_the_best_source_that_has_it(string? answer, string? lastAnswer, string? shipped, int coins)
    {
        using var world = new EmptyWorld();
        if (shipped is not null) world.With("config/remote-config.json", shipped);
        // The first launch leaves its answer behind as the saved one, and the second, after the
        // restart, has to choose between that and its own.
        Launch(lastAnswer);
        world.Restart();
        Launch(answer);

        Assert.Equal(coins, OrvexFirebaseManager.GetConfigDouble(Keys.key_win_reward));

        void Launch(string? body)
        {
            Serve(_ => body);
            FirebaseRemoteConfigManager.Initialize().Forget();
            Assert.True(world.Run.Until(() => FirebaseRemoteConfigManager.IsReady, 5));
        }
    }

    [Fact]
    public void Without_a_network_the_servers_time_starts_the_events_and_a_malformed_sheet_stops_nothing()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        Serve(path => path == "/remote-config" ? """{"win_reward": 7, "vurida_event": {"start": "monday"}}""" : "no table");

        var chain = LoadingManager.Instance.BackGroundLoadProgressAsync();

        // Completed successfully, not merely completed: an exception out of the chain has to fail
        // the test.
        Assert.True(world.Run.Until(() => chain.IsCompletedSuccessfully, 1));
        Assert.Contains("Loading Events...", world.Logged);
        Assert.Equal(7, DefaultGlobalConfig.Instance.WinGameReward);
        // The start "monday" is no date. The value in use instead names 12/21/2026, the Monday of
        // the week in which serversTime lies.
        Assert.Contains("12/21/2026", OrvexFirebaseManager.GetConfigString(Keys.key_vurida_event));
    }

    [Theory]
    [InlineData("halloween_event", """ "{oops" """)]
    [InlineData("vurida_event", """["oops"]""")]
    [InlineData("vurida_event", """{"byWeek": ["\ud800"]}""")]
    [InlineData("event_offer_shop", """{"CanBuyMultiple": "oops"}""")]
    [InlineData("ads_config", """{"interCapping": "oops"}""")]
    public void A_malformed_record_is_one_line_and_no_error(string key, string record)
    {
        // Two dollar signs make only doubled braces insert a value, so the single ones remain as
        // JSON.
        using var run = FestivalRun.Start(30, remote: $$"""{"{{key}}": {{record}}}""");
        // Repeats of the same line count once, but two different complaints about JSON would fail.
        // The check below shows that another event was still set up.
        Assert.Single(run.Logged.Distinct(), line => line.Contains("JSON"));
        Assert.True(MoonCakeManager.Instance.IsInitialize);
    }

    [Fact]
    public void The_wait_for_a_trusted_time_ends_when_it_comes()
    {
        using var world = new EmptyWorld();
        var waiting = DateTimeManager.TrySyncWithServerAsync();
        world.Run.Seconds(1);
        DateTimeManager.SyncWithServer(serversTime);
        // Two frames are enough for the waiting task to notice the time; without one it would go
        // on for about 25 seconds.
        world.Run.Frames(2);
        Assert.True(waiting.IsCompleted);
    }
}
