namespace Tavolix.Server;

/// <summary>What the device remembers of the weekly contest.</summary>
public sealed class WeeklyRankModel
{
    /// <summary>0 until the player has joined.</summary>
    public int weekId;
    public int groupId;
    /// <summary>By the device's clock, in the "o" form.</summary>
    public string lastUpdateTime = "", endTime = "";
    /// <summary>Highest score first.</summary>
    public List<WeeklyUserRank> leaderboard = [];
    public int playerRank, previousRank;
    public List<WeeklyUserRank> previousLeaderboard = [];
    /// <summary>The place whose prize was asked for and has not been granted yet; 0 for none.</summary>
    public int pendingClaimRank;
}

/// <summary>One row as the screens see it.</summary>
public sealed class WeeklyUserRank
{
    public string userId = "", userName = "";
    public int score;
    /// <summary>The league.</summary>
    public int level;
    public string avatarId = "", avatarFrameId = "", badgeId = "", effectNameId = "";
    /// <summary>The place in the server's list, from 1.</summary>
    public int rank;
    public bool isClaimed;
    public string countryCode = "";
    /// <summary>A <see cref="ProfileInfoString"/>.</summary>
    public string info = "";
}

public sealed record WeeklyJoinRequest(string cmd, string id, string n, int a, int f, int b, int e, string cc, int lg, long ti, string i);

public sealed record WeeklyScoreRequest(string cmd, string id, int sc, long ti, string i);

public sealed record WeeklyClaimRequest(string cmd, string id, long ti);

public sealed record WeeklyGetDataRequest(string cmd, string id);

public sealed record MonthlyScoreRequest(string cmd, string id, string n, int a, int e, string cc, int sc);

public sealed class WeeklyApiResponse : ProjectResponseModel<WeeklyApiData>;

public sealed class WeeklyApiData
{
    /// <summary>This week's rows, and last week's.</summary>
    public List<WeeklyUserData> arr = [], pArr = [];
    /// <summary>The player's rank last week, 0 for none, and this week.</summary>
    public int pRk, rk;
}

public sealed class WeeklyUserData
{
    public string id = "", n = "", cc = "", i = "";
    public int sc, a, f, b, e, wk, lg, gr;
    /// <summary>The week's end: Unix time in milliseconds.</summary>
    public long ti;
    public bool cl;

    public WeeklyUserRank ToRow(int rank) => new()
    {
        userId = id, userName = n, score = sc, level = lg, avatarId = $"{a}", avatarFrameId = $"{f}", badgeId = $"{b}", effectNameId = $"{e}",
        countryCode = cc, info = i, isClaimed = cl, rank = rank,
    };
}
