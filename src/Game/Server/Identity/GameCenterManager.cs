namespace Tavolix.Server;

/// <summary>
/// Who the player is to the platform. A desktop has no game service to sign in to, so every sign-in fails at once and the ids
/// here are the device's own, which is a secret (<see cref="DeviceIdentity"/>).
/// </summary>
public sealed class GameCenterManager : SingletonComponent<GameCenterManager>
{
    /// <summary>A new profile's player id; empty until <see cref="IsGetData"/>.</summary>
    public string userID { get; private set; } = "";
    /// <summary>What the player logs in to the backend with; empty until a sign-in has answered.</summary>
    public string userID_DataServer { get; private set; } = "";
    public bool IsGetData { get; private set; }

    public string GetUserID() => userID;
    public string GetUserID_DataServer() => userID_DataServer;

    protected override void OnFirstRun() => InitializeUserID();

    public void InitializeUserID()
    {
        userID = DeviceIdentity.Id;
        IsGetData = true;
    }

    public void SignInGooglePlayGames(Action? onSuccess, Action? onFail)
    {
        userID_DataServer = DeviceIdentity.Id;
        LoginGameCenter(onSuccess, onFail);
    }

    public void LoginGameCenter(Action? onSuccess, Action? onFail)
    {
        ServerLogger.Log("No game service is available on this platform");
        onFail?.Invoke();
    }

    public void AuthenticateUser(Action<bool>? callback)
    {
        ServerLogger.LogWarning("Game Center authentication failed");
        callback?.Invoke(false);
    }
}
