/*
 * Caches one ranking and shows it, with the player's own team in a pinned row. Becoming active
 * with an old or empty cache, or a change of day, leads to FetchTeamByTopType. The reply comes
 * through the manager's OnClanListUpdated event, and UpdateTeamList takes it only while this
 * instance is waiting and the countries in it fit. It then looks up the own team's rank, asking
 * separately if the team is not listed, and redraws. The pinned row also follows
 * OnClanDetailUpdated.
 */
namespace Tavolix.Teams;

public enum TeamTopType { World, Country }

/// <summary>A ranking of teams, with the player's own pinned beneath it. It asks the server at most once a minute.</summary>
public sealed class ListTeamUI : Component
{
    const float FETCH_INTERVAL = 60, PinnedFadeSeconds = 0.5f, PinnedRoom = TeamCellUI.Height + 20;
    const int NoTeams = 4411;

    List<ClanData> cachedClanList = [];
    double lastFetchTime;
    DateTime fetchedDay;
    bool isWaitingForData;
    int cachedUserTeamRank = -1;

    public required TeamTopType teamTopType { get; init; }
    public required TeamRows List { get; init; }
    public required TeamCellUI myTeamCellUI { get; init; }

    static TeamManager Teams => TeamManager.Ins;
    /// <summary>
    /// Null without a team, so one test covers membership and access. It relies on HasTeam being
    /// true only when currentUserClanData is set.
    /// </summary>
    static ClanApiData? OwnTeam => Teams.HasTeam() ? Teams.currentUserClanData!.cl : null;
    /// <summary>
    /// Null asks for the world. The own team's country goes before the device's, in line with
    /// IsDataMatchingTopType, which rejects a list from any country but the own team's.
    /// </summary>
    string? Country => teamTopType == TeamTopType.World ? null : OwnTeam?.cc ?? Teams.GetDeviceCountryCode();

    public static ListTeamUI Build(Node panel, TeamTopType type) => panel.Add(new ListTeamUI
    {
        teamTopType = type,
        List = TeamRows.Build(panel, isRanked: true, NoTeams),
        myTeamCellUI = TeamCellUI.Build(panel, isRanked: true, isOwn: true).Bottom(0).Hidden(),
    });

    protected override void OnCreated()
    {
        Teams.OnClanListUpdated += UpdateTeamList;
        Teams.OnClanDetailUpdated += OnClanDetailUpdated;
    }

    protected override void OnDestroyed()
    {
        TeamManager.Instance?.OnClanListUpdated -= UpdateTeamList;
        TeamManager.Instance?.OnClanDetailUpdated -= OnClanDetailUpdated;
    }

    protected override void OnEnabled()
    {
        UpdateMyTeamDisplay();
        // Reopened after 59 seconds, a filled cache is shown as it is; after 60 it is fetched
        // anew. An empty cache is fetched whatever its age.
        if (cachedClanList.Count > 0 && Time.Now - lastFetchTime < FETCH_INTERVAL) UpdateUIFromCache();
        else FetchTeamByTopType().Forget();
    }

    // The game may stay open for days.
    protected override void OnFrame()
    {
        if (fetchedDay != ServerTime.Today) FetchTeamByTopType().Forget();
    }

    // Both rankings come by the same event, so this one waits for the other's reply to pass.
    async Task FetchTeamByTopType()
    {
        lastFetchTime = Time.Now;
        // Set before the wait below. OnFrame compares it in each frame and would otherwise start a
        // fetch per frame until the wait ended.
        fetchedDay = ServerTime.Today;
        await Wait.While(() => Teams.isFetchClanData, Life);
        // Raised only once the other request is over, so that its reply is not taken for this one.
        isWaitingForData = true;
        // The flag falls when the request ends, with or without success, so the list event has to
        // come before this callback to be accepted.
        List.Load(ended => Teams.FetchClanData(Country, ended + (_ => isWaitingForData = false)));
    }

    void UpdateTeamList(List<ClanData> teams)
    {
        // Two or more countries count as the world's list, a single one as the country's. An empty
        // list fits neither, so the earlier cache stays.
        if (!isWaitingForData || !IsDataMatchingTopType(teams)) return;
        cachedClanList = [.. teams];
        UpdateCachedUserTeamRank();
        UpdateMyTeamDisplay();
        UpdateUIFromCache();
    }

    void UpdateUIFromCache() => List.Show(cachedClanList);

    /// <summary>A reply does not say which ranking it is: the world's is the one with several countries in it.</summary>
    bool IsDataMatchingTopType(List<ClanData> teams) => teams.Select(team => team.countryCode).Distinct().ToList() switch
    {
        [] => false,
        [var country] => teamTopType == TeamTopType.Country && (OwnTeam is not { } own || own.cc == country),
        _ => teamTopType == TeamTopType.World,
    };

    void UpdateCachedUserTeamRank()
    {
        if (OwnTeam is not { } own) cachedUserTeamRank = -1;
        else if (cachedClanList.Find(team => team.clanId == own.cId) is { } listed) cachedUserTeamRank = listed.rank;
        else FetchUserTeamRankOutsideTop();
    }

    void FetchUserTeamRankOutsideTop() => Teams.FetchClanDetail(0, Country, isLoaded =>
    {
        // The rank is read from the manager's own detail, with -1 if there is none. A failed
        // request leaves 0.
        cachedUserTeamRank = isLoaded ? Teams.currentUserClanData?.rk ?? -1 : 0;
        if (isLoaded && !IsDestroyed) UpdateMyTeamDisplay();
    });

    void OnClanDetailUpdated(ClanDetailData? detail) => UpdateMyTeamDisplay();

    void UpdateMyTeamDisplay()
    {
        var own = OwnTeam;
        // Tested before the row is activated below, so it fades in only when it appears and not at
        // each update.
        if (own is not null && !myTeamCellUI.Node.IsActive) FadeIn(myTeamCellUI.Node.GetOrAdd<Group>());
        myTeamCellUI.Node.IsActive = own is not null;
        // With a team, 170 stays free below the list: 150 for the pinned row and a gap of 20.
        List.Well.Fill(new Edges(0, 0, 0, own is null ? 0 : PinnedRoom));
        if (own is not null) myTeamCellUI.InitData(own.ToClanData(cachedUserTeamRank));
    }

    void FadeIn(Group row)
    {
        row.Alpha = 0;
        Tween.Run(0f, 1f, PinnedFadeSeconds, alpha => row.Alpha = alpha, owner: this, unscaled: true);
    }
}
