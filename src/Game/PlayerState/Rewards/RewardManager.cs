namespace Tavolix.PlayerState;

/// <summary>Grants rewards, now or later, and remembers them until they have been shown.</summary>
public sealed class RewardManager : Singleton<RewardManager>
{
    /// <summary>Those to be shown next.</summary>
    public List<GameResource> Rewards { get; } = [];

    /// <summary>Joins what waits to be shown, unless it is a look that the player has already. A whole list takes its place.</summary>
    public void AddReward(GameResource reward, string placement, string claimType)
    {
        if (!reward.IsOwnedLook()) Rewards.Add(reward);
        PlayerResourceManager.Instance.AddResourceValue(reward, placement, claimType);
    }

    public void AddReward(IEnumerable<GameResource> reward, string placement, string claimType)
    {
        ClearRewards();
        foreach (var one in reward) AddReward(one, placement, claimType);
    }

    /// <summary>Reported at once, but the player has it only when it is claimed, or at the next start.</summary>
    public void AddDelayReward(GameResource reward, string placement, string claimType)
    {
        Rewards.Add(reward);
        DelayResourceDataSave.Instance.AddResource(reward, placement, claimType);
    }

    public void AddDelayReward(IEnumerable<GameResource> rewards, string placement, string claimType)
    {
        ClearRewards();
        foreach (var one in rewards) AddDelayReward(one, placement, claimType);
    }

    public void ClearRewards() => Rewards.Clear();

    /// <summary>Done when they are on the screen, not when the player has seen enough.</summary>
    public Task ShowReward() =>
        Rewards.Count > 0 && GameWindows.Activities is { } activities
            ? activities.ShowAsync<ActivityShowReward>()
            : Task.CompletedTask;

    /// <summary>Shows rewards that were paid some other way.</summary>
    public Task ShowPaid(IEnumerable<GameResource> rewards)
    {
        Rewards.AddRange(rewards);
        return ShowReward();
    }

    /// <summary>For gifts that come unasked. During a level they are put by, and the task does not wait for the player to come home.</summary>
    public Task ShowRewardAtHome()
    {
        if (Rewards.Count == 0 || CanShowAtHome()) return ShowReward();
        ShowLater([.. Rewards]).Forget();
        ClearRewards();
        return Task.CompletedTask;
    }

    async Task ShowLater(GameResource[] gifts)
    {
        await Wait.Until(CanShowAtHome, Life);
        await ShowPaid(gifts);
    }

    static bool CanShowAtHome() =>
        GameManager.Instance.IsAtHome && !GameWindows.Activities.IsShown<ActivityShowReward>();
}
