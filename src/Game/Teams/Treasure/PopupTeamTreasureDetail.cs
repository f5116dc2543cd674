namespace Tavolix.Teams;

/// <summary>The hunt at a glance: time, the team's points with its three chests, and the members by rank.</summary>
public sealed partial class PopupTeamTreasureDetail : Component
{
    const int EndsIn = 300, TooFewPoints = 1446, StartsIn = 1448, OpensAt = 4601;

    bool hasShownEnd;

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;
    static TeamTreasureData Data => Treasure.teamTreasureData;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    protected override void OnCreated()
    {
        foreach (var chest in Chests) chest.Button.Clicked += () => ChestAction(chest);
        cheatPanel.IsActive = LaunchOptions.Current.Developer;
        Treasure.OnTeamTreasureDataChanged += UpdateUI;
        CallLater(0.5f, Treasure.GetData);
        CountDown().Forget();
    }

    // Not in OnCreated, or the end popup would open beneath this one.
    protected override void OnFirstRun() => UpdateUI(Data);

    protected override void OnDestroyed() => TeamTreasureManager.Instance?.OnTeamTreasureDataChanged -= UpdateUI;

    /// <summary>Counts down in the manager's own record, which the home button reads too.</summary>
    async Task CountDown()
    {
        while (true)
        {
            await Wait.Seconds(1, Life);
            if (Data.tillNextMs > 0) Data.tillNextMs -= 1000;
            else if (Data.tillEndMs > 0) Data.tillEndMs -= 1000;
            else
            {
                await Wait.Seconds(2, Life);
                Treasure.JoinTeamTreasure();
            }
            UpdateTimeLeft();
        }
    }

    void UpdateUI(TeamTreasureData data)
    {
        if (!Treasure.IsTeamTreasureActive())
        {
            LeaveLostTeam();
            return;
        }
        UpdateTimeLeft();
        if (TeamManager.Ins.currentUserClanData?.cl is { } team)
        {
            teamNameText.Text = team.n;
            teamLogo.Picture = TeamLogos.Of(team.a);
        }
        if (Treasure.League is not { } league) return;
        UpdateChests(league);
        UpdatePlayerList(data);
        CheckEventEndAndClaim(league);
    }

    /// <summary>The player is in no team any more: the invitation, which leads to a new one, takes this popup's place.</summary>
    void LeaveLostTeam()
    {
        Treasure.OnTeamTreasureDataChanged -= UpdateUI;
        Get<BasePopup>()!.Close();
        HomePopupController.Open<PopupSystemTeamTreasureStart>();
    }

    void UpdatePlayerList(TeamTreasureData data)
    {
        Players.Show(data.players);
        currentPlayerRank.Node.IsActive = data.OwnRow is not null;
        if (data.OwnRow is { } own) currentPlayerRank.InitData(own);
    }

    /// <summary>Opens the end popup, once, when a finished cycle's place is still to be claimed.</summary>
    void CheckEventEndAndClaim(TeamTreasureDataModel league)
    {
        if (hasShownEnd || Data is not { tillNextMs: > 0, OwnRow: { cl: false } own }) return;
        hasShownEnd = true;
        PopupTeamTreasureEnd.Open(own, league.PrizeFor(own.rank));
    }

    void UpdateTimeLeft() => (lbltitleStart.Text, timeLeftText.Text) = Data switch
    {
        { tillNextMs: > 0 } => (Kit.Text(StartsIn), TeamTime.Left(Data.tillNextMs)),
        { tillEndMs: > 0 } => (Kit.Text(EndsIn), TeamTime.Left(Data.tillEndMs)),
        _ => (Kit.Text(Words.Finished), Kit.Text(Words.Finished)),
    };

    void UpdateChests(TeamTreasureDataModel league)
    {
        int points = Data.TeamPoints, goal = league.listTeamTreasureRank[^1].requestPoint;
        teamScoreText.Text = $"{points}/{goal}";
        progressBar.Value = (float)points / goal;
        foreach (var (chest, stage) in Chests.Zip(league.listTeamTreasureRank))
        {
            chest.SetScore(stage.requestPoint);
            if (points < stage.requestPoint) chest.ShowCannotClaim();
            else if (Profile.chestTeamTreasureClaim.Contains(stage.id)) chest.ShowHasClaim();
            else chest.ShowCanClaim();
            chest.At(progressBar.Node.Rect.Width * (Math.Min((float)stage.requestPoint / goal, 1) - 0.5f), ChestLift);
        }
    }

    void ChestAction(TeamTreasureChestUI chest)
    {
        if (Treasure.League?.listTeamTreasureRank.Find(stage => stage.id == chest.topIndex) is not { } stage) return;
        if (!chest.canClaim || Data.OwnRow is not { } own) ShowChestDetail(chest, stage);
        else if (own.sc < TeamTreasureManager.PointsForChest) TeamAlert.Show(TooFewPoints);
        else ClaimChest(stage, own);
    }

    static void ShowChestDetail(TeamTreasureChestUI chest, TeamTreasureRankDataModel stage) =>
        Tooltip.Show(chest, stage.winPrizeItems.ToResources(), Kit.Text(OpensAt, stage.requestPoint));

    static void EventInfoAction() => HomePopupController.Open<PopupSystemTeamTreasureInfo>();

    void ClaimChest(TeamTreasureRankDataModel stage, TeamTreasurePlayerData own)
    {
        Profile.chestTeamTreasureClaim.Add(stage.id);
        Profile.SaveData();
        foreach (var reward in TeamTreasureManager.Grant(stage.winPrizeItems))
            FirebaseAnalyticsManager.CookingBuddies(FirebaseAnalyticsManager.Level, stage.id, own.rank, own.sc, reward.IntValue, $"{reward.Type}");
        UpdateChests(Treasure.League!);
    }
}
