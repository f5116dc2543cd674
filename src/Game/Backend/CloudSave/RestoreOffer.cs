namespace Tavolix.Backend;

/// <summary>
/// Offers the cloud's progress to a player who has none on this device. A new save opens on the first level, which has no way to
/// the settings and their Sync button.
/// </summary>
public sealed class RestoreOffer : Component
{
    static bool IsNewSave => UserProfileDataSave.Instance.Level == 1;

    // The level notes its start in the save a moment after it has opened; that must not go into the restored one.
    static bool IsGoodMoment => LoadingManager.Instance.IsLoadingComplete && GameWindows.Modals.Current is null
        && GameManager.Instance is { IsIdleAtHome: true } or { InGame.Value: true, TrackedLevelStart: true };

    protected override void OnFirstRun()
    {
        if (IsNewSave) Offer().Forget();
    }

    async Task Offer()
    {
        var cloud = UserDataManager.Instance;
        await Wait.Until(AuthManager.Instance.IsAuthenticated, Life);
        if (await cloud.Download(false, false) != CloudOutcome.Different || cloud.dataUserFromServer!.Level == 1) return;
        await Wait.Until(() => IsGoodMoment || !IsNewSave, Life);
        if (IsNewSave) await UserDataManager.OpenModalSyncData();
    }
}
