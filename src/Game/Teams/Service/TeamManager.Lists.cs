namespace Tavolix.Teams;

// Rankings, suggestions and search.
public sealed partial class TeamManager
{
    List<ClanData> clanList = [];

    public event Action<List<ClanData>>? OnClanListUpdated;
    /// <summary>Empty after any failure.</summary>
    public event Action<List<ClanData>>? OnRandomClanListUpdated, OnClanSearchUpdated;

    public bool isFetchClanData => inFlight.Contains("rtc");

    /// <summary>The last ranking that came.</summary>
    public List<ClanData> GetClanList() => clanList;

    /// <param name="countryCode">Missing for the whole world.</param>
    public bool FetchClanData(string? countryCode, Action<bool>? callback = null)
    {
        object request = countryCode is null ? new WorldTeamsApiRequest("rtc") : new TeamApiRequest("rtc", countryCode, "");
        return Send<TeamApiData>("rtc", request, "fetching clan data", callback, reply =>
        {
            if (reply is not { stt: 0, d: { } data }) return false;
            clanList = Ranked(data.arr);
            OnClanListUpdated?.Invoke(clanList);
            return true;
        });
    }

    /// <param name="callback">True for any reply.</param>
    public bool FetchRandomClan(Action<bool>? callback = null) => Send<TeamApiData>(
        "frc", new RandomClanApiRequest("frc", Math.Max(Profile.Level, requiredLevel), Info), "fetching random clan data", callback, reply =>
        {
            OnRandomClanListUpdated?.Invoke(Ranked(TeamsOf(reply)));
            return true;
        }, () => OnRandomClanListUpdated?.Invoke([]));

    /// <param name="callback">True for any reply.</param>
    public bool SearchClanByName(string clanName, Action<bool>? callback = null) => Send<TeamApiData>(
        "sc", new SearchClanApiRequest("sc", clanName, ""), "searching clan data", callback, reply =>
        {
            OnClanSearchUpdated?.Invoke([.. TeamsOf(reply).Select(team => team.ToClanData())]);
            return true;
        }, () => OnClanSearchUpdated?.Invoke([]));

    static List<ClanApiData> TeamsOf(TeamReply<TeamApiData>? reply) => reply is { stt: 0, d: { } data } ? data.arr : [];

    static List<ClanData> Ranked(List<ClanApiData> teams) =>
        [.. teams.OrderByDescending(team => team.sc).Select((team, i) => team.ToClanData(i + 1))];
}
