namespace Tavolix.Teams;

// The chat, and the lives that team mates give each other. Failures are left to the callers to explain.
public sealed partial class TeamManager
{
    /// <summary>How many given lives are fetched at once.</summary>
    public const int LOAD_LIMIT = 20;
    const float HelpRefreshSeconds = 300;
    internal const int NotInTeam = 3;
    const int DoneAlready = 14;
    const string UnansweredClaimsKey = "team_unanswered_claims";

    /// <summary>
    /// Lives whose claim got no reply, also because the game was closed. They stay in the list until a further try tells whether
    /// the server took it.
    /// </summary>
    List<TeamHelpData> UnansweredClaims => field ??= StoredBoard.Read<List<TeamHelpData>>(UnansweredClaimsKey) ?? [];

    /// <summary>When to look for given lives again. The service looks only while none are waiting.</summary>
    double nextHelpRefresh = double.PositiveInfinity;

    public event Action<ChatApiData>? OnChatMessagesUpdated;
    public event Action<HelpListData>? OnHelpListUpdated;
    public event Action<List<TeamHelpData>>? OnTeamHelpListUpdated;

    /// <summary>The lives that wait to be claimed. There is this one list: whoever claims a life takes it out.</summary>
    public List<TeamHelpData> teamHelpList { get; } = [];
    public bool isLoadingChat => inFlight.Contains("fcc");
    public bool isSendingChat => inFlight.Contains("scc");

    public List<TeamHelpData> GetTeamHelpList() => teamHelpList;
    public int GetTeamHelpListCount() => teamHelpList.Count;

    /// <param name="skip">Counted from the newest line.</param>
    /// <param name="callback">True for any readable reply, also a refusal: only the event brings a page.</param>
    public bool FetchChatMessages(int skip, int limit, Action<bool>? callback) =>
        Send<ChatApiData>("fcc", new PageApiRequest("fcc", Id, skip, limit, Info), "fetching chat messages", callback, reply =>
        {
            if (reply is { stt: 0, d: { } page }) OnChatMessagesUpdated?.Invoke(page);
            // The leader has removed the player meanwhile.
            else if (reply is { stt: NotInTeam }) OnHomeSceneLoaded();
            return reply is not null;
        });

    public bool SendChatMessage(string message, Action<bool> callback) =>
        CheckUsername() && Send<object>("scc", new SendChatApiRequest("scc", Id, message, Info), "sending chat message", callback, IsAccepted);

    /// <summary>Asks the team for lives.</summary>
    public bool SendHelpRequest(Action<bool> callback) =>
        Send<object>("al", new PlayerApiRequest("al", Id, Info), "sending help request", callback, IsAccepted);

    /// <summary>The open requests alone, without the chat.</summary>
    public bool FetchHelpList(int skip, int limit, Action<bool>? callback) =>
        Send<HelpListData>("fal", new HelpListApiRequest("fal", Id, Info, skip, limit), "fetching help list", callback, reply =>
        {
            if (reply is { stt: 0, d: { } requests }) OnHelpListUpdated?.Invoke(requests);
            return true;
        });

    /// <summary>Gives a life. Always sent, as several requests may be answered at once.</summary>
    public void SendHelp(string requestId, Action<bool> callback) =>
        Send<object>(null, new HelpApiRequest("hl", Id, requestId, Info), "sending help", callback,
            reply => IsAccepted(reply) && Count(() => Profile.HelpSend++));

    /// <summary>Takes a given life off the server's list. The caller adds it to the player's lives.</summary>
    public bool ClaimHelp(string requestId, Action<bool> callback)
    {
        bool wasUnanswered = UnansweredClaims.Exists(IsIt);
        bool isSent = Send<object>("cl", new HelpApiRequest("cl", Id, requestId, Info), "claiming help", callback, reply =>
        {
            if (reply is null) return false;
            UnansweredClaims.RemoveAll(IsIt);
            EventManager.AddEventNextFrame(StoreUnansweredClaims);   // in one write with the life
            return (IsAccepted(reply) || wasUnanswered && reply.stt == DoneAlready) && Count(() => Profile.HelpRevive++);
        });
        if (!isSent || wasUnanswered) return isSent;
        UnansweredClaims.AddRange(teamHelpList.Where(IsIt));
        StoreUnansweredClaims();
        return true;

        bool IsIt(TeamHelpData life) => life.rId == requestId;
    }

    public bool FetchTeamHelpList(int skip, int limit, Action<bool>? callback = null) =>
        Send<TeamHelpListData>("fhl", new PageApiRequest("fhl", Id, skip, limit, Info), "fetching team help list", callback, reply =>
        {
            if (reply is not { stt: 0, d.arr: var lives }) return false;
            teamHelpList.Clear();
            teamHelpList.AddRange(lives.UnionBy(UnansweredClaims, life => life.rId));
            nextHelpRefresh = lives.Count > 0 ? double.PositiveInfinity : Math.Min(nextHelpRefresh, Time.Now + HelpRefreshSeconds);
            OnTeamHelpListUpdated?.Invoke(teamHelpList);
            return true;
        });

    protected override void OnFrame()
    {
        if (Time.Now < nextHelpRefresh) return;
        nextHelpRefresh = Time.Now + HelpRefreshSeconds;
        FetchTeamHelpList(0, LOAD_LIMIT);
    }

    void ForgetLives()
    {
        teamHelpList.Clear();
        OnTeamHelpListUpdated?.Invoke(teamHelpList);
    }

    void StoreUnansweredClaims() => StoredBoard.Write(UnansweredClaimsKey, UnansweredClaims);

    void ForgetUnansweredClaims()
    {
        UnansweredClaims.Clear();
        StoreUnansweredClaims();
    }

    static bool Count(Action count)
    {
        count();
        UserProfileManager.Ins.SaveData(pushToServer: true);
        return true;
    }
}
