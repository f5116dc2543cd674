namespace Tavolix.Events;

/// <summary>Runs the weekly event in which wins in a row bring ever more points, and points climb a ladder of prizes.</summary>
public sealed class HalloweenManager : LiveFeature<HalloweenManager>
{
    /// <summary>The edition that this build runs. The remote record has to name the same.</summary>
    public const string EventName = "Halloween2025";

    static readonly TimeSpan doublePointSpan = TimeSpan.FromHours(2);

    readonly List<GameResource> unseenPrizes = [];

    public HalloweenConfig HalloweenConfig = new();

    public bool IsInitialize { get; private set; }
    /// <summary>The week that the points count for.</summary>
    public EventPeriod Week { get; private set; }
    public bool IsStartEvent => IsInitialize && Save.IsStartEvent;
    public DateTime LastStartDoublePointTime => DataTimeHelper.StringToDateTime(Save.LastStartDoublePointTime);

    static HalloweenDataSave Save => HalloweenDataSave.Instance;

    public async Task Initialize()
    {
        await Wait.Frame(Life);
        await LoadRemoteConfigAsync();
        var now = DateTimeManager.UtcNow;
        bool isOn = HalloweenConfig.IsBetweenEvent(now);
        if (isOn) EnterWeek(EventPeriod.WeekOf(now));
        IsInitialize = isOn && HalloweenConfig.EventName == EventName;
        if (IsInitialize)
        {
            Save.IsStartEvent = true;
            Save.SaveData();
        }
        OnInitializeComplete?.Invoke();
    }

    void EnterWeek(EventPeriod week)
    {
        Week = week;
        if (week.StartsAt(Save.LastStartHalloweenTime)) return;
        SettlePoints();     // the last win's, if Monday came on the way home
        Save.LastStartHalloweenTime = week.StartText;
        ResetDataEvent();
    }

    public Task LoadRemoteConfigAsync()
    {
        RemoteRecord.Read(Keys.key_halloween_event, ref HalloweenConfig);
        return Task.CompletedTask;
    }

    public bool IsBetweenEvent(DateTime now) => Week.Contains(now);

    public bool IsBetweenDoublePointEvent(DateTime now) =>
        new EventPeriod(LastStartDoublePointTime, LastStartDoublePointTime + doublePointSpan).Contains(now);

    public string FormatTimeRemaining() => DataTimeHelper.TimeSpanToStringUI(Week.Left);
    public string FormatDoublePointTimeRemaining() => DataTimeHelper.TimeSpanToStringUI(PlayerResourceManager.Instance.InfinityExtraRewardExpire);

    public void ResetWinStreak() => Save.OnResetWinStreak();
    public void ResetDataEvent() => Save.ResetDataEvent();

    /// <summary>
    /// Puts the points of the last win on the ladder, pays the milestones that they reach and lets the streak catch up. It all
    /// happens in one step, before anything is animated, so that leaving or quitting neither loses nor repeats a part of it.
    /// </summary>
    /// <returns>The points that were counted.</returns>
    public int SettlePoints()
    {
        var before = HalloweenProgress.Saved;
        int points = before.IsFinished ? 0 : Math.Max(Save.CollectedPoint, 0);
        if (points > 0 || before.IsFinished) Save.UpdateWinStreakCurrent();
        if (points == 0) return 0;

        var after = before.Plus(points);
        Save.MilestoneCurrent = after.Milestone;
        Save.OnSetPoint(after.Point);
        Save.OnResetCollectedPoint();
        PlayerResourceManager.Instance.AddResourceValue(before.RewardsUpTo(after), "halloween", "reward_claim");
        unseenPrizes.AddRange(before.RewardsUpTo(after));
        return points;
    }

    /// <summary>Shows the prizes that were paid but not seen yet, once nothing else is going on at home.</summary>
    public async Task ShowPrizes(CancellationToken end)
    {
        if (unseenPrizes.Count == 0) return;
        await Wait.Until(static () => UnaskedWindow.IsHomeCalm, end);
        RewardManager.Instance.Rewards.AddRange(unseenPrizes);
        unseenPrizes.Clear();
        await RewardManager.Instance.ShowReward();
    }

    protected override void OnFrame()
    {
        if (!IsStartEvent) return;
        bool hasBuff = PlayerResourceManager.Instance.HasInfinityExtraReward;
        if (hasBuff != Save.isDoublePoint.Value) Save.OnSetDoublePoint(hasBuff);
    }
}
