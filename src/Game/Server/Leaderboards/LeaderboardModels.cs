namespace Tavolix.Server;

/// <summary>What the device remembers of its pushes to the world and country boards.</summary>
public sealed class LeaderBoardSaveModel
{
    public bool joindLeaderBoard;
    /// <summary>Keeps a player who started far ahead off the boards.</summary>
    public bool lockLeaderBoard;
    public int lastLevelSend;
    /// <summary>By the device's clock; empty before the first push.</summary>
    public string lastTimeSend = "";
}

/// <summary>One row as the screens see it.</summary>
public sealed class LeaderboardUserData
{
    public string userId = "", userName = "", countryCode = "";
    /// <summary>Frame, badge and name effect are set in monthly rows only; the others carry them in <see cref="info"/>.</summary>
    public int score, avatarId, avatarFrameId, badgeId, effectNameId;
    /// <summary>Counted from 1 within the page.</summary>
    public int rank;
    /// <summary>A <see cref="ProfileInfoString"/>; in monthly rows the month, as "202512".</summary>
    public string info = "";
    /// <summary>Unix time in milliseconds.</summary>
    public long time;
}

public sealed record RequestUserProfileModel(string id, string name, string cc, int ava, int sc, string info) : OrvexRequestModel("pushPrf", id);

/// <param name="cc">Empty for the whole world.</param>
public sealed record RequestLeaderBoardModel(string id, string cc, int skip, int limit) : OrvexRequestModel("readLdb", id);

public sealed record RequestUserProfileReadModel(string id) : OrvexRequestModel("readPrf", id);

public sealed record RequestMonthlyLeaderboardModel(string cmd, string id);

public sealed class LeaderboardApiResponse : OrvexResponseModel<LeaderboardData>;

public sealed class UserProfileApiResponse : OrvexResponseModel<LeaderboardUserApiData>;

public sealed class MonthlyLeaderboardApiResponse : ProjectResponseModel<MonthlyLeaderboardData>;

public sealed class LeaderboardData
{
    public List<LeaderboardUserApiData> arr = [];
    public int rk;
}

public sealed class LeaderboardUserApiData
{
    public string id = "", name = "Unknown", cc = "", info = "";
    public int sc, ava;
    public long time;

    public LeaderboardUserData ToRow(int rank) =>
        new() { userId = id, userName = name, score = sc, avatarId = ava, countryCode = cc, info = info, time = time, rank = rank };
}

public sealed class MonthlyLeaderboardData
{
    public List<MonthlyUserData> arr = [];
    /// <summary>The best of each month, beginning with this one.</summary>
    public List<List<MonthlyUserData>?> h = [];
    public int rk;
}

public sealed class MonthlyUserData
{
    public string id = "", n = "Unknown", cc = "";
    public int sc, a, f, b, e, mk;
    public long ti;

    public LeaderboardUserData ToRow(int rank) => new()
    {
        userId = id, userName = n, score = sc, avatarId = a, avatarFrameId = f, badgeId = b, effectNameId = e, countryCode = cc,
        rank = rank, time = ti, info = $"{mk}",
    };
}
