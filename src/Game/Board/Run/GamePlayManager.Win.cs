/*
 * Takes a won level from its last move to the win window. GameComplete closes the level once and
 * starts CompleteLevelAsync, which runs the bookkeeping steps in order, pauses the game, waits and
 * then opens ModalWin. Each step goes through Try, so a failure is logged and the next one still
 * runs. The Halloween display and the cloud upload run on their own and are not awaited.
 */
namespace Tavolix.Board;

public sealed partial class GamePlayManager
{
    const int FirstStarLevel = 15;
    const double WinWindowDelay = 1000;

    public void GameComplete()
    {
        // A level that is already lost or won is not completed again. The flag is set before the
        // event, so a listener that calls back in here is turned away.
        if (LevelCompleted) return;
        LevelCompleted.Value = true;
        Try(() => GameGlobalEvent.OnLevelComplete?.Invoke());
        CompleteLevelAsync().Forget();
    }

    /// <summary>
    /// What a won level sets off. Nothing on the way may keep the player from the window that leads on, so each step fails
    /// for itself.
    /// </summary>
    public async Task CompleteLevelAsync()
    {
        // Read before LevelUp runs, so that the steps after it still speak of the level just won.
        int level = GameManager.Instance.Level;

        // The same counter that the board increases for each delivered set.
        Try(() => RodudiVoduManager.Instance.AddProgress(SkewerCurrentResolveAmount));
        Try(() => VurIdaManager.Instance.AddProgress(1));
        Try(() => UserProfileManager.Instance?.SendScoreEvent(1));
        Try(() => DavovuzOradManager.Instance?.SetWinPoint(1));
        // Must come before CountStreaks, which expects the streak to include this win.
        Try(GameManager.Instance.AddWinStreak);
        Try(() => CountStreaks(level));
        Try(TrackWinAnalytics);
        Try(PlayerResourceManager.Instance.WinLifeBack);
        Try(() => OrvexAppsFlyerManager.TrackCompleteLevel(level));
        Try(() => SendTeamTreasureScore(level));
        Try(GameManager.Instance.LevelUp);
        Try(ModalWinContext.OweReward);
        Try(UploadUserDataIfEligible);
        // Level 15 itself already earns a star.
        if (level >= FirstStarLevel) Try(BattlePassDataSave.Instance.OnIncreaseCurrentVantryStar);
        PauseGame(true);
        ShowHalloweenStreak().Forget();

        await Wait.Ms(WinWindowDelay, Life);
        if (GameWindows.Modals is not { } modals) return;
        // Other windows go first; in the reverse order this would close the win window too.
        await modals.PopAllAsync();
        await modals.OpenAsync<ModalWin>();
    }

    static void CountStreaks(int level)
    {
        var profile = UserProfileDataSave.Instance;
        var halloween = HalloweenDataSave.Instance;
        // This win is already counted, so a streak of 1 adds nothing and 2 is the first that does.
        if (GameManager.Instance.WinStreak >= 2)
        {
            profile.FirstTryWin++;
            profile.SaveData();
            GameGlobalEvent.OnCompleteLevelFirstTry?.Invoke();
        }
        bool isPlayedThrough = profile.Level.Value == profile.PlayedLevel.Value;
        // When the two saved levels differ, this streak falls to 0, and during the event the
        // Halloween one is reset as well.
        profile.ContinuousWinStreak = isPlayedThrough ? profile.ContinuousWinStreak + 1 : 0;
        profile.SaveData();
        // Starts one level before the unlock: if the feature opens at 20, winning level 19 already
        // counts.
        if (level < GameFeatureManager.Instance.GetFeatureUnlockLevel(FeatureName.Halloween) - 1 || !HalloweenManager.Instance.IsStartEvent) return;
        if (isPlayedThrough)
        {
            halloween.OnCollectPoint();
            halloween.OnIncreaseWinStreak();
        }
        else halloween.OnResetWinStreak();
    }

    /// <summary>Nobody waits for it: the window that leads on comes over it.</summary>
    static async Task ShowHalloweenStreak()
    {
        if (!GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Halloween) || !HalloweenManager.Instance.IsStartEvent
            || !HalloweenManager.Instance.IsBetweenEvent(DateTimeManager.UtcNow)) return;
        var streak = HalloweenDataSave.Instance;
        // The caller does not await this task, so a failing display is logged here.
        try
        {
            await GameWindows.Activities.ShowAsync<ActivityWinHalloween>(streak.WinStreakCurrent, streak.WinStreakNext);
        }
        catch (Exception failure)
        {
            Log.Warning($"ShowAsync: Caught exception during delay: {failure.Message}");
        }
    }

    static void Try(Action step)
    {
        // Covers only what happens during the call. A step that starts a task and forgets it has
        // to deal with later failures itself.
        try { step(); }
        catch (Exception failure) { Log.Error(failure, "A step after a won level failed"); }
    }

    static void TrackWinAnalytics()
    {
        InGameAnalyticController.EventTrackLevelEnd?.Invoke(true, "win");
        InGameAnalyticController.EventTrackCheckPointComplete?.Invoke();
    }

    static void SendTeamTreasureScore(int level) =>
        TeamTreasureManager.Instance?.SendScore(GetTeamTreasureScoreForLevel(LevelGlobalConfig.Instance.GetLevelConfig(level)), "");

    /// <summary>
    /// A missing config scores 1, like a normal level.
    /// </summary>
    public static int GetTeamTreasureScoreForLevel(LevelConfig? levelConfig) => levelConfig?.levelType switch
    {
        LevelType.Hard => 2,
        LevelType.SuperHard => 3,
        _ => 1,
    };

    void UploadUserDataIfEligible()
    {
        if (UserProfileDataSave.Instance.Level < UserDataManager.FirstUploadLevel)
        {
            Log.Info("GameComplete: Level is too low to upload user data to server");
            return;
        }
        Log.Info("GameComplete: Level > 5, so upload user data to server");
        UploadUserDataToServer().Forget();
    }

    /// <summary>Never overwrites a save that is further on. Without a clear answer from the server there may be one.</summary>
    static async Task UploadUserDataToServer()
    {
        var cloud = UserDataManager.Instance;
        // Data that is already downloaded is used as it is; otherwise a download is tried, and if
        // it fails nothing is uploaded.
        if (!cloud.IsDownloadedDataFromServer() && !await cloud.DownloadUserDataFromServer(false, false)) return;
        // No save on the server means nothing can be overwritten. Otherwise the local level must
        // be strictly higher: server 12 and local 13 uploads, while 13 and 13 only calls
        // ShareGoods.
        if (cloud.dataUserFromServer is null) Log.Info("GameComplete: Server data is null, so upload user data to server");
        else if (cloud.dataUserFromServer.Level < UserProfileDataSave.Instance.Level)
            Log.Info("GameComplete: Server data is less than local data, so upload user data to server");
        else
        {
            cloud.ShareGoods().Forget();
            return;
        }
        cloud.UploadUserDataToServer(false, false).Forget();
    }
}
