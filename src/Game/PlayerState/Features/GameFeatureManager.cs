namespace Tavolix.PlayerState;

/// <summary>Says which features the player has reached, and which can be used right now.</summary>
public sealed class GameFeatureManager : Singleton<GameFeatureManager>
{
    bool isShowing;

    static List<FeatureUnlock> FeatureUnlocks => DefaultGlobalConfig.Instance.FeatureUnlocks;

    /// <summary>What a link has asked to show. It counts as active at every level until it has been shown.</summary>
    public FeatureName ShowCaseFeatures { get; private set; }

    public FeatureUnlock? GetFeatureUnlock(FeatureName featureName)
    {
        // Buttons ask all the time, and a search by lambda would allocate.
        foreach (var unlock in FeatureUnlocks)
            if (unlock.featureName == featureName) return unlock;
        return null;
    }

    /// <summary>0 for a feature that is open from the start.</summary>
    public int GetFeatureUnlockLevel(FeatureName featureName) => GetFeatureUnlock(featureName)?.levelUnlocked ?? 0;

    public bool IsFeatureUnlocked(FeatureName featureName) => UserProfileDataSave.Instance.Level >= GetFeatureUnlockLevel(featureName);

    public bool IsFeatureActive(FeatureName featureName) =>
        featureName == ShowCaseFeatures || IsFeatureUnlocked(featureName) && IsOn(featureName);

    public Picture? GetFeatureIcon(FeatureName featureName) => GetFeatureUnlock(featureName)?.iconReward;

    public void SetShowCaseFeature(FeatureName featureName) => ShowCaseFeatures = featureName;

    /// <summary>
    /// Opens the window that a link has asked for, once the events have started and no other window is open. When the events
    /// cannot start or a level begins meanwhile, the request stays for the next visit to the home screen.
    /// </summary>
    public async Task ShowCaseFeature()
    {
        if (ShowCaseFeatures is not (FeatureName.RodudiVodu or FeatureName.MoonCake)) ShowCaseFeatures = FeatureName.None;
        if (ShowCaseFeatures == FeatureName.None || isShowing) return;
        isShowing = true;
        try
        {
            var loading = LoadingManager.Instance;
            var game = GameManager.Instance;
            await Wait.Until(() => !loading.IsBackGroundLoadComplete || game.InGame || loading.HasLoadedEvents && UnaskedWindow.IsHomeCalm, Life);
            if (!loading.HasLoadedEvents || game.InGame) return;
            switch (ShowCaseFeatures)
            {
                case FeatureName.RodudiVodu: await RodudiVoduManager.Instance.ShowEventModal(); break;
                case FeatureName.MoonCake when !MoonCakeManager.Instance.IsEventEnded: await MoonCakeManager.Instance.ShowEventModal(); break;
            }
            ShowCaseFeatures = FeatureName.None;
        }
        finally { isShowing = false; }
    }

    static bool IsOn(FeatureName featureName) => featureName switch
    {
        FeatureName.Shop or FeatureName.Leaderboard or FeatureName.Team or FeatureName.Quest or FeatureName.VovadeZazuzazo => true,
        FeatureName.Capybara => DavovuzOradManager.Instance?.EventActive() ?? false,
        FeatureName.TeamTreasure => TeamTreasureManager.Instance?.IsTeamTreasureActive() ?? false,
        FeatureName.RodudiVodu => RodudiVoduDataSave.Instance.State == RodudiVoduState.Started && RodudiVoduManager.Instance.IsInitialize,
        FeatureName.BattlePass => BattlePassManager.Instance.IsBattlePassActive(),
        FeatureName.VurIdaQuest => VurIdaManager.Instance.IsInitialize,
        FeatureName.MoonCake => MoonCakeManager.Instance.IsInitialize,
        FeatureName.Halloween => HalloweenManager.Instance.IsStartEvent,
        _ => false,
    };
}
