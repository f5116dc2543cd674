namespace Tavolix.Servers;

/// <summary>The statuses with which a game command is answered.</summary>
static class Status
{
    public const int Success = 0;

    public const int InTeam = 2, NoTeam = 3, JustLeft = 4, IsLeader = 5, NotAllowed = 6, NameTaken = 7, NoSuchTeam = 8, NotEmpty = 9, Full = 10;

    public const int BadValue = 11;

    /// <summary>One of the team statuses stands in the reply's data.</summary>
    public const int SeeInside = 12;

    /// <summary>The sender is unknown, or what they act on is not theirs.</summary>
    public const int NotYours = 13;

    /// <summary>A limit is reached, or what happens once has happened.</summary>
    public const int Limit = 14;

    public static bool IsAboutTeams(int status) => status is >= InTeam and <= Full;
}
