/*
 * Seats accounts in day-long contests, takes their scores and ranks them. Join hands back the
 * caller's running instance or finds a seat in another, Score and Reset need a seat that is still
 * in play, and Complete gives it up early. Each seat holds the standing within one instance, while
 * cup_records holds an account's last and best result across all of them; Join makes that record
 * before Score can update it. Ranks are not stored but follow from the order in Standings, where
 * Own looks up the caller.
 */
using static Tavolix.Servers.RestCall;

namespace Tavolix.Servers;

/// <summary>
/// The cup: instances of 50 seats that run for a day. An account plays in one at a time, and its best score counts. One that was made by
/// a clock that was ahead has not begun, and holds nobody back.
/// </summary>
static class Cups
{
    const int Seats = 50;
    const long Duration = Calendar.Day;

    /// <summary>A row of the view `cup_cards`.</summary>
    sealed record Cup(string Id, long Created, long Expires, string Metadata, int Players)
    {
        public object Wire() => new
        {
            instanceId = Id, currentPlayers = Players, maxPlayers = Seats,
            createdAt = Calendar.Text(Created), expiresAt = Calendar.Text(Expires), metadata = Json(Metadata),
        };
    }

    /// <summary>
    /// Filled by the select in Standings, whose columns come in this order.
    /// </summary>
    sealed record Seat(string Account, string Username, string Name, string Avatar, long Experience, int Score, string Metadata, bool Completed);

    sealed record Record(int LastScore, string LastMetadata, long? LastPlayed, int BestScore, string BestMetadata);

    /// <summary>Whoever is in a running instance gets that one again.</summary>
    public static object Join(RestCall call)
    {
        long lastScore = call.Body.OptionalNumber("lastScore") ?? 0;
        string metadata = call.Body.Map("metadata");
        // The body is read before this, so a malformed one is refused even here. Its score and
        // metadata are not stored when the caller already has an instance.
        if (Current(call) is { } current) return current.Wire();

        // Takes the open instance that ends soonest, so older ones fill up first: 49 players leave
        // room, 50 do not. Having no current instance, the caller can only have completed seats in
        // running ones, and those are left out. If nothing fits, a new instance starts with the
        // caller's metadata.
        string id = call.Db.Row<string>($"""
            select id from cup_cards where created <= {call.Now} and expires > {call.Now} and players < {Seats}
                and id not in (select cup from cup_seats where account = {call.Account}) order by expires limit 1
            """) ?? call.Db.Row<string>($"insert into cups values ({Secrets.NewId()}, {call.Now}, {call.Now + Duration}, {metadata}) returning id")!;
        // A returning account keeps its best score and best metadata, since the conflict branch
        // replaces only what concerns the last game.
        call.Db.Run($"""
            insert into cup_seats (cup, account, reached, metadata) values ({id}, {call.Account}, {call.Db.NextInOrder()}, {metadata});
            insert into cup_records values ({call.Account}, {lastScore}, {metadata}, {call.Now}, 0, {"{}"})
            on conflict do update set last_score = excluded.last_score, last_metadata = excluded.last_metadata, last_played = excluded.last_played
            """);
        // Read after the seat was added, so the player count includes the caller.
        return Find(call, id).Wire();
    }

    public static object Score(RestCall call)
    {
        long score = call.Body.Number("score");
        string metadata = call.Body.Map("metadata");
        var cup = Playing(call, call.Body.Text("instanceId"));
        // A seat changes only for a higher score, so repeating a score does not cost its place
        // among equals. The record takes each score as the last one. With 50 in the seat and a
        // best of 80, a 60 raises the seat to 60 and leaves the best at 80. Both best columns
        // compare with the value from before the update.
        call.Db.Run($"""
            update cup_seats set score = {score}, metadata = {metadata}, reached = {call.Db.NextInOrder()}
            where cup = {cup.Id} and account = {call.Account} and score < {score};
            update cup_records set last_score = {score}, last_metadata = {metadata}, last_played = {call.Now},
                best_score = max(best_score, {score}), best_metadata = iif({score} > best_score, {metadata}, best_metadata)
            where account = {call.Account}
            """);
        // The reply carries the seat's score, which may be higher than the one just sent.
        var (seat, rank) = Own(call, cup);
        return new { score = seat.Score, rank, metadata = Json(seat.Metadata) };
    }

    /// <summary>Zeroes the asker's score, and nobody else's.</summary>
    public static object Reset(RestCall call) => new
    {
        affected = call.Db.Run($"""
            update cup_seats set score = 0, reached = {call.Db.NextInOrder()} where cup = {Playing(call, call.Id).Id} and account = {call.Account}
            """),
    };

    /// <summary>The score stays on the board, and the account is free to join another instance.</summary>
    public static object Complete(RestCall call)
    {
        // Having nothing to complete is an ordinary answer here, not a refusal.
        if (Current(call) is not { } cup) return new { completed = false, reason = "You are in no running instance" };
        // Current skips completed seats, which frees the account to join again, and Playing
        // refuses further scores for this one.
        call.Db.Run($"update cup_seats set completed = true where cup = {cup.Id} and account = {call.Account}");
        return new
        {
            completed = true, reason = "Completed by the player", instanceId = cup.Id,
            completedAt = Calendar.Text(call.Now), expiresAt = Calendar.Text(cup.Expires),
        };
    }

    public static object Running(RestCall call) =>
        call.Db.Rows<Cup>($"select * from cup_cards where created <= {call.Now} and expires > {call.Now} order by expires desc limit {Call.MostRows}")
            .Select(cup => cup.Wire());

    public static object Read(RestCall call) => Find(call, call.Id).Wire();

    public static object Board(RestCall call)
    {
        // A missing page and page 0 both mean the first.
        long page = Math.Max(call.QueryNumber("page") ?? 1, 1), limit = call.Limit(otherwise: Seats);
        // All seats are loaded, because ranks are counted before the page is cut out.
        var seats = Standings(call, Find(call, call.Id));
        // With 50 seats, page 3 at a limit of 20 skips 40 and shows ranks 41 to 50, and (50 + 19)
        // / 20 makes 3 pages. Capping the skip at the number of seats keeps a huge page number
        // within an int and yields an empty page.
        return new
        {
            entries = seats.Select((seat, index) => new
            {
                rank = index + 1, score = seat.Score, metadata = Json(seat.Metadata),
                user_data = new
                {
                    id = seat.Account, username = seat.Username, displayName = seat.Name, avatar = seat.Avatar,
                    level = Profiles.LevelOf(seat.Experience),
                },
            }).Skip((int)Math.Min((page - 1) * limit, Seats)).Take((int)limit),
            pagination = new { page, limit, total = seats.Count, totalPages = (seats.Count + limit - 1) / limit },
        };
    }

    public static object Rank(RestCall call)
    {
        // Uses Find and not Playing, so the rank can still be read after the instance is over.
        var (seat, rank) = Own(call, Find(call, call.Id));
        return new { rank, score = seat.Score, type = "kings-cup", metadata = Json(seat.Metadata) };
    }

    /// <summary>A game is an instance joined; it is won by standing first, with points, once it is over for the player.</summary>
    public static object Stats(RestCall call)
    {
        // An account that has never joined has no record and gets zeros.
        var record = call.Db.Row<Record>($"""
            select last_score, last_metadata, last_played, best_score, best_metadata from cup_records where account = {call.Account}
            """) ?? new Record(0, "{}", null, 0, "{}");
        // The inner select must order seats as Standings does, or wins would disagree with the
        // ranks shown. An expired instance counts without having been completed, but a first place
        // with 0 points does not.
        var (played, won) = call.Db.Row<(int, int)>($"""
            select count(*), count(*) filter (where (completed or expires <= {call.Now}) and score > 0
                and account = (select account from cup_seats where cup = cups.id order by score desc, reached limit 1))
            from cup_seats join cups on id = cup where account = {call.Account}
            """);
        // The divisor is at least 1, so an account without games gets a rate of 0 and not NaN. One
        // win in four games gives 0.25.
        return new
        {
            lastScore = record.LastScore, bestScore = record.BestScore, gamesPlayed = played, gamesWon = won,
            winRate = (float)won / Math.Max(played, 1),
            lastPlayedAt = record.LastPlayed is { } last ? Calendar.Text(last) : "",
            lastMetadata = Json(record.LastMetadata), bestMetadata = Json(record.BestMetadata),
        };
    }

    static Cup Find(RestCall call, string id) => call.Db.Row<Cup>($"select * from cup_cards where id = {id}") ?? throw NotFound("No such instance");

    /// <summary>
    /// At most one row is expected, since Join adds a seat only when this finds none.
    /// </summary>
    static Cup? Current(RestCall call) => call.Db.Row<Cup>($"""
        select * from cup_cards where created <= {call.Now} and expires > {call.Now}
            and id in (select cup from cup_seats where account = {call.Account} and not completed)
        """);

    /// <summary>
    /// Without a seat, Own throws a 403 before the other tests. An instance is over at the very
    /// moment it expires, as in the queries above.
    /// </summary>
    static Cup Playing(RestCall call, string id)
    {
        var cup = Find(call, id);
        return !Own(call, cup).Seat.Completed && cup.Expires > call.Now ? cup : throw Conflict("This instance is over for you");
    }

    /// <summary>
    /// Of equal scores the one reached first leads: 70 points with order number 5 stand above 70
    /// with 9.
    /// </summary>
    static List<Seat> Standings(RestCall call, Cup cup) => call.Db.Rows<Seat>($"""
        select account, username, display_name, avatar, experience, score, metadata, completed from cup_seats join accounts on id = account
        where cup = {cup.Id} order by score desc, reached
        """);

    static (Seat Seat, int Rank) Own(RestCall call, Cup cup)
    {
        var seats = Standings(call, cup);
        int index = seats.FindIndex(seat => seat.Account == call.Account);
        return index >= 0 ? (seats[index], index + 1) : throw Forbidden("You have no seat in this instance");
    }
}
