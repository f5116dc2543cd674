namespace Tavolix.Foundation;

/// <summary>
/// What concerns the level as a whole. Whoever listens adds its handler and takes exactly that one away again.
/// The requests of buttons bring along what is to happen next.
/// </summary>
public static class GameGlobalEvent
{
    public static ref Action? OnStartLevel => ref Heard.OnStartLevel;
    public static ref Action? CheckWin => ref Heard.CheckWin;
    public static ref Action? OnWin => ref Heard.OnWin;
    public static ref Action? OnLose => ref Heard.OnLose;
    public static ref Action? OnLoseByShipper => ref Heard.OnLoseByShipper;
    public static ref Action? OnLoseByMissedShipper => ref Heard.OnLoseByMissedShipper;
    public static ref Action? OnLoseByCustomer => ref Heard.OnLoseByCustomer;
    public static ref Action? OnLoseByMissedCustomer => ref Heard.OnLoseByMissedCustomer;

    public static ref Action? OnUseBoosterAutoDelivery => ref Heard.OnUseBoosterAutoDelivery;
    public static ref Action? OnUseBoosterShuffle => ref Heard.OnUseBoosterShuffle;
    public static ref Action? OnUseBoosterFreezeTime => ref Heard.OnUseBoosterFreezeTime;
    public static ref Action? OnUseBoosterExtraDelivery => ref Heard.OnUseBoosterExtraDelivery;
    public static ref Action? DelaySuggestion => ref Heard.DelaySuggestion;

    /// <summary>(onSuccess, onFail)</summary>
    public static ref Action<Action, Action>? OnClickButtonSkipShipper => ref Heard.OnClickButtonSkipShipper;
    /// <summary>(onSuccess, onFail)</summary>
    public static ref Action<Action, Action>? OnClickButtonSkipCustomer => ref Heard.OnClickButtonSkipCustomer;
    /// <summary>(onSuccessUnlock, onSuccessUnlockAll, onFail)</summary>
    public static ref Action<Action, Action, Action>? OnClickButtonUnlockGrillAds => ref Heard.OnClickButtonUnlockGrillAds;
    /// <summary>(unlockId, onSuccessUnlock, onSuccessUnlockAll, onFail)</summary>
    public static ref Action<int, Action, Action, Action>? OnClickButtonUnlockGrillStep => ref Heard.OnClickButtonUnlockGrillStep;

    public static ref Action? OnShowAdsReward => ref Heard.OnShowAdsReward;
    public static ref Action? OnLevelComplete => ref Heard.OnLevelComplete;
    public static ref Action? OnCompleteLevelFirstTry => ref Heard.OnCompleteLevelFirstTry;
    public static ref Action? OnUseBooster => ref Heard.OnUseBooster;
    public static ref Action? OnCompleteCharacterDelivery => ref Heard.OnCompleteCharacterDelivery;
    public static ref Action? OnCompleteOrder => ref Heard.OnCompleteOrder;
    public static ref Action? OnSendTeamHelp => ref Heard.OnSendTeamHelp;

    // Each running world has handlers of its own, so that none is left over from the one before.
    sealed class Handlers
    {
        public Action? OnStartLevel, CheckWin, OnWin, OnLose, OnLoseByShipper, OnLoseByMissedShipper, OnLoseByCustomer,
            OnLoseByMissedCustomer, OnUseBoosterAutoDelivery, OnUseBoosterShuffle, OnUseBoosterFreezeTime,
            OnUseBoosterExtraDelivery, DelaySuggestion, OnShowAdsReward, OnLevelComplete, OnCompleteLevelFirstTry, OnUseBooster,
            OnCompleteCharacterDelivery, OnCompleteOrder, OnSendTeamHelp;
        public Action<Action, Action>? OnClickButtonSkipShipper, OnClickButtonSkipCustomer;
        public Action<Action, Action, Action>? OnClickButtonUnlockGrillAds;
        public Action<int, Action, Action, Action>? OnClickButtonUnlockGrillStep;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());
    static Handlers Heard => handlers.Value;
}
