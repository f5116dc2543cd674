namespace Tavolix.Teams;

// What the server answers. Times are Unix milliseconds, id is a player's server id and i their profile info string.

/// <summary>A reply of the team commands. Its data stays missing when the server sent none.</summary>
sealed class TeamReply<TData> : ProjectResponseModel<TData> where TData : class
{
    public string msg { get; set; } = "";
}

public sealed class TeamApiData
{
    public List<ClanApiData> arr = [];
}

/// <summary>The data of founding, joining and disbanding, with the inner status that explains a refusal.</summary>
public sealed class MembershipApiData
{
    public ClanApiData? cl;
    public long cId;
    public int stt;
}

/// <summary>A team on the wire. <see cref="ToClanData"/> tells what the keys mean.</summary>
public sealed class ClanApiData
{
    public string cc = "", des = "", n = "";
    public int sc, a, s, c, tH, lv;
    public long cTi, cId;
    public bool pub;

    public ClanData ToClanData(int rank = 0) => new(clanId: cId, name: n, description: des, countryCode: cc, score: sc, avatarId: a, size: s,
        capacity: c, totalHours: tH, createTime: cTi, level: lv, isPublic: pub, rank);
}

/// <summary>A team as the lists show it.</summary>
/// <param name="size">The most members that it may have.</param>
/// <param name="capacity">The members that it has now.</param>
/// <param name="level">Required to join.</param>
/// <param name="rank">From 1; 0 or less outside a ranking.</param>
public sealed record ClanData(long clanId, string name, string description, string countryCode, int score, int avatarId, int size,
    int capacity, int totalHours, long createTime, int level, bool isPublic, int rank);

/// <summary>A team with its members and its rank.</summary>
public sealed class ClanDetailData
{
    public List<ClanMemberData> mb = [];
    /// <summary>Missing when the player asked for their own team and has none.</summary>
    public ClanApiData? cl;
    public int rk;

    /// <summary>The player's entry, when this is their team.</summary>
    public ClanMemberData? FindPlayer() => mb.Find(member => PlayerView.IsPlayer(member.id));
}

public sealed class ClanMemberData
{
    public const int Member = 0, Leader = 1;

    /// <summary>Level, lives given, and <see cref="Member"/> or <see cref="Leader"/>.</summary>
    public int sc, tH, mT;
    public string id = "", n = "", i = "";
    /// <summary>Last active; 0 or less when unknown.</summary>
    public long aTi;
}

public sealed class ChatApiData
{
    public List<ChatMessage> arr = [];
    /// <summary>All open requests for lives, whichever page was asked for.</summary>
    public List<HelpMessage> arrH = [];
    /// <summary>From when the player may ask for lives again; 0 for now.</summary>
    public long nA;
}

public sealed class HelpListData
{
    public List<HelpMessage> arr = [];
    public long nA;
}

/// <summary>What stands in the chat. Its time is its identity: no two of a team have the same.</summary>
public abstract class ChatEntry
{
    public long ti;
    public string id = "", n = "", i = "";
}

public sealed class ChatMessage : ChatEntry
{
    public const int Said = 0, Joined = 1, Left = 2, Removed = 3;

    /// <summary>What was said, or the name of the member who was removed.</summary>
    public string t = "";
    /// <summary>One of the kinds above.</summary>
    public int ty;
    public long cId;
}

/// <summary>A member's request for lives.</summary>
public sealed class HelpMessage : ChatEntry
{
    /// <summary>Lives given so far, and the most that it takes.</summary>
    public int c, s;
    /// <summary>The player may give one.</summary>
    public bool avl;
    public string rId = "";

    /// <summary>The player's life is on its way. Kept here, since rows are reused.</summary>
    internal bool IsBeingAnswered { get; set; }
}

public sealed class TeamHelpListData
{
    public List<TeamHelpData> arr = [];
}

/// <summary>A life that a team mate gave and the player has not claimed yet.</summary>
public sealed class TeamHelpData
{
    public long ti;
    public string id = "", rId = "", n = "";
}
