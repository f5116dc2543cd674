using R3;

namespace Tavolix.PlayerState;

/// <summary>How far the player has come in today's row of rewards. A day ends by the trusted clock.</summary>
public sealed class DailyRewardManager : Singleton<DailyRewardManager>
{
    static DailyRewardDataSave Save => DailyRewardDataSave.Instance;

    public ReactiveProperty<int> DailyRewardClaimed => Save.DailyRewardClaimed;
    /// <summary>As it was when the game started.</summary>
    public DateTime LastDayClaimReward { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadData();
    }

    public void LoadData()
    {
        LastDayClaimReward = DataTimeHelper.StringToDateTime(Save.LastDayClaimReward);
        if (LastDayClaimReward.Date > DateTimeManager.UtcNow.Date)
        {
            // Claimed while the clock was ahead: it counts as today's.
            ClaimDailyReward(DailyRewardClaimed.Value);
            LastDayClaimReward = DateTimeManager.UtcNow.Date;
        }
        if (LastDayClaimReward.Date < DateTimeManager.UtcNow.Date) DailyRewardClaimed.Value = 0;
    }

    public void ClaimDailyReward(int rewardClaimed)
    {
        DailyRewardClaimed.Value = rewardClaimed;
        Save.LastDayClaimReward = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow.Date);
        Save.SaveData();
    }
}
