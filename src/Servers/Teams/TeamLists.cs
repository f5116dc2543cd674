/*
 * Answers the requests that read teams: three lists and one team in detail. Ranked, Suggested and
 * Search query the view and hand their rows to List, which puts them in the form the game reads.
 * Detail looks its team up through Teams.Find, which may first pass the lead on, so the leader it
 * marks among the members is the present one. The lists and Rank share one order, score first and
 * then the lower `reached`, and must change together, or a team's place would contradict the list.
 */
namespace Tavolix.Servers;

/// <summary>Lists of teams, best first, and one team with its members.</summary>
static class TeamLists
{
    const int Suggestions = 20;

    sealed record Member(long Id, string Name, string Info, long Seen, int Level, int Helps);

    public static object Ranked(Call call) => List(call.Body.Country("cc") is { } country
        ? call.Db.Rows<Team>($"select * from team_cards where country = {country} order by score desc, reached limit {Call.MostRows}")
        : call.Db.Rows<Team>($"select * from team_cards order by score desc, reached limit {Call.MostRows}"));

    /// <summary>
    /// The inner query picks at random among the teams with room, and the outer one then sorts the
    /// few it picked.
    /// </summary>
    public static object Suggested(Call call) => List(call.Db.Rows<Team>($"""
        select * from team_cards
        where id in (
            select id from teams where members < size and level <= {call.Body.Number("lv") + TeamCommands.LevelGrace}
            order by random() limit {Suggestions})
        order by score desc, reached
        """));

    /// <summary>
    /// A search by instr takes the words literally, so that % and _ stand for themselves.
    /// </summary>
    public static object Search(Call call) => List(call.Db.Rows<Team>($"""
        select * from team_cards
        where id in (select id from teams where instr(folded_name, {Names.Fold(call.Body.AnyText("n", Fields.NameLength))}))
        order by score desc, reached limit {Call.MostRows}
        """));

    /// <summary>Team 0 is the sender's own; to have none is an answer and no refusal.</summary>
    public static object Detail(Call call)
    {
        long asked = call.Body.Number("cId", max: long.MaxValue);
        string? country = call.Body.Country("cc");
        // A sender without a team yields a null id, which equals no row's id, so Find returns null
        // for them as it does for an unknown team.
        if (Teams.Find(call, asked == 0 ? Teams.IdOf(call.Db, call.Sender) : asked) is not { } team)
            return asked == 0 ? new { mb = Array.Empty<object>(), rk = Call.Unranked } : throw new Refusal(Status.NoSuchTeam, "No such team");

        var members = call.Db.Rows<Member>($"""
            select id, name, info, seen, level, helps from members join players on id = player where team = {team.Id} order by level desc, reached
            """);
        return new
        {
            mb = members.Select(member => new
            {
                sc = member.Level, tH = member.Helps, mT = member.Id == team.Leader ? 1 : 0,
                id = member.Id.ToString(), n = member.Name, aTi = member.Seen, i = member.Info,
            }),
            cl = team.Wire(),
            rk = Rank(call.Db, team, country),
        };
    }

    static int Rank(Sql db, Team team, string? country)
    {
        // Counts the teams ahead and adds one. With scores 50, 40 (reached 3) and 40 (reached 7),
        // the last has two ahead of it and ranks third.
        if (country is null)
            return 1 + db.Row<int>($"select count(*) from teams where score >= {team.Score} and (score > {team.Score} or reached < {team.Reached})");
        if (!country.Equals(team.Country, StringComparison.OrdinalIgnoreCase)) return Call.Unranked;
        return 1 + db.Row<int>($"""
            select count(*) from teams where country = {country} and score >= {team.Score} and (score > {team.Score} or reached < {team.Reached})
            """);
    }

    static object List(List<Team> teams) => new { arr = teams.Select(team => team.Wire()) };
}
