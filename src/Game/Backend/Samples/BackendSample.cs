namespace Tavolix.GameBackendModule;

/// <summary>Builds a backend container for the samples that stand below it.</summary>
public sealed class GameBackendInitializer : Component
{
    /// <summary>An origin without a path: the endpoints bring their own prefix.</summary>
    public string baseUrl = ApiConstants.BASE_URL;

    public GameBackendContext Context { get; private set; } = null!;

    protected override void OnCreated()
    {
        Context = GameBackendContext.Create(Node, baseUrl);
        Log.Info("Game Backend Module đã được khởi tạo!");
    }
}

/// <summary>Base of the components that show how the services are called. They have no screens: every step writes a line to the log.</summary>
public abstract class BackendSample : Component
{
    protected IGameBackendManager backendManager => Resolve<IGameBackendManager>();
    protected IAuthService authService => Resolve<IAuthService>();
    protected IPlayerService playerService => Resolve<IPlayerService>();
    protected ILeaderboardService leaderboardService => Resolve<ILeaderboardService>();
    protected IClanService clanService => Resolve<IClanService>();
    protected IGameService gameService => Resolve<IGameService>();
    /// <summary>The message of the call that failed last.</summary>
    protected string? LastFailure { get; private set; }

    /// <summary>Makes a call and gives its data; after a failure it gives null and has reported why.</summary>
    /// <param name="refused">Leads the message of a reply that did not succeed.</param>
    /// <param name="failed">Leads the message of an error.</param>
    protected async Task<T?> Ask<T>(Func<OnReply<T>, OnError, Task> call, string refused, string failed) where T : class
    {
        ApiResponse<T>? reply = null;
        ErrorResponse? error = null;
        await call(answer => reply = answer, answer => error = answer);
        Life.ThrowIfCancellationRequested();
        // Whoever asks for an untyped value wants the verdict only, and needs no data.
        if (reply is { success: true } && (reply.data ?? new object()) is T data) return data;
        Report(reply is null ? failed : refused, reply is null ? error!.message : reply.message);
        return null;
    }

    /// <summary>The same for a call that has nothing to tell but whether it worked.</summary>
    protected async Task<bool> Do(Func<OnReply<object>, OnError, Task> call, string refused, string failed) =>
        await Ask(call, refused, failed) is not null;

    protected virtual void Report(string prefix, string? message)
    {
        LastFailure = message;
        Log.Error(prefix + message);
    }

    // The calls that two samples make with the same words.

    protected Task<AuthResponse?> Register(RegisterRequest request) =>
        Ask<AuthResponse>((ok, error) => authService.Register(request, ok, error), "Đăng ký thất bại: ", "Lỗi đăng ký: ");

    protected Task<AuthResponse?> Login(LoginRequest request) =>
        Ask<AuthResponse>((ok, error) => authService.Login(request, ok, error), "Đăng nhập thất bại: ", "Lỗi đăng nhập: ");

    protected async Task<GameSession?> StartGame(string mode, int timeLimit)
    {
        var request = new StartGameRequest { gameMode = mode, gameSettings = new() { ["difficulty"] = "normal", ["timeLimit"] = timeLimit } };
        var session = await Ask<GameSession>((ok, error) => gameService.StartGame(request, ok, error),
            "Không thể bắt đầu game: ", "Lỗi bắt đầu game: ");
        if (session is not null) Log.Info($"Game đã bắt đầu! Session ID: {session.id}");
        return session;
    }

    protected async Task<bool> SubmitResult(string gameId, int score, int duration, int enemiesDefeated, int powerUpsUsed, float accuracy)
    {
        var request = new SubmitGameResultRequest
        {
            gameId = gameId, score = score, duration = duration,
            gameData = new() { ["enemiesDefeated"] = enemiesDefeated, ["powerUpsUsed"] = powerUpsUsed, ["accuracy"] = accuracy },
        };
        bool isDone = await Do((ok, error) => gameService.SubmitGameResult(request, ok, error), "Không thể nộp kết quả: ", "Lỗi nộp kết quả: ");
        if (isDone) Log.Info("Đã nộp kết quả game thành công!");
        return isDone;
    }

    protected async Task<bool> ShowTopTen(string heading)
    {
        var rows = await Ask<LeaderboardEntry[]>((ok, error) => leaderboardService.GetLeaderboard(new() { limit = 10 }, ok, error),
            "Không thể lấy bảng xếp hạng: ", "Lỗi lấy bảng xếp hạng: ");
        if (rows is null) return false;
        Log.Info($"{heading} (Top {rows.Length}):");
        foreach (var (index, row) in rows.Index()) Log.Info($"{index + 1}. {row.playerName} - {row.score} điểm");
        return true;
    }

    protected async Task<LeaderboardRankResponse?> ShowRank()
    {
        var own = await Ask<LeaderboardRankResponse>((ok, error) => leaderboardService.GetPlayerRank("global", null, ok, error),
            "Không thể lấy rank: ", "Lỗi lấy rank: ");
        if (own is not null) Log.Info($"Rank của bạn: {own.rank}/{own.totalPlayers}");
        return own;
    }

    protected async Task<ClanData?> CreateClan(string name, string description, int maxMembers, bool isPrivate)
    {
        var request = new CreateClanRequest { name = name, description = description, maxMembers = maxMembers, isPrivate = isPrivate };
        var clan = await Ask<ClanData>((ok, error) => clanService.CreateClan(request, ok, error), "Không thể tạo clan: ", "Lỗi tạo clan: ");
        if (clan is not null) Log.Info($"Đã tạo clan thành công! ID: {clan.id}");
        return clan;
    }

    protected async Task<ClanData[]?> ShowClans(SearchClanRequest request)
    {
        var clans = await Ask<ClanData[]>((ok, error) => clanService.SearchClans(request, ok, error),
            "Không thể tìm kiếm clan: ", "Lỗi tìm kiếm clan: ");
        if (clans is null) return null;
        Log.Info($"Tìm thấy {clans.Length} clan:");
        foreach (var clan in clans) Log.Info($"- {clan.name}: {clan.description} ({clan.memberCount}/{clan.maxMembers} thành viên)");
        return clans;
    }

    T Resolve<T>() where T : notnull => Node.GetInParents<GameBackendInitializer>()!.Context.Resolve<T>();
}
