namespace Tavolix.Board;

public sealed partial class GamePlayManager
{
    public List<BoosterType> BoosterGetWithAds { get; } = [];
    public int SkipShipperTime { get; private set; }
    public int SkipCustomerTime { get; private set; }
    public int AdditionalGrillAdsUnlockTime { get; private set; }

    public void GameOver() => Lose<ModalLose>();
    public void GameOverByShipper() => Lose<ModalLoseByShipper>("shipper_order_timeout");
    public void GameOverByMissedShipper() => Lose<ModalLoseByShipper>("missed_shipper_order");
    public void GameOverByCustomer() => Lose<ModalLoseByCustomer>("customer_order_timeout");
    public void GameOverByMissedCustomer() => Lose<ModalLoseByCustomer>("missed_customer_order");

    void Lose<T>(params Args args) where T : Modal
    {
        if (LevelCompleted) return;
        SetGameOverConfig();
        Open<T>(args);
    }

    // The caller waits for an answer, so the window must open even if another one is just coming or going.
    static void Open<T>(params Args args) where T : Modal => GameWindows.Modals?.OpenAsync<T>(args).Forget();

    public void SetGameOverConfig()
    {
        LevelCompleted.Value = true;
        PauseGame(true);
    }

    /// <summary>The player is revived: with more time, or because the character that was let down has left.</summary>
    public void ContinueGame(bool addTime)
    {
        if (addTime) DeadCountRemain.Value--;
        ScreenInGameContext.Events.RunClock?.Invoke(addTime);
    }

    /// <summary>The screen has shown the revive, and the level goes on.</summary>
    public void ContinueAfterRunAnim(bool addTime)
    {
        LevelCompleted.Value = false;
        if (addTime)
        {
            // The second of the two that a revive with time costs.
            DeadCountRemain.Value--;
            AddRemainingTime(DefaultGlobalConfig.Instance.ReviveTime);
        }
        SetBlockInput(false);
        PauseGame(false);
        GameGlobalEvent.CheckWin?.Invoke();
    }

    public void AddRemainingTime(float time)
    {
        RemainingTime.Value += time;
        ScreenInGameContext.Events.UpdateRemainTimeView?.Invoke(RemainingTime);
    }

    public void OnClickButtonSkipShipper(Action onSuccess, Action onFail) => Open<ModalShipper>(onSuccess, onFail);

    public void OnClickButtonSkipCustomer(Action onSuccess, Action onFail) => Open<ModalShCustomer>(onSuccess, onFail);

    public void OnClickButtonUnlockGrillAds(Action onSuccessUnlock, Action onSuccessUnlockAll, Action onFail) =>
        Open<ModalUnlockGrill>(onSuccessUnlock, onSuccessUnlockAll, onFail);

    public void OnClickButtonUnlockGrillStep(int unlockId, Action onSuccessUnlock, Action onSuccessUnlockAll, Action onFail) =>
        Open<ModalUnlockSingleSlotGrill>(unlockId, onSuccessUnlock, onSuccessUnlockAll, onFail);

    // What an advert may still pay for in this level.

    public void AddBoosterGetWithAds(BoosterType booster) => BoosterGetWithAds.Add(booster);
    public bool CheckBoosterCanGetWithAds(BoosterType booster) =>
        BoosterGetWithAds.Count(got => got == booster) < DefaultGlobalConfig.Instance.GetBoosterLimit(booster);

    public void AddSkipShipperTime() => SkipShipperTime++;
    public bool CheckSkipShipperWithAds() => SkipShipperTime < DefaultGlobalConfig.Instance.ShipperReviveConfig.shipperReviveAds;

    public void AddSkipCustomerTime() => SkipCustomerTime++;
    /// <summary>Shippers and customers have one limit.</summary>
    public bool CheckSkipCustomerWithAds() => SkipCustomerTime < DefaultGlobalConfig.Instance.ShipperReviveConfig.shipperReviveAds;

    public void AddAdditionalGrillAdsUnlockTime() => AdditionalGrillAdsUnlockTime++;
    public bool CheckAdditionalGrillAdsUnlock() =>
        AdditionalGrillAdsUnlockTime < DefaultGlobalConfig.Instance.AdditionalGrill.defaultAdditionalGrillData.adValue;
}
