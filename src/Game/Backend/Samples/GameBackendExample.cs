/*
 * Shows the calls of the auth, player, leaderboard, clan and game services as methods that can be
 * run one at a time, each logging its result. Most need no earlier step from this class; the
 * exception is the submitting of a result, which uses the session id that ExampleStartGame leaves
 * in gameId. From the first run until the component's life ends, it also listens to the backend
 * manager and logs changes of the login and of the user data.
 */
namespace Tavolix.GameBackendModule;

/// <summary>One call of each service, each on its own.</summary>
public sealed class GameBackendExample : BackendSample
{
    /// <summary>Until a game has been started, an id that no server knows.</summary>
    string gameId = "game-session-id";

    static BackendConfig Config => BackendConfig.Instance;

    protected override void OnFirstRun()
    {
        // Held in a local, so that the clean-up below detaches from the same object. The property
        // searches the parent nodes at each use, which may no longer work when the component is
        // ending.
        var manager = backendManager;
        manager.OnAuthenticationChanged += OnAuthenticationChanged;
        manager.OnUserDataChanged += OnUserDataChanged;
        // Without this the manager's events would keep a reference to this component and go on
        // calling it after its end.
        Life.Register(() =>
        {
            manager.OnAuthenticationChanged -= OnAuthenticationChanged;
            manager.OnUserDataChanged -= OnUserDataChanged;
        });
    }

    public async Task ExampleRegister()
    {
        var request = new RegisterRequest
        {
            username = "testuser", email = Config.sampleEmail, password = Config.samplePassword, displayName = "Test User",
        };
        if (await Register(request) is not null) Log.Info("Đăng ký thành công!");
    }

    public async Task ExampleLogin()
    {
        // AuthService has handed the token and the user to the manager before this continues. The
        // user can be missing from the reply, and the name is then left blank.
        if (await Login(new() { email = Config.sampleEmail, password = Config.samplePassword }) is { } login)
            Log.Info($"Đăng nhập thành công! User: {login.user?.displayName}");
    }

    /// <summary>
    /// The only one with two wordings, as its name starts one message and stands inside another:
    /// "External login thất bại: " but "Lỗi external login: ". The others use one text for both
    /// places.
    /// </summary>
    public Task ExampleExternalLoginDevice() => ExternalLogin("device", DeviceIdentity.Id, "Guest Player", "External login", "external login");

    public Task ExampleExternalLoginGPG(string gpgPlayerId) => ExternalLogin("gpg", gpgPlayerId, "GPG Player", "GPG external login");

    public Task ExampleExternalLoginGameCenter(string gameCenterPlayerId) =>
        ExternalLogin("gamecenter", gameCenterPlayerId, "GC Player", "Game Center external login");

    /// <summary>While somebody is signed in, the identity is linked to their account.</summary>
    async Task ExternalLogin(string provider, string id, string name, string what, string? inSentence = null)
    {
        // The token is read at the moment of the call, so whether this links or just logs in
        // depends on who is signed in then. A success passes through AuthService like any login
        // and sets the manager's token anew.
        var request = new ExternalLoginRequest
        {
            provider = provider, externalId = id, displayName = name, mainAccessToken = backendManager.AuthToken,
        };
        var login = await Ask<AuthResponse>((ok, error) => authService.ExternalLogin(request, ok, error),
            $"{what} thất bại: ", $"Lỗi {inSentence ?? what}: ");
        if (login is not null) Log.Info($"{what} thành công! User: {login.user?.displayName}");
    }

    public void ExampleLogout()
    {
        // Local to the manager: no service is called, so there is no reply to wait for and no
        // failure to report.
        backendManager.ClearAuth();
        Log.Info("Đã đăng xuất!");
    }

    public async Task ExampleGetPlayerProfile()
    {
        // GetProfile takes nothing but the two callbacks, so it can be passed as it is, without a
        // lambda.
        if (await Ask<PlayerProfile>(playerService.GetProfile, "Không thể lấy profile: ", "Lỗi lấy profile: ") is { } player)
            Log.Info($"Player Level: {player.level}, Experience: {player.experience}, Coins: {player.coins}");
    }

    public async Task ExampleAddExperience()
    {
        // Used for the request and for the message, so the two cannot differ. The new level comes
        // from the reply and is not worked out here.
        const int amount = 100;
        var player = await Ask<PlayerProfile>((ok, error) => playerService.AddExperience(new() { amount = amount }, ok, error),
            "Không thể thêm experience: ", "Lỗi thêm experience: ");
        if (player is not null) Log.Info($"Đã thêm {amount} experience! Level mới: {player.level}");
    }

    public async Task ExampleUpdateScore()
    {
        var player = await Ask<PlayerProfile>((ok, error) => playerService.UpdateScore(new() { score = 1500, won = true }, ok, error),
            "Không thể cập nhật điểm số: ", "Lỗi cập nhật điểm số: ");
        if (player is not null) Log.Info($"Đã cập nhật điểm số! Tổng điểm: {player.totalScore}");
    }

    public async Task ExampleGetMyPlayerSave()
    {
        if (await Ask<PlayerSave>(playerService.GetMyPlayerSave, "Không thể lấy player save: ", "Lỗi lấy player save: ") is { } save)
            Log.Info($"PlayerSave version: {save.version}");
    }

    public async Task ExampleUpsertMyPlayerSave()
    {
        // The version is the device's UTC time in whole Unix seconds, as text: one minute after
        // the epoch would be "60". Two saves within the same second therefore carry the same
        // version.
        var request = new SaveDataRequest { data = CombinedUserData.OfDevice(), version = $"{Time.Device.GetUtcNow().ToUnixTimeSeconds()}" };
        var save = await Ask<PlayerSave>((ok, error) => playerService.UpsertMyPlayerSave(request, ok, error),
            "Không thể lưu player save: ", "Lỗi lưu player save: ");
        if (save is not null) Log.Info($"Đã lưu player save với version: {save.version}");
    }

    public Task ExampleGetGlobalLeaderboard() => ShowTopTen("Bảng xếp hạng toàn cầu");
    public Task ExampleGetPlayerRank() => ShowRank();
    public Task ExampleCreateClan() => CreateClan("My Awesome Clan", "Clan tuyệt vời nhất!", maxMembers: 30, isPrivate: false);
    public Task ExampleSearchClans() => ShowClans(new() { name = "Awesome", limit = 10 });

    /// <summary>
    /// If the start fails, or the session has no id, the former value stays, so gameId is never
    /// null.
    /// </summary>
    public async Task ExampleStartGame() => gameId = (await StartGame("classic", timeLimit: 300))?.id ?? gameId;
    public Task ExampleSubmitGameResult() =>
        SubmitResult(gameId, score: 2500, duration: 180, enemiesDefeated: 15, powerUpsUsed: 3, accuracy: 0.85f);

    void OnAuthenticationChanged(bool isSignedIn) => Log.Info($"Trạng thái đăng nhập: {(isSignedIn ? "Đã đăng nhập" : "Chưa đăng nhập")}");

    void OnUserDataChanged(UserData? user) =>
        Log.Info(user is null ? "User data đã được xóa" : $"Thông tin user đã cập nhật: {user.displayName} ({user.username})");
}
