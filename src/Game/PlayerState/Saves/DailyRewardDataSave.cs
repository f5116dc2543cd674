/*
 * Remembers the day of the last claim and the progress in the reward row, which is kept at 0 or
 * above on load.
 */
using R3;

namespace Tavolix.PlayerState;

public sealed class DailyRewardDataSave : DataSave<DailyRewardDataSave>
{
    public string LastDayClaimReward { get; set; } = "";
    /// <summary>How far the player has come in today's row.</summary>
    public ReactiveProperty<int> DailyRewardClaimed { get; set; } = new();

    public override void Mend() => DailyRewardClaimed.Value = Math.Max(0, DailyRewardClaimed.Value);

    /// <summary>
    /// Resets this object in place, so subscribers to the progress stay attached.
    /// </summary>
    public override DailyRewardDataSave DefaultData()
    {
        LastDayClaimReward = "";
        DailyRewardClaimed.Value = 0;
        IsDirty = false;
        return this;
    }
}
