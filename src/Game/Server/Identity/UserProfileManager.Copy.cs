namespace Tavolix.Server;

// The small copy of the profile that the server keeps for others to look at.
public sealed partial class UserProfileManager
{
    const int FormatVersion = 10;
    const string UnsentKey = "profile_unsent";

    public bool isIOS { get; init; }

    /// <summary>The player has saved a name or looks, and the servers could not be told. Lasts until the player has saved again with success.</summary>
    public bool HasUnsentChanges
    {
        get => Node.World.Preferences.GetInt(UnsentKey) != 0;
        set => Node.World.Preferences.SetInt(UnsentKey, value ? 1 : 0);
    }

    /// <summary>The player's looks and standing, as requests carry them.</summary>
    public string GetInfoJson() => ProfileInfoString.Of(Profile);

    public string GetJsonSaveData() => ServerJson.Write(UserProfileSaveServer.Of(Profile));

    public void SaveData(bool pushToServer = false)
    {
        Profile.SaveData();
        if (pushToServer) PushSaveData();
    }

    /// <summary>Reads the player's own copy, of which only the name and the version count. Where there is none, one is made.</summary>
    /// <param name="onLoadSuccess">Also runs when the server could not be asked.</param>
    public void GetUserData(Action? onLoadSuccess)
    {
        Server.Send(new RequestLoadProfileModel("lg", Profile.ServerId), OnReply, _ => Fail());

        void OnReply(string reply)
        {
            if (reply == "") ServerLogger.LogError("Load data response is null or empty");
            // Only a clear answer says that there is no copy: a push after any other could overwrite it.
            else if (ServerJson.Read<RespondLoadProfileModel>(reply) is not { stt: 0 } answer) Fail();
            else if (answer.d is { d: not "" } copy)
            {
                ServerLogger.Log($"User Save Data: {reply}");
                Profile.isSyncServerData = true;
                Profile.versionSave = Math.Max(Profile.versionSave, copy.vrs);
                // Anybody can have written the copy, so its name is checked.
                if (!HasUnsentChanges && ServerJson.Read<UserProfileSaveServer>(copy.d) is { name: var name } && PlayerName.IsAllowed(name))
                    Profile.UserName.Value = name;
                Profile.SaveData();
                onLoadSuccess?.Invoke();
            }
            else
            {
                Profile.isSyncServerData = true;
                Profile.versionSave = 0;
                SaveData(pushToServer: true);
                onLoadSuccess?.Invoke();
            }
        }

        void Fail()
        {
            ServerLogger.LogError("Load data from server failed");
            onLoadSuccess?.Invoke();
        }
    }

    /// <summary>Replaces the server's copy. Refused until that copy has been read once.</summary>
    public void PushSaveData(Action? onSuccess = null, Action? onFail = null)
    {
        if (Profile.ServerId == "") Fail("Cannot save: Invalid server ID");
        else if (!Profile.isSyncServerData)
        {
            ServerLogger.LogWarning("Cannot save: Data not synced with server yet");
            onFail?.Invoke();
        }
        else
        {
            var push = new RequestSaveModel("sg", Profile.ServerId, GetJsonSaveData(), isIOS ? 1 : 0, FormatVersion, Profile.versionSave);
            Server.Send(push, OnReply, _ => Fail("Save failed: Network error"));
            Profile.versionSave++;
        }

        void OnReply(string reply)
        {
            Profile.SaveData();
            if (ServerJson.Read<RespondSaveProfileModel>(reply) is not { stt: 0 }) Fail($"Save failed: Invalid response - {reply}");
            else
            {
                ServerLogger.Log($"Save data success - Version: {Profile.versionSave}");
                onSuccess?.Invoke();
            }
        }

        void Fail(string why)
        {
            ServerLogger.LogError(why);
            onFail?.Invoke();
        }
    }

    /// <summary>Reads anybody's copy. The callback gets nothing when there is none to be had.</summary>
    public void GetProfileData(string idUser, Action<UserProfileDataSave?> callback) => Server.Send(
        new RequestLoadProfileModel("lg", idUser),
        reply => callback(ServerJson.Read<RespondLoadProfileModel>(reply)?.d is { } copy
            ? ServerJson.Read<UserProfileSaveServer>(copy.d)?.ToProfile(idUser)
            : null),
        _ => callback(null));
}
