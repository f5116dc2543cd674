/*
 * Takes the team commands through a team's life: founding, joining, leading, leaving, lists, ranks
 * and chat. Each test builds its teams with NewTeam, whose first player founds and so leads, and
 * then reads the outcome back through rc, the lists or the chat. Do sends what has to succeed, Try
 * what is compared by its code, where some refusals carry a second number behind a slash. The
 * clock stands still unless a test moves it, so waits and absences are exact.
 */
namespace Tavolix.Servers.Tests;

public class TeamTests : TestServers
{
    /// <summary>
    /// A cId of 0 asks for the team of whoever sends the command.
    /// </summary>
    static Task<JsonNode> Own(Player player) => player.Do("rc", new { cId = 0 });

    /// <summary>
    /// Assert.Single also fails when a team shows two leaders or none.
    /// </summary>
    static async Task<string> Leader(Player asker) => Assert.Single((await Own(asker)).Rows("mb"), member => member.Number("mT") == 1).Text("id");

    [Fact]
    public async Task A_team_is_founded_joined_handed_over_left_and_disbanded()
    {
        var (id, team) = await NewTeam(3);
        var (ann, bob, cat) = (team[0], team[1], team[2]);
        await bob.Do("csc", new { sc = 40, n = "Bob" });
        var detail = await Own(cat);
        // The 95 is the sum of the members' scores: 30 from founding, 40 that Bob has just sent in
        // place of his 25, and Cat's 25 from joining.
        Assert.Equal($"\"US\" 95 3 \"Hot\" 20 3 0 {Now} 20 true \"Grillers\" {id}", detail["cl"].Pick("cc sc a des s c tH cTi lv pub n cId"));
        Assert.Equal(("Bob Boss Mate", ann.Id), (detail.Rows("mb").Column("n"), await Leader(cat)));

        // A leader with members can neither leave nor disband. Further down Ann leaves once she
        // has handed over, and Bob disbands once he is alone.
        Assert.Equal(("5", "12/9"), (await ann.Try("lc"), await ann.Try("dc")));
        await ann.Do("clc", new { tId = bob.Id });
        await ann.Do("lc");
        await bob.Do("kmc", new { tId = cat.Id });
        var lines = (await bob.Do("fcc", new { sk = 0, lm = 20 })).Rows();
        // Newest first: Bob removed Cat, Ann left, Cat joined, Bob joined. A removal bears the id
        // of the remover and, as its text, the name of the removed; founding and handing over
        // leave no line.
        Assert.Equal(("3 2 1 1", Ids(bob, ann, cat, bob), "Mate"), (lines.Column("ty"), lines.Column("id"), lines[0].Text("t")));
        Assert.Equal("40 1", (await Own(bob))["cl"].Pick("sc c"));

        await bob.Do("dc");
        Assert.Equal(("- -1", "8"), ((await Own(bob)).Pick("cl rk"), await bob.Try("rc", new { cId = id })));
        Assert.NotEqual(id, (await NewTeam(1)).Id);
    }

    [Theory]
    [InlineData("ec", "3", "6")]
    [InlineData("kmc", "3", "6")]
    [InlineData("clc", "3", "6")]
    [InlineData("dc", "12/3", "12/6")]
    public async Task Only_the_leader_leads(string command, string toOutsider, string toMember)
    {
        var (_, team) = await NewTeam(3);
        // One object carries the fields for the four commands, so the rows differ only in command
        // and codes.
        var values = new { tId = team[2].Id, a = 1, cc = "DE", des = "Mine", lv = 50 };
        Assert.Equal((toOutsider, toMember), (await (await NewPlayer()).Try(command, values), await team[1].Try(command, values)));
    }

    [Fact]
    public async Task A_leader_has_no_say_over_themselves_or_other_teams()
    {
        var (leader, other) = ((await NewTeam(1)).Members[0], (await NewTeam(2, "Others")).Members[1]);
        foreach (string command in new[] { "kmc", "clc" })
            foreach (string? target in new[] { leader.Id, other.Id, "nobody" }) Assert.Equal("6", await leader.Try(command, new { tId = target }));
    }

    [Fact]
    public async Task Joining_asks_for_the_level_and_for_a_wait_after_leaving_but_not_after_being_removed()
    {
        var (id, team) = await NewTeam(3);
        var ann = await NewPlayer();
        // The team is the newest, so id + 1 does not exist. It asks for level 20 and takes one
        // level less: 18 is refused, 19 gets in.
        Assert.Equal(("12/8", "12/6", "0"),
            (await ann.Try("jc", Joining(id + 1)), await ann.Try("jc", Joining(id, 18)), await ann.Try("jc", Joining(id, 19))));
        Assert.Equal(("12/2", "12/2"), (await ann.Try("jc", Joining(id)), await ann.Try("cc", Founding("Second"))));

        await team[0].Do("kmc", new { tId = team[1].Id });
        await team[2].Do("lc");
        Clock.Advance(TimeSpan.FromSeconds(54));
        // The wait after leaving is 55 seconds: at 54 the leaver is still refused, while the
        // removed player is let in at once.
        Assert.Equal(("0", "12/4"), (await team[1].Try("jc", Joining(id)), await team[2].Try("jc", Joining(id))));
        Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(id, (await team[2].Do("jc", Joining(id))).Number("cId"));
    }

    [Fact]
    public async Task Of_those_who_race_for_the_last_place_or_for_one_name_one_wins()
    {
        var (id, _) = await NewTeam(19);
        Assert.Equal("0:1 12/10:11", await Race((await NewPlayers(12)).Select(player => player.Try("jc", Joining(id)))));
        // The two spellings differ only in case and are not ASCII, so the check for a taken name
        // has to fold case beyond a to z.
        Assert.Equal("0:1 12/7:11",
            await Race((await NewPlayers(12)).Select((player, i) => player.Try("cc", Founding(i % 2 == 0 ? "Угли" : "уГЛИ")))));
    }

    [Fact]
    public async Task Lists_rank_by_score_search_literally_and_suggest_only_what_can_be_joined()
    {
        await NewTeam(20, "Full house");
        var (_, moved) = await NewTeam(1, "100% Ärger");
        var (_, stayed) = await NewTeam(1, "Plain");
        await moved[0].Do("ec", new { a = 9, cc = "DE", des = new string('x', 200), lv = 50 });

        async Task<string> Names(string command, object? values = null) =>
            string.Join(',', (await Nobody.Do(command, values)).Rows().Select(row => row["n"]));
        Assert.Equal(("Full house,100% Ärger,Plain", "100% Ärger"), (await Names("rtc"), await Names("rtc", new { cc = "de", i = "" })));
        // The signs % and _ would match anything in an SQL "like", but here they stand for
        // themselves: only one name holds a %, none a _.
        Assert.Equal(("100% Ärger", "100% Ärger", ""),
            (await Names("sc", new { n = "%" }), await Names("sc", new { n = "äR" }), await Names("sc", new { n = "_" })));
        // Full house has 20 of 20 members and is left out. The team that asks for level 50 appears
        // from 49 on, by the same one level of grace as in joining.
        Assert.Equal(("Plain", "100% Ärger,Plain"), (await Names("frc", new { lv = 48 }), await Names("frc", new { lv = 49 })));

        async Task<long> Rank(string country) => (await stayed[0].Do("rc", new { cId = 0, cc = country })).Number("rk");
        // Plain comes third of all, second in the US now that one team has moved to DE, and has no
        // rank in a country not its own.
        Assert.Equal((3, 2, -1), (await Rank(""), await Rank("us"), await Rank("DE")));
    }

    [Fact]
    public async Task A_leader_unseen_for_thirty_days_gives_way_to_the_member_seen_last()
    {
        var (id, team) = await NewTeam(3);
        Clock.Advance(TimeSpan.FromDays(29));
        // Asking counts as being seen, so this line also makes team[2] the member seen last, on
        // day 29.
        Assert.Equal(team[0].Id, await Leader(team[2]));
        Clock.Advance(TimeSpan.FromDays(1));
        // An outsider asks, so that the question does not change when any member was last seen.
        var members = (await (await NewPlayer()).Do("rc", new { cId = id })).Rows("mb");
        Assert.Equal($"\"{team[2].Id}\" {Start.AddDays(29).ToUnixTimeMilliseconds()}",
            Assert.Single(members, member => member.Number("mT") == 1).Pick("id aTi"));
    }

    [Fact]
    public async Task The_chat_keeps_its_newest_500_lines_each_with_a_time_of_its_own_and_only_for_its_team()
    {
        var ann = (await NewTeam(1)).Members[0];
        for (int i = 0; i < 503; i++) await ann.Do("scc", new { t = $"{i}" });
        await ann.Do("al");

        var newest = await ann.Do("fcc", new { sk = 0, lm = 1000 });
        // However high lm is, 200 lines come back, and the one request makes 201. The clock has
        // not moved, so different times show that each entry got its own.
        Assert.Equal(201, newest.Rows().Concat(newest.Rows("arrH")).DistinctBy(row => row.Number("ti")).Count());
        Assert.Equal(("502", "4 3"), (newest.Rows()[0].Text("t"), (await ann.Do("fcc", new { sk = 498, lm = 20 })).Rows().Column("t")));
        Assert.Equal("[] []", (await (await NewTeam(1, "Others")).Members[0].Do("fcc")).Pick("arr arrH"));
    }
}
