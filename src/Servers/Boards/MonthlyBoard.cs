namespace Tavolix.Servers;

/// <summary>The board of the levels won in this month, and the winners of earlier months.</summary>
static class MonthlyBoard
{
    public const int EarlierMonths = 12;

    const int Podium = 3;
    const long SameWin = 5 * Calendar.Second;

    sealed record Entry(Looks Player, int Score, long Time);

    public static object Read(Call call)
    {
        int month = Calendar.MonthOf(call.Now);
        int first = call.Db.Row<int?>($"select min(month) from month_scores where month between {month - EarlierMonths} and {month}") ?? month;
        int? rank = call.Db.Row<int?>($"""
            select 1 + (select count(*) from month_scores where month = own.month and score > own.score)
                + (select count(*) from month_scores where month = own.month and score = own.score and reached < own.reached)
            from month_scores own where month = {month} and player = {call.Sender}
            """);
        return new
        {
            arr = Best(call.Db, month, Call.MostRows),
            // The game labels these by their position, so a month without players keeps its place.
            h = Enumerable.Range(0, month - first + 1).Select(back => Best(call.Db, month - back, Podium)).ToList(),
            rk = rank ?? Call.Unranked,
        };
    }

    /// <summary>
    /// The game does not send a win's monthly score while its weekly one is still on the way, so weekly points count here too. A
    /// monthly score that does follow them at once is for the same win, and adds nothing.
    /// </summary>
    public static object Score(Call call)
    {
        long points = call.Points;
        Players.UpdateFromContest(call);
        long sinceWeekly = call.Now - call.Db.Row<long>($"select weekly_sent from players where id = {call.Sender}");
        if (sinceWeekly is < 0 or > SameWin) Add(call, points);
        return Call.Done;
    }

    public static void AddWeeklyPoints(Call call)
    {
        call.Db.Run($"update players set weekly_sent = {call.Now} where id = {call.Sender}");
        Add(call, call.Points);
    }

    static void Add(Call call, long points) => call.Db.Run($"""
        insert into month_scores (month, player, score, reached, time)
        values ({Calendar.MonthOf(call.Now)}, {call.Sender}, {points}, {call.Db.NextInOrder()}, {call.Now})
        on conflict do update set score = score + excluded.score, reached = excluded.reached, time = excluded.time
        """);

    static IEnumerable<object> Best(Sql db, int month, int count) => db.Rows<Entry>($"""
        select looks.*, score, time from month_scores join looks on id = player where month = {month} order by score desc, reached limit {count}
        """).Select(entry => new
    {
        id = entry.Player.Id, n = entry.Player.Name, sc = entry.Score,
        a = entry.Player.Avatar, f = entry.Player.Frame, b = entry.Player.Badge, e = entry.Player.Effect,
        cc = entry.Player.Country, ti = entry.Time, mk = Calendar.MonthKey(month),
    });
}
