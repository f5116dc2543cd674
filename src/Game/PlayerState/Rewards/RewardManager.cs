namespace Tavolix.PlayerState;

/// <summary>Grants rewards, now or later, and remembers them until they have been shown.</summary>
public sealed class RewardManager : Singleton<RewardManager>
{
    public List<GameResource> Rewards { get; } = [];

    /// <summary>Joins what waits to be shown; a whole list takes its place.</summary>
    public void AddReward(GameResource reward, string placement, string claimType) => throw new NotImplementedException();
    public void AddReward(IEnumerable<GameResource> reward, string placement, string claimType) => throw new NotImplementedException();
    public void AddDelayReward(GameResource reward, string placement, string claimType) => throw new NotImplementedException();
    public void AddDelayReward(IEnumerable<GameResource> rewards, string placement, string claimType) => throw new NotImplementedException();
    public void ClearRewards() => Rewards.Clear();
    public Task ShowReward() => throw new NotImplementedException();
}
