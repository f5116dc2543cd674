/*
 * Builds the data that the server load runs against, in a single batch of SQL handed to the
 * database as its `whenNew` step. The batch first draws a temporary table of players, then derives
 * the other tables from it, so that ids, levels, groups and teams agree with each other.
 * ServerLoad calls this before it starts the servers on the same folder, and picks its request ids
 * from the same range, `FirstId` up to `FirstId + players - 1`.
 */
using Tavolix.Servers;

namespace Tavolix.Bench;

/// <summary>Fills a server folder with players who are on every board, in teams of 25 with a chat, and have some mail.</summary>
static class CrowdedDatabase
{
    /// <summary>The players' ids count up from here.</summary>
    public const int FirstId = 1000;

    /// <summary>
    /// The random level (1 to 1522) and country are stored once in `crowd`; drawing them again in
    /// each insert would give a player different levels on different boards. Groups and teams come
    /// from `n` by whole division: player 37 has id 1037, week group 37 / 10 + 1 = 4 and team 37 /
    /// 25 + 1 = 2, led by n = 25. Each team is written with 25 members, so `players` has to be a
    /// multiple of 25.
    /// </summary>
    public static void Make(string folder, int players)
    {
        // Taken once, so that all rows share one moment, and `week_groups` and `week_seats` name
        // the same week.
        long now = TimeProvider.System.Now(), week = Calendar.WeekOf(now);
        // Most players have low scores, so ranks are long and ties many, as on a real board.
        using var database = new Database(folder, onFailure: Console.Error.WriteLine, whenNew: db => db.Run($"""
            create temp table crowd as
                with recursive numbers (n) as (select 0 union all select n + 1 from numbers where n + 1 < {players})
                select n, n + {FirstId} as id, 1 + abs(random() % 40) * abs(random() % 40) as level,
                    substr('usususdederufresvnjp', 1 + 2 * abs(random() % 10), 2) as country
                from numbers;
            update meta set sequence = {players};
            insert into players (id, device, name, info, country, seen, league)
                select id, randomblob(32), 'Player ' || id, '3_2_0_' || level || '_1_0_-1', country, {now}, 1 from crowd;
            insert into profiles select id, hex(zeroblob(150)), 1, 10, 0 from crowd;
            insert into world_scores select id, country, level, n, {now} from crowd;
            insert into month_scores
                select {Calendar.MonthOf(now)} - value, crowd.id, 1 + level / 8, n, {now} from json_each('[2,1,0]') cross join crowd;
            insert into week_groups select n / 10 + 1, {week}, 1, {now} from crowd where n % 10 = 0;
            insert into week_seats (week, player, week_group, score, reached) select {week}, id, n / 10 + 1, level / 40, n from crowd;
            insert into teams (id, name, folded_name, description, logo, country, size, level, founded, leader, members, reached)
                select n / 25 + 1, 'Team ' || n, 'TEAM ' || n, 'We grill every day', n % 12, country, 30, 20, {now}, id, 25, n + 1 from crowd
                where n % 25 = 0;
            insert into members (player, team, level, reached) select id, n / 25 + 1, level, n from crowd;
            update teams set score = (select sum(level) from members where team = teams.id);
            insert into chat_lines select n / 25 + 1, {now} - n - 1, id, 0, 'Who has a life to spare?' from crowd;
            insert into event_cycles select id, {now}, {now + Calendar.Day}, 2 from teams;
            insert into event_scores (player, team, score, reached, time) select id, n / 25 + 1, level / 50, n, {now} from crowd;
            insert into mails (id, receiver, sender, sender_name, sender_avatar, title, content, time)
                select hex(randomblob(16)), id, {FirstId}, 'Player', 1, 'Team Help', 'Player has sent you a life', {now} from crowd
            """));
    }
}
