using Tavolix.GameBackendModule;

namespace Tavolix.Backend;

/// <summary>Chooses who the player is and logs in to the backend, at every launch. Nothing in the game waits for it.</summary>
public sealed class AuthManager : DDOLSingleton<AuthManager>
{
    const double SignInSeconds = 10;
    /// <summary>Stands in the log for an id, which is the account's only proof.</summary>
    const string Mask = "***";

    IGameBackendManager? backendManager;
    ExternalLoginRequest? lastLogin;
    string platformId = "";

    public bool autoLoginOnStart { get; set; } = true;
    public bool enableDebugLogs { get; set; } = true;
    /// <summary>Asks the platform's game service, which calls the first action or the second, or never answers.</summary>
    public Action<Action, Action>? PlatformSignIn { get; set; }

    public string currentPlatform { get; private set; } = "";
    public string displayName { get; private set; } = "";
    public bool isPlatformServiceReady { get; private set; }
    public string currentUserEmail => backendManager?.CurrentUser?.email ?? "";

    public bool IsAuthenticated() => backendManager is { IsAuthenticated: true };

    static string ServiceId => GameCenterManager.Instance?.userID_DataServer ?? "";

    protected override void OnFirstRun()
    {
        if (GameCenterManager.Instance is { } service) PlatformSignIn ??= service.SignInGooglePlayGames;
        InitializePlatformAndAutoLoginButton().Forget();
    }

    protected override void OnDestroyed() => Follow(null);

    public async Task InitializePlatformAndAutoLoginButton()
    {
        await ReinitializePlatformService();
        Follow(await GameBackendSetup.Resolve<IGameBackendManager>());
        if (autoLoginOnStart && !IsAuthenticated()) await PlatformLogin();
    }

    /// <summary>Chooses the identity: the platform's if it signs the player in soon enough, else the device's.</summary>
    public async Task ReinitializePlatformService()
    {
        currentPlatform = "gpg";
        isPlatformServiceReady = false;
        await Wait.Frame(Life);
        if (await SignInToPlatform() && ServiceId != "")
        {
            platformId = ServiceId;
            displayName = $"GPG Player {Environment.MachineName}";
            Say($"Platform sign-in succeeded: {displayName} | ID: {Mask}");
        }
        else UseDeviceIdentity();
        isPlatformServiceReady = true;
        Say($"Platform service đã sẵn sàng: {currentPlatform} | ID: {Mask} | Display: {displayName}");
    }

    async Task<bool> SignInToPlatform()
    {
        if (PlatformSignIn is null) return false;
        Say("Platform sign-in starts");
        bool? answer = null;
        double end = Time.Now + SignInSeconds;
        PlatformSignIn(() => answer = true, () => answer = false);
        if (answer is null) await Wait.Until(() => answer is not null || Time.Now >= end, Life);
        if (answer != true) Say($"Platform sign-in {(answer is null ? "timed out" : "failed")}: using the device's identity");
        return answer == true;
    }

    void UseDeviceIdentity()
    {
        bool isShared = LaunchOptions.Current.Developer && BackendConfig.Instance is { useFallbackDeviceId: true, fallbackDeviceId: not "" };
        platformId = isShared ? BackendConfig.Instance.fallbackDeviceId : DeviceIdentity.Id;
        currentPlatform = "device";
        displayName = $"Device Player {Environment.MachineName}";
        Say($"Sử dụng Device ID: {Mask}");
    }

    /// <summary>Logs in with the chosen identity. Before there is one it does nothing: an empty id would be everybody's account.</summary>
    public Task<bool> PlatformLogin() => isPlatformServiceReady
        ? LogIn(new() { provider = currentPlatform, externalId = platformId, displayName = displayName })
        : Task.FromResult(false);

    /// <summary>A login expires after a month, and a game may stay open for longer. This repeats the last one, whatever identity it used.</summary>
    public Task<bool> LogInAgain() => lastLogin is { } request ? LogIn(request) : PlatformLogin();

    /// <summary>Logs in with another identity, and gives that account this device's progress unless it has got further.</summary>
    public async Task ExternalLogin(ExternalLoginRequest request)
    {
        Say($"External Login với {request.provider}: {Mask}...");
        if (!await LogIn(request)) return;
        await Wait.Frame(Life);
        if (UserProfileDataSave.Instance.Level >= UserDataManager.FirstUploadLevel)
            await UserDataManager.Instance.UploadUserDataToServer(false, false);
    }

    /// <returns>Whether it went through.</returns>
    async Task<bool> LogIn(ExternalLoginRequest request)
    {
        bool isSignedIn = false;
        var authService = await GameBackendSetup.Resolve<IAuthService>();
        var manager = await GameBackendSetup.Resolve<IGameBackendManager>();
        await authService.ExternalLogin(request, OnReply, error => Log.Warning($"Lỗi đăng nhập platform: {error.message}"));
        return isSignedIn;

        void OnReply(ApiResponse<AuthResponse> reply)
        {
            if (reply is { success: true, data: { user: { } user } login })
            {
                Say($"Đăng nhập platform thành công! User: {user.displayName}");
                manager.SetAuthToken(login.accessToken);
                manager.SetUserData(user);
                lastLogin = request;
                isSignedIn = true;
            }
            else Log.Warning($"Đăng nhập platform thất bại: {reply.message}");
            DateTimeManager.SyncWithServerUtcString(reply.responseDate);
        }
    }

    void Follow(IGameBackendManager? manager)
    {
        backendManager?.OnAuthenticationChanged -= OnAuthenticationChanged;
        backendManager?.OnUserDataChanged -= OnUserDataChanged;
        backendManager = manager;
        backendManager?.OnAuthenticationChanged += OnAuthenticationChanged;
        backendManager?.OnUserDataChanged += OnUserDataChanged;
    }

    void OnAuthenticationChanged(bool isSignedIn) => Log.Info(isSignedIn ? "User đã đăng nhập" : "User đã đăng xuất");

    void OnUserDataChanged(UserData? user)
    {
        if (user is not null) Log.Info($"User data updated: {user.displayName} ({user.email})");
    }

    void Say(string line)
    {
        if (enableDebugLogs) Log.Info($"[AuthManager] {line}");
    }
}
