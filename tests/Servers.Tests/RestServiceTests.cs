/*
 * Walks through the REST services for leaderboards, game sessions, clans and cups, with accounts
 * made anew in each test. Do is used where the answer matters and Try where the status does: 403
 * for what the caller may not do, 404 for what they cannot find, and 409 for what the present
 * state forbids. Races show that a result or a last seat goes to one caller only, and Clock ends a
 * cup.
 */
namespace Tavolix.Servers.Tests;

public class RestServiceTests : TestServers
{
    /// <summary>
    /// The name holds spaces and an ampersand on purpose, since the search test looks for a part of
    /// it that has to be encoded in the address.
    /// </summary>
    static async Task<string> NewClan(Account leader, int maxMembers = 50, bool isPrivate = false) =>
        (await leader.Do("POST /clan", new { name = "Fish & Chips", description = "Crisp", maxMembers, isPrivate })).Text("id");

    [Fact]
    public async Task A_board_counts_each_players_best_score_and_a_clans_board_takes_only_its_members()
    {
        var (ann, bob) = (await NewAccount("Ann"), await NewAccount("Bob"));
        // Without a score there is no rank, so the answer is 404 and not a rank of zero.
        Assert.Equal(404, await ann.Try("GET /leaderboard/rank?type=global"));
        // Both end at 9, and bob's later 2 does not lower his. He reached 9 first, which puts him
        // ahead in the tie.
        foreach (var (who, score) in new[] { (ann, 5), (bob, 9), (ann, 9), (bob, 2) })
            await who.Do("POST /leaderboard/update", new { score, type = "global" });
        await bob.Do("PUT /player/profile", new { displayName = "Bobby" });
        // Bob's new name shows at once, although his scores were sent under the old one.
        Assert.Equal("Bobby Ann", (await ann.Do("GET /leaderboard/top?type=global&limit=10")).Items().Column("playerName"));
        // The offset skips a row but does not renumber the rest: ann is still second.
        Assert.Equal("2 9", Assert.Single((await ann.Do("GET /leaderboard?type=global&limit=5&offset=1")).Items()).Pick("rank score"));
        Assert.Equal("2 2", (await ann.Do("GET /leaderboard/rank?type=global")).Pick("rank totalPlayers"));

        string clanId = await NewClan(ann);
        var entry = new { score = 40, type = "global", clanId };
        Assert.Equal((200, 403), (await ann.Try("POST /leaderboard/update", entry), await bob.Try("POST /leaderboard/update", entry)));
        Assert.Equal("40", (await ann.Do($"GET /leaderboard?type=global&clanId={clanId}")).Items().Column("score"));
        Assert.Equal(40, (await bob.Do($"GET /clan/{clanId}")).Number("totalScore"));
    }

    [Fact]
    public async Task A_game_takes_one_result_from_its_own_player()
    {
        var (ann, bob) = (await NewAccount(), await NewAccount());
        var session = await ann.Do("POST /game/start", new { gameMode = "classic", gameSettings = new { timeLimit = 300 } });
        Assert.Equal(300, session["gameSettings"].Number("timeLimit"));
        var result = new { gameId = session.Text("id"), score = 10, duration = 60, gameData = new { accuracy = 0.85 } };
        // To another player the game looks as if it did not exist, and the try does not use up the
        // one result that ann may send.
        Assert.Equal(404, await bob.Try("POST /game/submit-result", result));
        Assert.Equal("200:1 409:7", await Race(Enumerable.Range(0, 8).Select(_ => ann.Try("POST /game/submit-result", result))));
    }

    [Fact]
    public async Task A_clan_has_one_leader_who_alone_changes_it_and_leaves_last()
    {
        var (ann, bob, cat) = (await NewAccount(), await NewAccount(), await NewAccount());
        string id = await NewClan(ann);
        object clan = new { clanId = id };
        await bob.Do("POST /clan/join", clan);
        await cat.Do("POST /clan/join", clan);
        // A mere member gets 403 for all three. The body serves them all, so each refusal is about
        // who asks.
        foreach (string request in new[] { $"PUT /clan/{id}", $"POST /clan/{id}/kick", $"POST /clan/{id}/promote" })
            Assert.Equal(403, await bob.Try(request, new { userId = cat.Id, role = "leader" }));
        // A leader cannot leave while others remain, and three members do not fit into a limit of
        // two.
        Assert.Equal((409, 409), (await ann.Try("POST /clan/leave", clan), await ann.Try($"PUT /clan/{id}", new { maxMembers = 2 })));

        // A null name and a limit of 0 count as not given, so the old values stay; only the logo
        // changes.
        var changed = await ann.Do($"PUT /clan/{id}", new { name = (string?)null, logo = "fish", maxMembers = 0, isPrivate = false });
        Assert.Equal("\"Crisp\" \"fish\" 50 3", changed.Pick("description logo maxMembers memberCount"));
        // The address decodes to "h & c", found in the middle of "Fish & Chips" without regard to
        // case. This also shows that the null name above changed nothing.
        Assert.Equal(id, (await cat.Do("GET /clan/search?name=h%20%26%20c&limit=10&offset=0")).Items().Column("id"));

        // Making bob the leader turns ann into a member, so there is still one leader and she can
        // now leave.
        await ann.Do($"POST /clan/{id}/promote", new { userId = bob.Id, role = "leader" });
        await bob.Do($"POST /clan/{id}/kick", new { userId = cat.Id });
        Assert.Equal("member leader", (await cat.Do($"GET /clan/{id}/members")).Items().Column("role"));
        await ann.Do("POST /clan/leave", clan);
        await bob.Do("POST /clan/leave", clan);
        // Bob was the last one, and his leaving removed the clan itself.
        Assert.Equal(404, await bob.Try($"GET /clan/{id}"));
    }

    [Fact]
    public async Task A_clan_is_joined_only_while_it_is_open_has_room_and_the_player_has_none()
    {
        var accounts = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => NewAccount()));
        object small = new { clanId = await NewClan(accounts[0], maxMembers: 2) };
        object closed = new { clanId = await NewClan(accounts[1], isPrivate: true) };
        // A private clan answers 403. The leader of that clan gets 409 from the other one, because
        // he already belongs somewhere.
        Assert.Equal((403, 409), (await accounts[2].Try("POST /clan/join", closed), await accounts[1].Try("POST /clan/join", small)));
        Assert.Equal(409, await accounts[1].Try("POST /clan", new { name = "Second" }));
        // The founder holds one of two seats, so six accounts race for the last one: one gets it
        // and five are told 409.
        Assert.Equal("200:1 409:5", await Race(accounts[2..].Select(account => account.Try("POST /clan/join", small))));
    }

    [Fact]
    public async Task A_cup_seats_fifty_for_a_day()
    {
        var accounts = await Task.WhenAll(Enumerable.Range(0, 52).Select(_ => NewAccount()));
        var joined = await Task.WhenAll(accounts.Select(account => account.Do("POST /kings-cup/join", new { lastScore = 0 })));
        // Fifty-two accounts joining at once must fill one cup to fifty and leave two in a second,
        // not overfill the first or open a third.
        Assert.Equal([2, 50], (await accounts[0].Do("GET /kings-cup/instances")).Items().Select(cup => cup.Number("currentPlayers")).Order());
        string own = joined[0].Text("instanceId"), other = joined.Select(cup => cup.Text("instanceId")).First(id => id != own);
        // Joining again while the cup runs gives back the same cup and not a second seat.
        Assert.Equal(own, (await accounts[0].Do("POST /kings-cup/join")).Text("instanceId"));
        Assert.Equal((403, 403), (await accounts[0].Try($"GET /kings-cup/rank/{other}"), await accounts[0].Try($"POST /kings-cup/reset/{other}")));

        Clock.Advance(TimeSpan.FromHours(24));
        // At exactly 24 hours the cup takes no more scores, and the next join opens a new one with
        // a single player.
        Assert.Equal(409, await accounts[0].Try("POST /kings-cup/update-score", new { instanceId = own, score = 1 }));
        Assert.Equal(1, (await accounts[0].Do("POST /kings-cup/join")).Number("currentPlayers"));
    }

    [Fact]
    public async Task In_a_cup_the_best_score_counts_and_a_reset_zeroes_only_the_askers()
    {
        var (ann, bob) = (await NewAccount("Ann"), await NewAccount("Bob"));
        string instanceId = (await ann.Do("POST /kings-cup/join")).Text("instanceId");
        await bob.Do("POST /kings-cup/join");
        // The metadata repeats the score, so the stats at the end can tell which result it was
        // kept from.
        Task<JsonNode> Score(Account who, int score) => who.Do("POST /kings-cup/update-score", new { instanceId, score, metadata = new { score } });
        await Score(ann, 30);
        await Score(bob, 50);
        // The lower score leaves 30 standing, and bob's 50 keeps ann second.
        Assert.Equal("30 2", (await Score(ann, 10)).Pick("score rank"));
        Assert.Equal(1, (await bob.Do($"POST /kings-cup/reset/{instanceId}", new { })).Number("affected"));

        // With one entry to a page, the second page holds the second of two players: bob, whose
        // reset took him from 50 to 0.
        var page = await ann.Do($"GET /kings-cup/leaderboard/{instanceId}?page=2&limit=1");
        var row = Assert.Single(page.Rows("entries"));
        Assert.Equal(("2 0", "Bob", "2 1 2 2"),
            (row.Pick("rank score"), row["user_data"].Text("displayName"), page["pagination"].Pick("page limit total totalPages")));

        // Only the first call completes the cup; a repeat succeeds but reports false.
        Assert.True((await ann.Do("POST /kings-cup/complete-current", new { })).Flag("completed"));
        Assert.False((await ann.Do("POST /kings-cup/complete-current", new { })).Flag("completed"));
        // The last score is 10 although the best is 30, and the metadata belongs to the best. Ann
        // counts as the winner because bob's reset left her in front.
        Assert.Equal("""10 30 1 1 1 {"score":30}""",
            (await ann.Do("GET /kings-cup/stats")).Pick("lastScore bestScore gamesPlayed gamesWon winRate bestMetadata"));
        // Having completed her cup, ann gets a new one even though its day is not over.
        Assert.NotEqual(instanceId, (await ann.Do("POST /kings-cup/join")).Text("instanceId"));
    }
}
