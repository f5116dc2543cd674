namespace Tavolix.Backend;

/// <summary>The copy of the save that the player keeps on the server. Nobody is signed in yet.</summary>
public sealed class UserDataManager : DDOLSingleton<UserDataManager>
{
    public UserProfileDataSave? dataUserFromServer { get; private set; }
    public bool isDownloadedDataFromServer { get; private set; }

    /// <returns>Whether the server has answered. Only then does a missing copy mean that there is none.</returns>
    public Task<bool> DownloadUserDataFromServer(bool isOpenModalSyncData, bool isShowWaiting) => Task.FromResult(false);

    public Task UploadUserDataToServer(bool forceSave, bool isShowWaiting) => Task.CompletedTask;
}
