namespace Tavolix.Teams;

/// <summary>
/// The client of Rura Roruvezu, the team's treasure hunt: won levels bring points, the team's sum opens chests, and the best three
/// get a prize. The state is kept in memory, and fetched anew after each launch and whenever a cycle or a pause has ended. A command is
/// dropped while the same one is on its way.
/// </summary>
public sealed class TeamTreasureManager : Server.Utils.Singleton<TeamTreasureManager>
{
    /// <summary>Points of their own that a player needs to take from a chest, and to get a rank prize.</summary>
    public const int PointsForChest = 20, PointsForPrize = 10;
    /// <summary>More than any cycle lasts, in milliseconds. Longer times in a reply are cut to it: no countdown could show them.</summary>
    const long LongestWait = 30 * TimeSpan.MillisecondsPerDay;
    /// <summary>The cycle whose rank prize was asked for and has not been granted yet.</summary>
    const string PendingClaimKey = "team_treasure_pending_claim";
    /// <summary>The <see cref="OpenedChests"/> of the cycle before.</summary>
    const string OtherCycleKey = "team_treasure_other_cycle";
    const double RetrySeconds = 5;

    readonly HashSet<string> inFlight = [];
    double nextRefresh;

    public event Action<TeamTreasureData>? OnTeamTreasureDataChanged;
    public event Action<bool>? OnJoinTeamTreasure, OnClaimRewardResult;

    public TeamTreasureModel saveDataModel { get; private set; } = new();
    public TeamTreasureData teamTreasureData => saveDataModel.teamTreasureData;
    public int levelUnlock { get; init; } = 1;
    public bool isSendingScore => inFlight.Contains("stt");
    public TeamTreasureDataModel? League => TeamTreasureAssetsData.Instance.GetLeague(teamTreasureData.mode);

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static string Info => ProfileInfoString.Of(Profile);
    static long RequestTime => GameConfig.Instance is { isCheatTime: true } ? TeamTime.Now : 0;

    public bool IsTeamTreasureActive() => teamTreasureData.players.Count > 0;
    public bool CanClaimReward() => teamTreasureData is { OwnRow.cl: false, tillNextMs: > 0, tillEndMs: <= 0 };
    public bool IsFeatureUnlocked(int currentLevel) => currentLevel >= levelUnlock;
    public int GetLevelUnlock() => levelUnlock;
    public void GetData() => JoinTeamTreasure();

    protected override void OnFirstRun() => Launch().Forget();

    async Task Launch()
    {
        await Wait.Seconds(1, Life);
        await Wait.Until(() => UserProfileManager.IsReady, Life);
        if (Profile.joinTeamTreasuare) JoinTeamTreasure();
    }

    protected override void OnFrame()
    {
        if (!IsTeamTreasureActive() || !teamTreasureData.IsOutdated || Time.UnscaledNow < nextRefresh) return;
        nextRefresh = Time.UnscaledNow + RetrySeconds;
        JoinTeamTreasure();
    }

    /// <summary>Joins the first time, and refreshes from then on.</summary>
    public void JoinTeamTreasure()
    {
        string name = Profile.UserName != "" ? Profile.UserName : $"User {RandomSource.Shared.Range(1000, 9999)}";
        var request = new TeamTreasureJoinRequest("jtt", Profile.ServerId, name, Profile.AvatarIndex, "vn", RequestTime, Info);
        Send("jtt", request, "joining team treasure", reply =>
        {
            if (reply is not null) Take(reply);
            OnJoinTeamTreasure?.Invoke(reply is not null);
        });
    }

    /// <param name="userID">Empty for the player.</param>
    public void SendScore(int levelScore, string userID)
    {
        if (!IsTeamTreasureActive()) return;
        if (teamTreasureData.tillNextMs > 0)
        {
            ServerLogger.LogWarning("Cannot send score: Rura Roruvezu event has ended");
            return;
        }
        // Requests arrive in order, so the score finds the player in the new cycle.
        if (teamTreasureData.IsOutdated) JoinTeamTreasure();
        var request = new TeamTreasureScoreRequest("stt", userID == "" ? Profile.ServerId : userID, levelScore, RequestTime, Info);
        Send("stt", request, "sending score", reply =>
        {
            if (reply is not null) TakeRank(reply);
            // Also after a refusal: the hunt is then not as it is shown.
            JoinTeamTreasure();
        });
    }

    /// <summary>Has the server note that the rank prize is taken. The caller grants it, unless the reply gets lost.</summary>
    public void ClaimReward()
    {
        if (teamTreasureData.OwnRow is { cl: false } own) Node.World.Preferences.SetInt(PendingClaimKey, own.cy);
        Send("ctt", new TeamTreasureClaimRequest("ctt", Profile.ServerId, RequestTime), "claiming reward", reply =>
        {
            if (reply is not null)
            {
                ForgetPendingClaim();
                TakeRank(reply);
            }
            OnClaimRewardResult?.Invoke(reply is not null);
        });
    }

    /// <summary>The player has no team any more. The claimed chests are remembered, so that another team does not open them again.</summary>
    public void ClearData()
    {
        saveDataModel = new();
        OnTeamTreasureDataChanged?.Invoke(teamTreasureData);
        if (!Profile.joinTeamTreasuare) return;
        Profile.joinTeamTreasuare = false;
        Profile.SaveData();
    }

    /// <summary>Hands a chest's or a rank's rewards to the player, and shows them.</summary>
    public static List<GameResource> Grant(List<BonusItems> prize)
    {
        var rewards = prize.ToResources();
        RewardManager.Instance.AddReward(rewards, "team_treasure", "reward_claim");
        RewardManager.Instance.ShowRewardAtHome().Forget();
        return rewards;
    }

    void Take(TeamTreasureApiData reply)
    {
        saveDataModel.teamTreasureData = new()
        {
            players = reply.arr, tillNextMs = Math.Min(reply.tN, LongestWait), tillEndMs = Math.Min(reply.tE, LongestWait),
            onClaim = reply.oc, mode = reply.m, rank = reply.rk,
        };
        foreach (var (i, player) in reply.arr.Index()) player.rank = i + 1;
        // Before the event, or a new cycle's chests would be drawn as claimed.
        if (teamTreasureData.OwnRow is { } own && own.cy != Profile.teamTreasureID) TurnToCycle(own.cy);
        Profile.joinTeamTreasuare = true;
        Profile.SaveData();
        SettleLostClaim();
        OnTeamTreasureDataChanged?.Invoke(teamTreasureData);
    }

    /// <summary>
    /// Takes up the chests that were opened in this cycle: mostly none. But while one team's pause lasts, the next cycle may run on other
    /// servers, and the player can go back and forth between them.
    /// </summary>
    static void TurnToCycle(int cycle)
    {
        var other = StoredBoard.Read<OpenedChests>(OtherCycleKey);
        var left = new OpenedChests { cycle = Profile.teamTreasureID, chests = Profile.chestTeamTreasureClaim };
        Profile.teamTreasureID = cycle;
        Profile.chestTeamTreasureClaim = other?.cycle == cycle ? other.chests : [];
        EventManager.AddEventNextFrame(() => StoredBoard.Write(OtherCycleKey, left));   // in one write with the profile
    }

    /// <summary>The server refuses a second claim, so the prize of one whose reply got lost is granted when the standings show it as taken.</summary>
    void SettleLostClaim()
    {
        if (teamTreasureData.OwnRow is not { cl: true } own || own.cy != Node.World.Preferences.GetInt(PendingClaimKey, -1)) return;
        ForgetPendingClaim();
        if (own.sc >= PointsForPrize && League?.PrizeFor(own.rank) is [_, ..] prize) Grant(prize);
    }

    // Waits until the save's sections are stored, so that it reaches the disk in one write with the prize.
    void ForgetPendingClaim() => EventManager.AddEventNextFrame(() => Node.World.Preferences.Delete(PendingClaimKey));

    void TakeRank(TeamTreasureApiData reply)
    {
        teamTreasureData.rank = reply.rk;
        OnTeamTreasureDataChanged?.Invoke(teamTreasureData);
    }

    /// <param name="doing">For the log.</param>
    /// <param name="ended">Gets the data of a good reply, and nothing after any failure.</param>
    void Send(string command, object request, string doing, Action<TeamTreasureApiData?> ended)
    {
        if (Profile.ServerId == "") ended(null);
        else if (inFlight.Add(command)) OrvexServerProjectApi.Ins.Send(request, OnReply, error => End(null, $"Error {doing}: {error}"));

        void OnReply(string text)
        {
            var reply = ServerJson.Read<TeamReply<TeamTreasureApiData>>(text);
            End(reply is { stt: 0 } ? reply.d : null, "API returned error or invalid format");
            // The leader has removed the player meanwhile.
            if (reply is { stt: TeamManager.NotInTeam } && Profile.TeamID != 0) TeamManager.Ins.OnHomeSceneLoaded();
        }

        void End(TeamTreasureApiData? data, string failure)
        {
            inFlight.Remove(command);
            if (data is null) ServerLogger.LogError(failure);
            ended(data);
        }
    }
}
