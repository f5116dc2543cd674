namespace Tavolix.Servers;

/// <summary>Team mates ask for lives and give them, one each. A given life waits until it is claimed, in whatever team.</summary>
static class Lives
{
    public const int PerRequest = 5;

    /// <summary>
    /// How long a request is open, and how long its asker waits for the next. What is stored to last longer comes from a clock that
    /// was ahead, and counts as over.
    /// </summary>
    public const long Period = 4 * Calendar.Hour;

    sealed record Request(string Id, long Asker, string Name, string Info, long Time, int Given, bool Answered);

    public static object Ask(Call call)
    {
        long team = Teams.OwnId(call);
        if (NextAsk(call) != 0) throw new Refusal(Status.Limit, "It is too soon to ask again");
        Open(call.Db, team, call.Sender, call.Now);
        return Call.Done;
    }

    public static object Requests(Call call)
    {
        var (skip, limit) = call.Page();
        return new { arr = OpenRequests(call, Teams.OwnId(call), skip, limit), nA = NextAsk(call) };
    }

    public static object Give(Call call)
    {
        string id = call.Body.AnyText("rId");
        long team = Teams.OwnId(call);
        var request = RequestsOf(call, team, skip: 0, Call.MostRows).Find(open => open.Id == id && open.Asker != call.Sender)
            ?? throw new Refusal(Status.NotYours, "No team mate has this request open");
        if (!CanGive(call, request)) throw new Refusal(Status.Limit, "The request takes no further life from you");
        Hand(call.Db, id, call.Sender, call.Now);
        return Call.Done;
    }

    public static object Waiting(Call call)
    {
        var (skip, limit) = call.Page();
        var lives = call.Db.Rows<(string Id, string Giver, string Name, long Time)>($"""
            select lives.id, giver, name, time from lives join players on players.id = giver
            where receiver = {call.Sender} and claimed = false order by time desc, lives.rowid desc limit {limit} offset {skip}
            """);
        return new { arr = lives.Select(life => new { ti = life.Time, id = life.Giver, rId = life.Id, n = life.Name }) };
    }

    public static object Claim(Call call)
    {
        string id = call.Body.AnyText("rId");
        bool claimed = call.Db.Row<bool?>($"select claimed from lives where id = {id} and receiver = {call.Sender}")
            ?? throw new Refusal(Status.NotYours, "No such life was given to you");
        if (claimed) throw new Refusal(Status.Limit, "This life is already claimed");
        call.Db.Run($"update lives set claimed = true where id = {id}");
        return Call.Done;
    }

    /// <summary>The moment from which the sender may ask again; 0 when they may now.</summary>
    public static long NextAsk(Call call) => call.Db.Row<long>($"""
        select may_ask from players where id = {call.Sender} and may_ask > {call.Now} and may_ask <= {call.Now + Period}
        """);

    public static IEnumerable<object> OpenRequests(Call call, long team, long skip, long limit) =>
        RequestsOf(call, team, skip, limit).Select(request => new
        {
            c = request.Given, s = PerRequest, ti = request.Time, avl = CanGive(call, request),
            id = request.Asker.ToString(), rId = request.Id, n = request.Name, i = request.Info,
        });

    /// <summary>Opens a request in place of the asker's last one, which a clock that was ahead may have left to open again.</summary>
    public static void Open(Sql db, long team, long asker, long now) => db.Run($"""
        delete from life_requests where player = {asker};
        insert into life_requests (id, player, team, time, closes)
        values ({Secrets.NewId()}, {asker}, {team}, {Teams.Stamp(db, team, now)}, {now + Period});
        update players set may_ask = {now + Period} where id = {asker}
        """);

    /// <summary>Stores a life for the asker, and counts it for the giver and their team.</summary>
    public static void Hand(Sql db, string request, long giver, long now) => db.Run($"""
        insert into lives (id, request, giver, receiver, time)
        select {Secrets.NewId()}, id, {giver}, player, {now} from life_requests where id = {request};
        update members set helps = helps + 1 where player = {giver};
        update teams set helps = helps + 1 where id = (select team from members where player = {giver})
        """);

    static bool CanGive(Call call, Request request) => request.Asker != call.Sender && !request.Answered && request.Given < PerRequest;

    static List<Request> RequestsOf(Call call, long team, long skip, long limit) => call.Db.Rows<Request>($"""
        select r.id, player, name, info, time,
            (select count(*) from lives where request = r.id), exists (select 1 from lives where request = r.id and giver = {call.Sender})
        from life_requests r join players on players.id = player
        where team = {team} and closes > {call.Now} and closes <= {call.Now + Period} order by time desc limit {limit} offset {skip}
        """);
}
