/*
 * Follows a request for lives from the asking to the claiming of what was given. Ask makes the
 * request and returns its id in the form that hl takes, so tests hand it straight on. Calls raced
 * against each other show what counts only once, and moves of Clock test the four-hour limit to
 * the millisecond.
 */
namespace Tavolix.Servers.Tests;

public class LivesTests : TestServers
{
    /// <summary>
    /// Takes the first row of fal, so it relies on the newest request standing first when two mates
    /// ask in turn.
    /// </summary>
    static async Task<object> Ask(Player player)
    {
        await player.Do("al");
        return new { rId = (await player.Do("fal")).Rows()[0].Text("rId") };
    }

    [Fact]
    public async Task A_request_takes_five_lives_from_five_team_mates()
    {
        var (_, team) = await NewTeam(9);
        object request = await Ask(team[0]);
        var outsider = (await NewTeam(1, "Others")).Members[0];
        Assert.Equal(("13", "13"), (await team[0].Try("hl", request), await outsider.Try("hl", request)));
        Assert.Equal("0:1 14:3", await Race(Enumerable.Range(0, 4).Select(_ => team[1].Try("hl", request))));

        async Task<string> Seen(Player by) => Assert.Single((await by.Do("fcc")).Rows("arrH")).Pick("c s avl");
        // One of five lives is given. The last value is false for the asker and for the mate who
        // has given, and true for one who still can.
        Assert.Equal(("1 5 false", "1 5 false", "1 5 true"), (await Seen(team[0]), await Seen(team[1]), await Seen(team[2])));
        // Seven mates race for the four lives left, so three come too late.
        Assert.Equal("0:4 14:3", await Race(team[2..].Select(mate => mate.Try("hl", request))));
        var detail = await team[0].Do("rc", new { cId = 0 });
        Assert.Equal((5, 5), (detail["cl"].Number("tH"), detail.Rows("mb").Sum(member => member.Number("tH"))));
    }

    [Fact]
    public async Task Each_given_life_waits_for_its_receiver_who_claims_it_once_even_without_a_team()
    {
        var (_, team) = await NewTeam(3);
        object request = await Ask(team[2]);
        await team[0].Do("hl", request);
        await team[1].Do("hl", request);
        await team[2].Do("lc");
        Clock.Advance(TimeSpan.FromDays(90));

        var lives = (await team[2].Do("fhl", new { sk = 0, lm = 20 })).Rows();
        // The newest life comes first: team[1] gave last. Leaving the team and ninety days have
        // removed neither.
        Assert.Equal(Ids(team[1], team[0]), lives.Column("id"));
        var life = new { rId = lives[0].Text("rId") };
        // Only the receiver may claim a life, and the id of a request is not the id of a life.
        Assert.Equal(("13", "13"), (await team[0].Try("cl", life), await team[2].Try("cl", request)));
        Assert.Equal("0:1 14:7", await Race(Enumerable.Range(0, 8).Select(_ => team[2].Try("cl", life))));
        Assert.Equal(Ids(team[0]), (await team[2].Do("fhl")).Rows().Column("id"));
    }

    [Fact]
    public async Task A_request_closes_with_its_askers_leaving_or_after_four_hours_and_only_then_may_they_ask_again()
    {
        var (id, team) = await NewTeam(3);
        object left = await Ask(team[1]), stays = await Ask(team[2]);
        long next = Now + Calendar.Hour * 4;
        await team[1].Do("lc");
        Clock.Advance(TimeSpan.FromHours(4) - TimeSpan.FromMilliseconds(1));
        await team[1].Do("jc", Joining(id));

        var open = await team[1].Do("fal");
        // Leaving closed the request of team[1], but coming back does not shorten the wait: nA
        // still names four hours after the asking.
        Assert.Equal((Ids(team[2]), next), (open.Rows().Column("id"), open.Number("nA")));
        Assert.Equal(("13", "14"), (await team[0].Try("hl", left), await team[1].Try("al")));

        Clock.Advance(TimeSpan.FromMilliseconds(1));
        // At exactly four hours the other request is closed too, and nA is 0 because asking is
        // allowed again.
        Assert.Equal(("[] 0", "13"), ((await team[1].Do("fal")).Pick("arr nA"), await team[0].Try("hl", stays)));
        Assert.Equal("0:1 14:3", await Race(Enumerable.Range(0, 4).Select(_ => team[1].Try("al"))));
    }
}
