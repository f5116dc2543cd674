/*
 * Carries out the changes a player can make to a team or to their own place in it. Each command
 * reads its fields, checks the sender's standing through Teams, throws a Refusal if a rule is
 * broken, and then changes the tables and, where members come or go by Join, Leave or Kick, the
 * chat. Checks rely on what was just read, so a command and its checks belong in one write
 * transaction, which also undoes earlier updates when a refusal is thrown.
 */
namespace Tavolix.Servers;

/// <summary>Founding, joining, leaving and leading a team. All teams are open and have exactly one leader.</summary>
static class TeamCommands
{
    /// <summary>The game lets a player join from one level below the team's.</summary>
    public const int LevelGrace = 1;

    /// <summary>Just inside the 60 s that the game counts itself, so that it never offers a join that is refused.</summary>
    const long WaitAfterLeaving = 55 * Calendar.Second;

    static readonly object done = new { msg = "OK" };

    public static object Create(Call call)
    {
        var db = call.Db;
        var body = call.Body;
        string name = body.Text("n", min: 3, max: 15), description = body.Text("des", max: 40);
        // The two levels differ: "lv" is what the team asks of those who join, and "sc" is the
        // founder's own, stored with their membership.
        long size = body.Number("s"), logo = body.Number("a"), required = Level(call, "lv"), level = Level(call, "sc");
        if (size is not (20 or 30 or 40 or 50)) throw Fields.Bad("s");
        Players.Update(call, body.Name("uN"));
        RefuseMember(call);
        // Folded names are compared, so "Lions" is refused when "LIONS" exists.
        if (db.Any($"select 1 from teams where folded_name = {Names.Fold(name)}")) throw new Refusal(Status.NameTaken, "This name is taken");

        long id = db.Row<long>($"""
            insert into teams (name, folded_name, description, logo, country, size, level, founded, leader)
            values ({name}, {Names.Fold(name)}, {description}, {logo}, 'US', {size}, {required}, {call.Now}, {call.Sender}) returning id
            """);
        Teams.Add(db, id, call.Sender, level);
        return new { cl = Teams.Own(call).Wire(), stt = Status.Success };
    }

    public static object Edit(Call call)
    {
        var body = call.Body;
        // All holes are evaluated before the statement runs, so a bad field or a sender who leads
        // no team stops the edit with nothing changed. Without a country the stored one stays.
        call.Db.Run($"""
            update teams set logo = {body.Number("a")}, country = coalesce({body.Country("cc")}, country),
                description = {body.AnyText("des", max: 200)}, level = {Level(call, "lv")}
            where id = {Teams.Led(call).Id}
            """);
        return done;
    }

    public static object Join(Call call)
    {
        // The explicit maximum lets any positive 64-bit team id through.
        long id = call.Body.Number("cId", max: long.MaxValue), level = Level(call, "sc");
        Players.Update(call, call.Body.Name("n"));
        RefuseMember(call);
        var team = Teams.Find(call, id) ?? throw new Refusal(Status.NoSuchTeam, "No such team");
        // A longer wait was stored by a clock that was ahead.
        if (call.Db.Any($"select 1 from players where id = {call.Sender} and may_join > {call.Now} and may_join <= {call.Now + WaitAfterLeaving}"))
            throw new Refusal(Status.JustLeft, "You have just left a team");
        // For a team of level 20, a player of level 19 may join and one of level 18 may not.
        if (level + LevelGrace < team.Level) throw new Refusal(Status.NotAllowed, "Your level is too low");
        // The count was read before the sender is added, so a team of 50 takes its last member at
        // 49.
        if (team.Members >= team.Size) throw new Refusal(Status.Full, "The team is full");

        Teams.Add(call.Db, id, call.Sender, level);
        Chat.Write(call.Db, id, call.Sender, LineKind.Joined, "", call.Now);
        return new { cId = id, stt = Status.Success };
    }

    public static object Leave(Call call)
    {
        var team = Teams.Own(call);
        // Otherwise the team would be left without a leader. A leader hands over first, or
        // disbands the team when alone.
        if (team.Leader == call.Sender) throw new Refusal(Status.IsLeader, "The leader cannot leave");
        Teams.Remove(call.Db, team.Id, call.Sender);
        // Join refuses while this moment lies ahead: 54 s after leaving it still does, at 55 s no
        // longer.
        call.Db.Run($"update players set may_join = {call.Now + WaitAfterLeaving} where id = {call.Sender}");
        Chat.Write(call.Db, team.Id, call.Sender, LineKind.Left, "", call.Now);
        return done;
    }

    public static object Disband(Call call)
    {
        var team = Teams.Led(call);
        if (team.Members > 1) throw new Refusal(Status.NotEmpty, "The team has other members");
        // Only the team's row is deleted by name; Sql turns foreign keys on, so rows that refer to
        // it follow the delete rules of the schema.
        call.Db.Run($"delete from teams where id = {team.Id}");
        return new { stt = Status.Success };
    }

    public static object Kick(Call call)
    {
        var (team, member) = OtherMember(call);
        Teams.Remove(call.Db, team, member);
        // The line is stored under the leader who removed the member, so the member's name has to
        // go into the text. It stays as it was then, even if the player is renamed.
        Chat.Write(call.Db, team, call.Sender, LineKind.Removed, call.Db.Row<string>($"select name from players where id = {member}")!, call.Now);
        return done;
    }

    public static object HandOver(Call call)
    {
        var (team, member) = OtherMember(call);
        // The former leader stays a member, and can leave from now on.
        call.Db.Run($"update teams set leader = {member} where id = {team}");
        return done;
    }

    public static object ReportLevel(Call call)
    {
        long level = Level(call, "sc");
        Players.Update(call, call.Body.Name("n"));
        long team = Teams.OwnId(call);
        // Reporting the stored level again matches no row, so reached keeps its earlier place in
        // the order and the recount is skipped. Any other level counts as a change, a lower one
        // too.
        int changed = call.Db.Run($"""
            update members set level = {level}, reached = {call.Db.NextInOrder()} where player = {call.Sender} and level <> {level}
            """);
        if (changed > 0) Teams.Recount(call.Db, team);
        return done;
    }

    static long Level(Call call, string key) => call.Body.Number(key, max: Teams.HighestLevel);

    static void RefuseMember(Call call)
    {
        if (Teams.IdOf(call.Db, call.Sender) is not null) throw new Refusal(Status.InTeam, "You are in a team already");
    }

    /// <summary>The team that the sender leads, and the other member of it whom the request names.</summary>
    static (long Team, long Member) OtherMember(Call call)
    {
        long member = Call.PlayerId(call.Body.AnyText("tId")), team = Teams.Led(call).Id;
        // IdOf gives null for a player without a team, which differs from any team id and is
        // refused as well. Excluding the sender keeps leaders from removing themselves through
        // Kick.
        if (member == call.Sender || Teams.IdOf(call.Db, member) != team)
            throw new Refusal(Status.NotAllowed, "That is no other member of your team");
        return (team, member);
    }
}
