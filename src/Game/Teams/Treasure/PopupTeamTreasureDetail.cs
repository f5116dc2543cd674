/*
 * Keeps the treasure detail popup in step with the manager's data and lets the player claim
 * chests. OnFirstRun paints what the manager already holds, and each data change after that runs
 * UpdateUI again, while CountDown renews only the time. UpdateUI may also lead away from here: to
 * the start popup when no treasure is active any more, or to the end popup when a place waits to
 * be claimed. A tap on a chest goes through ChestAction, which shows the contents, refuses, or
 * claims.
 */
namespace Tavolix.Teams;

/// <summary>The hunt at a glance: time, the team's points with its three chests, and the members by rank.</summary>
public sealed partial class PopupTeamTreasureDetail : Component
{
    const int EndsIn = 300, TooFewPoints = 1446, StartsIn = 1448, OpensAt = 4601;

    /// <summary>The cycle whose end has been told.</summary>
    int? toldCycle;

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;
    static TeamTreasureData Data => Treasure.teamTreasureData;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    protected override void OnCreated()
    {
        foreach (var chest in Chests) chest.Button.Clicked += () => ChestAction(chest);
        cheatPanel.IsActive = LaunchOptions.Current.Developer;
        Treasure.OnTeamTreasureDataChanged += UpdateUI;
        // Asks for fresh standings shortly after opening; until they come, the popup shows what
        // the manager had.
        CallLater(0.5f, Treasure.GetData);
        CountDown().Forget();
    }

    // Not in OnCreated, or the end popup would open beneath this one.
    protected override void OnFirstRun() => UpdateUI(Data);

    protected override void OnDestroyed() => TeamTreasureManager.Instance?.OnTeamTreasureDataChanged -= UpdateUI;

    async Task CountDown()
    {
        // Has no exit of its own: the wait is bound to Life, which ends it with the component.
        while (true)
        {
            await Wait.Seconds(1, Life);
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
        // Without the league there are no stages or prizes to show. Time and team are painted by
        // now, and the rest waits for the next data change.
        if (Treasure.League is not { } league) return;
        UpdateChests(league);
        UpdatePlayerList(data);
        CheckEventEndAndClaim(league);
    }

    /// <summary>The player is in no team any more: the invitation, which leads to a new one, takes this popup's place.</summary>
    void LeaveLostTeam()
    {
        // Unsubscribed before closing, or another data change in the meantime could open a second
        // invitation. OnDestroyed removes the handler again, which does nothing then.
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

    /// <summary>Opens the end popup, once a cycle, when a finished one's place is still to be claimed.</summary>
    void CheckEventEndAndClaim(TeamTreasureDataModel league)
    {
        // Data can change many times while the place is unclaimed, and without toldCycle each
        // change would open another end popup. It belongs to this popup, so opening the detail
        // anew tells the player again.
        if (!Treasure.CanClaimReward() || Data.OwnRow is not { } own || own.cy == toldCycle) return;
        toldCycle = own.cy;
        PopupTeamTreasureEnd.Open(own, league.PrizeFor(own.rank));
    }

    /// <summary>
    /// The pause is checked first, so a positive tillNextMs wins over tillEndMs. With neither left,
    /// both labels read Finished.
    /// </summary>
    void UpdateTimeLeft() => (lbltitleStart.Text, timeLeftText.Text) = Data switch
    {
        { tillNextMs: > 0 } => (Kit.Text(StartsIn), TeamTime.Left(Data.tillNextMs)),
        { tillEndMs: > 0 } => (Kit.Text(EndsIn), TeamTime.Left(Data.tillEndMs)),
        _ => (Kit.Text(Words.Finished), Kit.Text(Words.Finished)),
    };

    void UpdateChests(TeamTreasureDataModel league)
    {
        // The last stage sets the full length of the bar, so the list must not be empty and should
        // end with the highest stage.
        int points = Data.TeamPoints, goal = league.listTeamTreasureRank[^1].requestPoint;
        teamScoreText.Text = $"{points}/{goal}";
        progressBar.Value = (float)points / goal;
        foreach (var (chest, stage) in Chests.Zip(league.listTeamTreasureRank))
        {
            chest.SetScore(stage.requestPoint);
            if (points < stage.requestPoint) chest.ShowCannotClaim();
            else if (Profile.chestTeamTreasureClaim.Contains(stage.id)) chest.ShowHasClaim();
            else chest.ShowCanClaim();
            // Measured from the middle of the bar: with a goal of 100 and a width of 780, a stage
            // at 30 lies at 780 * (0.3 - 0.5) = -156. Min keeps a stage beyond the goal at the
            // bar's end.
            chest.At(progressBar.Node.Rect.Width * (Math.Min((float)stage.requestPoint / goal, 1) - 0.5f), ChestLift);
        }
    }

    void ChestAction(TeamTreasureChestUI chest)
    {
        if (Treasure.League?.listTeamTreasureRank.Find(stage => stage.id == chest.topIndex) is not { } stage) return;
        // Whoever cannot claim, or has no row in the standings, gets to see the contents instead.
        // The next check is the player's own share: the team's points alone do not open a chest
        // for them.
        if (!chest.canClaim || Data.OwnRow is not { } own) ShowChestDetail(chest, stage);
        else if (own.sc < TeamTreasureManager.PointsForChest) TeamAlert.Show(TooFewPoints);
        else ClaimChest(stage, own);
    }

    static void ShowChestDetail(TeamTreasureChestUI chest, TeamTreasureRankDataModel stage) =>
        Tooltip.Show(chest, stage.winPrizeItems.ToResources(), Kit.Text(OpensAt, stage.requestPoint));

    static void EventInfoAction() => HomePopupController.Open<PopupSystemTeamTreasureInfo>();

    void ClaimChest(TeamTreasureRankDataModel stage, TeamTreasurePlayerData own)
    {
        // Recorded and saved before the grant, so that an interruption in between cannot leave the
        // chest open for a second claim.
        Profile.chestTeamTreasureClaim.Add(stage.id);
        Profile.SaveData();
        foreach (var reward in TeamTreasureManager.Grant(stage.winPrizeItems))
            FirebaseAnalyticsManager.CookingBuddies(FirebaseAnalyticsManager.Level, stage.id, own.rank, own.sc, reward.IntValue, $"{reward.Type}");
        // Turns the chest to its claimed look at once, which also stops a second tap. ChestAction
        // has just found the stage in the league, so it is there.
        UpdateChests(Treasure.League!);
    }
}
