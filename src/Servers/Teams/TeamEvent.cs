namespace Tavolix.Servers;

/// <summary>The team event. Each team has its own cycle: points count until Friday night, then prizes are claimed during a pause.</summary>
static class TeamEvent
{
    const long Pause = 48 * Calendar.Hour;

    sealed record Cycle(long Team, long Ends, int League)
    {
        public long PauseEnds => Ends + Pause;
    }

    sealed record Entry(Looks Player, int Score, long Time, bool Claimed);

    /// <summary>Whether the player has joined with their present team, be it in an earlier cycle: the game joins each further one by itself.</summary>
    public static bool HasJoined(Sql db, long player) =>
        db.Any($"select player from event_scores where player = {player} union select player from event_veterans where player = {player}");

    public static object Join(Call call)
    {
        Players.Update(call, call.Body.Name("n"), call.Body.OptionalNumber("a"));
        var team = Teams.Own(call);
        if (CycleOf(call.Db, team.Id) is not { } cycle || call.Now >= cycle.PauseEnds) cycle = Start(call, team);
        // Whoever joins in the pause has won nothing, so their prize counts as claimed.
        call.Db.Run($"""
            insert or ignore into event_scores (player, team, reached, time, claimed)
            values ({call.Sender}, {team.Id}, {call.Db.NextInOrder()}, {call.Now}, {call.Now >= cycle.Ends})
            """);
        return Standings(call, cycle);
    }

    public static object Score(Call call)
    {
        long points = call.Points;
        var cycle = Joined(call);
        if (call.Now >= cycle.Ends) throw new Refusal(Status.Limit, "The cycle has ended");
        // The prize of whoever joins in the pause counts as claimed. The pause may have been a mistake of the clock, though: if the cycle
        // runs after all, their first points open the prize again.
        call.Db.Run($"""
            update event_scores set score = score + {points}, claimed = claimed and score > 0, reached = {call.Db.NextInOrder()}, time = {call.Now}
            where player = {call.Sender}
            """);
        return Standings(call, cycle);
    }

    public static object Claim(Call call)
    {
        var cycle = Joined(call);
        if (call.Now < cycle.Ends || call.Now >= cycle.PauseEnds) throw new Refusal(Status.Limit, "Prizes are claimed in the pause after a cycle");
        if (call.Db.Run($"update event_scores set claimed = true where player = {call.Sender} and not claimed") == 0)
            throw new Refusal(Status.Limit, "The prize is already claimed");
        return Standings(call, cycle);
    }

    /// <summary>
    /// Gives a cycle its right end when the clock was wrong. One that lasts beyond the coming Friday was started by a clock that was
    /// ahead, and now ends on that Friday. If the clock is behind at present, this shortens a sound cycle, whose end comes back once the
    /// clock is right.
    /// </summary>
    public static void MendEnds(Sql db, long now)
    {
        var wrong = db.Rows<(long Team, long Started)>($"""
            select team, started from event_cycles where ends > {Calendar.ComingFriday(now)} or started between ends and {now}
            """);
        foreach (var (team, started) in wrong)
            db.Run($"update event_cycles set ends = {Calendar.ComingFriday(Math.Min(started, now))} where team = {team}");
    }

    static Cycle? CycleOf(Sql db, long team) => db.Row<Cycle>($"select team, ends, league from event_cycles where team = {team}");

    static Cycle Joined(Call call) =>
        CycleOf(call.Db, Teams.OwnId(call)) is { } cycle && call.Db.Any($"select 1 from event_scores where player = {call.Sender}")
            ? cycle
            : throw new Refusal(Status.NotYours, "The event was not joined");

    /// <summary>The last cycle's rows go, and its unclaimed prizes with them.</summary>
    static Cycle Start(Call call, Team team)
    {
        var cycle = new Cycle(team.Id, Calendar.ComingFriday(call.Now), League: team.Members <= 10 ? 1 : team.Members <= 30 ? 2 : 3);
        call.Db.Run($"""
            insert or ignore into event_veterans select player from event_scores where team = {team.Id};
            delete from event_cycles where team = {team.Id};
            insert into event_cycles (team, started, ends, league) values ({team.Id}, {call.Now}, {cycle.Ends}, {cycle.League})
            """);
        Residents.PlayTeamEvents(call.Db, call.Now);
        return cycle;
    }

    static object Standings(Call call, Cycle cycle)
    {
        var entries = call.Db.Rows<Entry>($"""
            select looks.*, score, time, claimed from event_scores join looks on id = player where team = {cycle.Team} order by score desc, reached
            """);
        bool paused = call.Now >= cycle.Ends;
        // The number is the same in every team, so that changing teams opens no chest twice.
        long number = Calendar.WeekOf(cycle.Ends);
        return new
        {
            arr = entries.Select(entry => new
            {
                id = entry.Player.Id, n = entry.Player.Name, a = entry.Player.Avatar, cc = entry.Player.Country, sc = entry.Score,
                ti = entry.Time, cy = number, cl = entry.Claimed, cId = cycle.Team, i = entry.Player.Info,
            }),
            tE = paused ? 0 : cycle.Ends - call.Now,
            oc = paused,
            rk = entries.FindIndex(entry => entry.Player.Id == call.Sender.ToString()) + 1,
            tN = paused ? cycle.PauseEnds - call.Now : 0,
            m = cycle.League,
        };
    }
}
