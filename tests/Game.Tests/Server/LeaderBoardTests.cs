/*
 * Checks the client of the leaderboards: which scores it sends, how it reads the pages and the
 * monthly history, and how a request without an answer ends. The tests script the server's
 * replies, call the manager and run a few frames so that the reply is handled. `Push` serves the
 * tests of sending: it sets the level, sends the profile and reads the score from the recorded
 * request.
 */
namespace Tavolix.Server;

public class LeaderBoardTests
{
    static LeaderBoardManager Boards => LeaderBoardManager.Instance!;

    /// <returns>The score that reached the server, or 0.</returns>
    static int Push(ScriptedServer server, int level, bool skipChecks = false)
    {
        // Without this the request of an earlier push would still be in the list, and the pattern
        // below would match nothing or the wrong body.
        server.Heard.Clear();
        UserProfileDataSave.Instance.Level.Value = level;
        Boards.SendUserProfile(skipChecks);
        server.Run.Frames(3);
        // Matches exactly one request; none or several give 0. The score counts as sent even
        // though `pushPrf` has no scripted reply and is answered with HTTP 500, because the body
        // is recorded before the answer.
        return server.Bodies("pushPrf") is [var body] ? (int)System.Text.Json.Nodes.JsonNode.Parse(body)!["sc"]! : 0;
    }

    /// <summary>
    /// Level 10 is pushed first. Two levels more after 15 seconds pass; three more after 60
    /// seconds, or one more after 14, do not. With a clock set back an hour the time passed is
    /// negative, which must not count as too soon.
    /// </summary>
    [Theory]
    [InlineData(12, 15, false, 12)]
    [InlineData(13, 60, false, 0)]      // a jump of three
    [InlineData(11, 14, false, 0)]      // too soon
    [InlineData(11, -3600, false, 11)]  // the clock was set right
    [InlineData(13, 0, true, 13)]
    public void A_push_after_level_ten_passes_only_when_it_looks_honest(int level, int secondsLater, bool skipChecks, int sent)
    {
        using var server = new ScriptedServer().Registered();
        Assert.Equal(10, Push(server, 10));
        server.Clock.Now += TimeSpan.FromSeconds(secondsLater);
        Assert.Equal(sent, Push(server, level, skipChecks));
    }

    /// <summary>
    /// 4000 is the highest starting level that still passes, 4001 the first that does not. Player 1
    /// is kept off at any level, here 5. A score of 12000 arrives as 9999, the cap.
    /// </summary>
    [Theory]
    [InlineData(4000, "", 77, 9999)]
    [InlineData(4001, "", 77, 0)]
    [InlineData(5, "{not a record", 77, 9999)]
    [InlineData(5, "", 1, 0)]
    public void Whoever_starts_far_ahead_or_is_blocked_stays_off_the_boards_but_not_whose_record_is_damaged(int level, string stored, int id, int sent)
    {
        // Three dollar signs make `{{{id}}}` the hole and leave the JSON's own braces alone: 77
        // gives `{"stt":0,"d":{"nId":77}}`.
        using var server = new ScriptedServer { Replies = { ["gn"] = $$$"""{"stt":0,"d":{"nId":{{{id}}}}}""" } };
        // Has to be stored before the services start, as does the level, which is set in the
        // callback that runs ahead of them.
        server.Preferences.SetText(LeaderBoardManager.SAVE_DATA, stored);
        server.Registered(() => UserProfileDataSave.Instance.Level.Value = level);
        Assert.Equal(sent, Push(server, 12000));
    }

    [Fact]
    public void A_page_is_ranked_by_itself_and_only_the_first_sets_the_players_rank()
    {
        using var server = new ScriptedServer().Registered();
        var pages = new List<string>();
        Boards.OnWorldLeaderboardUpdated += rows => pages.Add(string.Join(' ', rows.Select(row => $"{row.rank}:{row.userName}")));
        // Of the five replies, the three in the middle raise no event. In the first, the null row
        // is dropped without using up a rank, so the nameless one becomes "2:Unknown".
        foreach (string reply in (string[])[
            """{"status":0,"data":{"arr":[{"name":"Ada"},null,{"id":5,"name":null}],"rk":4}}""",
            """{"status":11,"data":{"arr":[]}}""", "nonsense", ScriptedServer.Broken,
            """{"status":0,"data":{"arr":[{"name":"Bo"}],"rk":9}}"""])
        {
            server.Replies["readLdb"] = reply;
            Boards.FetchGlobalLeaderboard(200, 50);
            Boards.FetchCountryLeaderboard(0, 50);   // dropped: the other is on its way
            server.Run.Frames(3);
        }
        Assert.Equal(["1:Ada 2:Unknown", "1:Bo"], pages);
        // The last reply says rank 9, but it belongs to a page that starts at 200, like the first
        // one, and the 4 stays. The country rank is still -1 because no country request went out.
        Assert.Equal((4, -1), (Boards.GlobalRank, Boards.CountryRank));
        // All five requests are alike and collapse into one. A country request that slipped
        // through would differ in its `skip` of 0 and make two.
        Assert.Equal("""{"command":"readLdb","pjId":12,"id":"77","cc":"","skip":200,"limit":50}""",
            Assert.Single(server.Bodies("readLdb").Distinct()));
    }

    [Fact]
    public void A_silent_server_frees_the_boards_after_five_seconds()
    {
        using var server = new ScriptedServer { Replies = { ["readLdb"] = ScriptedServer.Silent } }.Registered();
        Boards.FetchCountryLeaderboard(0, 50);
        server.Run.Seconds(4.9);
        Assert.True(Boards.isLoadingData);
        // From 4.9 to 5.1 seconds, so that the limit of five lies between the two checks.
        server.Run.Seconds(0.2);
        Assert.False(Boards.isLoadingData);
    }

    [Fact]
    public void Empty_months_keep_their_place_in_the_history_and_a_failed_read_keeps_the_history()
    {
        using var server = new ScriptedServer().Registered();
        var results = new List<bool>();
        foreach (string reply in (string[])["""{"stt":0,"d":{"arr":[{"n":"Ada","mk":202512}],"h":[[{},{}],null,[]],"rk":3}}""", """{"stt":13}"""])
        {
            server.Replies["rtm"] = reply;
            Boards.FetchMonthlyLeaderboard(results.Add);
            server.Run.Frames(3);
        }
        Assert.Equal([true, false], results);
        // The first month has two rows; the null month and the empty one both count 0 and are not
        // left out. The second, refused reply has not cleared any of it.
        Assert.Equal([2, 0, 0], Boards.GetHistoricalMonthlyLeaderboards().Select(month => month.Count));
        Assert.Equal(("202512", 3), (Boards.GetMonthlyLeaderboard()[0].info, Boards.monthlyRank));
    }

    /// <summary>
    /// Neither result follows from the other: "hi" has a board of its own but falls to "us" in the
    /// contest, while "ca" shares the US board and has "es" in the contest.
    /// </summary>
    [Theory]
    [InlineData("de", "DE", "de")]
    [InlineData("ca", "US", "es")]
    [InlineData("hi", "IN", "us")]
    [InlineData("tt", "RU", "us")]
    [InlineData("", "US", "us")]
    public void Boards_and_contest_each_have_their_own_table_of_countries(string language, string boards, string contest) =>
        Assert.Equal((boards, contest), (CountryCodes.ForBoards(language), CountryCodes.ForContest(language)));
}
