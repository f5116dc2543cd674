namespace Tavolix.Servers;

/// <summary>A race of one week in small groups of one league. The first three may claim a prize in the week after.</summary>
static class WeeklyContest
{
    /// <summary>The game shows no more rows, and pins no own row below them.</summary>
    public const int GroupSize = 10;

    const int Leagues = 4, PrizePlaces = 3;

    sealed record Seat(Looks Player, int Score, bool Claimed, long Week, int League, long Group)
    {
        public object Wire() => new
        {
            id = Player.Id, n = Player.Name, sc = Score, a = Player.Avatar, f = Player.Frame, b = Player.Badge, e = Player.Effect,
            wk = Week, ti = Calendar.EndOfWeek(Week), cl = Claimed, lg = League, gr = Group, cc = Player.Country, i = Player.Info,
        };
    }

    /// <summary>The present week's number for a player who has ever joined, since that lasts; 0 for any other.</summary>
    public static long JoinedWeek(Call call, long player) =>
        call.Db.Any($"select 1 from players where id = {player} and league is not null") ? Calendar.WeekOf(call.Now) : 0;

    public static object Join(Call call)
    {
        Players.UpdateFromContest(call);
        call.Db.Run($"update players set league = {call.Body.Number("lg", min: 1, max: Leagues)} where id = {call.Sender}");
        long week = TakeSeat(call);
        var (current, previous) = (GroupOfSender(call, week), GroupOfSender(call, week - 1));
        return new
        {
            arr = current.Select(seat => seat.Wire()),
            pArr = previous.Select(seat => seat.Wire()),
            pRk = OpenPlace(call, previous),
            rk = Place(call, current),
        };
    }

    public static object Score(Call call)
    {
        long points = call.Points, week = TakeSeat(call);
        call.Db.Run($"""
            update week_seats set score = score + {points}, reached = {call.Db.NextInOrder()}
            where week = {week} and player = {call.Sender}
            """);
        MonthlyBoard.AddWeeklyPoints(call);
        return Call.Done;
    }

    public static object Claim(Call call)
    {
        long week = Calendar.WeekOf(call.Now) - 1;
        if (OpenPlace(call, GroupOfSender(call, week)) is 0 or > PrizePlaces) throw new Refusal(Status.Limit, "No prize is due");
        call.Db.Run($"update week_seats set claimed = true where week = {week} and player = {call.Sender}");
        return Call.Done;
    }

    /// <summary>Seats the sender for this week, unless they have a seat.</summary>
    /// <returns>The week.</returns>
    static long TakeSeat(Call call)
    {
        var db = call.Db;
        long week = Calendar.WeekOf(call.Now);
        if (db.Any($"select 1 from week_seats where week = {week} and player = {call.Sender}")) return week;

        long league = db.Row<long?>($"select league from players where id = {call.Sender}")
            ?? throw new Refusal(Status.NotYours, "The contest was never joined");
        // Residents do not count against the room: they give up their seats.
        long group = db.Row<long?>($"""
            select id from (select max(id) as id from week_groups where week = {week} and league = {league})
            where (select count(*) from week_seats where week_group = id and player not in (select player from residents)) < {GroupSize}
            """) ?? db.Row<long>($"insert into week_groups (week, league, opened) values ({week}, {league}, {call.Now}) returning id");
        db.Run($"insert into week_seats (week, player, week_group, reached) values ({week}, {call.Sender}, {group}, {db.NextInOrder()})");
        Residents.FillGroup(db, week, group, call.Now);
        return week;
    }

    static List<Seat> GroupOfSender(Call call, long week) => call.Db.Rows<Seat>($"""
        select looks.*, score, claimed, g.week, g.league, g.id
        from week_groups g join week_seats on week_group = g.id join looks on looks.id = player
        where g.id = (select week_group from week_seats where week = {week} and player = {call.Sender})
        order by score desc, reached
        """);

    /// <summary>0 for who is not in the group.</summary>
    static int Place(Call call, List<Seat> group) => group.FindIndex(seat => seat.Player.Id == call.Sender.ToString()) + 1;

    /// <summary>0 without points, and 0 once claimed: the game shows last week for as long as it is told a place.</summary>
    static int OpenPlace(Call call, List<Seat> group) =>
        Place(call, group) is > 0 and var place && group[place - 1] is { Score: > 0, Claimed: false } ? place : 0;
}
