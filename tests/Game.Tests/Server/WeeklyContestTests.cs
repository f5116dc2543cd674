/*
 * Checks the weekly contest manager against scripted replies to its join, score and claim
 * commands. Most tests start with Join, which brings the manager to a known state and empties the
 * list of heard commands, so later assertions see just what the test caused. Results come back
 * through the manager's events, through its getters and through the order of commands at the
 * server. Failed and silent replies get as much attention as good ones, since a prize must survive
 * them.
 */
namespace Tavolix.Server;

public class WeeklyContestTests
{
    const string Joined = """{"stt":0,"d":{"arr":[{"id":"77","wk":9,"gr":2}],"rk":1}}""";
    /// <summary>
    /// Has the current week plus a previous one: pArr lists two rows and pRk is 2, the rank that
    /// the claim test expects back.
    /// </summary>
    const string WithPrize = """{"stt":0,"d":{"arr":[{"id":"77","wk":9}],"pArr":[{"id":"5"},{"id":"77"}],"pRk":2}}""";

    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;

    /// <summary>
    /// Joins once with the given reply, lets three frames pass for it to arrive, then clears Heard.
    /// Score and claim commands succeed unless a test replaces their replies. The caller disposes
    /// the server.
    /// </summary>
    static ScriptedServer Join(string reply)
    {
        var server = new ScriptedServer { Replies = { ["jwc"] = reply, ["swc"] = """{"stt":0}""", ["cwc"] = """{"stt":0}""" } }
            .Registered(static () => UserProfileDataSave.Instance.Level.Value = 30);
        Contest.JoinWeeklyContest();
        server.Run.Frames(3);
        server.Heard.Clear();
        return server;
    }

    /// <summary>
    /// The league does not simply rise with the level: 49 to 50 goes from 1 to 4, 100 gives 2, and
    /// 999 to 1000 goes from 3 to 4.
    /// </summary>
    [Theory]
    [InlineData(49, 1)]
    [InlineData(50, 4)]
    [InlineData(100, 2)]
    [InlineData(999, 3)]
    [InlineData(1000, 4)]
    public void The_league_follows_the_level(int level, int league) => Assert.Equal(league, WeeklyContestManager.LeagueOf(level));

    /// <summary>
    /// The first column is the time seven hours ahead of UTC, and the test subtracts those hours to
    /// set the device clock. 21 December 2025 is a Sunday, so 23:00 leaves 59m 59s until 23:59:59.
    /// Half a second past that moment the count has already moved on to the next week.
    /// </summary>
    [Theory]
    [InlineData("2025-12-21 23:00:00", "59m 59s")]
    [InlineData("2025-12-20 23:00:00", "1d 0h")]
    [InlineData("2025-12-22 00:00:00", "6d 23h")]
    [InlineData("2025-12-21 23:59:59.5", "6d 23h")]
    public void The_week_ends_on_Sunday_seven_hours_ahead_of_UTC(string there, string left)
    {
        using var world = new EmptyWorld(new DeviceClock(DateTime.Parse(there).AddHours(-7)));
        Assert.Equal(left, new Node().Add<WeeklyContestManager>().GetRemainingTimeText());
    }

    [Fact]
    public void The_board_keeps_the_ten_best_outlasts_a_restart_and_is_refreshed_at_launch_and_every_five_minutes()
    {
        // Row n has score n, so the ten best are 12 down to 3, and asking for 20 must not bring
        // back more than those ten.
        string rows = string.Join(',', Enumerable.Range(1, 12).Select(place => $$"""{"id":"{{place}}","sc":{{place}},"wk":9}"""));
        using var server = Join($$$"""{"stt":0,"d":{"arr":[{{{rows}}}]}}""");
        // With no join reply left, the board after the launch can come just from what was stored
        // before it.
        server.Replies.Remove("jwc");
        server.Launch();
        Assert.Equal([12, 11, 10, 9, 8, 7, 6, 5, 4, 3], Contest.GetTopPlayers(20).Select(row => row.rank));
        server.Run.Seconds(300);
        // Join has cleared its own command, so these two are the one at launch and the one after
        // 300 s.
        Assert.Equal("jwc jwc", server.Commands);
    }

    /// <summary>
    /// With a joined week and no prize, the contest score goes first, followed by a fresh join,
    /// before the monthly score. An unclaimed prize or a failed join leaves out both contest
    /// commands and lets the others through.
    /// </summary>
    [Theory]
    [InlineData(Joined, "swc jwc stm pushPrf")]
    [InlineData(WithPrize, "stm pushPrf")]
    [InlineData(ScriptedServer.Broken, "stm pushPrf")]
    public void A_won_level_goes_to_the_contest_the_month_and_the_boards(string joinReply, string commands)
    {
        using var server = Join(joinReply);
        UserProfileManager.Ins.SendScoreEvent(1);
        server.Run.Seconds(1);
        Assert.Equal(commands, server.Commands);
    }

    [Fact]
    public void The_monthly_score_is_dropped_while_the_weekly_one_is_on_its_way()
    {
        using var server = Join(Joined);
        server.Replies["swc"] = ScriptedServer.Silent;
        UserProfileManager.Ins.SendScoreEvent(1);
        // 12 s outlast the ten seconds after which a silent request is given up. "stm" is still
        // absent then, so the monthly score was dropped and not just held back, while the profile
        // push goes out.
        server.Run.Seconds(12);
        Assert.Equal("swc pushPrf", server.Commands);
    }

    [Fact]
    public void A_prize_is_claimed_once_and_the_podium_goes_three_seconds_later()
    {
        using var server = Join(WithPrize);
        var results = new List<(bool, int?)>();
        Contest.OnClaimRewardResult += (isClaimed, row) => results.Add((isClaimed, row?.rank));
        // The second claim must be answered with false and no row, without another "cwc" reaching
        // the server.
        for (int i = 0; i < 2; i++)
        {
            Contest.ClaimReward();
            server.Run.Seconds(1);
        }
        Assert.Equal([(true, 2), (false, null)], results);
        Assert.Equal(("cwc", true), (server.Commands, Contest.ShouldShowPreviousWeekUI()));
        // Two seconds have gone by since the first claim and the podium still stands; 1.2 more
        // make 3.2, past the three seconds.
        server.Run.Seconds(1.2);
        Assert.Equal((0, false), (Contest.GetPreviousRank(), Contest.ShouldShowPreviousWeekUI()));
    }

    /// <summary>
    /// Three kinds of failure: a broken reply, no reply at all, and valid JSON without a status.
    /// All of them must lead to the same answers.
    /// </summary>
    [Theory]
    [InlineData(ScriptedServer.Broken)]
    [InlineData(ScriptedServer.Silent)]
    [InlineData("{}")]
    public void Whoever_joins_or_claims_hears_of_a_failure_and_keeps_their_prize(string reply)
    {
        using var server = Join(WithPrize);
        server.Replies["jwc"] = server.Replies["cwc"] = reply;
        var heard = new List<string>();
        Contest.OnJoinWeeklyContest += isJoined => heard.Add($"join {isJoined}");
        Contest.OnClaimRewardResult += (isClaimed, _) => heard.Add($"claim {isClaimed}");
        Contest.JoinWeeklyContest();
        Contest.ClaimReward();   // while the other is on its way
        // 11 s are enough for a silent request to be given up, so the three cases can share one
        // expectation.
        server.Run.Seconds(11);
        Contest.ClaimReward();
        server.Run.Seconds(11);
        // The claim made during the join is refused before the join has failed, which is why it is
        // heard first.
        Assert.Equal(["claim False", "join False", "claim False"], heard);
        Assert.True(Contest.HasUnclaimedReward());
    }

    /// <summary>
    /// Status 14 refuses a claim. After a broken reply the earlier claim may have gone through, so
    /// a refusal then does not prove that the player was late; after an earlier plain refusal, or
    /// as the first answer, it does.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("""{"stt":14}""", true)]
    [InlineData(ScriptedServer.Broken, false)]
    public void A_refused_claim_is_too_late_unless_the_reply_to_an_earlier_one_got_lost(string? earlierReply, bool isTooLate)
    {
        using var server = Join(WithPrize);
        foreach (string? reply in new[] { earlierReply, """{"stt":14}""" })
        {
            // A null row stands for no earlier claim, so just the refused one is sent.
            if (reply is null) continue;
            server.Replies["cwc"] = reply;
            Contest.ClaimReward();
            server.Run.Seconds(1);
        }
        Assert.Equal(isTooLate, Contest.IsClaimTooLate);
    }
}
