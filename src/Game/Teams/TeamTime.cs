namespace Tavolix.Teams;

/// <summary>Moments and spans as the team screens write them. Moments are Unix milliseconds, and so in UTC.</summary>
public static class TeamTime
{
    const int AgoText = 141, JustNow = 1443;

    public static long Now => Time.Device.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>"3h ago", or "Just Now" within ten seconds.</summary>
    public static string GetTimeAgoString(long moment) => ((Now - moment) / 1000) switch
    {
        < 10 => Kit.Text(JustNow),
        < 60 and var seconds => Ago($"{seconds}s"),
        < 3600 and var seconds => Ago($"{seconds / 60}m"),
        < 86400 and var seconds => Ago($"{seconds / 3600}h"),
        var seconds => Ago($"{seconds / 86400}d"),
    };

    public static string Left(long milliseconds) => Countdown.Spaced(TimeSpan.FromMilliseconds(milliseconds));

    static string Ago(string span) => $"{span} {Kit.Text(AgoText)}";
}
