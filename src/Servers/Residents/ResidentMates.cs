using static Tavolix.Servers.Calendar;

namespace Tavolix.Servers;

/// <summary>Residents as team mates: they join the teams that players found, give lives and ask for some. They never write in the chat.</summary>
static class ResidentMates
{
    /// <summary>Residents stop joining at this many members, which leaves the rest of a team to players.</summary>
    const int Company = 8;

    const long BetweenJoins = 3 * Minute, BetweenLives = 2 * Minute;

    public static void Act(Sql db, long last, long now)
    {
        JoinYoungTeams(db, now);
        GiveLives(db, last, now);
        AskForLives(db, now);
    }

    /// <summary>Where the leader has removed somebody, nobody comes: a team can only be disbanded when it is empty.</summary>
    static void JoinYoungTeams(Sql db, long now)
    {
        var teams = db.Rows<Team>($"""
            select * from team_cards where members < {Company}
                and not exists (select 1 from chat_lines where team = team_cards.id and kind = {(int)LineKind.Removed})
            order by id desc limit 20
            """);
        foreach (var team in teams)
        {
            // A team from the future was founded while the clock was ahead. Nobody knows its age, so it gets its whole company at once.
            long joined = team.Founded > now ? Company : Math.Min(1 + (now - team.Founded) / BetweenJoins, Company);
            long due = joined - team.Members;
            var newcomers = db.Rows<(long Player, int Level)>($"""
                select player, score from residents cross join world_scores using (player)
                where score >= max({team.Level}, 20) and player not in (select player from members) order by number limit {Math.Max(due, 0)}
                """);
            foreach (var (player, level) in newcomers)
            {
                Teams.Add(db, team.Id, player, level);
                Chat.Write(db, team.Id, player, LineKind.Joined, "", now);
            }
        }
    }

    /// <summary>One life every few minutes. A request that has closed since the last time still gets the lives that were due.</summary>
    static void GiveLives(Sql db, long last, long now)
    {
        // The stored time only orders the chat: it may be too late, since no line comes before an earlier one. The end is exact.
        var requests = db.Rows<(string Id, long Team, long Time, int Given)>($"""
            select id, team, closes - {Lives.Period}, (select count(*) from lives where request = life_requests.id) from life_requests
            where team in (select team from residents cross join members using (player))
                and closes > {last} and closes <= {now + Lives.Period} and player not in (select player from residents)
            """);
        foreach (var (id, team, time, given) in requests)
        {
            long due = Math.Min((now - time) / BetweenLives, Lives.PerRequest) - given;
            var givers = db.Rows<long>($"""
                select player from members join residents using (player)
                where team = {team} and player not in (select giver from lives where request = {id})
                order by (number + 1) * {time % 1000 + 1} % 1009 limit {Math.Max(due, 0)}
                """);
            foreach (var (index, giver) in givers.Index()) Lives.Hand(db, id, giver, time + (given + index + 1) * BetweenLives);
        }
    }

    /// <summary>A team with a player in it always has one resident's request open, so that there is somebody to help.</summary>
    static void AskForLives(Sql db, long now)
    {
        var askers = db.Rows<(long Team, long Player, long)>($"""
            select team, player, min(may_ask) from residents cross join members m using (player) cross join players on id = player
            where may_ask <= {now} or may_ask > {now + Lives.Period} group by team
            having exists (select 1 from members where team = m.team and player not in (select player from residents))
                and not exists (
                    select 1 from life_requests join residents using (player)
                    where team = m.team and closes > {now} and closes <= {now + Lives.Period})
            """);
        foreach (var (team, player, _) in askers) Lives.Open(db, team, player, now);
        db.Run($"update lives set claimed = true where claimed = false and receiver in (select player from residents)");
    }
}
