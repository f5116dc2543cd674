using R3;

namespace Tavolix.PlayerState;

/// <summary>How far the player has come in today's row of rewards. A day ends by the trusted clock.</summary>
public sealed class DailyRewardManager : Singleton<DailyRewardManager>
{
    // Kept apart from the save: the launch goes by the device's clock, and a trusted time may undo what that one decided.
    (int Step, DateTime Day) lastClaim;

    static DailyRewardDataSave Save => DailyRewardDataSave.Instance;

    public ReactiveProperty<int> DailyRewardClaimed => Save.DailyRewardClaimed;
    /// <summary>The day whose row is on offer.</summary>
    public DateTime Today { get; private set; }
    /// <summary>As it was when the day or the game began.</summary>
    public DateTime LastDayClaimReward { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadData();
    }

    protected override void OnFrame()
    {
        if (DateTimeManager.UtcNow.Date != Today) StartDay();
        if (DateTimeManager.IsSynced && lastClaim.Day > Today) lastClaim.Day = Today;
    }

    public void LoadData()
    {
        lastClaim = (DailyRewardClaimed.Value, DataTimeHelper.StringToDateTime(Save.LastDayClaimReward).Date);
        StartDay();
    }

    public void ClaimDailyReward(int rewardClaimed)
    {
        lastClaim = (rewardClaimed, Today);
        Store(lastClaim.Step, lastClaim.Day);
    }

    /// <summary>Takes a step that was on offer on that day, once. One whose advert ran past midnight leaves the new day's row as it is.</summary>
    /// <returns>Whether its rewards are due.</returns>
    public bool TryClaim(DailyRewardConfig step, DateTime day)
    {
        bool isLate = day < Today;
        if (isLate ? lastClaim != (step.adsRequire, day) : DailyRewardClaimed.Value != step.adsRequire) return false;
        if (isLate) lastClaim.Step = step.rewardIndex;
        else ClaimDailyReward(step.rewardIndex);
        return true;
    }

    // A claim made while the clock was ahead counts as today's.
    void StartDay()
    {
        Today = DateTimeManager.UtcNow.Date;
        LastDayClaimReward = lastClaim.Day < Today ? lastClaim.Day : Today;
        if (lastClaim.Day < Today) DailyRewardClaimed.Value = 0;
        else Store(lastClaim.Step, Today);
    }

    void Store(int step, DateTime day)
    {
        DailyRewardClaimed.Value = step;
        Save.LastDayClaimReward = DataTimeHelper.DateTimeToString(day);
        Save.SaveData();
    }
}
