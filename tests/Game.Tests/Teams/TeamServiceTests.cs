/*
 * Each test swaps one scripted reply, calls a team or hunt service, lets some seconds pass and
 * compares the state that results. The constructor has already brought the player into team 5 and
 * into cycle 1 of the hunt, and the tests measure every change against that start. Failures show
 * up as alerts, callbacks or untouched state.
 */
namespace Tavolix.Teams;

/// <summary>The two services against replies that the real servers never give.</summary>
public sealed class TeamServiceTests : IDisposable
{
    const string OwnTeam = """{"stt":0,"d":{"cl":{"cId":5,"n":"Own"},"mb":[{"id":"77"}]}}""";

    readonly ScriptedServer server = new();

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static TeamManager Teams => TeamManager.Ins;
    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;

    public TeamServiceTests()
    {
        // Both replies are in place before Registered runs, because the tests count on team 5 and
        // cycle 1 without fetching them first.
        server.Replies["rc"] = OwnTeam;
        server.Replies["jtt"] = Cycle(1);
        server.Registered(() =>
        {
            Profile.Level.Value = 25;
            Profile.joinTeamTreasuare = true;
        });
    }

    public void Dispose() => server.Dispose();

    /// <summary>
    /// A reply without a status, such as the HTML page or {}, leaves team 5 and the hunt in place.
    /// Status 3, or status 0 with no "cl" inside, sets TeamID to 0 and ends both.
    /// </summary>
    [Theory]
    [InlineData(ScriptedServer.Silent, true)]
    [InlineData(ScriptedServer.Broken, true)]
    [InlineData("<html>", true)]
    [InlineData("{}", true)]
    [InlineData("""{"stt":0,"d":{"mb":[]}}""", false)]
    [InlineData("""{"stt":3}""", false)]
    public void Only_the_servers_word_takes_team_and_hunt_away(string reply, bool stays)
    {
        server.Replies["rc"] = reply;
        Teams.OnHomeSceneLoaded();
        server.Run.Seconds(11);
        Assert.Equal((stays ? 5 : 0, stays, stays), (Profile.TeamID, Teams.HasTeam(), Treasure.IsTeamTreasureActive()));
    }

    [Theory]
    [InlineData("""{"stt":0,"d":{"cl":{"cId":9,"n":"Other"},"mb":[{"id":"1"}]}}""")]
    [InlineData("""{"stt":8}""")]
    public void Looking_at_another_team_leaves_the_own_one_alone(string reply)
    {
        server.Replies["rc"] = reply;
        // Team 9 is only looked at, so neither its data nor the refusal may replace TeamID or
        // currentUserClanData.
        Teams.FetchClanDetail(9, null, null);
        server.Run.Seconds(1);
        Assert.Equal((5, "Own"), (Profile.TeamID, Teams.currentUserClanData?.cl?.n));
    }

    /// <summary>
    /// With an outer status of 12 the one inside "d" picks the message, as 7 does for a name
    /// already taken. A status of 0 still fails when no team comes with it.
    /// </summary>
    [Theory]
    [InlineData("""{"stt":12,"d":{"stt":0}}""", "Failed to create team. Please try again later.")]
    [InlineData("""{"stt":0,"d":{}}""", "Failed to create team. Please try again later.")]
    [InlineData("""{"stt":12,"d":{"stt":7}}""", "A team with this name already exists.")]
    [InlineData("""{"stt":12,"d":{"stt":42}}""", "Failed")]
    [InlineData("""{"stt":1,"msg":"<b>disk"}""", "System error: <b>disk")]
    [InlineData("""{"stt":42}""", "Unknown error occurred.")]
    [InlineData("nonsense", "An error occurred while processing the response.")]
    public void A_founding_that_gives_no_team_fails_and_says_why(string reply, string alert)
    {
        server.Replies["cc"] = reply;
        (bool, ClanData?)? result = null;
        // A callback that never comes leaves the result null, which differs from (false, null) and
        // fails the test.
        Teams.CreateClan("Name", "Text", 1, 20, 50, (isCreated, team) => result = (isCreated, team));
        server.Run.Seconds(1);
        Assert.Equal(((false, null), alert), (result, TextAlert.Ins.popupAlert!.lblAlert.Text));
    }

    [Fact]
    public void Given_lives_are_looked_for_every_five_minutes_until_there_are_some()
    {
        server.Replies["fhl"] = """{"stt":0,"d":{}}""";
        Teams.FetchTeamHelpList(0, 20);
        // One second short of five minutes, only the first request may have gone out.
        server.Run.Seconds(299);
        Assert.Single(server.Bodies("fhl"));

        server.Replies["fhl"] = """{"stt":0,"d":{"arr":[{"rId":"a"},{"rId":"b"}]}}""";
        // This reaches 699 seconds: the request at 300 finds two lives, and another at 600 would
        // raise the count to 3.
        server.Run.Seconds(400);
        Assert.Equal((2, 2), (server.Bodies("fhl").Count, Teams.teamHelpList.Count));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void A_new_cycle_has_forgotten_the_claimed_chests_by_the_time_it_is_announced(int cycle, int claimed)
    {
        Profile.chestTeamTreasureClaim = [1];
        int? seen = null;
        // The count is read inside the handler, so chests cleared only after the event would still
        // be counted.
        Treasure.OnTeamTreasureDataChanged += _ => seen = Profile.chestTeamTreasureClaim.Count;
        server.Replies["jtt"] = Cycle(cycle);
        Treasure.JoinTeamTreasure();
        server.Run.Seconds(1);
        Assert.Equal(claimed, seen);
    }

    [Theory]
    [InlineData(14, 48, 9, true)]    // exactly 70 % of 20, and just in time
    [InlineData(13, 48, 0, false)]
    [InlineData(20, 49, -8, false)]
    public void A_team_is_active_when_most_were_seen_within_two_days_in_whatever_zone(int seen, int hoursAgo, int zone, bool isActive)
    {
        server.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Elsewhere", TimeSpan.FromHours(zone), null, null);
        long moment = server.Clock.GetUtcNow().AddHours(-hoursAgo).ToUnixTimeMilliseconds();
        // With 13 of 20 the share is 65 %, which is too low, and 49 hours are too long even when
        // all 20 were seen.
        Assert.Equal(isActive, TeamCard.IsActive([.. Enumerable.Range(0, 20).Select(i => new ClanMemberData { aTi = i < seen ? moment : 0 })]));
    }

    /// <summary>
    /// Three dollar signs make {{{number}}} the only hole, so the single and double braces of the
    /// JSON stay as they are.
    /// </summary>
    static string Cycle(int number) => $$$"""{"stt":0,"d":{"tE":5000,"m":1,"arr":[{"id":"77","cy":{{{number}}}}]}}""";
}
