namespace Tavolix.Server;

/// <summary>What a player may be called. The profile's form sees to it; what comes from the servers may be anything.</summary>
public static class PlayerName
{
    const int Shortest = 2, Longest = 16;

    public static bool IsAllowed(string name) => name.Length is >= Shortest and <= Longest && !name.Any(char.IsControl);

    /// <summary>Shortens a name that is too long. The "…" at its end still makes it longer than allowed: it is only to be shown.</summary>
    public static string Cut(string name) =>
        name.Length <= Longest ? name : $"{name[..(char.IsHighSurrogate(name[Longest - 1]) ? Longest + 1 : Longest)]}…";
}
