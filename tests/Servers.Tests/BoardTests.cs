/*
 * Checks the three rankings: the world board filled by pushPrf, the monthly board filled by stm,
 * and the weekly groups entered by jwc and scored by swc. Helpers send a command with ordinary
 * values, and the tests compare ids in row order with the player's own rank. Ties depend on who
 * arrived first, so where order matters the calls are awaited one by one. Months and weeks change
 * only when Clock is moved, mostly across the last second of a period.
 */
namespace Tavolix.Servers.Tests;

public class BoardTests : TestServers
{
    static Task Push(Player player, int score, string country = "de", string name = "Ann") =>
        player.Do("pushPrf", new { name, cc = country, ava = 2, sc = score, info = "2_5_0_9_0_3_1" });

    static Task<JsonNode> Read(Player player, string country = "", int skip = 0, int limit = 200) =>
        player.Do("readLdb", new { cc = country, skip, limit });

    /// <summary>
    /// Joining again is also how a test reads the group, since the reply holds its rows and last
    /// week's result.
    /// </summary>
    static Task<JsonNode> Join(Player player, int league = 1) =>
        player.Do("jwc", new { n = "Ann", a = 1, f = 2, b = -1, e = 3, cc = "vn", lg = league, ti = 0, i = "" });

    [Fact]
    public async Task The_world_board_holds_one_row_a_player_and_ties_go_to_who_was_there_first()
    {
        var (ann, bob, cat, dan) = (await NewPlayer(), await NewPlayer(), await NewPlayer(), await NewPlayer());
        // Ann falls from 50 to 9 and so reaches 9 after Bob and Cat. Bob pushes the same 9 again,
        // which changes his name but not his place, so the order is Bob, Cat, Ann.
        await Push(ann, 50);
        await Push(bob, 9, "US");
        await Push(cat, 9);
        await Push(ann, 9);
        await Push(bob, 9, "US", name: "<b>Bob");

        var world = await Read(ann);
        Assert.Equal((Ids(bob, cat, ann), 3), (world.Rows().Column("id"), world.Number("rk")));
        Assert.Equal(Ids(cat), (await Read(ann, skip: 1, limit: 1)).Rows().Column("id"));
        // The country is matched without regard to case, and the rank is counted within it: Ann is
        // third in the world but second here.
        var germany = await Read(ann, "DE");
        Assert.Equal((Ids(cat, ann), 2), (germany.Rows().Column("id"), germany.Number("rk")));
        // A rank of -1 means no row on that board: Ann is not in the US, and Dan has pushed
        // nothing.
        Assert.Equal((-1, -1), ((await Read(ann, "us")).Number("rk"), (await Read(dan)).Number("rk")));

        var card = await Nobody.Do("readPrf", new { id = bob.Id });
        Assert.Equal(("<b>Bob", $"9 2 \"US\" \"2_5_0_9_0_3_1\" {Now}"), (card.Text("name"), card.Pick("sc ava cc info time")));
        Assert.Equal("11", await dan.Try("readPrf"));
    }

    [Fact]
    public async Task No_page_is_longer_than_200_rows_and_the_own_rank_counts_beyond_it()
    {
        var players = await NewPlayers(203);
        // The first player has the lowest score on both boards, 1 against 2 or more, and so is
        // number 203, three places beyond the last row shown.
        await Task.WhenAll(players.Select((player, index) =>
            Task.WhenAll(Push(player, index + 1), player.Do("stm", new { sc = index == 0 ? 1 : 2 }))));
        var (world, month) = (await Read(players[0], limit: 5000), await players[0].Do("rtm"));
        Assert.Equal((200, 203, 200, 203), (world.Rows().Length, world.Number("rk"), month.Rows().Length, month.Number("rk")));
    }

    [Fact]
    public async Task Rows_show_the_latest_name_and_looks_but_only_the_pushed_country()
    {
        var ann = await NewPlayer();
        await Push(ann, 9);
        // The new name and looks show up on both boards, but the country vn does not: the rows
        // keep de from the push.
        await ann.Do("stm", new { n = "Annie", a = 7, e = 4, cc = "vn", sc = 1 });
        Assert.Equal("\"Annie\" 7 5 1 4 \"de\" 202603", (await ann.Do("rtm")).Rows()[0].Pick("n a f b e cc mk"));
        Assert.Equal("\"Annie\" 7 \"de\"", (await Read(ann)).Rows()[0].Pick("name ava cc"));
        // The emoji takes two characters in a .NET string, right after the first fifteen. The name
        // must be cut before it and not through it.
        await Push(ann, 9, name: "Fifteen letters🍢 and more");
        Assert.Equal("Fifteen letters", (await Read(ann)).Rows()[0].Text("name"));
    }

    [Theory]
    [InlineData(5000, 2)]
    [InlineData(5001, 4)]
    public async Task A_win_counts_once_for_the_month(int millisecondsBetween, int points)
    {
        var ann = await NewPlayer();
        await Join(ann);
        // One win is reported by two commands. If stm follows swc within 5,000 milliseconds, it
        // adds nothing and the month has 2 points; one millisecond later it counts as another win
        // and makes 4.
        await ann.Do("swc", new { sc = 2 });
        Clock.Advance(TimeSpan.FromMilliseconds(millisecondsBetween));
        await ann.Do("stm", new { sc = 2 });
        Assert.Equal(points, (await ann.Do("rtm")).Rows()[0].Number("sc"));
    }

    [Fact]
    public async Task Earlier_months_keep_their_place_and_their_top_three_for_a_year()
    {
        var players = await NewPlayers(4);
        Clock.SetUtcNow(At("2026-03-31 23:59:59"));
        // The points are 1 to 4 in the order of the players, so the first one misses March's top
        // three.
        foreach (var (index, player) in players.Index()) await player.Do("stm", new { sc = index + 1 });
        Clock.SetUtcNow(At("2026-05-01 00:00:00"));
        await players[0].Do("stm", new { sc = 1 });

        var board = await players[1].Do("rtm");
        // The newest month comes first. April had no wins but keeps an empty place, and March
        // lists three of its four players.
        Assert.Equal(["202605", "", "202603 202603 202603"], board.Rows("h").Select(month => month.Items().Column("mk")));
        // The reader won in March but not in May, and the rank is that of the current month.
        Assert.Equal((Ids(players[3], players[2], players[1]), -1), (board.Rows("h")[2].Items().Column("id"), board.Number("rk")));

        Clock.SetUtcNow(At("2027-05-02 00:00:00"));
        // May 2027 back to May 2026 makes 13 months, the empty ones included.
        Assert.Equal(13, (await players[1].Do("rtm")).Rows("h").Length);
    }

    [Fact]
    public async Task Weekly_groups_hold_ten_of_one_league_and_a_seat_lasts_the_week()
    {
        var players = await NewPlayers(13);
        Assert.Equal("13", await players[0].Try("swc", new { sc = 1 }));
        await Task.WhenAll(players[..12].Select(player => Join(player)));
        // The second call asks for league 3 but returns the seats in league 1. Ten players see ten
        // rows and two see two, hence "10:10 2:2".
        var groups = await Task.WhenAll(players[..12].Select(player => Join(player, league: 3)));
        Assert.Equal("10:10 2:2", await Race(groups.Select(group => Task.FromResult(group.Rows().Length))));

        // Eight seats are free in the second group, but it is of league 1, so this player gets a
        // new one.
        var alone = await Join(players[12], league: 2);
        Assert.Equal($"2 0 false {At("2026-03-08 23:59:59").ToUnixTimeMilliseconds()}", Assert.Single(alone.Rows()).Pick("lg sc cl ti"));
        Assert.Equal("1 0 []", alone.Pick("rk pRk pArr"));
    }

    [Fact]
    public async Task The_first_three_with_points_claim_last_weeks_prize_once()
    {
        var players = await NewPlayers(5);
        foreach (var player in players) await Join(player);
        Clock.SetUtcNow(At("2026-03-08 23:59:59"));
        // The last three players named tie or lead in this order: player 3 reaches 2 points first,
        // then 2, then 1, while player 0 wins with 5 and player 4 has none.
        foreach (int index in new[] { 3, 2, 1, 0 }) await players[index].Do("swc", new { sc = index == 0 ? 5 : 2 });
        Assert.Equal("14", await players[0].Try("cwc"));

        Clock.Advance(TimeSpan.FromSeconds(1));
        // The new week starts this player at 0 points and shows last week's group with its final
        // order, ties going to whoever had the points first.
        var monday = await Join(players[3]);
        Assert.Equal((2, "0"), (monday.Number("pRk"), monday.Rows().Column("sc")));
        Assert.Equal(Ids(players[0], players[3], players[2], players[1], players[4]), monday.Rows("pArr").Column("id"));
        Assert.Equal("0:1 14:7", await Race(Enumerable.Range(0, 8).Select(_ => players[3].Try("cwc"))));
        // A rank of 0 means nothing to show: player 3 has claimed and player 4 had no points.
        // Player 1 sees rank 4, which wins no prize.
        Assert.Equal((0, 4, 0),
            ((await Join(players[3])).Number("pRk"), (await Join(players[1])).Number("pRk"), (await Join(players[4])).Number("pRk")));
        Assert.Equal(("14", "14"), (await players[1].Try("cwc"), await players[4].Try("cwc")));

        // Player 0 won but did not claim during the following week, so the prize is gone.
        Clock.Advance(TimeSpan.FromDays(7));
        Assert.Equal("14", await players[0].Try("cwc"));
        // Having joined in an earlier week is enough to score in this one, and the points start
        // from zero again.
        await players[0].Do("swc", new { sc = 1 });
        Assert.Equal("1", (await Join(players[0])).Rows().Column("sc"));
    }
}
