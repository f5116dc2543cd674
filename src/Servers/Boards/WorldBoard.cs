/*
 * Keeps a score row for each player who has pushed one, and reads the rows back as pages, highest
 * score first and the earlier `reached` first among equals. Push replaces the sender's row. Read
 * takes the world or one country, and either way gets a page together with the sender's own rank.
 * The country stands on the score row too, so that paging and ranking within it need no other
 * table.
 */
namespace Tavolix.Servers;

/// <summary>The board of all players by level, and its part for each country.</summary>
static class WorldBoard
{
    sealed record Entry(Looks Player, int Score, long Time)
    {
        public object Wire() =>
            new { id = Player.Id, name = Player.Name, sc = Score, ava = Player.Avatar, cc = Player.Country, info = Player.Info, time = Time };
    }

    public static object Push(Call call)
    {
        string country = call.Body.Country("cc") ?? "";
        Players.Update(call, call.Body.Name("name"), call.Body.OptionalNumber("ava"));
        // A bare column in the upsert means the stored row, so `score = excluded.score` compares
        // old with new. Pushing 40 again keeps the place among the 40s; going from 40 to 38 is
        // stored too, with a new order number for the 38s.
        call.Db.Run($"""
            update players set country = {country} where id = {call.Sender};
            insert into world_scores (player, country, score, reached, time)
            values ({call.Sender}, {country}, {call.Body.Number("sc")}, {call.Db.NextInOrder()}, {call.Now})
            on conflict do update set country = excluded.country, score = excluded.score, time = excluded.time,
                reached = iif(score = excluded.score, reached, excluded.reached)
            """);
        return Call.Done;
    }

    public static object Read(Call call)
    {
        var (skip, limit) = call.Page("skip", "limit");
        var (page, rank) = call.Body.Country("cc") is { } country ? OfCountry(call, country, skip, limit) : OfWorld(call, skip, limit);
        // The rank is null when the sender has no row, or has one under another country than the
        // one asked for.
        return new { arr = page.Select(entry => entry.Wire()), rk = rank ?? Call.Unranked };
    }

    /// <summary>
    /// What is no id becomes 0, finds no row and ends as BadValue, like an unknown player.
    /// </summary>
    public static object ReadPlayer(Call call) => call.Db.Row<Entry>($"""
        select looks.*, score, time from world_scores join looks on id = player where player = {Call.PlayerId(call.Body.AnyText("id"))}
        """)?.Wire() ?? throw new BadValue("This player is not on the board");

    // A page is cut from the index before it is joined, so that skipped rows cost little. A rank is two ranges of that index.
    static (List<Entry>, int?) OfWorld(Call call, long skip, long limit) => (
        call.Db.Rows<Entry>($"""
            select looks.*, score, time from world_scores join looks on id = player
            where player in (select player from world_scores order by score desc, reached limit {limit} offset {skip})
            order by score desc, reached
            """),
        call.Db.Row<int?>($"""
            select 1 + (select count(*) from world_scores where score > own.score)
                + (select count(*) from world_scores where score = own.score and reached < own.reached)
            from world_scores own where player = {call.Sender}
            """));

    /// <summary>
    /// With scores 50, 40 and 40 in the country, the later 40 ranks 1 + 1 + 1 = 3. The order is
    /// repeated outside because `in` only picks the rows.
    /// </summary>
    static (List<Entry>, int?) OfCountry(Call call, string country, long skip, long limit) => (
        call.Db.Rows<Entry>($"""
            select looks.*, score, time from world_scores join looks on id = player
            where player in (select player from world_scores where country = {country} order by score desc, reached limit {limit} offset {skip})
            order by score desc, reached
            """),
        call.Db.Row<int?>($"""
            select 1 + (select count(*) from world_scores where country = own.country and score > own.score)
                + (select count(*) from world_scores where country = own.country and score = own.score and reached < own.reached)
            from world_scores own where player = {call.Sender} and country = {country}
            """));
}
