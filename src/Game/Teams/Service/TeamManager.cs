namespace Tavolix.Teams;

/// <summary>
/// The client of the team commands. It finds out whether the player has a team, and keeps that team's record.
/// A command returns false, and never calls back, when it was not sent because the same one is still on its way.
/// </summary>
public sealed partial class TeamManager : Server.Utils.Singleton<TeamManager>
{
    public const int requiredLevel = 20;
    /// <summary>Seconds between leaving a team and joining the next.</summary>
    public const int timeJoinTeam = 60;
    const long OwnTeam = 0;

    readonly HashSet<string> inFlight = [];
    bool isCheckingMembership;

    /// <summary>Any team's detail has come or changed. It is missing, or without a team, when the player turns out to have none.</summary>
    public event Action<ClanDetailData?>? OnClanDetailUpdated;

    /// <summary>The player's own team, whichever other one they look at.</summary>
    public ClanDetailData? currentUserClanData { get; internal set; }
    public SpriteByIDAsset logoSprData => TeamLogos.Table;

    public static bool IsUnlocked => Profile.Level >= requiredLevel;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static string Id => Profile.ServerId;
    static string Info => ProfileInfoString.Of(Profile);

    public bool HasTeam() => currentUserClanData?.cl is not null && Profile.TeamID > 0;
    public ClanDetailData? GetCurrentUserClanData() => currentUserClanData;
    public bool CheckUsername() => Profile.UserName != "";
    public string GetDeviceCountryCode() => CountryCodes.ForBoards(Node.World.Language);

    protected override void OnCreated()
    {
        base.OnCreated();
        UserProfileManager.OnServerChanged += ForgetAll;
    }

    protected override void OnDestroyed() => UserProfileManager.OnServerChanged -= ForgetAll;

    protected override void OnFirstRun() => Launch().Forget();

    async Task Launch()
    {
        await Wait.Until(() => UserProfileManager.IsReady, Life);
        await Wait.Seconds(1, Life);
        OnHomeSceneLoaded();
    }

    public void OnHomeSceneLoaded()
    {
        if (IsUnlocked && UserProfileManager.IsReady) CheckUserClanOnStartup();
    }

    /// <summary>Asks which team the player is in, and tells that team their level. Without an answer, all stays as it was.</summary>
    void CheckUserClanOnStartup()
    {
        if (isCheckingMembership) return;
        isCheckingMembership = true;
        FetchClanDetail(OwnTeam, null, isLoaded =>
        {
            isCheckingMembership = false;
            if (isLoaded && HasTeam()) ReportLevel(Profile.UserName, Info);
        });
    }

    public void SendDataToTeam()
    {
        if (Profile.TeamID != 0) ReportLevel(CheckUsername() ? Profile.UserName : Id, info: "");
    }

    /// <summary>Always sent: the team that the player wants to see must not get lost behind a check of their own.</summary>
    /// <param name="clanId">0 for the player's own.</param>
    /// <param name="countryCode">Ranks the team within that country.</param>
    public void FetchClanDetail(long clanId, string? countryCode, Action<bool>? callback)
    {
        object request = countryCode is null
            ? new ClanDetailApiRequest("rc", Id, clanId, Info)
            : new ClanDetailWithCountryApiRequest("rc", Id, clanId, countryCode, Info);
        Send<ClanDetailData>(null, request, "fetching clan detail", callback, reply =>
        {
            if (reply is null or { stt: ServerJson.NoStatus }) return false;
            var detail = reply.stt == 0 ? reply.d : null;
            if (detail?.cl is { } team && (clanId == OwnTeam || detail.FindPlayer() is not null)) SetOwnTeam(team.cId, detail);
            else if (clanId == OwnTeam || clanId == Profile.TeamID) ForgetOwnTeam();
            OnClanDetailUpdated?.Invoke(detail);
            return detail is not null;
        });
    }

    /// <summary>Sends a ready body. Only a readable reply is passed on.</summary>
    public void SendRequest<T>(string jsonData, Action<T> onComplete) where T : class
    {
        var request = OrvexServerProjectApi.Request(text =>
        {
            if (ServerJson.Read<T>(text) is { } reply) onComplete(reply);
            else ServerLogger.LogError($"Error processing response\nJSON: {text}");
        }, error => ServerLogger.LogError($"Error: {error}"));
        request.jsonRequest = jsonData;
        OrvexServerProjectApi.Ins.SendWebRequest(request);
    }

    void ReportLevel(string name, string info) =>
        SendRequest<TeamReply<object>>(ServerJson.Write(new ChangeScoreApiRequest("csc", Id, Profile.Level, name, info)),
            reply => ServerLogger.Log(IsAccepted(reply) ? "Change score success" : $"Change score failed: {reply.msg}"));

    void SetOwnTeam(long id, ClanDetailData? detail)
    {
        currentUserClanData = detail;
        if (Profile.TeamID == (int)id) return;
        Profile.TeamID = (int)id;
        Profile.SaveData();
    }

    void ForgetOwnTeam()
    {
        SetOwnTeam(0, null);
        TeamTreasureManager.Ins.ClearData();
    }

    /// <summary>What the servers knew the player by is gone, and the team with it.</summary>
    void ForgetAll()
    {
        ForgetUnansweredClaims();
        ForgetLives();
        ForgetOwnTeam();
        OnClanDetailUpdated?.Invoke(null);
    }

    static bool IsAccepted<TData>(TeamReply<TData>? reply) where TData : class => reply is { stt: 0 };

    /// <param name="flag">Requests with the same flag go one at a time.</param>
    /// <param name="doing">For the log.</param>
    /// <param name="apply">Gets the reply, missing when it is unreadable, and says whether the command worked.</param>
    /// <param name="unanswered">Runs when no reply comes at all.</param>
    bool Send<TData>(string? flag, object request, string doing, Action<bool>? callback, Func<TeamReply<TData>?, bool> apply,
        Action? unanswered = null) where TData : class
    {
        if (flag is not null && !inFlight.Add(flag)) return false;
        OrvexServerProjectApi.Ins.Send(request, OnReply, OnError);
        return true;

        void OnReply(string text)
        {
            if (flag is not null) inFlight.Remove(flag);
            var reply = ServerJson.Read<TeamReply<TData>>(text);
            if (!IsAccepted(reply)) ServerLogger.LogError($"API returned error or invalid format while {doing}\nJSON: {text}");
            bool isSuccess = apply(reply);
            callback?.Invoke(isSuccess);
        }

        void OnError(string error)
        {
            if (flag is not null) inFlight.Remove(flag);
            ServerLogger.LogError($"Error {doing}: {error}");
            unanswered?.Invoke();
            callback?.Invoke(false);
        }
    }
}
