/*
 * Turns HTTP requests into calls of handlers, and their results or refusals into answers. Map
 * registers the routes table, the auth paths and the fallbacks. A route from the table goes
 * through SignedIn, which finds the account, reads the body and runs the handler in one database
 * transaction. Auth paths get no transaction here, since Auth is given the database itself. Answer
 * wraps both kinds and turns BadValue and Refusal into HTTP statuses.
 */
namespace Tavolix.Servers;

/// <summary>Every REST path. The token is checked before anything else, and a refusal is an HTTP status of 400 or above.</summary>
sealed class RestEndpoints(Database database, TimeProvider clock)
{
    const string Prefix = "/api/v1";
    const int LongestBody = 1024 * 1024;

    /// <summary>
    /// The method also chooses the connection: GET handlers run through Database.Read, whose
    /// connections are query_only, so a handler that writes must not be listed under GET. The order
    /// of the entries does not matter, as routing prefers a literal segment: /clan/search is not
    /// taken for a clan with the id "search".
    /// </summary>
    static readonly (string Method, string Path, Func<RestCall, object> Run)[] routes =
    [
        ("GET", "/player/save", Saves.Load),
        ("POST", "/player/save", Saves.Store),
        ("DELETE", "/player/{id}", Profiles.Delete),
        ("GET", "/player/profile", Profiles.Read),
        ("PUT", "/player/profile", Profiles.Update),
        ("GET", "/player/stats", Profiles.Read),
        ("POST", "/player/coins", Profiles.AddCoins),
        ("POST", "/player/gems", Profiles.AddGems),
        ("POST", "/player/score", Profiles.AddScore),
        ("POST", "/player/experience", Profiles.AddExperience),

        ("GET", "/leaderboard", ScoreBoards.Page),
        ("GET", "/leaderboard/top", ScoreBoards.Top),
        ("GET", "/leaderboard/rank", ScoreBoards.Rank),
        ("POST", "/leaderboard/update", ScoreBoards.Update),
        ("POST", "/game/start", GameSessions.Start),
        ("POST", "/game/submit-result", GameSessions.Submit),

        ("POST", "/clan", Clans.Create),
        ("POST", "/clan/join", Clans.Join),
        ("POST", "/clan/leave", Clans.Leave),
        ("GET", "/clan/search", Clans.Search),
        ("GET", "/clan/{id}", Clans.Read),
        ("PUT", "/clan/{id}", Clans.Update),
        ("GET", "/clan/{id}/members", Clans.Members),
        ("POST", "/clan/{id}/kick", Clans.Kick),
        ("POST", "/clan/{id}/promote", Clans.Promote),

        ("POST", "/kings-cup/join", Cups.Join),
        ("POST", "/kings-cup/update-score", Cups.Score),
        ("POST", "/kings-cup/reset/{id}", Cups.Reset),
        ("POST", "/kings-cup/complete-current", Cups.Complete),
        ("GET", "/kings-cup/instances", Cups.Running),
        ("GET", "/kings-cup/instance/{id}", Cups.Read),
        ("GET", "/kings-cup/leaderboard/{id}", Cups.Board),
        ("GET", "/kings-cup/rank/{id}", Cups.Rank),
        ("GET", "/kings-cup/stats", Cups.Stats),
    ];

    public void Map(WebApplication web)
    {
        web.MapGet("/health", http => Envelope.Answer(http, new { status = "ok", database = database.Id }));

        var auth = new Auth(database, clock);
        web.MapPost($"{Prefix}/auth/external-login", Open(auth.ExternalLogin));
        web.MapPost($"{Prefix}/auth/register", Open(auth.Register));
        web.MapPost($"{Prefix}/auth/login", Open(auth.Login));
        web.MapPost($"{Prefix}/auth/refresh", Open(auth.Refresh));
        // Arguments are evaluated from left to right, so a refused token ends the call before the
        // body is read.
        web.MapPost($"{Prefix}/auth/change-password",
            Answer(async http => await auth.ChangePassword(AccountOf(http), TokenOf(http), await BodyOf(http))));

        foreach (var (method, path, run) in routes) web.MapMethods(Prefix + path, [method], SignedIn(run));
        // The client knows this one path without the prefix.
        web.MapPost("/player/experience", SignedIn(Profiles.AddExperience));

        // Through SignedIn, a request with a refused token gets that refusal, and only a signed-in
        // one learns that the path does not exist.
        web.MapFallback($"{Prefix}/{{**path}}", SignedIn(_ => throw RestCall.NotFound("No such path")));
        web.MapFallback("/{**path}", http => Envelope.Refuse(http, StatusCodes.Status404NotFound, "No such path"));
    }

    static RequestDelegate Open(Func<Fields, Task<object>> run) => Answer(async http => await run(await BodyOf(http)));

    RequestDelegate SignedIn(Func<RestCall, object> run) => Answer(async http =>
    {
        string account = AccountOf(http);
        var body = await BodyOf(http);
        // The clock is read when the transaction runs, so a write that waited in the queue carries
        // the time of its own turn. The body is parsed before that, so a slow upload does not hold
        // up the writer.
        object Run(Sql db) => run(new RestCall(db, http.Request, body, clock.Now(), account));
        return HttpMethods.IsGet(http.Request.Method) ? database.Read(Run) : await database.Write(Run);
    });

    /// <summary>
    /// The handler finishes before an answer is begun, so a refusal can still set the status. Its
    /// code is passed on unchanged, so handlers reached from here must throw a Refusal whose code
    /// is an HTTP status. Other exceptions pass through.
    /// </summary>
    static RequestDelegate Answer(Func<HttpContext, Task<object>> run) => async http =>
    {
        try { await Envelope.Answer(http, await run(http)); }
        catch (BadValue bad) { await Envelope.Refuse(http, StatusCodes.Status400BadRequest, bad.Message); }
        catch (Refusal refusal) { await Envelope.Refuse(http, refusal.Code, refusal.Message); }
    };

    /// <summary>The client sends no body where it has nothing to say.</summary>
    static async Task<Fields> BodyOf(HttpContext http) => Fields.Parse(await http.ReadBody(LongestBody) is { Length: > 0 } body ? body : "{}"u8);

    string AccountOf(HttpContext http) => database.Read(db => Logins.AccountOf(db, TokenOf(http), clock.Now()));

    static string TokenOf(HttpContext http)
    {
        const string scheme = "Bearer ";
        string header = http.Request.Headers.Authorization.ToString();
        // "bearer abc" gives "abc"; a missing header or another scheme gives an empty token, which
        // goes through the same lookup.
        return header.StartsWith(scheme, StringComparison.OrdinalIgnoreCase) ? header[scheme.Length..] : "";
    }
}
