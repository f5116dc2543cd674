namespace Tavolix.Server;

/// <summary>
/// The weekly contest. The player joins once; from then on the board is refreshed at launch, every few minutes and after each
/// score. Prizes are claimed here and granted by the screen, unless the reply to the claim gets lost.
/// </summary>
public sealed partial class WeeklyContestManager : SingletonComponent<WeeklyContestManager>
{
    public const string SAVE_DATA = "weekly_save";
    public const int MAX_USERS_TO_SHOW = 10;

    CancellationTokenSource? autoRefresh;

    public WeeklyRankModel saveDataModel { get; private set; } = new();
    /// <summary>In seconds of game time.</summary>
    public float refreshInterval { get; init; } = 300;
    public bool HasJoined => saveDataModel.weekId != 0;

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        UserProfileManager.OnServerChanged += StartAfresh;
    }

    protected override void OnFirstRun() => Start().Forget();
    protected override void OnDisabled() => StopAutoRefresh();
    protected override void OnDestroyed() => UserProfileManager.OnServerChanged -= StartAfresh;

    async Task Start()
    {
        GetData();
        await Wait.Until(() => UserProfileManager.IsReady, Life);
        StartAutoRefresh();
        FetchLeaderboardData();
    }

    public void GetData()
    {
        if (StoredBoard.Read<WeeklyRankModel>(SAVE_DATA) is not { } stored) StartAfresh();
        else
        {
            saveDataModel = stored;
            FetchLeaderboardData();
        }
    }

    /// <summary>Stores the record when the save's sections are stored, so that a claim and its prize reach the disk in one write.</summary>
    public void SaveData() => EventManager.AddEventNextFrame(SaveDataImmediate);

    void SaveDataImmediate()
    {
        saveDataModel.lastUpdateTime = Time.Device.GetLocalNow().ToString("o");
        StoredBoard.Write(SAVE_DATA, saveDataModel);
    }

    void StartAfresh()
    {
        saveDataModel = new();
        SaveDataImmediate();   // at once, to be stored in one write with the id of the new database
    }

    /// <summary>The servers know the player as one who has joined. The board comes with the next refresh.</summary>
    /// <param name="week">0 when they do not.</param>
    public void JoinAgain(int week)
    {
        if (week <= 0 || HasJoined) return;
        saveDataModel.weekId = week;
        SaveData();
    }

    public void StartAutoRefresh()
    {
        StopAutoRefresh();
        autoRefresh = new();
        Repeat(autoRefresh.Token).Forget();

        async Task Repeat(CancellationToken stop)
        {
            while (true)
            {
                await Wait.Seconds(refreshInterval, stop);
                FetchLeaderboardData();
            }
        }
    }

    public void StopAutoRefresh() => autoRefresh?.Cancel();

    public List<WeeklyUserRank> GetTopPlayers(int count) => [.. saveDataModel.leaderboard.Take(count)];
    public List<WeeklyUserRank> GetRestOfPlayers(int startIndex) => [.. saveDataModel.leaderboard.Take(MAX_USERS_TO_SHOW).Skip(startIndex)];
    public bool IsCurrentUserInLeaderboard() => saveDataModel.leaderboard.Exists(IsOwn);

    public List<WeeklyUserRank> GetPreviousLeaderboard() => saveDataModel.previousLeaderboard;
    public List<WeeklyUserRank> GetPreviousTop3Players() => GetPreviousLeaderboard().FindAll(HasPrize);
    public int GetPreviousRank() => saveDataModel.previousRank;
    public WeeklyUserRank? GetCurrentUserPreviousData() => GetPreviousLeaderboard().Find(IsOwn);
    public int GetCurrentUserPreviousRank() => GetCurrentUserPreviousData()?.rank ?? 0;

    /// <summary>The player won a prize last week, claimed or not.</summary>
    public bool ShouldShowPreviousWeekUI() => HasPrize(GetCurrentUserPreviousData());
    public bool HasUnclaimedReward() => GetCurrentUserPreviousData() is { isClaimed: false } own && HasPrize(own);
    public bool ShouldShowClaimButton() => HasUnclaimedReward();
    public bool IsCurrentUserInTop3Previous() => HasUnclaimedReward();

    static bool IsOwn(WeeklyUserRank row) => row.userId == Profile.ServerId;
    static bool HasPrize(WeeklyUserRank? row) => row is { rank: >= 1 and <= 3 };

    // Empty or 0 until the player has a server id.
    public string GetUserId() => IsReady("get user ID") ? Profile.ServerId : "";
    public string GetUserName() => IsReady("get user name") ? Profile.UserName : "";
    public int GetUserAvatar() => IsReady("get user avatar") ? Profile.AvatarIndex : 0;
    public int GetUserFrame() => IsReady("get user frame") ? Profile.AvatarFrameIndex : 0;
    public int GetUserBadge() => IsReady("get user badge") ? Profile.BadgeIndex : 0;
    public int GetUserEffectName() => IsReady("get user effect name") ? Profile.EffectNameID : 0;

    /// <returns>In lower case.</returns>
    public string GetDeviceCountryCode()
    {
        string code = CountryCodes.ForContest(Node.World.Language);
        ServerLogger.Log($"Detected country code: {code} from language: {Node.World.Language}");
        return code;
    }

    static bool IsReady(string forWhat)
    {
        if (!UserProfileManager.IsReady) ServerLogger.LogWarning($"Cannot {forWhat}: UserProfile not initialized");
        return UserProfileManager.IsReady;
    }
}
