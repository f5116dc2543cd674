/*
 * Records games from start to result. Start inserts a row without an end time, and Submit fills in
 * that time with the score, duration and data. The missing end time is what marks a game as open,
 * both for the check in Submit and for the status that Wire reports.
 */
namespace Tavolix.Servers;

/// <summary>A game is started, and its result is submitted once by the same account.</summary>
static class GameSessions
{
    sealed record Session(string Id, string Mode, string Settings, long Started, long? Ended);

    public static object Start(RestCall call)
    {
        var session = new Session(Secrets.NewId(), call.Body.Name("gameMode") ?? "", call.Body.Map("gameSettings"), call.Now, Ended: null);
        call.Db.Run($"""
            insert into game_sessions (id, account, mode, settings, started)
            values ({session.Id}, {call.Account}, {session.Mode}, {session.Settings}, {session.Started})
            """);
        return Wire(call, session);
    }

    public static object Submit(RestCall call)
    {
        var body = call.Body;
        string id = body.Text("gameId");
        long score = body.Number("score");
        long duration = body.OptionalNumber("duration") ?? 0;
        string data = body.Map("gameData");
        // The account is part of the search, so somebody else's game gets the same 404 as an
        // unknown one.
        var session = call.Db.Row<Session>($"""
            select id, mode, settings, started, ended from game_sessions where id = {id} and account = {call.Account}
            """) ?? throw RestCall.NotFound("You have no such game");
        // Keeps the first result: a second submission is refused before anything is written.
        if (session.Ended is not null) throw RestCall.Conflict("This game has its result");
        call.Db.Run($"update game_sessions set ended = {call.Now}, score = {score}, duration = {duration}, data = {data} where id = {id}");
        // The copy carries the time just stored, so the reply says "completed" without another
        // read.
        return Wire(call, session with { Ended = call.Now });
    }

    static object Wire(RestCall call, Session session) => new
    {
        id = session.Id, playerId = call.Account, gameMode = session.Mode, gameSettings = RestCall.Json(session.Settings),
        status = session.Ended is null ? "active" : "completed",
        startedAt = Calendar.Text(session.Started), endedAt = session.Ended is { } ended ? Calendar.Text(ended) : "",
    };
}
