namespace Tavolix.Servers;

/// <summary>The small copy of a profile that other players see on its card. It is kept as sent, unread.</summary>
static class ProfileCopies
{
    /// <summary>Several times what the game writes.</summary>
    const int LongestBlob = 2000;

    sealed record Copy(string Blob, long Version, string AppVersion, int Platform);

    public static object Load(Call call)
    {
        long player = Call.PlayerId(call.Body.AnyText("id"));
        var copy = call.Db.Row<Copy>($"select blob, version, app_version, platform from profiles where player = {player}");
        return copy is null ? Call.Done : new { d = copy.Blob, aV = copy.AppVersion, vrs = copy.Version, pl = copy.Platform };
    }

    /// <summary>The last write wins, even with a lower version: restoring a cloud save lowers it.</summary>
    public static object Save(Call call)
    {
        var body = call.Body;
        call.Db.Run($"""
            replace into profiles (player, blob, version, app_version, platform)
            values ({call.Sender}, {body.Text("d", LongestBlob)}, {body.Number("vrs", max: long.MaxValue)},
                {body.OptionalNumber("aV") ?? 0}, {body.OptionalNumber("pl") ?? 0})
            """);
        return Call.Done;
    }
}
