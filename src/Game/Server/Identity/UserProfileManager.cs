namespace Tavolix.Server;

/// <summary>
/// Gives the player an id on the game's server at launch. Every server feature waits for <see cref="Initialized"/>; a
/// registration that fails is tried again at each homecoming.
/// </summary>
public sealed partial class UserProfileManager : Utils.Singleton<UserProfileManager>
{
    /// <summary>Which database gave the stored server id.</summary>
    const string DatabaseKey = "server_database";

    static readonly PerWorld<Action?> serverChanged = new(() => null);

    bool isAnnounced, hasRegistrationFailed;

    /// <summary>
    /// The player's id is unknown to the servers, or somebody else's there: whoever has stored something that came with it forgets it.
    /// May be raised just after launch, so listen from creation on.
    /// </summary>
    public static ref Action? OnServerChanged => ref serverChanged.Value;

    /// <summary>Raised once a launch, when the server's copy of the profile has been dealt with.</summary>
    public event Action? onInitialized;

    /// <summary>The player has a server id. Set before the copy of the profile is read.</summary>
    public bool Initialized { get; private set; }
    public UserProfileDataSave UserProfileModel => UserProfileDataSave.Instance;
    public UserProfileDataSave userProfileDataSave => UserProfileModel;

    /// <summary>Whether there is a manager and it is <see cref="Initialized"/>.</summary>
    public static bool IsReady => Instance is { Initialized: true };

    static OrvexServerProjectApi Server => OrvexServerProjectApi.Ins;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static bool HasPlayerId => Profile.PlayerID.Value is not (null or "" or "0");
    static bool HasPlatformIdentity => GameCenterManager.Instance is { IsGetData: true };

    protected override void OnFirstRun() => Launch().Forget();

    async Task Launch()
    {
        await Wait.FrameEnd(Life);
        await Wait.FrameEnd(Life);
        await Wait.Until(() => HasPlatformIdentity, Life);
        if (!HasPlayerId) WelcomeNewPlayer();
        // Nobody waits for this answer. It comes first in the queue, so before the answers to requests with an outdated id.
        Server.SendGetHealth(OrvexServerProjectApi.Request(CheckDatabase, onError: null));
        GetSaveData();
    }

    // Progress is left alone: a save from before the player had an id may hold some.
    void WelcomeNewPlayer()
    {
        Profile.PlayerID.Value = GameCenterManager.Instance!.userID;
        if (Profile.UserName.Value == UserProfileDataSave.NoName) Profile.UserName.Value = MadeUpName.Next();
        Profile.ServerId = "";
        Profile.isSyncServerData = false;
        Profile.SaveData();
    }

    /// <summary>A server id belongs to the database that gave it: in another one it is nobody's, or somebody else's.</summary>
    void CheckDatabase(string reply)
    {
        if (ServerJson.Read<HealthModel>(reply) is not { data.database: not "" and var database }) return;
        string known = Node.World.Preferences.GetText(DatabaseKey);
        if (known == database) return;
        if (known != "") ForgetServer("The servers keep another database");
        Node.World.Preferences.SetText(DatabaseKey, database);
    }

    /// <summary>
    /// Registers anew, as at a first launch: the server does not know the id. The player joined after the backup that has been put back
    /// there, for example. Answers that come later, to requests with the same id, change nothing more.
    /// </summary>
    public void ReplaceUnknownId(string id)
    {
        if (id == "" || id != Profile.ServerId) return;
        // Which database gives the next id is noted at the next launch.
        Node.World.Preferences.Delete(DatabaseKey);
        ForgetServer("The server does not know the player");
    }

    void ForgetServer(string why)
    {
        ServerLogger.Log($"{why}: registering anew");
        // Without an id, the launch has begun a registration already.
        if (Initialized) RegisterUserWithServer();
        Initialized = false;
        Profile.ServerId = "";
        Profile.isSyncServerData = false;
        Profile.TeamID = 0;
        Profile.lastLeaveTeamTime = 0;
        Profile.joinTeamTreasuare = false;
        // At once, so that no launch finds the new database beside the old id.
        Profile.SaveDataImmediate();
        OnServerChanged?.Invoke();
    }

    void GetSaveData()
    {
        if (Profile.ServerId == "")
        {
            RegisterUserWithServer();
            return;
        }
        Initialized = true;
        if (Profile.isSyncServerData) Announce();
        else
        {
            ServerLogger.Log("First time sync data from server");
            LoadFirstTime();
        }
    }

    /// <summary>Registers after all, if the servers were away when it was tried. For each time that the player comes home.</summary>
    public void RetryRegistration()
    {
        if (hasRegistrationFailed && Reachability.IsConnected()) RegisterUserWithServer();
    }

    public void RegisterUserWithServer() => Register().Forget();

    async Task Register()
    {
        hasRegistrationFailed = false;
        await Wait.FrameEnd(Life);
        await Wait.Until(() => HasPlatformIdentity, Life);
        Server.Send(new IdRequestModel("gn", DeviceIdentity.Fingerprint), OnRegistered, _ => FailRegistration("Register user request failed"));
    }

    void OnRegistered(string reply)
    {
        switch (ServerJson.Read<IdResponseModel>(reply))
        {
            case { stt: 0, d: { nId: > 0 } known }:
                Profile.ServerId = $"{known.nId}";
                Profile.isSyncServerData = false;
                Profile.SaveData();
                ServerLogger.Log($"Register user success - Server ID: {known.nId}");
                Initialized = true;
                LoadFirstTime();
                JoinAgain(known).Forget();
                break;
            case null: FailRegistration($"Register user failed - Parse response error: {reply}"); break;
            default: FailRegistration($"Register user failed - Invalid response data: {reply}"); break;
        }
    }

    /// <summary>Goes on with what the player has joined on these servers, and joins nothing else.</summary>
    async Task JoinAgain(IdResponseData known)
    {
        Profile.joinTeamTreasuare |= known.tt;
        WeeklyContestManager.Instance?.JoinAgain(known.wk);
        // As at a launch. By then the player's name has come, which these requests carry.
        await Wait.Seconds(1, Life);
        WeeklyContestManager.Instance?.FetchLeaderboardData();
        TeamManager.Instance?.OnHomeSceneLoaded();
        if (Profile.joinTeamTreasuare) TeamTreasureManager.Instance?.JoinTeamTreasure();
    }

    void FailRegistration(string why)
    {
        ServerLogger.LogError(why);
        Initialized = false;
        hasRegistrationFailed = true;
    }

    void LoadFirstTime() => GetUserData(() =>
    {
        ServerLogger.Log("Load data first time success");
        Announce();
    });

    void Announce()
    {
        if (isAnnounced || !Initialized) return;
        isAnnounced = true;
        onInitialized?.Invoke();
    }

    public void UpdateUserIdFromGameCenter()
    {
        if (!HasPlatformIdentity) return;
        if (HasPlayerId) ServerLogger.Log("Skipped updating userId from GameCenter as current userId already exists");
        else
        {
            Profile.SetPlayerId(GameCenterManager.Instance!.userID);
            ServerLogger.Log("Updated userId from GameCenter");
        }
    }

    /// <summary>Hands the points of a won level to the weekly contest, the monthly board and the world board. Each may refuse them.</summary>
    public void SendScoreEvent(int score) => SendScore(score).Forget();

    async Task SendScore(int score)
    {
        await Wait.FrameEnd(Life);
        if (WeeklyContestManager.Instance is not { } contest)
        {
            ServerLogger.LogError("WeeklyContestManager is not initialized.");
            return;
        }
        contest.SendScoreWeeklyRace(score);
        await Wait.FrameEnd(Life);
        await Wait.FrameEnd(Life);
        contest.SendScoreTopMonth(score);
        await Wait.FrameEnd(Life);
        await Wait.Seconds(0.5, Life);
        LeaderBoardManager.Instance?.SendUserProfile(skipCheckCheat: false);
    }
}
