using R3;

namespace Tavolix.PlayerState;

/// <summary>How far the player has come in today's row of rewards.</summary>
public sealed class DailyRewardManager : Singleton<DailyRewardManager>
{
    public ReactiveProperty<int> DailyRewardClaimed { get; private set; } = new();

    public void ClaimDailyReward(int rewardClaimed) => throw new NotImplementedException();
}
