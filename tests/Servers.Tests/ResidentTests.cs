/*
 * Runs the servers with their residents, the made-up players who fill boards, groups and teams.
 * The tests check that a lone player finds company, that the residents' points follow the clock,
 * that they make room for players, and that nobody can send commands in their name. Residents have
 * no call of their own here: a test moves Clock and then reads, and what they did meanwhile shows
 * in the answer.
 */
namespace Tavolix.Servers.Tests;

public class ResidentTests() : TestServers(residents: true)
{
    /// <summary>
    /// Adds up the scores of a whole board, so that growth can be checked without knowing who is on
    /// it.
    /// </summary>
    static long Sum(JsonNode board) => board.Rows().Sum(row => row.Number("sc"));

    [Fact]
    public async Task A_lone_player_finds_full_boards_cards_teams_to_join_and_a_welcome()
    {
        var me = await NewPlayer();
        var world = (await me.Do("readLdb")).Rows();
        Assert.Equal(200, world.DistinctBy(row => row.Text("name")).Count());
        // The first on the board must have a profile copy that agrees with it: same name, and a
        // level equal to the score shown.
        var card = JsonNode.Parse((await Nobody.Do("lg", new { id = world[0].Text("id") })).Text("d"));
        Assert.Equal((world[0].Text("name"), world[0].Number("sc")), (card.Text("name"), card.Number("level")));

        var months = (await me.Do("rtm")).Rows("h");
        Assert.Equal("3 3 3 3 3 3", string.Join(' ', months.Select(month => month.Items().Length)));
        // Six months with three entries each, and the winners must vary from month to month.
        Assert.True(months.DistinctBy(month => month[0].Text("id")).Count() > 2);
        Assert.True((await Nobody.Do("frc", new { lv = 20 })).Rows().DistinctBy(team => team.Text("cc")).Count() > 5);
        Assert.Equal(1, (await me.Do("countNewInbox")).Number("count"));
    }

    [Fact]
    public async Task Their_points_grow_with_the_clock_and_stand_still_once_a_contest_has_ended()
    {
        var me = await NewPlayer();
        await me.Do("jc", Joining(1));
        // Reads five boards in a fixed order, since the comparison below pairs them by position.
        // The first round also joins the contests, and the second finds them joined.
        async Task<long[]> Sums() =>
        [
            Sum(await me.Do("readLdb")), Sum(await me.Do("rtm")), Sum(await me.Do("jwc", new { lg = 1 })),
            Sum(await me.Do("jtt")), Sum(await Nobody.Do("rtc")),
        ];
        long[] before = await Sums();
        Clock.Advance(TimeSpan.FromDays(1));
        // Each later sum must be strictly larger, and a board that starts at zero fails too.
        Assert.All(before.Zip(await Sums()), sums => Assert.True(sums.Second > sums.First && sums.First > 0));

        // Sets the clock to a fixed time and returns the scores as one text. The times below run
        // forward, as arguments are evaluated from left to right.
        async Task<string> Results(string time, string command, string list)
        {
            Clock.SetUtcNow(At(time));
            return (await me.Do(command, new { lg = 1 })).Rows(list).Column("sc");
        }
        // Two readings 47 hours apart must match score for score, so the points of an ended
        // contest no longer follow the clock.
        Assert.Equal(await Results("2026-03-07 00:00:00", "jtt", "arr"), await Results("2026-03-08 23:00:00", "jtt", "arr"));
        Assert.Equal(await Results("2026-03-09 00:00:00", "jwc", "pArr"), await Results("2026-03-15 00:00:00", "jwc", "pArr"));
    }

    [Theory]
    [InlineData("jwc")]
    [InlineData("scc")]
    [InlineData("ec")]
    [InlineData("dc")]
    [InlineData("pushPrf")]
    [InlineData("countNewInbox")]
    public async Task Nobody_can_act_as_one_of_them(string command)
    {
        // Any player may read team 1, and mT 1 marks its leader, the resident with the most rights
        // to misuse.
        var leader = (await Nobody.Do("rc", new { id = (await NewPlayer()).Id, cId = 1 })).Rows("mb").Single(member => member.Number("mT") == 1);
        // One set of values fits all the commands, so that the refusal comes from who is asking
        // and not from a missing value.
        var values = new { lg = 1, t = "I do write", a = 1, des = "Mine", lv = 20, name = "Mallory", cc = "us", sc = 9 };
        Assert.Equal("13", await new Player(this, leader.Text("id")).Try(command, values));
    }

    [Fact]
    public async Task They_fill_a_weekly_group_and_give_up_their_seats_to_players()
    {
        var players = await NewPlayers(11);
        foreach (var player in players) Assert.Equal(10, (await player.Do("jwc", new { lg = 1 })).Rows().Length);
        // The first ten players hold all ten seats, with no resident left, and the eleventh is in
        // another group.
        Assert.Equal(Ids(players[..10]), (await players[0].Do("jwc", new { lg = 1 })).Rows().Column("id"));
    }

    [Fact]
    public async Task They_join_a_new_team_trade_lives_say_nothing_and_stay_away_once_removed()
    {
        var me = (await NewTeam(1)).Members[0];
        Clock.Advance(TimeSpan.FromHours(1));
        await me.Do("al");
        var chat = await me.Do("fcc");
        // Within the hour seven residents have joined, each leaving one line of type 1.
        Assert.Equal("1 1 1 1 1 1 1", chat.Rows().Column("ty"));
        await me.Do("hl", new { rId = Assert.Single(chat.Rows("arrH"), request => request.Flag("avl")).Text("rId") });

        // Each call moves the clock further, so the counts add up: none after one minute, two
        // after five, and five once three days more have passed.
        async Task<int> LivesAfter(TimeSpan time)
        {
            Clock.Advance(time);
            return (await me.Do("fhl")).Rows().DistinctBy(life => life.Text("id")).Count();
        }
        Assert.Equal((0, 2, 5),
            (await LivesAfter(TimeSpan.FromMinutes(1)), await LivesAfter(TimeSpan.FromMinutes(4)), await LivesAfter(TimeSpan.FromDays(3))));

        foreach (var line in chat.Rows())
        {
            await me.Do("kmc", new { tId = line.Text("id") });
            // Ten minutes after each removal give the others time to come, which they must not do.
            Clock.Advance(TimeSpan.FromMinutes(10));
        }
        await me.Do("dc");
    }

    [Fact]
    public async Task They_stay_away_for_good_however_much_is_said_after_one_was_removed()
    {
        var me = (await NewTeam(1)).Members[0];
        Clock.Advance(TimeSpan.FromHours(1));
        await me.Do("kmc", new { tId = (await me.Do("fcc")).Rows()[0].Text("id") });
        // These 501 lines push the removal far back in the chat, so staying away must not rest on
        // recent lines alone.
        for (int i = 0; i < 501; i++) await me.Do("scc", new { t = $"{i}" });
        Clock.Advance(TimeSpan.FromHours(1));
        // A full team here has eight members, so seven means that nobody took the empty place.
        Assert.Equal(7, (await me.Do("rc", new { cId = 0 })).Rows("mb").Length);
    }

    [Fact]
    public async Task A_leader_who_stays_away_is_followed_by_a_player_or_by_nobody()
    {
        var (alone, (joint, team)) = (await NewTeam(1, "Alone"), await NewTeam(2, "Joint"));
        Clock.Advance(TimeSpan.FromDays(29));
        // One day before the limit team[1] shows up, while both leaders stay away for the whole
        // thirty days.
        await team[1].Do("fcc");
        Clock.Advance(TimeSpan.FromDays(1));

        async Task<string> Leader(long id)
        {
            var members = (await team[1].Do("rc", new { cId = id })).Rows("mb");
            Assert.Equal(8, members.Length);
            return Assert.Single(members, member => member.Number("mT") == 1).Text("id");
        }
        // In the first team only residents are left to follow, so the absent leader stays. In the
        // second the lead passes to the other player.
        Assert.Equal((alone.Members[0].Id, team[1].Id), (await Leader(alone.Id), await Leader(joint)));
    }
}
