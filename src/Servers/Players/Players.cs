using System.Globalization;
using System.Security.Cryptography;

namespace Tavolix.Servers;

/// <summary>What others see of a player: a row of the view `looks`.</summary>
/// <param name="Id">As text, the form it has on the wire.</param>
/// <param name="Info">Avatar, frame, purchases, level, win streak, name effect and badge, joined by "_".</param>
sealed record Looks(string Id, string Name, int Avatar, int Frame, int Badge, int Effect, string Info, string Country);

/// <summary>Registers players and keeps the one record of each, from which all rows on boards and in teams are drawn.</summary>
static class Players
{
    /// <summary>The game lets nobody choose a longer one.</summary>
    const int LongestName = 16;

    /// <summary>The answer also tells what the player has joined: their game forgets that when it is started on other servers.</summary>
    public static object Register(Call call)
    {
        string sent = call.Body.Text("id");
        byte[] device = Secrets.Hash(sent);
        // Games used to send the device's secret. Now they send its hash, which is what we have stored of it.
        byte[]? asBefore = sent.Length == 2 * device.Length && sent.All(char.IsAsciiHexDigit) ? Convert.FromHexString(sent) : null;
        long? id = call.Db.Row<long?>($"select id from players where device in ({device}, {asBefore})");
        while (id is null)
        {
            // The game reads ids as 32-bit numbers, and keeps the id 1 off the boards.
            int drawn = RandomNumberGenerator.GetInt32(2, int.MaxValue);
            if (call.Db.Run($"insert or ignore into players (id, device, seen) values ({drawn}, {device}, {call.Now})") == 1) id = drawn;
        }
        return new { nId = id, wk = WeeklyContest.JoinedWeek(call, id.Value), tt = TeamEvent.HasJoined(call.Db, id.Value) };
    }

    public static bool Exists(Sql db, long player) => db.Any($"select 1 from players where id = {player}");

    /// <summary>A sender has a device. So nobody can act as a resident.</summary>
    public static long SenderOf(Sql db, Fields body)
    {
        long sender = Call.PlayerId(body.AnyText("id"));
        return db.Any($"select 1 from players where id = {sender} and device is not null") ? sender : throw new Refusal(Status.NotYours, "Unknown player");
    }

    /// <summary>Records that the sender was here, and their info string if it is a new one.</summary>
    public static void Notice(Call call)
    {
        call.Db.Run($"update players set seen = {call.Now} where id = {call.Sender}");
        if ((call.Body.Name("i") ?? call.Body.Name("info")) is not { } info) return;
        if (call.Db.Run($"update players set info = {info} where id = {call.Sender} and info <> {info}") == 0) return;

        // Monthly rows show frame and badge, which the monthly score does not carry.
        long?[] parts =
            [.. info.Split('_').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out int n) && n >= -1 ? n : (long?)null)];
        if (parts is [>= 0 and var avatar, >= 0 and var frame, _, _, _, >= 0 and var effect, { } badge])
            Update(call, avatar: avatar, frame: frame, badge: badge, effect: effect);
    }

    /// <summary>Takes name and looks from the keys that the contests use for them.</summary>
    public static void UpdateFromContest(Call call) => Update(call, call.Body.Name("n"), call.Body.OptionalNumber("a"),
        call.Body.OptionalNumber("f"), call.Body.OptionalNumber("b", min: -1), call.Body.OptionalNumber("e"));

    /// <summary>What is null stays as it is. Too long a name is cut, since old saves may hold one.</summary>
    public static void Update(Call call, string? name = null, long? avatar = null, long? frame = null, long? badge = null, long? effect = null)
    {
        if (name?.Length > LongestName) name = name[..(char.IsHighSurrogate(name[LongestName - 1]) ? LongestName - 1 : LongestName)];
        call.Db.Run($"""
            update players set name = coalesce({name}, name), avatar = coalesce({avatar}, avatar), frame = coalesce({frame}, frame),
                badge = coalesce({badge}, badge), effect = coalesce({effect}, effect)
            where id = {call.Sender}
            """);
    }
}
