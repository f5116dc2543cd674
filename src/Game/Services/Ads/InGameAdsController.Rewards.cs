namespace Tavolix.Services;

// Adverts that the player asks for. Nobody pays for others, so there are none.
public sealed partial class InGameAdsController
{
    const int WatchQuest = 4;

    readonly PracticeAdverts adverts = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == this) EventShowAdsReward += ShowAdsReward;
    }

    protected override void OnDestroyed() => EventShowAdsReward -= ShowAdsReward;

    public Task Initialize() => Task.CompletedTask;

    /// <param name="callback">The reward: only for an advert that was watched to its end.</param>
    public void ShowAdsReward(string placementId, Action? callback, Action? closeAction, Action? failAction)
    {
        GameGlobalEvent.OnShowAdsReward?.Invoke();
        QuestManager.Instance.AddQuestProgress(WatchQuest, 1);
        Show().Forget();

        async Task Show()
        {
            if (await adverts.ShowAsync() is not { } isWatched)
            {
                FailToShowRewardAds(failAction);
                return;
            }
            // Nobody is left to take the reward, and the advert must not count as used.
            if (World.Current.IsQuitting) return;
            if (isWatched)
            {
                UserProfileDataSave.Instance.AddRewardAdsCount();
                callback?.Invoke();
            }
            closeAction?.Invoke();
        }
    }

    public static void FailToShowRewardAds(Action? failAction)
    {
        failAction?.Invoke();
        ActivityBlockContext.Events.CallAdsUnAvailable?.Invoke();
    }
}
