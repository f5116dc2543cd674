using R3;

namespace Tavolix.PlayerState;

/// <summary>How far the player has come in today's row of rewards. A day ends by the trusted clock.</summary>
public sealed class DailyRewardManager : Singleton<DailyRewardManager>
{
    // Kept apart from the save: the launch goes by the device's clock, and a trusted time may undo what that one decided.
    (int Step, DateTime Day) lastClaim;
    DateTime today;

    static DailyRewardDataSave Save => DailyRewardDataSave.Instance;

    public ReactiveProperty<int> DailyRewardClaimed => Save.DailyRewardClaimed;
    /// <summary>As it was when the day or the game began.</summary>
    public DateTime LastDayClaimReward { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadData();
    }

    protected override void OnFrame()
    {
        if (DateTimeManager.UtcNow.Date != today) StartDay();
        if (DateTimeManager.IsSynced && lastClaim.Day > today) lastClaim.Day = today;
    }

    public void LoadData()
    {
        lastClaim = (DailyRewardClaimed.Value, DataTimeHelper.StringToDateTime(Save.LastDayClaimReward).Date);
        StartDay();
    }

    public void ClaimDailyReward(int rewardClaimed)
    {
        lastClaim = (rewardClaimed, DateTimeManager.UtcNow.Date);
        Store(lastClaim.Step, lastClaim.Day);
    }

    // A claim made while the clock was ahead counts as today's.
    void StartDay()
    {
        today = DateTimeManager.UtcNow.Date;
        LastDayClaimReward = lastClaim.Day < today ? lastClaim.Day : today;
        if (lastClaim.Day < today) DailyRewardClaimed.Value = 0;
        else Store(lastClaim.Step, today);
    }

    void Store(int step, DateTime day)
    {
        DailyRewardClaimed.Value = step;
        Save.LastDayClaimReward = DataTimeHelper.DateTimeToString(day);
        Save.SaveData();
    }
}
