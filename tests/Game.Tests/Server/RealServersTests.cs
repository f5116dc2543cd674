/*
 * Runs whole games against local servers and checks registration, boards, mail, the weekly
 * contest, moving to another device and recovery after a backup. Several games can be open in one
 * test; the static shortcuts refer to whichever game was started or played last, so the order of
 * calls decides whose data is read. Time is moved by skipping days on the shared clock. Servers
 * are stopped, resumed or set back to an earlier state while the games are running.
 */
namespace Tavolix.Server;

public class RealServersTests
{
    static LeaderBoardManager Boards => LeaderBoardManager.Instance!;
    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;

    [Fact]
    public void A_game_without_a_network_is_connected_through_its_servers_registers_there_and_takes_their_time()
    {
        using var servers = new LocalServers(residents: true);
        using var run = GameRun.AtLevel(30, servers);
        Assert.True(Reachability.IsConnected());
        // Registration and the clock arrive on their own after the start, in no fixed order, so
        // both are awaited together.
        Assert.True(run.Hand.Until(() => UserProfileDataSave.Instance.isSyncServerData && DateTimeManager.IsSynced, 10));
        Assert.Equal(servers.Clock.Now, DateTimeManager.UtcNow, TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void Two_games_meet_on_every_board_and_in_the_mail_and_the_winner_claims_last_weeks_prize()
    {
        using var servers = new LocalServers();
        using var ann = Scored("Ann", level: 31, points: 2);
        // Has to be read before Bob's game starts, because `Instance` is his from then on.
        string annsId = UserProfileDataSave.Instance.ServerId;
        using var bob = Scored("Bob", level: 30, points: 1);
        // Asked by Bob, who thus sees Ann's results through the server.
        Boards.FetchGlobalLeaderboard(0, 200);
        Boards.FetchMonthlyLeaderboard(null);
        InboxManager.Ins.SendInboxMessage(annsId, "Well played", "See you next week");
        bob.Hand.Seconds(0.5);
        Assert.Equal(["Ann 31", "Bob 30"], Boards.GetGlobalLeaderboard().Select(row => $"{row.userName} {row.score}"));
        Assert.Equal(["Ann 2", "Bob 1"], Boards.GetMonthlyLeaderboard().Select(row => $"{row.userName} {row.score}"));
        Assert.Equal(["Ann", "Bob"], Contest.GetTopPlayers(10).Select(row => row.userName));

        // Playing on with Ann makes the shortcuts hers again, and the new week turns her first
        // place into a prize.
        ann.Skip(TimeSpan.FromDays(7));
        Contest.FetchLeaderboardData();
        InboxManager.Ins.FetchInboxFromServer(null, null);
        ann.Hand.Seconds(0.5);
        Assert.Equal(("Well played", true), (Assert.Single(InboxManager.Ins.ListInboxPerson).title, Contest.HasUnclaimedReward()));
        Contest.ClaimReward();
        ann.Hand.Seconds(0.5);
        // Fetched anew so that the server, and not just the client's memory, says the prize is
        // gone.
        Contest.FetchLeaderboardData();
        ann.Hand.Seconds(0.5);
        Assert.False(Contest.ShouldShowPreviousWeekUI());

        GameRun Scored(string name, int level, int points)
        {
            var run = GameRun.AtLevel(level, servers);
            // Leaves time to register. The name is set before joining because the contest shows
            // it, and the join is answered before points are sent.
            run.Hand.Seconds(3);
            UserProfileDataSave.Instance.UserName.Value = name;
            Contest.JoinWeeklyContest();
            run.Hand.Seconds(0.5);
            UserProfileManager.Ins.SendScoreEvent(points);
            run.Hand.Seconds(1);
            return run;
        }
    }

    [Fact]
    public void A_player_who_comes_to_another_device_in_a_new_week_stays_in_the_league_of_their_level()
    {
        using var servers = new LocalServers();
        using var first = CloudRun.Launch(servers, level: 120);
        CloudRun.Press(first, "SaveDataBtn", "Saved in the cloud!");
        Contest.JoinWeeklyContest();
        first.Hand.Seconds(0.5);

        // The week turns between the two games, so the contest joined on the first device is over
        // when the second starts.
        servers.Clock.Passed += TimeSpan.FromDays(7);
        using var second = CloudRun.Launch(servers, deviceOf: first);
        second.Play("until ModalSyncData; wait 1; tap CloudButton; tap RestartButton; restart");
        CloudRun.DismissOffers(second);
        // The second game does not join by hand, yet the player is entered. The row's `level`
        // holds a league, which must be that of level 120 from the cloud and not that of a fresh
        // start.
        Assert.Equal(WeeklyContestManager.LeagueOf(120), Assert.Single(Contest.GetTopPlayers(10)).level);
    }

    /// <summary>
    /// Either the games stay open while the old data returns, or both are restarted first.
    /// </summary>
    [Theory]
    [InlineData("wait 10")]
    [InlineData("restart; wait 10")]
    public void After_a_backup_was_put_back_players_from_before_and_after_it_play_on_with_team_mail_and_boards(string meanwhile)
    {
        using var servers = new LocalServers();
        using var ann = new TeamPlayer(servers, "Ann").Found("Embers");
        servers.BackUp();
        // Bob registers and joins after the backup, so the data put back knows neither him nor his
        // message, while Ann and her team are in it.
        using var bob = new TeamPlayer(servers, "Bob").Join(1).Play("tap Tab team; type Hello; key Enter; expect Hello");
        ann.Play("tap Tab team; until Hello; tap Tab home");
        servers.PutBack();

        foreach (var player in new[] { ann, bob }) player.Play(meanwhile).GoHome();
        // Bob's membership is lost and he joins again. The 2/20 shows that Ann is still a member
        // and that he is not counted twice.
        bob.Play("tap Tab team; until View; tap View; tap btnJoin; tap OK; expect 2/20; tap btnBack; type Here again; key Enter; expect Here again");
        // `In` makes the sender's game the current one. The letter goes to the id Ann had before,
        // which must still be hers.
        bob.In(() => InboxManager.Ins).SendInboxMessage(ann.Profile.ServerId, "Where was I?", "");
        bob.Play("wait 1; tap Tab home; tap BtnPlay; tap PlayBtn; win; tap CloseBtn; tap BtnNext; dismiss");
        ann.Play("tap Tab team; until Here again; tap Tab home; tap Mail; tap Personal; expect Where was I?; key Escape");
        ann.In(() => Boards).FetchGlobalLeaderboard(0, 200);
        ann.Play("wait 1");
        // Bob's win has put him on the board under his new registration, and once only. Ann has
        // won no level since and is not listed.
        Assert.Equal("Bob 21", Assert.Single(Boards.GetGlobalLeaderboard().Select(row => $"{row.userName} {row.score}")));
    }

    [Fact]
    public void A_player_whose_first_start_found_no_servers_registers_and_finds_the_events_at_the_next_homecoming()
    {
        using var servers = new LocalServers();
        // Before the first start, so that the game comes up without ever having had an id.
        servers.Stop();
        using var run = GameRun.AtLevel(30, servers);
        run.Play("dismiss; wait 30");
        servers.Resume();
        run.Hand.Seconds(20);
        // Servers that are back do not bring an id by themselves, even after 20 seconds; the game
        // asks again on coming home.
        Assert.Equal("", UserProfileDataSave.Instance.ServerId);
        // Starts a level and leaves it, the shortest way to a homecoming.
        run.Play("tap BtnPlay; tap PlayBtn; tap Got it!; tap SettingBtn; tap LeaveGameBtn; tap Leave; dismiss; wait 1");
        Assert.NotEqual("", UserProfileDataSave.Instance.ServerId);
        run.Await(static () => LoadingManager.Instance.HasLoadedEvents, "The events do not start");
    }

    [Fact]
    public void A_game_without_network_and_servers_is_not_connected()
    {
        // No options, hence no server address: the counterpart to the first test, where the
        // servers alone made the game count as connected.
        using var run = new GameRun().Started();
        Assert.False(Reachability.IsConnected());
    }
}
