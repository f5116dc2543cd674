namespace Tavolix.PlayerState;

/// <summary>Grants rewards, now or later, and remembers them until they have been shown.</summary>
public sealed class RewardManager : Singleton<RewardManager>
{
    /// <summary>Those to be shown next.</summary>
    public List<GameResource> Rewards { get; } = [];

    /// <summary>Grants a reward, to be shown with those that wait. A look that the player has already is not shown.</summary>
    public void AddReward(GameResource reward, string placement, string claimType)
    {
        if (!reward.IsOwnedLook()) Rewards.Add(reward);
        PlayerResourceManager.Instance.AddResourceValue(reward, placement, claimType);
    }

    /// <summary>Grants rewards, to be shown in place of those that wait.</summary>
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

    /// <summary>The task ends when the rewards are on the screen, not when the player closes them.</summary>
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

    /// <summary>For rewards that may come late. During a level they are kept until the player comes home, and the task does not wait for that.</summary>
    public Task ShowRewardAtHome() => ShowWhen(CanShowAtHome);

    /// <summary>The same for gifts that come unasked: they cover nothing at home either.</summary>
    public Task ShowGifts() => ShowWhen(static () => UnaskedWindow.IsHomePageCalm);

    Task ShowWhen(Func<bool> canShow)
    {
        if (Rewards.Count == 0 || canShow()) return ShowReward();
        ShowLater([.. Rewards], canShow).Forget();
        ClearRewards();
        return Task.CompletedTask;
    }

    async Task ShowLater(GameResource[] gifts, Func<bool> canShow)
    {
        await Wait.Until(canShow, Life);
        await ShowPaid(gifts);
    }

    static bool CanShowAtHome() =>
        GameManager.Instance.IsAtHome && !GameWindows.Activities.IsShown<ActivityShowReward>();
}
