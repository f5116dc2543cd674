/*
 * Checks that what a player has joined, won and opened is kept apart for each server, although all
 * games here save into one folder. `Start` opens a game on one of two local servers with the
 * clocks brought into line, and disposing it ends that session, so a test moves between servers by
 * starting one game after another. `Do` sends requests and lets half a second pass for the
 * answers. One test stays in a single open game and changes the database beneath it.
 */
using Tavolix.Stage;

namespace Tavolix.Server;

/// <summary>One player who is at home on their friends' servers, and now and then plays on others: a double click starts the game's own.</summary>
public sealed class OtherServersTests : IDisposable
{
    readonly LocalServers friends = new(), others = new();
    /// <summary>
    /// Shared by every game a test starts, which is how progress carries over from one start to the
    /// next.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;
    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;

    public void Dispose()
    {
        friends.Dispose();
        others.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void After_a_round_on_other_servers_contest_hunt_and_prize_are_as_before_and_nothing_was_joined_there()
    {
        using (var run = Start(friends))
        {
            FoundTeam(run, "Embers");
            Do(run, () => Contest.JoinWeeklyContest(), Treasure.JoinTeamTreasure);
            // In a `Do` of its own, since a score needs the join to have been answered first.
            Do(run, () => Contest.SendScoreWeeklyRace(1));
            // Ends the contest's week, which turns the score into a prize waiting to be claimed.
            run.Skip(TimeSpan.FromDays(7));
        }
        // Twice, because the first return could itself damage what was saved.
        for (int round = 0; round < 2; round++)
        {
            using (Start(others)) Assert.Equal((false, false, 0), (Contest.HasJoined, Treasure.IsTeamTreasureActive(), Profile.TeamID));
            using (Start(friends))
            {
                // The prize and the team are those of the friends' server: the visit in between,
                // which saw no contest, no hunt and team 0, has overwritten nothing.
                Assert.Equal((true, true, true, 1), (Contest.HasJoined, Contest.HasUnclaimedReward(), Treasure.IsTeamTreasureActive(), Profile.TeamID));
                Assert.Equal("Ann", Assert.Single(Contest.GetTopPlayers(10)).userName);
            }
        }
    }

    [Fact]
    public void Opened_chests_stay_opened_also_while_the_next_cycle_runs_elsewhere()
    {
        using (var run = Start(friends))
        {
            FoundTeam(run, "Embers");
            Do(run, Treasure.JoinTeamTreasure);
            Open(run, chest: 1);
            run.Skip(TimeSpan.FromDays(5));   // into the pause
        }
        using (var run = Start(others))
        {
            FoundTeam(run, "Sparks");
            Do(run, Treasure.JoinTeamTreasure);
            // The chest opened on the friends' server is in the same folder but must not count
            // here.
            Assert.Empty(Profile.chestTeamTreasureClaim);
            Open(run, chest: 2);
        }
        using (Start(friends)) Assert.Equal([1], Profile.chestTeamTreasureClaim);
        using (Start(others)) Assert.Equal([2], Profile.chestTeamTreasureClaim);

        static void Open(GameRun run, int chest) => Do(run, () =>
        {
            Profile.chestTeamTreasureClaim.Add(chest);
            // The list is compared only after a restart, so it has to be on disk by then.
            Profile.SaveData();
        });
    }

    /// <summary>The host has started them on a wrong folder, and sets that right. The games stay open meanwhile.</summary>
    [Fact]
    public void An_open_game_that_has_met_a_wrong_database_plays_on_as_before_once_the_right_one_is_back()
    {
        using var run = Start(friends);
        FoundTeam(run, "Embers");
        Do(run, () => Contest.JoinWeeklyContest(), Treasure.JoinTeamTreasure);
        // Must come before `Empty`, or there would be nothing to put back.
        friends.BackUp();
        friends.Empty();
        // Gives the open game time to notice by itself that the database is another one; nothing
        // is restarted.
        run.Hand.Seconds(8);
        Assert.Equal((false, false), (Contest.HasJoined, Treasure.IsTeamTreasureActive()));
        friends.PutBack();
        run.Hand.Seconds(8);
        Assert.Equal((true, true, true), (Contest.HasJoined, Treasure.IsTeamTreasureActive(), TeamManager.Ins.HasTeam()));
    }

    GameRun Start(LocalServers servers)
    {
        // The game runs on the friends' clock whichever server it plays on. The other server has
        // to be as far ahead, or days skipped earlier would be missing there.
        others.Clock.Passed = friends.Clock.Passed;
        var run = new GameRun(new Options { DataFolder = folder, Server = servers.Address, Clock = friends.Clock }, static () =>
        {
            Profile.Level.Value = 30;
            Profile.UserName.Value = "Ann";
        }).Started();
        // Requests need the player's id. The seconds after it let the services fetch their first
        // state.
        run.Await(() => UserProfileManager.IsReady, "The player gets no id");
        run.Hand.Seconds(4);
        return run;
    }

    static void FoundTeam(GameRun run, string name) => Do(run, () =>
        TeamManager.Ins.CreateClan(name, "Hello", 1, 20, 20, static (_, _) => { }));

    static void Do(GameRun run, params Action[] asks)
    {
        // All are sent without waiting for one another, so put a request that depends on an
        // earlier one into a later call.
        foreach (var ask in asks) ask();
        run.Hand.Seconds(0.5);
    }
}
