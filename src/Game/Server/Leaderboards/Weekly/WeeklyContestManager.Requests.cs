namespace Tavolix.Server;

// Joining, scoring and claiming: one at a time.
public sealed partial class WeeklyContestManager
{
    /// <summary>How long last week's podium stays after its prize was claimed.</summary>
    const float PodiumSeconds = 3;
    const int NoPrizeDue = 14;
    static readonly long latestMoment = DateTimeOffset.MaxValue.AddDays(-1).ToUnixTimeMilliseconds();

    bool isJoinAwaited;

    public event Action<List<WeeklyUserRank>>? OnLeaderboardUpdated;
    /// <summary>The server's answer to a join or a refresh. A join gets one in any case; a refresh that finds no server does not.</summary>
    public event Action<bool>? OnJoinWeeklyContest;
    /// <summary>Follows every claim; on success with the player's row of last week.</summary>
    public event Action<bool, WeeklyUserRank?>? OnClaimRewardResult;

    /// <summary>A join, a claim or a weekly score is on its way.</summary>
    public bool isLoadingData { get; private set; }
    public bool isCheatEnd { get; private set; }
    /// <summary>The server refused the last claim, since that prize's week is over.</summary>
    public bool IsClaimTooLate { get; private set; }

    public static int LeagueOf(int level) => level switch { < 50 => 1, >= 100 and < 500 => 2, >= 500 and < 1000 => 3, _ => 4 };

    public void JoinWeeklyContest(bool cheatEnd = false)
    {
        isJoinAwaited = true;
        AskForBoard(cheatEnd);
        FailAwaitedJoin();
    }

    /// <summary>
    /// Refreshes the board of a player who has joined. Not below the level of the boards: that takes the new week's seat in the beginners'
    /// league, and a new folder is at level 1 until its player's save has come from the cloud.
    /// </summary>
    public void FetchLeaderboardData()
    {
        if (HasJoined && LeaderboardHomeUI.IsUnlocked) AskForBoard(cheatEnd: false);
    }

    /// <summary>For developers: joins as at the end of the week.</summary>
    public void CheatEnd()
    {
        isCheatEnd = true;
        JoinWeeklyContest(cheatEnd: true);
    }

    void AskForBoard(bool cheatEnd)
    {
        if (isLoadingData || !IsReady("join weekly contest")) return;
        var request = new WeeklyJoinRequest("jwc", GetUserId(), GetUserName(), GetUserAvatar(), GetUserFrame(), GetUserBadge(), GetUserEffectName(),
            GetDeviceCountryCode(), LeagueOf(Profile.Level), Timestamp(cheatEnd), ProfileInfoString.Of(Profile));
        Send(request, OnBoardReply, error => ServerLogger.LogError($"Error joining weekly contest: {error}"));
    }

    void OnBoardReply(string reply)
    {
        ServerLogger.Log($"Weekly join: {reply}");
        var answer = ServerJson.Read<WeeklyApiResponse>(reply);
        if (answer is { stt: 0, d: { } board }) Take(board);
        else ServerLogger.LogError("API returned error or invalid format when joining contest");
        TellJoined(answer is { stt: 0 });
    }

    void Take(WeeklyApiData board)
    {
        var record = saveDataModel;
        if (board.arr is [var first, ..])
        {
            record.weekId = first.wk;
            record.groupId = first.gr;
            if (first.ti > 0 && first.ti < latestMoment)
                record.endTime = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(first.ti), Time.Device.LocalTimeZone).ToString("o");
        }
        record.leaderboard = [.. Rows(board.arr).OrderByDescending(row => row.score).Take(MAX_USERS_TO_SHOW)];
        record.previousLeaderboard = board.pRk > 0 ? [.. Rows(board.pArr)] : [];
        if (board.pRk > 0) record.previousRank = board.pRk;
        if (HasUnclaimedReward()) ServerLogger.Log($"User has unclaimed reward from previous week, rank: {GetCurrentUserPreviousRank()}");
        record.playerRank = board.rk;
        SettleLostClaim(Rows(board.pArr).FirstOrDefault(IsOwn));
        SaveData();
        OnLeaderboardUpdated?.Invoke(record.leaderboard);

        static IEnumerable<WeeklyUserRank> Rows(List<WeeklyUserData> rows) => rows.Select((row, i) => row.ToRow(i + 1));
    }

    /// <param name="isWatched">Shown at once; otherwise when the player is at home.</param>
    public static void GrantPrize(int rank, bool isWatched = true)
    {
        var rewards = RewardManager.Instance;
        rewards.AddReward(WeeklyContestAssetData.Instance.PrizeOf(rank).ToResources(), "weekly_contest", "reward_claim");
        (isWatched ? rewards.ShowReward() : rewards.ShowRewardAtHome()).Forget();
    }

    /// <summary>The server refuses a second claim, so the prize of one whose reply got lost is granted when the board shows it as taken.</summary>
    void SettleLostClaim(WeeklyUserRank? lastWeek)
    {
        if (saveDataModel.pendingClaimRank == 0 || lastWeek is not { isClaimed: true }) return;
        GrantPrize(saveDataModel.pendingClaimRank, isWatched: false);
        saveDataModel.pendingClaimRank = 0;
    }

    void TellJoined(bool isJoined)
    {
        isJoinAwaited = false;
        OnJoinWeeklyContest?.Invoke(isJoined);
    }

    /// <summary>Reports a join as failed when no request is on its way that could answer it. The screen stays covered until then.</summary>
    void FailAwaitedJoin()
    {
        if (isJoinAwaited && !isLoadingData) TellJoined(false);
    }

    public void SendScoreWeeklyRace(int score)
    {
        if (isLoadingData || !IsReady("send weekly score")) return;
        if (!HasJoined) ServerLogger.LogWarning("Cannot send score: User has not joined weekly contest");
        else if (HasUnclaimedReward()) ServerLogger.LogWarning("Cannot send score: User has unclaimed reward from previous week");
        else
        {
            Send(new WeeklyScoreRequest("swc", GetUserId(), score, Timestamp(), ProfileInfoString.Of(Profile)),
                _ =>
                {
                    ServerLogger.Log($"Sent weekly contest score successfully: {score}");
                    FetchLeaderboardData();
                    SaveData();
                },
                error => ServerLogger.LogError($"Error sending weekly contest score: {error}"));
        }
    }

    /// <summary>Dropped while a weekly score is on its way: the server counts that one for the month too.</summary>
    public void SendScoreTopMonth(int score)
    {
        if (isLoadingData || !IsReady("send monthly score") || IsCheatTime) return;
        if (LeaderBoardManager.Instance is { } boards && boards.blocksID.Contains(GetUserId())) return;
        OrvexServerProjectApi.Ins.Send(
            new MonthlyScoreRequest("stm", GetUserId(), GetUserName(), GetUserAvatar(), GetUserEffectName(), GetDeviceCountryCode(), score),
            _ => ServerLogger.Log($"Sent monthly contest score successfully: {score}"),
            error => ServerLogger.LogError($"Error sending monthly contest score: {error}"));
    }

    public void ClaimReward()
    {
        IsClaimTooLate = false;
        if (!IsReady("claim reward") || !HasUnclaimedReward() || isLoadingData)
        {
            OnClaimRewardResult?.Invoke(false, null);
            return;
        }
        bool isRepeated = saveDataModel.pendingClaimRank != 0;
        saveDataModel.pendingClaimRank = GetCurrentUserPreviousRank();
        SaveDataImmediate();   // before the server hears of the claim
        Send(new WeeklyClaimRequest("cwc", GetUserId(), Timestamp()), reply => OnClaimReply(reply, isRepeated), error => FailClaim($"Error claiming reward: {error}"));
    }

    /// <param name="isRepeated">The reply to an earlier claim may have got lost. Then the prize is not too late, but taken already.</param>
    void OnClaimReply(string reply, bool isRepeated)
    {
        var answer = ServerJson.Read<WeeklyApiResponse>(reply);
        IsClaimTooLate = answer is { stt: NoPrizeDue } && !isRepeated;
        if (answer is not { stt: 0 })
        {
            if (IsClaimTooLate) saveDataModel.pendingClaimRank = 0;
            FailClaim("API returned error when claiming reward");
            return;
        }
        var own = GetCurrentUserPreviousData();
        own?.isClaimed = true;
        saveDataModel.pendingClaimRank = 0;
        SaveData();
        OnClaimRewardResult?.Invoke(true, own);
        CallLater(PodiumSeconds, () =>
        {
            saveDataModel.previousLeaderboard = [];
            saveDataModel.previousRank = 0;
            SaveData();
        });
        OnLeaderboardUpdated?.Invoke(saveDataModel.leaderboard);
    }

    void FailClaim(string why)
    {
        ServerLogger.LogError(why);
        OnClaimRewardResult?.Invoke(false, null);
    }

    void Send(object request, Action<string> onReply, Action<string> onError)
    {
        isLoadingData = true;
        OrvexServerProjectApi.Ins.Send(request, reply => End(onReply, reply), error => End(onError, error));

        void End(Action<string> handle, string text)
        {
            isLoadingData = false;
            handle(text);
            FailAwaitedJoin();
        }
    }
}
