/*
 * Plays through a game's course: sign in, load the profile, start a session, submit its result,
 * update the leaderboard and show the rank. Each step starts only if the one before succeeded; a
 * failed call has been reported by Ask and ends the chain. The session id that
 * OnStartGameButtonClicked stores is what OnGameEnded needs. Changes of the login come in beside
 * this through the manager's event and decide which screen the log names.
 */
namespace Tavolix.GameBackendModule;

/// <summary>A small game's way from the login through a session to the leaderboard.</summary>
public sealed class GameFlowExample : BackendSample
{
    const string MainMenu = "Hiển thị menu chính", LoginScreen = "Hiển thị màn hình đăng nhập";

    public string gameMode = "classic";
    public int timeLimit = 300;

    public string? currentGameSessionId { get; private set; }
    public int currentScore { get; private set; }
    public double gameStartTime { get; private set; }

    protected override void OnFirstRun()
    {
        // The same object is needed again for detaching, and the property would look it up anew
        // among the parents.
        var manager = backendManager;
        manager.OnAuthenticationChanged += OnAuthenticationChanged;
        Life.Register(() => manager.OnAuthenticationChanged -= OnAuthenticationChanged);
        Log.Info(manager.IsAuthenticated ? MainMenu : LoginScreen);
    }

    /// <summary>
    /// Login is called before Welcome is entered, so Welcome receives a call already under way and
    /// only awaits it. The text leads its success line: "Đăng nhập thành công! Chào mừng ...".
    /// </summary>
    public Task OnLoginButtonClicked(string email, string password) => Welcome("Đăng nhập", Login(new() { email = email, password = password }));

    public Task OnRegisterButtonClicked(string username, string email, string password, string displayName) =>
        Welcome("Đăng ký", Register(new() { username = username, email = email, password = password, displayName = displayName }));

    async Task Welcome(string what, Task<AuthResponse?> signingIn)
    {
        if (await signingIn is not { } login)
        {
            // Ask gives null only after Report has set LastFailure, so this is the message of the
            // call just awaited.
            Log.Info($"Lỗi: {LastFailure}");
            return;
        }
        Log.Info($"{what} thành công! Chào mừng {login.user?.displayName}");
        Log.Info(MainMenu);
        await LoadPlayerData();
    }

    async Task LoadPlayerData()
    {
        var player = await Ask<PlayerProfile>(playerService.GetProfile, "Không thể tải dữ liệu player: ", "Lỗi tải dữ liệu player: ");
        if (player is not null) Show(player, $"Player Level: {player.level}, Coins: {player.coins}, Gems: {player.gems}");
    }

    public async Task OnStartGameButtonClicked()
    {
        // After a failed start the former session, start time and score stay untouched.
        if (await StartGame(gameMode, timeLimit) is not { } session) return;
        currentGameSessionId = session.id;
        gameStartTime = Time.Now;
        currentScore = 0;
        Log.Info("Bắt đầu gameplay!");
    }

    public async Task OnGameEnded(int finalScore, float duration)
    {
        var luck = RandomSource.Shared;
        // Also true for a session that came without an id, as the reply's id may be null.
        if (string.IsNullOrEmpty(currentGameSessionId)) Log.Error("Không có game session để nộp kết quả!");
        else if (await SubmitResult(currentGameSessionId, finalScore, (int)duration, luck.Range(10, 20), luck.Range(1, 5), luck.Range(0.7f, 1f)))
            await OnGameResultSubmitted(finalScore);
    }

    async Task OnGameResultSubmitted(int score)
    {
        // Reached only once the result was accepted. If this update fails, the results are not
        // shown, and so no rank is asked for.
        if (!await Do((ok, error) => leaderboardService.UpdateLeaderboard(new() { score = score }, ok, error),
            "Không thể cập nhật leaderboard: ", "Lỗi cập nhật leaderboard: ")) return;
        Log.Info("Đã cập nhật leaderboard!");
        await ShowGameResults(score);
    }

    async Task ShowGameResults(int score)
    {
        Log.Info($"Game kết thúc! Điểm số: {score}");
        if (await ShowRank() is { } own) Log.Info($"Hiển thị UI kết quả: Rank {own.rank}/{own.totalPlayers}");
    }

    public async Task OnShowLeaderboardButtonClicked()
    {
        if (await ShowTopTen("Bảng xếp hạng")) Log.Info("Hiển thị UI bảng xếp hạng");
    }

    public async Task AddCoins(int amount)
    {
        var player = await Ask<PlayerProfile>((ok, error) => playerService.AddCoins(new() { amount = amount }, ok, error),
            "Không thể thêm coins: ", "Lỗi thêm coins: ");
        // The total is the one in the reply, not a sum made here, so it includes whatever else has
        // changed on the server.
        if (player is not null) Show(player, $"Đã thêm {amount} coins! Tổng coins: {player.coins}");
    }

    public async Task AddGems(int amount)
    {
        var player = await Ask<PlayerProfile>((ok, error) => playerService.AddGems(new() { amount = amount }, ok, error),
            "Không thể thêm gems: ", "Lỗi thêm gems: ");
        if (player is not null) Show(player, $"Đã thêm {amount} gems! Tổng gems: {player.gems}");
    }

    public void Logout()
    {
        // The line for the login screen is not written here but in OnAuthenticationChanged.
        backendManager.ClearAuth();
        Log.Info("Đã đăng xuất");
    }

    static void Show(PlayerProfile player, string news)
    {
        Log.Info(news);
        Log.Info($"Cập nhật UI với Level: {player.level}, Coins: {player.coins}");
    }

    void OnAuthenticationChanged(bool isSignedIn)
    {
        Log.Info(isSignedIn ? "Người dùng đã đăng nhập" : "Người dùng đã đăng xuất");
        Log.Info(isSignedIn ? MainMenu : LoginScreen);
        // An event handler cannot be awaited by the manager, so the load runs on by itself.
        if (isSignedIn) LoadPlayerData().Forget();
    }
}
