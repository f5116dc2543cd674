namespace Tavolix.Foundation;

/// <summary>
/// What concerns the level as a whole. Whoever listens adds its handler and takes exactly that one away again.
/// The requests of buttons bring along what is to happen next.
/// </summary>
public static class GameGlobalEvent
{
    public static Action? OnStartLevel { get; set; }
    public static Action? CheckWin { get; set; }
    public static Action? OnWin { get; set; }
    public static Action? OnLose { get; set; }
    public static Action? OnLoseByShipper { get; set; }
    public static Action? OnLoseByMissedShipper { get; set; }
    public static Action? OnLoseByCustomer { get; set; }
    public static Action? OnLoseByMissedCustomer { get; set; }

    public static Action? OnUseBoosterAutoDelivery { get; set; }
    public static Action? OnUseBoosterShuffle { get; set; }
    public static Action? OnUseBoosterFreezeTime { get; set; }
    public static Action? OnUseBoosterExtraDelivery { get; set; }
    public static Action? DelaySuggestion { get; set; }

    /// <summary>(onSuccess, onFail)</summary>
    public static Action<Action, Action>? OnClickButtonSkipShipper { get; set; }
    /// <summary>(onSuccess, onFail)</summary>
    public static Action<Action, Action>? OnClickButtonSkipCustomer { get; set; }
    /// <summary>(onSuccessUnlock, onSuccessUnlockAll, onFail)</summary>
    public static Action<Action, Action, Action>? OnClickButtonUnlockGrillAds { get; set; }
    /// <summary>(unlockId, onSuccessUnlock, onSuccessUnlockAll, onFail)</summary>
    public static Action<int, Action, Action, Action>? OnClickButtonUnlockGrillStep { get; set; }

    public static Action? OnShowAdsReward { get; set; }
    public static Action? OnLevelComplete { get; set; }
    public static Action? OnCompleteLevelFirstTry { get; set; }
    public static Action? OnUseBooster { get; set; }
    public static Action? OnCompleteCharacterDelivery { get; set; }
    public static Action? OnCompleteOrder { get; set; }
    public static Action? OnSendTeamHelp { get; set; }
}
