namespace Tavolix.Foundation;

/// <summary>
/// What concerns the level as a whole. Whoever listens adds its handler and takes exactly that one away again.
/// The requests of buttons bring along what is to happen next.
/// </summary>
public static class GameGlobalEvent
{
    public static ref Action? OnStartLevel => ref Subscribed.OnStartLevel;
    public static ref Action? CheckWin => ref Subscribed.CheckWin;
    public static ref Action? OnWin => ref Subscribed.OnWin;
    public static ref Action? OnLose => ref Subscribed.OnLose;
    public static ref Action? OnLoseByShipper => ref Subscribed.OnLoseByShipper;
    public static ref Action? OnLoseByMissedShipper => ref Subscribed.OnLoseByMissedShipper;
    public static ref Action? OnLoseByCustomer => ref Subscribed.OnLoseByCustomer;
    public static ref Action? OnLoseByMissedCustomer => ref Subscribed.OnLoseByMissedCustomer;

    public static ref Action? OnUseBoosterAutoDelivery => ref Subscribed.OnUseBoosterAutoDelivery;
    public static ref Action? OnUseBoosterShuffle => ref Subscribed.OnUseBoosterShuffle;
    public static ref Action? OnUseBoosterFreezeTime => ref Subscribed.OnUseBoosterFreezeTime;
    public static ref Action? OnUseBoosterExtraDelivery => ref Subscribed.OnUseBoosterExtraDelivery;
    public static ref Action? DelaySuggestion => ref Subscribed.DelaySuggestion;

    /// <summary>Asks to send the rider on. The first action runs once that is paid, the second when the player declines.</summary>
    public static ref Action<Action, Action>? OnClickButtonSkipShipper => ref Subscribed.OnClickButtonSkipShipper;
    /// <summary>The same for a guest.</summary>
    public static ref Action<Action, Action>? OnClickButtonSkipCustomer => ref Subscribed.OnClickButtonSkipCustomer;
    /// <summary>Asks to open a closed grill. The actions run when one step of it is paid, when all of it is, and when the player declines.</summary>
    public static ref Action<Action, Action, Action>? OnClickButtonUnlockGrillAds => ref Subscribed.OnClickButtonUnlockGrillAds;
    /// <summary>The same for a grill that opens slot by slot, with the number of the slot.</summary>
    public static ref Action<int, Action, Action, Action>? OnClickButtonUnlockGrillStep => ref Subscribed.OnClickButtonUnlockGrillStep;

    public static ref Action? OnShowAdsReward => ref Subscribed.OnShowAdsReward;
    public static ref Action? OnLevelComplete => ref Subscribed.OnLevelComplete;
    public static ref Action? OnCompleteLevelFirstTry => ref Subscribed.OnCompleteLevelFirstTry;
    public static ref Action? OnUseBooster => ref Subscribed.OnUseBooster;
    public static ref Action? OnCompleteCharacterDelivery => ref Subscribed.OnCompleteCharacterDelivery;
    public static ref Action? OnCompleteOrder => ref Subscribed.OnCompleteOrder;
    public static ref Action? OnSendTeamHelp => ref Subscribed.OnSendTeamHelp;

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
    static Handlers Subscribed => handlers.Value;
}
