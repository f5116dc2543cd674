namespace Tavolix.Servers;

enum LineKind { Said, Joined, Left, Removed }

/// <summary>A team's chat: what members say, and who came and went.</summary>
static class Chat
{
    const int LineLength = 50, KeptLines = 500;

    sealed record Line(string Player, string Name, string Info, string Text, int Kind, long Time);

    /// <summary>A page of lines counted from the newest, and the open requests for lives.</summary>
    public static object Read(Call call)
    {
        var (skip, limit) = call.Page();
        long team = Teams.OwnId(call);
        var lines = call.Db.Rows<Line>($"""
            select id, name, info, text, kind, time from chat_lines join players on id = player
            where team = {team} order by time desc limit {limit} offset {skip}
            """);
        return new
        {
            arr = lines.Select(line =>
                new { t = line.Text, ty = line.Kind, ti = line.Time, id = line.Player, n = line.Name, cId = team, i = line.Info }),
            arrH = Lives.OpenRequests(call, team, skip: 0, Call.MostRows),
            nA = Lives.NextAsk(call),
        };
    }

    public static object Say(Call call)
    {
        string text = call.Body.Text("t", LineLength);
        Write(call.Db, Teams.OwnId(call), call.Sender, LineKind.Said, text, call.Now);
        return Call.Done;
    }

    /// <summary>
    /// Adds a line, and deletes the oldest ones. Those that tell of a removed member stay for good: they keep the residents away.
    /// </summary>
    public static void Write(Sql db, long team, long player, LineKind kind, string text, long now) => db.Run($"""
        insert into chat_lines (team, time, player, kind, text) values ({team}, {Teams.Stamp(db, team, now)}, {player}, {(int)kind}, {text});
        delete from chat_lines
        where team = {team} and kind <> {(int)LineKind.Removed}
            and time <= (select time from chat_lines where team = {team} order by time desc limit 1 offset {KeptLines})
        """);
}
