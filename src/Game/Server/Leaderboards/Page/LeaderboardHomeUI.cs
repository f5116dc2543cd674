namespace Tavolix.Server;

/// <summary>The tabs of the Leaderboard page with the week's countdown above them, or a lock for a player who is not far enough.</summary>
public sealed class LeaderboardHomeUI : SingletonComponent<LeaderboardHomeUI>
{
    const int OpensAt = 104, JoinIn = 109, WeeklyText = 4200, RankText = 4201, TeamsText = 4202;
    /// <summary>Seconds by which the servers' clock may lag behind the device's.</summary>
    const float NewWeekDelay = 15;

    double nextStep;
    DateTimeOffset weekEnd;

    public required Node lockTrans { get; init; }
    public required Label lblLock { get; init; }
    public required SlidingTabs Tabs { get; init; }
    public required Label timerText { get; init; }
    /// <summary>The countdown has run out, and the new week's board has not come yet.</summary>
    public bool hasEnd { get; private set; }

    public static bool IsUnlocked => LeaderBoardManager.Instance is { } boards && UserProfileDataSave.Instance.Level >= boards.levelUnlock;

    static LeaderBoardManager Boards => LeaderBoardManager.Instance!;
    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;

    /// <summary>Hidden at first.</summary>
    public static LeaderboardHomeUI Build(Place page)
    {
        var panel = Kit.Area(page, 0, 0).Fill(new Edges(0, TabPage.Inset + 34, 0, TabPage.Inset - 14)).Named("Boards").Hidden();
        var locked = RowKit.Notice(panel, "chef", "idle", OpensAt);
        var lockText = locked.Label();
        Kit.Icon(lockText.Node.Parent!, "lock", 130).Bottom(-80);

        var tabs = SlidingTabs.Build<SlidingTabs>(panel, TabPage.Width, 0).Fill();
        var weekly = tabs.Add(WeeklyText);
        WeeklyContestUI.Build(weekly.Panel);
        RankTabUI.Build(tabs.Add(RankText).Panel);
        ClanTabUI.Build(tabs.Add(TeamsText).Panel);
        var timer = Kit.Timer(weekly.Button, width: 250).Top(-48);
        LeaderboardNotification.Build(weekly.Button);
        return panel.Add(new LeaderboardHomeUI { lockTrans = locked.Node, lblLock = lockText, Tabs = tabs, timerText = timer.Label() });
    }

    protected override void OnEnabled()
    {
        Boards.OnRecordLoaded += CheckUnlock;
        Contest.OnLeaderboardUpdated += OnWeeklyLeaderboardUpdated;
        nextStep = 0;
        weekEnd = DateTimeOffset.MaxValue;
        CheckUnlock();
        Contest.FetchLeaderboardData();
    }

    protected override void OnDisabled()
    {
        LeaderBoardManager.Instance?.OnRecordLoaded -= CheckUnlock;
        WeeklyContestManager.Instance?.OnLeaderboardUpdated -= OnWeeklyLeaderboardUpdated;
    }

    protected override void OnFrame()
    {
        if (Time.Now >= nextStep) UpdateTimer();
    }

    /// <summary>Shows the lock or the tabs. With the tabs, the player's level goes to the boards.</summary>
    public void CheckUnlock()
    {
        if (IsUnlocked) Boards.SendUserProfile(skipCheckCheat: true);
        lockTrans.IsActive = !IsUnlocked;
        Tabs.Node.IsActive = IsUnlocked;
        lblLock.Text = Kit.Text(OpensAt, Boards.levelUnlock);
    }

    public void UpdateTimer()
    {
        nextStep = Time.Now + 1;
        // Between two steps the time left can jump back up to a week. So this looks at the end that the step before has noted.
        var now = Time.Device.GetUtcNow();
        bool isOver = now.AddSeconds(1) > weekEnd;
        weekEnd = now + WeeklyContestManager.GetTimeUntilNextSundayUTC7();
        if (isOver && Contest.HasJoined && !hasEnd)
        {
            hasEnd = true;
            ServerLogger.Log("Weekly contest has ended. Refreshing leaderboard...");
            RefreshForNewWeek().Forget();
        }
        timerText.Text = !Contest.HasJoined ? Kit.Text(JoinIn)
            : hasEnd || Contest.HasUnclaimedReward() ? Kit.Text(Words.Finished)
            : Contest.GetRemainingTimeText();
    }

    public void CheckRankAndUpdateUI() => CallLater(1, Contest.FetchLeaderboardData);

    async Task RefreshForNewWeek()
    {
        await Wait.UnscaledSeconds(NewWeekDelay, Life);
        Contest.FetchLeaderboardData();
    }

    void OnWeeklyLeaderboardUpdated(List<WeeklyUserRank> rows)
    {
        hasEnd = false;
        nextStep = 0;
    }
}

/// <summary>Calls a player who has not joined the weekly contest, or whose prize waits.</summary>
public sealed class LeaderboardNotification : PolledNotification
{
    public override bool IsShow =>
        LeaderboardHomeUI.IsUnlocked && WeeklyContestManager.Instance is { } contest && (!contest.HasJoined || contest.HasUnclaimedReward());

    public static void Build(Place piece) => piece.Node.Add(new LeaderboardNotification { MainNotification = Kit.Badge(piece).Hidden().Node });
}
