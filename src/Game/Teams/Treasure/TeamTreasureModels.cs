namespace Tavolix.Teams;

/// <summary>The hunt's state, with the device's time at which it was begun or last cleared.</summary>
public sealed class TeamTreasureModel
{
    public string lastUpdateTime { get; } = Time.DeviceNow.ToString("o");
    public TeamTreasureData teamTreasureData { get; set; } = new();
}

/// <summary>
/// The cycle as the server last reported it. It keeps the moments at which something ends, so its times run on whatever is open, and
/// while the computer sleeps.
/// </summary>
public sealed class TeamTreasureData
{
    long pauseEnds, cycleEnds;

    /// <summary>Above 0 only in the pause between two cycles.</summary>
    public long tillNextMs { get => Left(pauseEnds); init => pauseEnds = Now + value; }
    public long tillEndMs { get => Left(cycleEnds); init => cycleEnds = Now + value; }
    /// <summary>The cycle or the pause has ended, and only the server knows what has followed.</summary>
    public bool IsOutdated => tillEndMs <= 0 && tillNextMs <= 0;
    public bool onClaim;
    /// <summary>The league.</summary>
    public int mode;
    public int rank;
    /// <summary>The members who take part, best first.</summary>
    public List<TeamTreasurePlayerData> players = [];

    public int TeamPoints => players.Sum(player => player.sc);
    public TeamTreasurePlayerData? OwnRow => players.Find(player => PlayerView.IsPlayer(player.id));

    /// <summary>In milliseconds, by a counter that nobody can set.</summary>
    static long Now => (long)Time.Device.GetElapsedTime(0).TotalMilliseconds;

    static long Left(long moment) => Math.Max(moment - Now, 0);
}

public sealed class TeamTreasurePlayerData
{
    public string id = "", n = "", cc = "", i = "";
    /// <summary>Avatar, points, cycle and team.</summary>
    public int a, sc, cy, cId;
    public long ti;
    /// <summary>The rank prize of this cycle is claimed.</summary>
    public bool cl;
    /// <summary>From 1; set by the client.</summary>
    public int rank;
}

/// <summary>The numbers of the chests that the player has opened in a cycle.</summary>
sealed class OpenedChests
{
    public int cycle;
    public List<int> chests = [];
}

public sealed class TeamTreasureApiData
{
    public List<TeamTreasurePlayerData> arr = [];
    public long tE, tN;
    public bool oc;
    public int rk, m;
}

sealed record TeamTreasureJoinRequest(string cmd, string id, string n, int a, string cc, long ti, string i);

sealed record TeamTreasureScoreRequest(string cmd, string id, int sc, long ti, string i);

sealed record TeamTreasureClaimRequest(string cmd, string id, long ti);
