/*
 * Checks that a spell with a wrong clock does no lasting harm on servers with residents. Each test
 * sets up a state at the right time, does some deeds inside Evening, and then looks at what is
 * left once the clock is right again. Evening shifts the clock, runs the deeds and shifts it back,
 * so times stored meanwhile lie up to 500 days in the future or 60 in the past. What follows has
 * to work as if those times were sound: waits are over, cycles end on their day, boards stay as
 * they were.
 */
namespace Tavolix.Servers.Tests;

/// <summary>The built-in servers go by the device's clock. Somebody plays for an evening with a wrong date, and then sets it right.</summary>
public class WrongClockTests() : TestServers(residents: true)
{
    /// <summary>How many hours the clock is ahead: some hours, days, months, more than a year, and two months behind.</summary>
    public static TheoryData<int> Errors => [1, 7, 3 * 24, 60 * 24, 500 * 24, -60 * 24];

    async Task Evening(int hoursAhead, Func<Task> deeds)
    {
        // AdjustTime can also go back, which SetUtcNow refuses. The same shift is undone below, so
        // true time stands still during the deeds and then moves on by two minutes.
        Clock.AdjustTime(Clock.GetUtcNow().AddHours(hoursAhead));
        await deeds();
        Clock.AdjustTime(Clock.GetUtcNow().AddHours(-hoursAhead));
        Clock.Advance(TimeSpan.FromMinutes(2));
    }

    [Theory]
    [MemberData(nameof(Errors))]
    public async Task Lives_are_asked_for_and_given_again_at_once_and_the_chat_is_whole(int hoursAhead)
    {
        var me = (await NewTeam(1)).Members[0];
        Clock.Advance(TimeSpan.FromDays(1));
        await me.Do("scc", new { t = "Before" });
        await Evening(hoursAhead, async () =>
        {
            await me.Do("al");
            await me.Do("scc", new { t = "Meanwhile" });
        });

        // With the clock ahead, the request of that evening lies in the future. A wait counted
        // from it would last for months, but nA has to be 0.
        Assert.Equal("0", (await me.Do("fal")).Pick("nA"));
        await me.Do("al");
        await me.Do("scc", new { t = "After" });
        Clock.Advance(TimeSpan.FromMinutes(11));
        var chat = await me.Do("fcc");
        Assert.StartsWith("After Meanwhile Before", chat.Rows().Column("t"));
        // Single proves that the evening's request is not listed beside the new one. The test adds
        // nobody else to the team, so it is the residents who answer within the eleven minutes.
        Assert.Equal("5", Assert.Single(chat.Rows("arrH"), request => request.Text("id") == me.Id).Pick("c"));
        await me.Do("hl", new { rId = Assert.Single(chat.Rows("arrH"), request => request.Flag("avl")).Text("rId") });
        foreach (var life in (await me.Do("fhl")).Rows()) await me.Do("cl", new { rId = life.Text("rId") });

        // The request of that evening does not open again beside the new one.
        Clock.Advance(TimeSpan.FromHours(2));
        Assert.Single((await me.Do("fal")).Rows(), request => request.Text("id") == me.Id);
    }

    [Theory]
    [MemberData(nameof(Errors))]
    public async Task Whoever_has_left_a_team_joins_the_next_and_a_new_team_finds_company(int hoursAhead)
    {
        var (id, team) = await NewTeam(2);
        Player founder = null!;
        await Evening(hoursAhead, async () =>
        {
            await team[0].Do("fcc");
            await team[1].Do("lc");
            founder = (await NewTeam(1, "Late")).Members[0];
        });
        // The two minutes that Evening adds outlast the 55 seconds a leaver has to wait, so only a
        // leaving time taken from the wrong clock could stand in the way.
        await team[1].Do("jc", Joining(id));
        Clock.Advance(TimeSpan.FromHours(1));
        // The founder and seven residents, who have come within the hour although the team was
        // founded at a wrong time.
        Assert.Equal(8, (await founder.Do("rc", new { cId = 0 })).Rows("mb").Length);
    }

    [Theory]
    [InlineData(7, 5)]
    [InlineData(3 * 24, 2)]     // in the pause, which takes no points
    [InlineData(60 * 24, 3)]    // a later hunt takes the place of this one
    [InlineData(500 * 24, 3)]
    [InlineData(-60 * 24, 5)]
    public async Task The_hunt_ends_on_Friday_as_ever_and_the_next_one_begins(int hoursAhead, int points)
    {
        // The points are those that remain of 2 scored before and 3 during the evening: 5 is both,
        // 2 only the earlier, 3 only the later. From Wednesday 13:00, 72 hours lead to Saturday,
        // into the pause.
        var team = (await NewTeam(2)).Members;
        var (me, late) = (team[0], team[1]);
        Clock.Advance(TimeSpan.FromHours(1));
        await me.Do("jtt");
        await me.Do("stt", new { sc = 2 });
        await Evening(hoursAhead, async () =>
        {
            await me.Do("jtt");
            // Try and not Do, because the pause refuses points and the test has to go on.
            await me.Try("stt", new { sc = 3 });
            await late.Do("jtt");
        });

        // One more point each at the right time shows that the hunt is open again; hence the
        // points + 1 below.
        foreach (var player in team) await player.Do("stt", new { sc = 1 });
        // Sets the clock forward to the given time and reads the hunt then. SetUtcNow cannot go
        // back, so the calls have to be in order of time.
        async Task<string> Hunt(string time)
        {
            Clock.SetUtcNow(At(time));
            var hunt = await me.Do("jtt");
            return $"{hunt.Pick("tE tN")} {hunt.Rows().Single(row => row.Text("id") == me.Id).Pick("sc cl")}";
        }
        // One second before the end, so tE is 1000 and tN is still 0.
        Assert.Equal($"1000 0 {points + 1} false", await Hunt("2026-03-06 23:59:58"));
        Assert.InRange((await me.Do("jtt")).Rows().Sum(row => row.Number("sc")), 100, 140);
        // A day into the pause of 48 hours: nothing is left of the hunt, and the next one is a day
        // away.
        Assert.Equal($"0 {Calendar.Day} {points + 1} false", await Hunt("2026-03-07 23:59:59"));
        foreach (var player in team) await player.Do("ctt");
        // The new hunt began on Sunday at 23:59:59, so one second of its five days is gone, and
        // the points are back at 0.
        Assert.Equal($"{5 * Calendar.Day - Calendar.Second} 0 0 false", await Hunt("2026-03-09 00:00:00"));
    }

    [Theory]
    [MemberData(nameof(Errors))]
    public async Task The_contest_keeps_its_points_and_prizes_and_the_residents_stand_where_they_would_have_stood(int hoursAhead)
    {
        var me = await NewPlayer();
        await me.Do("jc", Joining(1));
        // Twenty times 5 are 100 points in the contest that is running by the clock of the moment.
        async Task Win()
        {
            await me.Do("jwc", new { lg = 1 });
            for (int i = 0; i < 20; i++) await me.Do("swc", new { sc = 5 });
        }
        // Gathers the scores on the boards, past ones included, without the player's own rows.
        // Those change with each Win, while the residents' must not.
        async Task<string> Boards()
        {
            var (contest, months) = (await me.Do("jwc", new { lg = 1 }), await me.Do("rtm"));
            JsonNode[][] boards =
                [(await me.Do("readLdb")).Rows(), contest.Rows(), contest.Rows("pArr"), months.Rows(), .. months.Rows("h").Select(month => month.Items())];
            return string.Join('\n', boards.Select(rows => rows.Where(row => row.Text("id") != me.Id).ToArray().Column("sc")));
        }

        await Win();
        // A week later the first contest is over, so the second Win leaves both a finished contest
        // with a prize and a running one.
        Clock.Advance(TimeSpan.FromDays(7));
        await Win();
        string before = await Boards();
        await Evening(hoursAhead, Win);
        Assert.Equal(before, await Boards());
        // The prize of the finished contest is still there after the evening, and the claim in the
        // next line has to succeed.
        Assert.Equal(1, (await me.Do("jwc", new { lg = 1 })).Number("pRk"));
        await me.Do("cwc");
    }
}
