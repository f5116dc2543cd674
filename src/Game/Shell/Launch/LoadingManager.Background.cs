namespace Tavolix.Shell;

// What needs the network, a trusted time or remote values, in the order in which the steps need each other.
public sealed partial class LoadingManager
{
    /// <summary>The background loading has begun in this run, and was not given up for want of a trusted time.</summary>
    public bool IsBackGroundLoadComplete { get; private set; }
    /// <summary>The background loading has run to its end: the events have started.</summary>
    public bool HasLoadedEvents { get; private set; }

    /// <summary>Each visit to the home screen asks for it; it runs once. Without a connection the next visit tries again.</summary>
    public async Task BackGroundLoadProgressAsync()
    {
        if (IsBackGroundLoadComplete) return;
        IsBackGroundLoadComplete = true;
        // First, because the servers' answer also tells the time.
        await Try(FirebaseRemoteConfigManager.Initialize);
        Life.ThrowIfCancellationRequested();
        if (!await SyncClock())
        {
            IsBackGroundLoadComplete = false;
            return;
        }

        var today = DateTimeManager.UtcNow.Date;
        await StartOffers();
        await StartEvents();
        HasLoadedEvents = true;
        FollowDays(today).Forget();
    }

    /// <summary>
    /// A game that is left open begins each day (UTC) as a launch would, once the player looks at a calm home page. The events
    /// do not wait for the end of a level, so that its win counts for the new day.
    /// </summary>
    async Task FollowDays(DateTime today)
    {
        bool hasNewOffers = false;
        while (true)
        {
            await Wait.Until(() => DateTimeManager.UtcNow.Date != today
                || (hasNewOffers || ReturnGiftGlobalConfig.IsOwed) && UnaskedWindow.IsHomePageFree, Life);
            if (DateTimeManager.UtcNow.Date != today)
            {
                await Try(FirebaseRemoteConfigManager.FetchAnew);
                await Wait.Until(static () => UnaskedWindow.IsHomePageCalm || GameManager.Instance.IsPlayingLevel, Life);
                today = DateTimeManager.UtcNow.Date;
                await StartEvents();
                hasNewOffers = true;
            }
            else if (hasNewOffers)
            {
                hasNewOffers = false;
                await StartOffers();
            }
            else
            {
                // The press that ended the absence may be opening a window. A level puts off only the sight of the gift.
                await Wait.Seconds(1, Life);
                await Wait.Until(static () => UnaskedWindow.IsHomePageFree || GameManager.Instance.InGame, Life);
                await WelcomeBack();
            }
        }
    }

    /// <summary>The offers and gifts, and the tuning that comes with them.</summary>
    static async Task StartOffers()
    {
        await Try(OfferManager.Instance.Initialize);
        Log.Info("Loading Config...");
        await Try(EventOfferManager.Instance.Initialize);
        await Try(EventOfferShopManager.Instance.Initialize);
        await Try(DefaultGlobalConfig.Instance.LoadRemoteConfigAsync);
        await Try(LevelGlobalConfig.Instance.TryFetchTestLevel);
        await Try(InGameAdsController.Instance.Initialize);
        await Try(MailBoxGlobalConfig.Instance.TryFetchMailBox);
        await Try(MailBoxGlobalConfig.Instance.ClaimGift);
        await WelcomeBack();
    }

    /// <summary>Shows the gift for days away together with those that came by mail.</summary>
    static async Task WelcomeBack()
    {
        await Try(ReturnGiftGlobalConfig.Instance.TryFetchReturnGiftRemoteConfig);
        await Try(ReturnGiftGlobalConfig.Instance.ClaimGift);
        await Try(RewardManager.Instance.ShowGifts);
    }

    static async Task StartEvents()
    {
        Log.Info("Loading Events...");
        await Try(VovadeZazuzazoManager.Instance.Initialize);
        await Try(BattlePassManager.Instance.Initialize);
        await Try(VurIdaManager.Instance.Initialize);
        await Try(HalloweenManager.Instance.Initialize);
        await Try(MoonCakeManager.Instance.Initialize);
        await Try(RodudiVoduManager.Instance.Initialize);
        UserDataManager.Instance.ShareGoods().Forget();
    }

    /// <returns>Whether there is a trusted time.</returns>
    static async Task<bool> SyncClock()
    {
        if (DateTimeManager.IsSynced) return true;
        if (!Reachability.IsConnected())
        {
            Log.Warning("No internet connection. Cannot load progress.");
            return false;
        }
        DateTimeManager.TryGetTimeFromGoogle().Forget();
        await DateTimeManager.TrySyncWithServerAsync();
        if (!DateTimeManager.IsSynced) Log.Warning("Failed to sync time with server. Cannot load progress.");
        return DateTimeManager.IsSynced;
    }

    static Task Try(Action step) => Try(() =>
    {
        step();
        return Task.CompletedTask;
    });

    /// <summary>One failing step takes none of the others with it.</summary>
    static async Task Try(Func<Task> step)
    {
        try { await step(); }
        catch (Exception failure) when (failure is not OperationCanceledException) { Log.Error(failure, "A step of the background loading failed"); }
    }
}
