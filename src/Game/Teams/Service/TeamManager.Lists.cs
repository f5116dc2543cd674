/*
 * Fetches three kinds of team lists and hands them out by event. The ranking is also kept in
 * saveDataModel and replaced as a whole by SetClanList, so a failed fetch leaves the last one
 * standing. Suggestions and search results are not stored, and a failure raises their event with
 * an empty list.
 */
namespace Tavolix.Teams;

/// <summary>The last ranking that came, with the device's time of its last change.</summary>
public sealed class TeamDataModel(List<ClanData> clanList)
{
    public string lastUpdateTime { get; } = Time.DeviceNow.ToString("o");
    public List<ClanData> clanList { get; } = clanList;
}

// Rankings, suggestions and search.
public sealed partial class TeamManager
{
    public event Action<List<ClanData>>? OnClanListUpdated;
    /// <summary>Empty after any failure.</summary>
    public event Action<List<ClanData>>? OnRandomClanListUpdated, OnClanSearchUpdated;

    public bool isFetchClanData => inFlight.Contains("rtc");
    /// <summary>
    /// Starts with an empty list, so GetClanList can be called before any fetch.
    /// </summary>
    public TeamDataModel saveDataModel { get; private set; } = new([]);

    public List<ClanData> GetClanList() => saveDataModel.clanList;

    /// <param name="countryCode">Missing for the whole world.</param>
    public bool FetchClanData(string? countryCode, Action<bool>? callback = null)
    {
        object request = countryCode is null ? new WorldTeamsApiRequest("rtc") : new TeamApiRequest("rtc", countryCode, "");
        return Send<TeamApiData>("rtc", request, "fetching clan data", callback, reply =>
        {
            // Returning false here raises no event, so screens keep the ranking they have.
            if (reply is not { stt: 0, d: { } data }) return false;
            SetClanList(Ranked(data.arr));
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
            // Matches keep the server's order and get no rank, unlike the other two lists.
            OnClanSearchUpdated?.Invoke([.. TeamsOf(reply).Select(team => team.ToClanData())]);
            return true;
        }, () => OnClanSearchUpdated?.Invoke([]));

    void SetClanList(List<ClanData> teams)
    {
        saveDataModel = new(teams);
        OnClanListUpdated?.Invoke(teams);
    }

    static List<ClanApiData> TeamsOf(TeamReply<TeamApiData>? reply) => reply is { stt: 0, d: { } data } ? data.arr : [];

    /// <summary>
    /// Ranks count from 1 by falling sc. The sort is stable, so scores 50, 80, 80 become ranks 3,
    /// 1, 2: equal scores keep the server's order and do not share a rank.
    /// </summary>
    static List<ClanData> Ranked(List<ClanApiData> teams) =>
        [.. teams.OrderByDescending(team => team.sc).Select((team, i) => team.ToClanData(i + 1))];
}
