using static Tavolix.Servers.Calendar;

namespace Tavolix.Servers;

/// <summary>
/// The play of the made-up players. A resident's points are their pace times the time that has passed, so catching up on a month
/// costs no more than on a minute, and what a clock that was ahead has given them goes again. In a database without residents nothing
/// here changes a row.
/// </summary>
static class Residents
{
    /// <summary>Residents enter a contest with the points of this much play, so that no board opens on a column of zeros.</summary>
    const long HeadStart = 12 * Hour;
    const double MostPointsAWin = 3;

    public static void CatchUp(Sql db, long now)
    {
        if (!db.Any($"select 1 from residents")) return;
        // A clock that was once set ahead must not stop them until that day has come.
        long last = Math.Min(db.Row<long>($"select residents_at from meta"), now);

        Climb(db, now);
        for (int month = Math.Max(MonthOf(last), MonthOf(now) - MonthlyBoard.EarlierMonths); month <= MonthOf(now); month++)
            PlayMonth(db, month, now);
        for (long week = Math.Max(WeekOf(last), WeekOf(now) - 1); week <= WeekOf(now); week++) PlayWeek(db, week, now);
        ResidentMates.Act(db, last, now);
        PlayTeamEvents(db, now);
        db.Run($"update meta set residents_at = {now}");
    }

    /// <summary>Brings a weekly group to its full size: residents take the empty seats, and the weakest gives way to a player.</summary>
    public static void FillGroup(Sql db, long week, long group, long now)
    {
        int room = WeeklyContest.GroupSize - db.Row<int>($"select count(*) from week_seats where week_group = {group}");
        db.Run($"""
            delete from week_seats where week = {week} and player in (
                select player from week_seats join residents using (player) where week_group = {group} order by score limit {Math.Max(-room, 0)});
            insert into week_seats (week, player, week_group, reached)
            select {week}, player, {group}, {Order(db)} + number from residents r
            where not exists (select 1 from week_seats where week = {week} and player = r.player)
            order by (number * 7919 + {group} * 104729 + {week} * 31) % 1009 limit {Math.Max(room, 0)}
            """);
        PlayWeek(db, week, now);
    }

    /// <summary>
    /// Residents take part in each cycle that a player of their team has started. However many they are, their points end up between
    /// the league's second chest and its third, which takes the player's help. Only few residents, or a short cycle, fall below that.
    /// A start that is still to come is that of a clock which was ahead: such a cycle counts as a whole week.
    /// </summary>
    public static void PlayTeamEvents(Sql db, long now) => db.Run($"""
        insert into event_scores (player, team, score, reached, time)
        select player, team,
            cast(wins_a_day * (min({now}, ends) - started + {HeadStart}) * min({MostPointsAWin} / {Day},
                case league when 1 then 135 when 2 then 430 else 900 end
                    / sum(wins_a_day) over (partition by team) / (ends - started + {HeadStart})) as integer),
            {Order(db)} + number, min({now}, ends)
        from residents cross join members using (player) cross join (
            select team, iif(started <= {now}, started, ends - {Week}) as started, ends, league from event_cycles) using (team)
        where {now} < ends or player in (select player from event_scores)
        on conflict do update set score = excluded.score, reached = excluded.reached, time = excluded.time where excluded.score > score
        """);

    /// <summary>Levels, and all that shows them: the world board, the info string, the profile card and the team.</summary>
    static void Climb(Sql db, long now)
    {
        var changed = db.Rows<(long Player, int Number, int Level)>($"""
            select player, number, first_level + cast(wins_a_day * max({now} - since, 0) / {2 * Day} as integer) as level
            from residents left join world_scores using (player) where score is null or score <> level
            """);
        long order = Order(db);
        foreach (var (player, number, level) in changed)
            db.Run($"""
                replace into world_scores (player, country, score, reached, time)
                select id, country, {level}, {order + number}, {now} from players where id = {player};
                update players set info = concat_ws('_', avatar, frame, 0, {level}, {level % 7}, effect, badge) where id = {player};
                update members set level = {level}, reached = {order + number} where player = {player};
                replace into profiles (player, blob, version, app_version, platform)
                select id, json_object('level', {level}, 'avatar', avatar, 'avatarFrame', frame, 'name', name,
                    'gold', {level * 55}, 'TotalCoinEarn', {level * 55}, 'FirstTryWin', {level * (55 + number % 30) / 100},
                    'VurIdaWin', {level / 40}, 'LiftNServerClaim', {level / 12},
                    'HelpSend', {level / 4 + player % 9}, 'HelpRevive', {level / 6}), {level}, 10, 0
                from players where id = {player}
                """);
        if (changed.Count > 0)
            foreach (long team in db.Rows<long>($"select distinct team from residents cross join members using (player)")) Teams.Recount(db, team);

        // Each comes by on a rhythm of their own, between one and thirteen hours.
        db.Run($"update players set seen = {now} - {now} % ({Hour} + number * {2 * Minute}) from residents where id = player");
    }

    /// <summary>Each has good and bad months, so that the winners change.</summary>
    static void PlayMonth(Sql db, int month, long now)
    {
        long until = Math.Min(now, StartOfMonth(month + 1) - Second);
        db.Run($"""
            insert into month_scores (month, player, score, reached, time)
            select {month}, player,
                1 + cast(wins_a_day * (40 + (number + 1) * {month} * 7919 % 83) / 100 * {until - StartOfMonth(month)} / {Day} as integer),
                {Order(db)} + number, {until}
            from residents where true
            on conflict do update set score = excluded.score, reached = excluded.reached, time = excluded.time where excluded.score <> score
            """);
    }

    static void PlayWeek(Sql db, long week, long now) => db.Run($"""
        update week_seats set score = due.score, reached = {Order(db)} + number
        from (
            select r.player, number,
                cast(wins_a_day * (max({Math.Min(now, EndOfWeek(week))} - opened, 0) + {HeadStart}) / {Day} as integer) as score
            from residents r cross join week_seats s on s.week = {week} and s.player = r.player cross join week_groups g on g.id = week_group) as due
        where week = {week} and week_seats.player = due.player and week_seats.score <> due.score
        """);

    /// <summary>Takes one number for each resident; theirs is this plus their own.</summary>
    static long Order(Sql db) => db.NextInOrder(Settlement.Population);
}
