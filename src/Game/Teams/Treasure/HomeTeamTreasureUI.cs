/*
 * Puts the treasure button on the home page and keeps its countdown, lock and badge current. Build
 * creates the button and adds this component to it; OnFirstRun then hooks it up to the treasure
 * manager, the language and the player's level. All of these lead to UpdateUI, which repaints from
 * the manager's present state, and OnFrame calls it too when the countdown moves on by a second. A
 * tap opens the detail popup while a treasure is active, otherwise the start popup.
 */
using R3;

namespace Tavolix.Teams;

/// <summary>The home button of Rura Roruvezu, with the time that is left. A mark tells of a place that is to be claimed.</summary>
public sealed class HomeTeamTreasureUI : Component
{
    const int Ended = 4607;

    /// <summary>
    /// SecondsLeft at the last repaint. It rounds up, so 1 to 1000 ms count as 1 and 1001 ms as 2,
    /// and OnFrame repaints once a second instead of every frame.
    /// </summary>
    long shownSeconds;
    bool hasJoinFailed;

    public required Button joinButton { get; init; }
    public required Shape timeObj { get; init; }
    public required Node lockObj { get; init; }
    public required Label lblLock { get; init; }
    public required Node notificationObject { get; init; }
    public required Node newFeatureObj { get; init; }

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;
    /// <summary>Of the cycle or of the pause.</summary>
    static long SecondsLeft => (Treasure.teamTreasureData.tillEndMs + Treasure.teamTreasureData.tillNextMs + 999) / 1000;

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Right, "team-treasure", Look.Colored(0xFF5FD8D0, 0xFF1A7F9E));
        var time = face.Caption();
        var (frame, condition) = face.Lock();
        face.Node.Add(new HomeTeamTreasureUI
        {
            joinButton = face.Button, timeObj = time, lockObj = frame, lblLock = condition,
            notificationObject = face.Badge().Node, newFeatureObj = face.NewMark(),
        });
        page.IconTargets[FeatureName.TeamTreasure] = face.Button.Node;
    }

    protected override void OnFirstRun()
    {
        joinButton.SetOnClickDestination(OnMainButtonClicked);
        Treasure.OnTeamTreasureDataChanged += OnDataChanged;
        Treasure.OnJoinTeamTreasure += OnJoined;
        SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(_ => UpdateUI()).RegisterTo(Life);
        // Subscribing delivers the current level at once, which also paints the button for the
        // first time. The mark shows at exactly the required level: at 20 until it is tapped, at
        // 21 no more.
        GameManager.Instance.Level.ReactiveProperty.Subscribe(level =>
        {
            newFeatureObj.IsActive = level == TeamManager.requiredLevel;
            UpdateUI();
        }).RegisterTo(Life);
    }

    protected override void OnDestroyed()
    {
        TeamTreasureManager.Instance?.OnTeamTreasureDataChanged -= OnDataChanged;
        TeamTreasureManager.Instance?.OnJoinTeamTreasure -= OnJoined;
    }

    protected override void OnFrame()
    {
        if (SecondsLeft != shownSeconds) UpdateUI();
    }

    void UpdateUI()
    {
        bool isOpen = TeamManager.IsUnlocked && Treasure.IsFeatureUnlocked(GameManager.Instance.Level), isActive = Treasure.IsTeamTreasureActive();
        long left = Treasure.teamTreasureData.tillEndMs;
        shownSeconds = SecondsLeft;
        lockObj.IsActive = !TeamManager.IsUnlocked;
        timeObj.Node.IsActive = TeamManager.IsUnlocked;
        lblLock.Text = Kit.LevelName(TeamManager.requiredLevel);
        // Besides a place to claim, the badge also calls for joining: it stays on while no
        // treasure is active or the last join failed.
        notificationObject.IsActive = isOpen && (!isActive || hasJoinFailed || Treasure.CanClaimReward());
        // In the pause tillEndMs is used up, so the text stays at Ended although SecondsLeft goes
        // on counting.
        timeObj.Label().Text = !isActive ? "--" : left <= 0 ? Kit.Text(Ended) : TeamTime.Left(left);
    }

    void OnDataChanged(TeamTreasureData data) => UpdateUI();

    void OnJoined(bool isJoined)
    {
        hasJoinFailed = !isJoined;
        UpdateUI();
    }

    void OnMainButtonClicked()
    {
        if (!TeamManager.IsUnlocked) return;
        newFeatureObj.IsActive = false;
        if (Treasure.IsTeamTreasureActive()) HomePopupController.Open<PopupSystemTeamTreasureDetail>();
        else HomePopupController.Open<PopupSystemTeamTreasureStart>();
    }
}
