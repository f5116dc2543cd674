/*
 * Keeps scores by type, clan and account, and works out ranks when asked instead of storing them.
 * Update inserts or improves the caller's row, while Page, Top and Rank only read. Page numbers
 * the sorted rows, whereas Own counts the rows ahead of the caller's, so the two must keep the
 * same order: higher score first, then lower reached.
 */
namespace Tavolix.Servers;

/// <summary>Boards of accounts: one for any type, for everyone or for one clan. A player's best score counts.</summary>
static class ScoreBoards
{
    const string DefaultType = "global";

    /// <param name="Clan">Empty on a board for everyone.</param>
    sealed record Board(string Type, string Clan);

    /// <summary>
    /// RowReader fills the constructor by position, so both selects must list their columns in this
    /// order.
    /// </summary>
    sealed record Entry(string Id, string Account, string Name, int Score, long Reached, long Created, long Updated)
    {
        public object Wire(Board board, long rank) => new
        {
            id = Id, playerId = Account, playerName = Name, score = Score, type = board.Type, clanId = board.Clan == "" ? null : board.Clan, rank,
            createdAt = Calendar.Text(Created), updatedAt = Calendar.Text(Updated),
        };
    }

    public static object Page(RestCall call) => Page(call, call.Limit(otherwise: 100), call.Offset);

    public static object Top(RestCall call) => Page(call, call.Limit(otherwise: 10), offset: 0);

    public static object Rank(RestCall call)
    {
        var board = Asked(call);
        var (entry, rank) = Own(call, board);
        int totalPlayers = call.Db.Row<int>($"select count(*) from board_entries where type = {board.Type} and clan = {board.Clan}");
        return new { rank, totalPlayers, playerEntry = entry.Wire(board, rank) };
    }

    public static object Update(RestCall call)
    {
        var board = new Board(call.Body.Name("type") ?? DefaultType, call.Body.Name("clanId") ?? "");
        long score = call.Body.Number("score");
        if (board.Clan != "" && Clans.IdOf(call.Db, call.Account) != board.Clan) throw RestCall.Forbidden("You are not in this clan");
        // An equal or lower score changes nothing, not even reached, so repeating a score does not
        // cost a player their place among equals. The number taken from NextInOrder is then
        // unused, which only leaves a gap. An improved row keeps its id and created.
        call.Db.Run($"""
            insert into board_entries (type, clan, account, id, score, reached, created, updated)
            values ({board.Type}, {board.Clan}, {call.Account}, {Secrets.NewId()}, {score}, {call.Db.NextInOrder()}, {call.Now}, {call.Now})
            on conflict do update set score = excluded.score, reached = excluded.reached, updated = excluded.updated where excluded.score > score
            """);
        var (entry, rank) = Own(call, board);
        return entry.Wire(board, rank);
    }

    static Board Asked(RestCall call) => new(call.Query("type") ?? DefaultType, call.Query("clanId") ?? "");

    static object Page(RestCall call, long limit, long offset)
    {
        var board = Asked(call);
        // Ranks count from the top of the board, not of the page: with offset 20 the first row
        // gets rank 21.
        return call.Db.Rows<Entry>($"""
            select e.id, account, display_name, score, reached, e.created, e.updated from board_entries e join accounts on accounts.id = account
            where type = {board.Type} and clan = {board.Clan} order by score desc, reached limit {limit} offset {offset}
            """).Select((entry, index) => entry.Wire(board, offset + index + 1));
    }

    static (Entry, int Rank) Own(RestCall call, Board board)
    {
        var own = call.Db.Row<Entry>($"""
            select e.id, account, display_name, score, reached, e.created, e.updated from board_entries e join accounts on accounts.id = account
            where type = {board.Type} and clan = {board.Clan} and account = {call.Account}
            """) ?? throw RestCall.NotFound("You are not on this board");
        // One more than the rows ahead. With (score, reached) of (90, 4), (80, 5) and an own row
        // of (80, 9), two rows are ahead and the rank is 3. The score >= condition changes no
        // result; it gives the query a plain lower bound.
        return (own, 1 + call.Db.Row<int>($"""
            select count(*) from board_entries
            where type = {board.Type} and clan = {board.Clan} and score >= {own.Score} and (score > {own.Score} or reached < {own.Reached})
            """));
    }
}
