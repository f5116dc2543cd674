namespace Tavolix.Services;

/// <summary>A loaded interstitial, rewarded or app-open advert, good for one showing.</summary>
sealed class FullScreenAdvert(AdsType kind, string unitId, Creative creative)
{
    public void Show(AdListener listener) => Run(listener).Forget();

    async Task Run(AdListener listener)
    {
        var showing = new AdvertShowing(await AdvertNetwork.Instance.NextSpot(creative), IsRewarded: kind == AdsType.REWARDED);
        if (await GameWindows.Adverts.ShowAsync<ActivityAdvert>(showing) is null)
        {
            listener.DisplayFailed?.Invoke();
            return;
        }
        listener.Displayed?.Invoke();
        listener.Paid?.Invoke(unitId, AdvertNetwork.Revenue);
        bool isEarned = await showing.Ended.Task && showing.IsRewarded;
        // Nobody is left to take the reward, and the advert must not count as used.
        if (!World.IsRunning) return;
        if (isEarned) listener.Earned?.Invoke();
        listener.Closed?.Invoke(isEarned);
    }
}

/// <summary>What <see cref="ActivityAdvert"/> is opened with.</summary>
public sealed record AdvertShowing(Spot Spot, bool IsRewarded)
{
    /// <summary>Whether it was watched to its end; known when the advert is gone.</summary>
    public TaskCompletionSource<bool> Ended { get; } = new();
}
