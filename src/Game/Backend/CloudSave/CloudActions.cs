namespace Tavolix.Backend;

/// <summary>What the cloud's buttons in the settings and the developer panel do. Each ends in a window or a toast.</summary>
public static class CloudActions
{
    const int Saved = 2810, Unreachable = 2811, NewerInCloud = 2812, NoCopy = 2813, Same = 2814, Damaged = 2815, Unsound = 2816;

    static UserDataManager Cloud => UserDataManager.Instance;

    public static Task AsyncSaveData() => Run(Save);

    /// <summary>Leaves the choice to the player where there are two saves. A copy that is only this device's own, grown old, is none.</summary>
    public static Task SyncData() => Run(static async () =>
    {
        var outcome = await Cloud.Download(true, true);
        return outcome == CloudOutcome.Outdated ? await Save() : outcome;
    });

    /// <summary>
    /// Uploads the save. The player asks for this very state to be kept, so it also replaces a copy that is known to have got further,
    /// or is damaged, or seems newer only because a clock was ahead.
    /// </summary>
    static async Task<CloudOutcome> Save()
    {
        if (!Cloud.IsDownloadedDataFromServer()) await Cloud.DownloadUserDataFromServer(false, false);
        bool force = Cloud.dataUserFromServer?.Level.Value > Cloud.GetCurrentLevelUserFromLocal();
        Log.Info($"SaveData: UploadUserDataToServer with force = {(force ? "true" : "false")}");
        var outcome = await Cloud.UploadUserDataToServer(force, true);
        return outcome == CloudOutcome.NewerInCloud && !await Cloud.IsCopyFurther() ? await Cloud.UploadUserDataToServer(true, true) : outcome;
    }

    public static async Task DeleteDataServer()
    {
        if (!Cloud.IsDownloadedDataFromServer()) await Cloud.DownloadUserDataFromServer(false, false);
        Log.Info("DeleteDataServer");
        Toast.Show(await Cloud.DeleteDataUserFromServer()
            ? "Deleted on the server"
            : $"Not deleted: it takes level {UserDataManager.FirstUploadLevel}, an upload in this run and a server that answers");
    }

    public static void Tell(CloudOutcome outcome)
    {
        switch (outcome)
        {
            case CloudOutcome.Saved: Toast.Show(Saved, "tick"); break;
            case CloudOutcome.Same: Toast.Show(Same, "tick"); break;
            case CloudOutcome.NoCopy: Toast.Show(NoCopy, "cloud/cloud"); break;
            case CloudOutcome.NewerInCloud: Toast.Show(NewerInCloud, "cloud/cloud"); break;
            case CloudOutcome.Damaged: Toast.Show(Damaged, "alert"); break;
            case CloudOutcome.Unsound: Toast.Show(Unsound, "alert"); break;
            case CloudOutcome.Unreachable: Toast.Show(Unreachable, "no-connection"); break;
        }
    }

    static async Task Run(Func<Task<CloudOutcome>> action)
    {
        var auth = AuthManager.Instance;
        var outcome = CloudOutcome.Unreachable;
        await using (new WaitingCover())
        {
            // Else a launch without a connection would leave these buttons dead for the whole run.
            if (!auth.IsAuthenticated()) await auth.PlatformLogin();
            if (auth.IsAuthenticated()) outcome = await action();
        }
        Tell(outcome);
    }
}
