/*
 * Builds the addresses of the backend's score queries and passes them to the IApiClient, which
 * reports through the callbacks. The reading methods put their filters in a query string, to which
 * OfClan adds a clan where one is accepted, while UpdateLeaderboard posts its request as the body.
 * Nothing is remembered between calls.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>The backend's score boards. The game's own rankings run over the game servers instead.</summary>
public interface ILeaderboardService
{
    Task GetLeaderboard(GetLeaderboardRequest request, OnReply<LeaderboardEntry[]>? onSuccess, OnError? onError);
    Task GetTopPlayers(string? type, int limit, OnReply<LeaderboardEntry[]>? onSuccess, OnError? onError);
    Task UpdateLeaderboard(UpdateLeaderboardRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task GetPlayerRank(string? type, string? clanId, OnReply<LeaderboardRankResponse>? onSuccess, OnError? onError);
}

public sealed class LeaderboardService(IApiClient apiClient) : ILeaderboardService
{
    public Task GetLeaderboard(GetLeaderboardRequest request, OnReply<LeaderboardEntry[]>? onSuccess, OnError? onError)
    {
        // Fill puts the values in by position, so their order must match the placeholders. An
        // untouched request asks for type global, limit 100 and offset 0.
        string page = Fill(LEADERBOARD_ENDPOINT + "?type={0}&limit={1}&offset={2}", request.type, request.limit, request.offset);
        return apiClient.Get(page + OfClan(request.clanId), onSuccess, onError);
    }

    public Task GetTopPlayers(string? type, int limit, OnReply<LeaderboardEntry[]>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(LEADERBOARD_TOP_ENDPOINT + "?type={0}&limit={1}", type, limit), onSuccess, onError);

    public Task UpdateLeaderboard(UpdateLeaderboardRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(UPDATE_LEADERBOARD_ENDPOINT, request, onSuccess, onError);

    public Task GetPlayerRank(string? type, string? clanId, OnReply<LeaderboardRankResponse>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(LEADERBOARD_RANK_ENDPOINT + "?type={0}", type) + OfClan(clanId), onSuccess, onError);

    /// <summary>
    /// Starts with "&amp;", so it must follow an address that already has its "?" part. A null or
    /// empty id sends no clan parameter at all, rather than an empty one.
    /// </summary>
    static string OfClan(string? clanId) => string.IsNullOrEmpty(clanId) ? "" : Fill("&clanId={0}", clanId);
}

public sealed class LeaderboardEntry
{
    public string? id, playerId, playerName;
    public int score;
    public string? type, clanId;
    public int rank;
    public string? createdAt, updatedAt;
}

public sealed class LeaderboardRankResponse
{
    public int rank, totalPlayers;
    public LeaderboardEntry? playerEntry;
}

public sealed class GetLeaderboardRequest
{
    public string? type = "global";
    public int limit = 100, offset;
    public string? clanId;
}

public sealed class UpdateLeaderboardRequest
{
    public int score;
    public string? type = "global", clanId;
}
