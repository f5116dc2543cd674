/*
 * Checks a team's weekly event, which ends on Friday night, pauses 48 hours for claims and then
 * begins anew. The tests found their teams through the base class and enter players with Join,
 * without which no points are taken. Where time matters they move the fake clock to the very
 * second instead of waiting. Replies are compared as one string of picked fields, refusals as the
 * code that Try returns.
 */
namespace Tavolix.Servers.Tests;

public class TeamEventTests : TestServers
{
    static readonly DateTimeOffset friday = At("2026-03-06 23:59:59");

    static Task<JsonNode> Join(Player player) => player.Do("jtt", new { n = "Ann", a = 1, cc = "vn", ti = 0, i = "" });

    [Fact]
    public async Task A_cycle_runs_until_Friday_night_pauses_for_claims_and_starts_anew()
    {
        var (_, team) = await NewTeam(4);
        Assert.Equal("13", await team[0].Try("stt", new { sc = 1 }));
        var first = await Join(team[0]);
        // From Wednesday noon to Friday 23:59:59 is one second short of 60 hours, so tE is
        // 215999000.
        Assert.Equal($"{(friday - Start).TotalMilliseconds} 0 false 1 1", first.Pick("tE tN oc m rk"));
        await Join(team[1]);
        await Join(team[2]);
        await team[0].Do("stt", new { sc = 2 });
        Assert.Equal((1, "14"), ((await team[1].Do("stt", new { sc = 3 })).Number("rk"), await team[1].Try("ctt")));

        Clock.SetUtcNow(friday);
        Assert.Equal("14", await team[0].Try("stt", new { sc = 1 }));
        // Eight claims by one player at once: one succeeds and seven get 14, so a prize cannot be
        // had twice.
        Assert.Equal("0:1 14:7", await Race(Enumerable.Range(0, 8).Select(_ => team[0].Try("ctt"))));
        var pause = await Join(team[3]);
        // team[3] entered only in the pause and is listed as having claimed already, unlike
        // team[2], who entered in time and has 0 points as well.
        Assert.Equal(($"0 {48 * Calendar.Hour} true", "3 2 0 0", "false true false true"),
            (pause.Pick("tE tN oc"), pause.Rows().Column("sc"), pause.Rows().Column("cl")));
        Assert.Equal("14", await team[3].Try("ctt"));

        Clock.Advance(TimeSpan.FromHours(48));
        // team[1] made no claim during the pause, and the new cycle does not make up for it.
        Assert.Equal("14", await team[1].Try("ctt"));
        var second = await Join(team[1]);
        Assert.Equal($"0 false {first.Rows()[0].Number("cy") + 1}", Assert.Single(second.Rows()).Pick("sc cl cy"));
        Assert.Equal(5 * Calendar.Day, second.Number("tE"));
    }

    [Fact]
    public async Task Whoever_changes_teams_leaves_no_points_behind_and_stays_in_the_same_cycle_number()
    {
        var (_, old) = await NewTeam(2);
        long number = (await Join(old[1])).Rows()[0].Number("cy");
        await old[1].Do("stt", new { sc = 5 });
        await old[1].Do("lc");
        Assert.Equal((Ids(old[0]), "3"), ((await Join(old[0])).Rows().Column("id"), await old[1].Try("jtt")));

        Clock.Advance(TimeSpan.FromDays(1));
        await old[1].Do("jc", Joining((await NewTeam(1, "Others")).Id));
        Assert.Equal($"0 {number}", Assert.Single((await Join(old[1])).Rows()).Pick("sc cy"));
    }

    [Theory]
    [InlineData(10, 1)]
    [InlineData(11, 2)]
    [InlineData(30, 2)]
    [InlineData(31, 3)]
    public async Task The_league_is_fixed_by_the_members_at_the_start(int members, int league)
    {
        var (id, team) = await NewTeam(members, size: 50);
        await Join(team[0]);
        // With 10 members this is the eleventh, enough for league 2, yet m stays 1 because the
        // first Join has fixed it.
        await (await NewPlayer()).Do("jc", Joining(id));
        Assert.Equal(league, (await Join(team[1])).Number("m"));
    }
}
