namespace Tavolix.Board;

public sealed partial class GamePlayManager
{
    /// <summary>Starts the player's current level.</summary>
    /// <returns>False when there is no board: the level's file could not be read. Then the player has to go home.</returns>
    public bool InitLevel()
    {
        var config = LevelGlobalConfig.Instance.GetLevelConfig(GameManager.Instance.Level);
        return InitLevel(config, LoadMapWithLevelDataText);
    }

    Level? LoadMapWithLevelDataText() => FactoryManager.Instance.CreateLevel(CurrentLevelConfig.levelDataTextAsset);

    /// <summary>Starts any level, from wherever its data comes.</summary>
    public void InitLevel(LevelConfig config, LevelData levelData) => InitLevel(config, () => FactoryManager.Instance.CreateLevel(levelData));

    bool InitLevel(LevelConfig config, Func<Level?> createLevel)
    {
        GameGlobalEvent.OnStartLevel?.Invoke();
        GameManager.Instance.GameStartInitLevel();
        LevelCompleted.Value = false;
        CurrentLevelConfig = config;
        RemainingTime.Value = config.GetTime();
        PauseGame(true);
        RemainingAdditionalTime.Value = PlayingTime.Value = 0;
        SkipShipperTime = SkipCustomerTime = AdditionalGrillAdsUnlockTime = 0;
        autoCheckWinDelay = FirstWinCheck;
        CleanLevel();
        UsedBoosters.Clear();
        BoosterGetWithAds.Clear();
        CurrentLevel = createLevel();
        if (CurrentLevel is null) return false;
        if (config.level == 1) FactoryManager.Instance.CreateLevelTutorialHandler(CurrentLevel.Node).WithCurrentLevel(CurrentLevel);
        CameraManager.Instance.SetupCamera(CurrentLevel);
        DeadCountRemain.Value = DefaultGlobalConfig.Instance.DeadCountRemain.Value;
        VurIdaManager.Instance.MarkStartLevel();
        return true;
    }

    public void CleanLevel()
    {
        if (CurrentLevel.IsMissing()) return;
        CurrentLevel.Node.Destroy();
        CurrentLevel = null;
        DeliveryManager.Instance.TrySkipDeliveryCharacterImmediately();
        InputManager.Instance.ResetInput();
        BlockUserActionCount = 0;
        IsUsingBooster.Value = BlockInput.Value = false;
    }

    public Task InitLevelComplete()
    {
        ScreenInGameContext.Events.LoadNewLevelInfo?.Invoke();
        return CheckObjectOnDoneLoad();
    }

    public void CheckOnNewLevel()
    {
        if (!GameManager.Instance.InGame) return;
        CurrentLevel?.Arrive();
        CheckObjectOnDoneLoad().Forget();
    }

    /// <summary>
    /// Introduces what is new in this level, one thing at a time: the window that does so calls this again when it closes. Then
    /// the boosters to start with are offered.
    /// </summary>
    public async Task CheckObjectOnDoneLoad()
    {
        if (GameManager.Instance.GetTutBooster() is { skeletonDataAsset.Length: > 0 } booster
            && !ResourceDataSave.Instance.IsBoosterUsedOnTut(booster.BoosterType))
        {
            await Introduce(booster);
            SetBlockInput(true);
        }
        else if (GameManager.Instance.GetTutBlock() is { } block) await Introduce(block);
        else StartCheckExtraBooster();

        static Task Introduce(object news) => GameWindows.Modals.OpenAsync<ModalNewObject>(news);
    }
}
