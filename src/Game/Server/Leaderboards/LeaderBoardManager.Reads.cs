/*
 * Fetches the world, country and monthly boards and single players' rows, keeps the boards for the
 * screens and tells listeners of new rows. World and country pages share FetchPage, which fills a
 * Board; the monthly read goes to another server API and fills two lists through Take. Two busy
 * flags keep reads apart: one covers the world, the country and single players together, the other
 * the months. Each answer clears its flag before callbacks or events run, so these may start the
 * next read.
 */
namespace Tavolix.Server;

// Reading the boards. What fails leaves the rows and ranks as they were, and raises no event.
public sealed partial class LeaderBoardManager
{
    public const float MIN_FETCH_INTERVAL = 20;
    const float BusySeconds = 5;
    const string Tag = "[LeaderBoardManager]";

    /// <summary>
    /// FetchPage tells the two apart by reference, so these instances must stay the same; only
    /// their contents change.
    /// </summary>
    readonly Board globalLeaderboard = new("Global"), countryLeaderboard = new("Country");
    readonly List<LeaderboardUserData> monthlyLeaderboard = [];
    /// <summary>
    /// One list for each past month, in the order the server sends them.
    /// </summary>
    readonly List<List<LeaderboardUserData>> historicalMonthlyLeaderboards = [];

    /// <summary>After every world, country or monthly read.</summary>
    public event Action<List<LeaderboardUserData>>? OnLeaderboardUpdated;
    public event Action<List<LeaderboardUserData>>? OnWorldLeaderboardUpdated;
    public event Action<List<LeaderboardUserData>>? OnCountryLeaderboardUpdated;

    /// <summary>While set, reads of the world, the country and a single player are dropped without a word.</summary>
    public bool isLoadingData { get; private set; }
    public bool isMonthlyLoadingData { get; private set; }

    /// <summary>The player's rank, from the day's first page; -1 before any.</summary>
    public int GlobalRank => globalLeaderboard.Rank;
    /// <inheritdoc cref="GlobalRank"/>
    public int CountryRank => countryLeaderboard.Rank;
    /// <summary>
    /// Taken anew from each successful monthly read, unlike the other two ranks, which hold for the
    /// day.
    /// </summary>
    public int monthlyRank { get; private set; } = -1;

    public int GetGlobalRank() => GlobalRank;
    public int GetCountryRank() => CountryRank;
    public int GetMonthlyRank() => monthlyRank;

    /// <summary>The page that was read last.</summary>
    public List<LeaderboardUserData> GetGlobalLeaderboard() => globalLeaderboard.Rows;
    /// <inheritdoc cref="GetGlobalLeaderboard"/>
    public List<LeaderboardUserData> GetCountryLeaderboard() => countryLeaderboard.Rows;
    /// <summary>
    /// The live list, which the next monthly read clears and refills in place. Copy it to keep the
    /// rows; the world and country boards get a new list with each page instead.
    /// </summary>
    public List<LeaderboardUserData> GetMonthlyLeaderboard() => monthlyLeaderboard;
    /// <inheritdoc cref="MonthlyLeaderboardData.h"/>
    public List<List<LeaderboardUserData>> GetHistoricalMonthlyLeaderboards() => historicalMonthlyLeaderboards;

    // Advice for the screens: the reads themselves do not look at it.
    public bool CanFetchGlobalLeaderboard() => globalLeaderboard.SecondsUntilStale == 0;
    /// <summary>
    /// The comparison with exactly 0 works because SecondsUntilStale is clamped there.
    /// </summary>
    public bool CanFetchCountryLeaderboard() => countryLeaderboard.SecondsUntilStale == 0;
    public float GetRemainingTimeForGlobalUpdate() => globalLeaderboard.SecondsUntilStale;
    public float GetRemainingTimeForCountryUpdate() => countryLeaderboard.SecondsUntilStale;

    /// <param name="onFailure">Runs when the read went out and brought no page.</param>
    public void FetchGlobalLeaderboard(int skip, int limit, bool forceUpdate = false, Action? onFailure = null) =>
        FetchPage(globalLeaderboard, new(GetUserId(), "", skip, limit), rows => OnWorldLeaderboardUpdated?.Invoke(rows), onFailure);

    /// <inheritdoc cref="FetchGlobalLeaderboard"/>
    public void FetchCountryLeaderboard(int skip, int limit, bool forceUpdate = false, Action? onFailure = null) =>
        FetchPage(countryLeaderboard, new(GetUserId(), GetDeviceCountryCode().ToLowerInvariant(), skip, limit),
            rows => OnCountryLeaderboardUpdated?.Invoke(rows), onFailure);

    /// <summary>
    /// Sends one page request and files the answer in the given board. The caller's event goes in
    /// as a delegate, so that a listener who joins while the request is under way is still told.
    /// </summary>
    void FetchPage(Board board, RequestLeaderBoardModel request, Action<List<LeaderboardUserData>> tell, Action? onFailure)
    {
        if (isLoadingData) return;
        // Raised before Send, so that a callback running within that call could not have its reset
        // undone here.
        isLoadingData = true;
        if (board == globalLeaderboard) LogRequest(request);
        OrvexServerApi.Ins.Send(request, OnReply, error => GiveUp($"{Tag} Error fetching {board.Name.ToLowerInvariant()} leaderboard: {error}"));
        GuardBusyFlag();

        void GiveUp(string why)
        {
            // Clears the flag first, so that onFailure can ask again at once.
            Fail(why);
            onFailure?.Invoke();
        }

        void OnReply(string reply)
        {
            isLoadingData = false;
            // Noted before the answer is checked: an unusable reply also starts the 20 seconds,
            // while a request that ends in an error does not.
            board.FetchedAt = Time.Now;
            if (board == globalLeaderboard) ServerLogger.Log($"{Tag} FetchGlobalLeaderboard Response: {reply}");
            var answer = ServerJson.Read<LeaderboardApiResponse>(reply);
            if (answer is not { status: 0, data: { } page })
            {
                // The order of the cases matters. An empty reply is told from an unreadable one
                // first; status 0 then can only mean missing data, since status 0 with data has
                // passed the check above.
                GiveUp(answer switch
                {
                    null when reply == "" => $"{Tag} Empty response from server",
                    null => $"{Tag} Error processing leaderboard response: {reply}",
                    { status: 0 } => $"{Tag} API response data is null",
                    _ => $"{Tag} API returned error status: {answer.status}",
                });
                return;
            }
            // ToRow gets the position within this page, counted from 1: the third row gets 3.
            List<LeaderboardUserData> rows = [.. page.arr.Select((row, i) => row.ToRow(i + 1))];
            board.Rows = rows;
            // The rank is kept for the day. If the first page says 120 and a later one 95, it
            // stays 120 until a page arrives on another day. A negative rank is replaced by the
            // next page whatever the day.
            if (board.Rank < 0 || board.RankedOn != ServerTime.Today) (board.Rank, board.RankedOn) = (page.rk, ServerTime.Today);
            ServerLogger.Log($"{Tag} {board.Name} leaderboard updated. User rank: {board.Rank}, Total users: {rows.Count}");
            // The board is complete by now, so listeners can use the getters. The board's own
            // event comes before the general one, and both hand out the very list that the board
            // keeps.
            tell(rows);
            OnLeaderboardUpdated?.Invoke(rows);
        }
    }

    static void LogRequest(RequestLeaderBoardModel request)
    {
        ServerLogger.LogError($"{Tag} FetchGlobalLeaderboard Request: {ServerJson.Write(request)}");
        ServerLogger.LogError($"{Tag} ProjectId: {request.pjId}");
        ServerLogger.LogError($"{Tag} UserId: {request.id}");
    }

    /// <summary>One player's row, without a rank. The callback gets nothing when there is none.</summary>
    public void FetchUserProfile(string userId, Action<LeaderboardUserData?> callback)
    {
        // Here the callback is not called at all, whereas a monthly read that is turned away
        // reports false.
        if (isLoadingData) return;
        isLoadingData = true;
        OrvexServerApi.Ins.Send(new RequestUserProfileReadModel(userId),
            reply => End(ServerJson.Read<UserProfileApiResponse>(reply) is { status: 0, data: { } row } ? row.ToRow(0) : null,
                $"{Tag} API returned error or invalid format for user profile"),
            error => End(null, $"Error fetching user profile: {error}"));

        void End(LeaderboardUserData? row, string whyNot)
        {
            // Cleared before the callback, which may then fetch the next player.
            isLoadingData = false;
            if (row is null) ServerLogger.LogError(whyNot);
            callback(row);
        }
    }

    /// <param name="callback">Is always called, and told whether the months were read.</param>
    public void FetchMonthlyLeaderboard(Action<bool>? callback)
    {
        if (isMonthlyLoadingData)
        {
            callback?.Invoke(false);
            return;
        }
        isMonthlyLoadingData = true;
        OrvexServerProjectApi.Ins.Send(new RequestMonthlyLeaderboardModel("rtm", GetUserId()),
            reply =>
            {
                ServerLogger.Log($"ProcessMonthlyLeaderboardResponse: {reply}");
                End(ServerJson.Read<MonthlyLeaderboardApiResponse>(reply) is { stt: 0, d: { } months } ? months : null,
                    $"{Tag} API returned error or invalid format for monthly leaderboard");
            },
            error => End(null, $"Error fetching monthly leaderboard: {error}"));
        GuardBusyFlag();

        // Both outcomes end here. Rows are stored and the event is raised before the callback
        // hears of success.
        void End(MonthlyLeaderboardData? months, string whyNot)
        {
            isMonthlyLoadingData = false;
            if (months is null) ServerLogger.LogError(whyNot);
            else Take(months);
            callback?.Invoke(months is not null);
        }
    }

    /// <summary>
    /// Replaces the current month and the whole history together, and only then raises the event,
    /// so a listener finds both up to date. The event carries the current month alone; past months
    /// are read through the getter.
    /// </summary>
    void Take(MonthlyLeaderboardData months)
    {
        monthlyRank = months.rk;
        monthlyLeaderboard.Clear();
        monthlyLeaderboard.AddRange(Rows(months.arr));
        historicalMonthlyLeaderboards.Clear();
        historicalMonthlyLeaderboards.AddRange(months.h.Select(Rows));
        OnLeaderboardUpdated?.Invoke(monthlyLeaderboard);
        ServerLogger.Log($"{Tag} Monthly leaderboard updated. User rank: {monthlyRank}. "
            + $"Current month: {monthlyLeaderboard.Count} users. Historical months: {historicalMonthlyLeaderboards.Count}");

        // A month without a list becomes an empty one, which keeps its place in the history.
        // Positions start at 1 again in each month.
        static List<LeaderboardUserData> Rows(List<MonthlyUserData>? month) => [.. (month ?? []).Select((row, i) => row.ToRow(i + 1))];
    }

    /// <summary>Lets the player ask again well before a silent server's request is given up.</summary>
    void GuardBusyFlag() => CallLater(BusySeconds, () =>
    {
        // Warns only if the flag is still up. The request itself is not cancelled: OnReply does
        // not look at the flag, so a page that arrives after the five seconds still fills its
        // board.
        if (isLoadingData) ServerLogger.LogWarning($"Leaderboard request timed out after {BusySeconds} seconds. Resetting loading state.");
        isLoadingData = false;
    });

    void Fail(string why)
    {
        isLoadingData = false;
        ServerLogger.LogError(why);
    }

    /// <summary>
    /// What is kept of the world or the country board between reads. FetchPage writes it; the
    /// getters only read it.
    /// </summary>
    sealed class Board(string name)
    {
        public string Name => name;
        public List<LeaderboardUserData> Rows { get; set; } = [];
        /// <summary>
        /// Any negative value counts as no rank yet.
        /// </summary>
        public int Rank { get; set; } = -1;
        public DateTime RankedOn { get; set; }
        public double FetchedAt { get; set; }
        /// <summary>
        /// Fetched at 100, a board has 8 seconds left at 112, and 0 rather than -5 at 125.
        /// </summary>
        public float SecondsUntilStale => (float)Math.Max(FetchedAt + MIN_FETCH_INTERVAL - Time.Now, 0);
    }
}
