using System.Globalization;
using System.Net;
using Tavolix.GameBackendModule;

namespace Tavolix.Backend;

/// <summary>
/// How an action on the cloud save ended. Damaged is said of the server's copy, unsound of this device's save. An outdated copy is an
/// earlier state of this device's save; one that is different comes from elsewhere.
/// </summary>
public enum CloudOutcome { Unreachable, Saved, NewerInCloud, NoCopy, Damaged, Unsound, Same, Outdated, Different }

/// <summary>Uploads, downloads, applies and deletes the copy of the save on the server. It starts nothing itself, and settles no conflict.</summary>
public sealed class UserDataManager : DDOLSingleton<UserDataManager>
{
    public const int FirstUploadLevel = 6;
    /// <summary>Keeps the time of the copy that this device's save goes on from: the last that it has uploaded or taken over.</summary>
    const string LastSaveTimeKey = "LAST_SAVE_TIME";
    const string TimePattern = "yyyyMMddHHmmss", NoDate = "-";

    CombinedUserData? copy;
    string playerID_DeleteDataServer = "";
    string? lastTimeSaveServer = NoDate;
    int lastUploadLevel;

    /// <summary>The copy as it was last downloaded in this run: an upload does not refresh it.</summary>
    public UserProfileDataSave? dataUserFromServer => copy?.User;
    public ResourceDataSave? dataResourceFromServer => copy?.Resources;
    public ProfileDataSave? dataProfileFromServer => copy?.Profile;
    public EffectNameDataSave? dataEffectNameFromServer => copy?.EffectName;

    public bool IsDownloadedDataFromServer() => copy is not null;
    public UserProfileDataSave? GetUserProfileDataServer() => dataUserFromServer;
    public ResourceDataSave? GetDataResourceDataServer() => dataResourceFromServer;
    public ProfileDataSave? GetProfileDataServer() => dataProfileFromServer;
    public EffectNameDataSave? GetEffectNameDataServer() => dataEffectNameFromServer;
    public int GetCurrentLevelUserFromLocal() => UserProfileDataSave.Instance.Level;
    /// <summary>Empty until an upload of this run has succeeded.</summary>
    public string GetPlayerIdForDelete() => playerID_DeleteDataServer;

    public string? GetUserData()
    {
        try { return CombinedUserData.OfDevice(); }
        catch (Exception failure)
        {
            Log.Error(failure, "Error getting user data");
            return null;
        }
    }

    /// <summary>
    /// The version is the level followed by the time, so without force the servers keep a copy that has got further. Nothing is sent
    /// without having seen the copy as it is now: another device may have bought something.
    /// </summary>
    public async Task<CloudOutcome> UploadUserDataToServer(bool forceSave, bool isShowWaiting)
    {
        lastUploadLevel = GetCurrentLevelUserFromLocal();
        if ((await AskForCopy(isShowWaiting)).Reply is { success: false } unseen)
        {
            Log.Warning($"UploadUserDataToServer: The present copy is unknown - {unseen.message}");
            return CloudOutcome.Unreachable;
        }
        // What no game could read back must not take the place of a good copy.
        if (GetUserData() is not { } document || !new CombinedUserData(document).IsWhole)
        {
            Log.Error("UploadUserDataToServer: Failed to get user data");
            return CloudOutcome.Unsound;
        }
        string time = DateTimeManager.UtcNow.ToString(TimePattern, CultureInfo.InvariantCulture);
        string version = $"{GetCurrentLevelUserFromLocal()}{time}";
        Log.Info($"UploadUserDataToServer: Request version = {version}, {document.Length} characters");

        var reply = await Send(document, version, forceSave, isShowWaiting);
        if (!reply.success)
        {
            Log.Warning($"UploadUserDataToServer: Failed - {reply.message}");
            return reply.statusCode == (int)HttpStatusCode.Conflict ? CloudOutcome.NewerInCloud : CloudOutcome.Unreachable;
        }
        Log.Info($"UploadUserDataToServer: Success - {reply.message}");
        Node.World.Preferences.SetText(LastSaveTimeKey, time);
        if (reply.data is { playerId: { Length: > 0 } playerId }) playerID_DeleteDataServer = playerId;
        return CloudOutcome.Saved;
    }

    /// <summary>
    /// A win uploads before its coins are paid. This brings that copy up to date, also if it got lost, and does nothing if the win had none
    /// to send.
    /// </summary>
    public void RepeatUploadOfThisLevel()
    {
        if (lastUploadLevel == GetCurrentLevelUserFromLocal()) UploadUserDataToServer(false, false).Forget();
    }

    /// <returns>Whether the server has answered. Only then does a missing copy mean that there is none.</returns>
    public async Task<bool> DownloadUserDataFromServer(bool isOpenModalSyncData, bool isShowWaiting) =>
        await Download(isOpenModalSyncData, isShowWaiting) != CloudOutcome.Unreachable;

    /// <summary>Downloads the copy and compares it with the device's save; when asked to, the player chooses if they differ.</summary>
    public async Task<CloudOutcome> Download(bool isOpenModalSyncData, bool isShowWaiting)
    {
        var (reply, current) = await AskForCopy(isShowWaiting);
        if (!reply.success)
        {
            string why = string.IsNullOrEmpty(reply.message) ? "No data received from server" : reply.message;
            Log.Warning($"DownloadUserDataFromServer: Failed to download - {why}");
            return CloudOutcome.Unreachable;
        }
        if (current is null)
        {
            Log.Info("DownloadUserDataFromServer: Server data is null, empty or whitespace - cannot proceed");
            return CloudOutcome.NoCopy;
        }
        Log.Info($"DownloadUserDataFromServer: Server data version = {reply.data!.version}, {current.Document.Length} characters");
        Keep(current, reply.data.version);
        var outcome = Compare(current);
        if (outcome != CloudOutcome.Damaged) Log.Info("DownloadUserDataFromServer: Successfully loaded server data into game");
        await Wait.Frame(Life);
        if (outcome == CloudOutcome.Different && isOpenModalSyncData && AuthManager.Instance.IsAuthenticated()) OpenModalSyncData().Forget();
        return outcome;
    }

    /// <summary>Asks for the server's copy as it is now, and keeps nothing of it.</summary>
    /// <returns>Whether it has got further than the device's save, or may have; one that cannot be read has not.</returns>
    public async Task<bool> IsCopyFurther()
    {
        var (reply, current) = await AskForCopy(isShowWaiting: false);
        return !reply.success || current is { IsWhole: true } && current.User!.Level > GetCurrentLevelUserFromLocal();
    }

    /// <summary>Sees to it that what was bought for good, and every look, is both here and in the cloud. The progress stays as it is.</summary>
    public async Task ShareGoods()
    {
        await CombinedUserData.WarmUp();
        await AskForCopy(isShowWaiting: false);
    }

    /// <summary>Lets the player choose between the downloaded copy and the device's save.</summary>
    public static Task OpenModalSyncData() => GameWindows.Modals.OpenAsync<ModalSyncData>();

    internal void Keep(CombinedUserData downloaded, string? version) => (copy, lastTimeSaveServer) = (downloaded, version);

    CloudOutcome Compare(CombinedUserData cloud) => !cloud.IsWhole ? CloudOutcome.Damaged
        : SaveSummary.Of(cloud.User!, cloud.Resources!) == SaveSummary.OfDevice ? CloudOutcome.Same
        // A device that has lost its progress since is behind its own upload, and needs it.
        : CopyTime == Node.World.Preferences.GetText(LastSaveTimeKey) && cloud.User!.Level <= GetCurrentLevelUserFromLocal() ? CloudOutcome.Outdated
        : CloudOutcome.Different;

    /// <summary>Replaces the device's save by the downloaded copy.</summary>
    public async Task<bool> SaveDataServerToLocal()
    {
        if (!await LoadDataFromJson(copy?.Document)) return false;
        if (CopyTime is { } time) Node.World.Preferences.SetText(LastSaveTimeKey, time);
        return true;
    }

    /// <summary>Replaces the device's save by a document: all of it, or nothing.</summary>
    public async Task<bool> LoadDataFromJson(string? json)
    {
        // Read anew, since the device's sections take over the lists that they are given, and the downloaded copy has to keep its own.
        var document = new CombinedUserData(json);
        if (document.IsWhole) await document.ReplaceDeviceSave();
        else Log.Error("LoadDataFromJson: The document is empty or damaged; the device's save stays as it is");
        return document.IsWhole;
    }

    /// <summary>The day on which the downloaded copy was uploaded.</summary>
    public string GetLastSaveTime()
    {
        Log.Info($"LastTimeSaveServer: {lastTimeSaveServer}");
        if (lastTimeSaveServer is null) return "Lỗi đọc dữ liệu";
        return DateTime.TryParseExact(CopyTime, TimePattern, CultureInfo.InvariantCulture, default, out var time) ? SaveSummary.Day(time) : NoDate;
    }

    /// <summary>The digits of time at the end of the downloaded copy's version.</summary>
    string? CopyTime => lastTimeSaveServer?.Length > TimePattern.Length ? lastTimeSaveServer[^TimePattern.Length..] : null;

    /// <returns>Whether the copy is gone.</returns>
    public async Task<bool> DeleteDataUserFromServer()
    {
        if (GetCurrentLevelUserFromLocal() < FirstUploadLevel) return false;
        if (playerID_DeleteDataServer == "")
        {
            Log.Warning("DeleteDataUserFromServer: Player ID is null or empty");
            return false;
        }
        var reply = await Ask<IPlayerService, DeletePlayerResponse>(isShowWaiting: true,
            (players, ok, failed) => players.DeletePlayer(playerID_DeleteDataServer, ok, failed));
        if (!reply.success)
        {
            Log.Warning($"DeleteDataUserFromServer: Failed to delete user data - {reply.message}");
            return false;
        }
        Log.Info($"DeleteDataUserFromServer: Success - {reply.data?.message}");
        playerID_DeleteDataServer = "";
        copy = null;
        lastTimeSaveServer = NoDate;
        Node.World.Preferences.Delete(LastSaveTimeKey);
        Log.Info("DeleteDataUserFromServer: Successfully deleted user data from server and cleared local data");
        return true;
    }

    /// <summary>
    /// Asks for the server's copy as it is now. A sound one and the device's save then share their goods. Where the copy lacked some, it is
    /// sent back with them under its old version, so that it replaces no later one.
    /// </summary>
    /// <returns>The reply, and the copy if there is one.</returns>
    static async Task<(ApiResponse<PlayerSave> Reply, CombinedUserData? Copy)> AskForCopy(bool isShowWaiting)
    {
        var reply = await Ask<IPlayerService, PlayerSave>(isShowWaiting, (players, ok, failed) => players.GetMyPlayerSave(ok, failed));
        if (!reply.success || string.IsNullOrWhiteSpace(reply.data?.data)) return (reply, null);
        var current = new CombinedUserData(reply.data.data);
        if (current.IsWhole && current.ShareGoods() && reply.data.version is { } version)
            await Send(current.ToJson(), version, force: false, isShowWaiting);
        return (reply, current);
    }

    static Task<ApiResponse<PlayerSave>> Send(string document, string version, bool force, bool isShowWaiting)
    {
        var request = new SaveDataRequest { data = document, version = version, force = force };
        return Ask<IApiClient, PlayerSave>(isShowWaiting, (client, ok, failed) => client.Post(ApiConstants.PLAYER_SAVE_ENDPOINT, request, ok, failed));
    }

    /// <summary>Sends one request, and gives an error as a reply that did not succeed. Without a valid login, it logs in and asks again.</summary>
    static async Task<ApiResponse<T>> Ask<TService, T>(bool isShowWaiting, Func<TService, OnReply<T>, OnError, Task> send) where TService : notnull
    {
        await using var cover = isShowWaiting ? new WaitingCover() : null;
        var reply = await AskOnce();
        return reply.statusCode == (int)HttpStatusCode.Unauthorized && await AuthManager.Instance.LogInAgain() ? await AskOnce() : reply;

        async Task<ApiResponse<T>> AskOnce()
        {
            var result = new ApiResponse<T>();
            await send(await GameBackendSetup.Resolve<TService>(), reply => result = reply,
                error => result = new() { message = error.message, statusCode = error.statusCode });
            return result;
        }
    }
}
