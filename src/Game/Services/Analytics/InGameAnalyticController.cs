namespace Tavolix.Services;

/// <summary>Turns what happens in levels and in the shop into analytics events. A developer's run reports none of them.</summary>
public sealed partial class InGameAnalyticController : Component
{
    static readonly BoosterType[] reportedBoosters = [BoosterType.Pack, BoosterType.FreezeClock, BoosterType.Swap, BoosterType.Wand];

    static bool IsRelease => GameManager.BuildType == BuildType.Release;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static GamePlayManager Run => GamePlayManager.Instance;
    static (string, object) Level => ("level", FirebaseAnalyticsManager.Level);
    static (string, object) Retry => ("retry", Profile.Retry.Value);
    static (string, object) DayRetention => ("day_retention", Profile.GetDayRetentionIgnoreEmpty());
    static (string, object) WinStreak => ("winstreak", Profile.WinStreak.Value);
    static (string, object) ContinuousWinStreak => ("winstreak", Profile.ContinuousWinStreak);
    static (string, object) Coins => ("remaining_coins", (long)Held(CurrencyType.Money));

    protected override void OnCreated()
    {
        EventTrackLevelStart += TrackLevelStart;
        EventTrackCheckPointStart += TrackCheckPointStart;
        EventTrackCheckPointComplete += TrackCheckPointComplete;
        EventTrackLevelEnd += TrackLevelEnd;
        EventTrackGameOver += TrackGameOver;
        EventTrackIAPClick += TrackIAPClick;
        EventTrackIAPConfirm += TrackIAPConfirm;
        EventTrackResourceEarn += TrackResourceEarn;
        EventTrackResourceSpend += TrackResourceSpend;
    }

    protected override void OnDestroyed()
    {
        EventTrackLevelStart -= TrackLevelStart;
        EventTrackCheckPointStart -= TrackCheckPointStart;
        EventTrackCheckPointComplete -= TrackCheckPointComplete;
        EventTrackLevelEnd -= TrackLevelEnd;
        EventTrackGameOver -= TrackGameOver;
        EventTrackIAPClick -= TrackIAPClick;
        EventTrackIAPConfirm -= TrackIAPConfirm;
        EventTrackResourceEarn -= TrackResourceEarn;
        EventTrackResourceSpend -= TrackResourceSpend;
    }

    static void TrackLevelStart()
    {
        if (IsRelease && Profile.Level.Value == Profile.PlayedLevel.Value) SetContinuousWinStreak(0);
        Send("level_start", Level, ContinuousWinStreak, Retry, Coins, ("isfirsttry", Text(Profile.Retry == 0)));
    }

    static void TrackCheckPointStart() => Send("checkpoint_start", Level, Coins, DayRetention);

    static void TrackLevelEnd(bool isWin, string endType)
    {
        GameManager.Instance.WinLastGame = isWin;
        if (IsRelease && isWin && Profile.Level.Value != Profile.PlayedLevel.Value) SetContinuousWinStreak(Profile.ContinuousWinStreak + 1);
        int completed = Run.SkewerCurrentResolveAmount;
        Send("level_end",
        [
            Level, ("iswin", Text(isWin)), Retry, ("duration_end", (long)Run.PlayingTime.Value),
            ("booster_spend_level", Run.GetTotalUsedBooster()), ("ads_reward_level", 0), ("end_type", endType), ContinuousWinStreak,
            ("remaining_coins", Rounded(CurrencyType.Money)),
            .. reportedBoosters.Select(booster => ($"remaining_{booster}", Rounded(booster))),
            .. reportedBoosters.Select(booster => ($"{booster}_spend", Run.GetUsedBooster(booster))),
            ("completed_dishes", completed), ("pending_dishes", (Run.CurrentLevel?.AllSkewerCount ?? completed) - completed),
        ]);
    }

    static void TrackCheckPointComplete() => Send("checkpoint_complete",
        Level, Retry, ("duration_complete", (long)Run.PlayingTime.Value), ContinuousWinStreak, ("total_ads_reward", Profile.RewardAdsCount),
        ("total_coins_earn", Profile.TotalCoinEarn), ("total_coins_spend", Profile.TotalCoinSpend),
        ("total_booster_earn", Profile.TotalBoosterEarn), ("total_booster_spend", Profile.TotalBoosterSpend), DayRetention);

    static void TrackGameOver(string endType) => Send("popup_lose_show", Level, ("lose_type", endType));

    static void TrackIAPClick(string packID, string placement) =>
        Send("iap_click", Level, ("placement", placement), ("pack_id", packID), DayRetention);

    // The purchase has been counted by now.
    static void TrackIAPConfirm(string packID, string placement) => Send("iap_purchases_confirmed",
        Level, ("pack_id", packID), ("placement", placement), DayRetention, WinStreak, ("isfirst", Profile.IAPCount == 1 ? 1 : 0));

    static void TrackResourceEarn(ResourceType resourceType, string specificName, string placement, string claimType, int value) =>
        Send("resource_earn", Level, ("placement", placement), ("resource_name", specificName), ("resource_type", $"{resourceType}"),
            ("claim_type", claimType), ("value", value));

    static void TrackResourceSpend(ResourceType resourceType, string specificName, string placement, string spendType, int value) =>
        Send("resource_spend", Level, ("placement", placement), ("resource_name", specificName), ("resource_type", $"{resourceType}"),
            ("spend_type", spendType), ("value", value), WinStreak);

    static void Send(string eventName, params ReadOnlySpan<(string, object)> parameters)
    {
        if (IsRelease) OrvexFirebaseManager.LogFirebaseEvent(eventName, parameters);
    }

    static void SetContinuousWinStreak(int wins)
    {
        Profile.ContinuousWinStreak = wins;
        Profile.SaveData();
    }

    static float Held(Enum resource) => ResourceDataSave.Instance.GetReactiveValue(resource);
    static long Rounded(Enum resource) => (long)MathF.Round(Held(resource));
    static string Text(bool flag) => flag ? "true" : "false";
}
