/*
 * Maps the cup's operations onto backend requests: a method picks an endpoint constant, puts an
 * instance id into it through Fill where the path needs one, and hands the body and both callbacks
 * to the IApiClient. Outcomes reach the caller through onSuccess or onError, since the returned
 * Task carries no result. The service remembers no instance between calls, so the caller keeps the
 * id from a Join or GetInstances reply and passes it on. The classes after the service are the
 * bodies sent and the shapes that replies are read into.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>A cup that is played in instances of a few dozen players. It is not in the container: build it on a client.</summary>
public interface IKingsCupService
{
    Task Join(JoinKingsCupRequest request, OnReply<KingsCupJoinResponse>? onSuccess, OnError? onError);
    Task GetInstances(OnReply<KingsCupInstance[]>? onSuccess, OnError? onError);
    Task GetInstance(string instanceId, OnReply<KingsCupJoinResponse>? onSuccess, OnError? onError);
    Task UpdateScore(UpdateKingsCupScoreRequest request, OnReply<KingsCupScoreUpdateResponse>? onSuccess, OnError? onError);
    /// <summary>A page or limit below 1 is left to the servers.</summary>
    Task GetLeaderboard(string instanceId, int page, int limit, OnReply<KingsCupLeaderboardResponse>? onSuccess, OnError? onError);
    Task GetMyRank(string instanceId, OnReply<KingsCupRankResponse>? onSuccess, OnError? onError);
    Task ResetInstance(string instanceId, OnReply<GenericAcknowledge>? onSuccess, OnError? onError);
    Task GetMyStats(OnReply<KingsCupStats>? onSuccess, OnError? onError);
    Task CompleteCurrent(OnReply<KingsCupCompleteResponse>? onSuccess, OnError? onError);
}

public sealed class KingsCupService(IApiClient apiClient) : IKingsCupService
{
    public Task Join(JoinKingsCupRequest request, OnReply<KingsCupJoinResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(KC_JOIN_ENDPOINT, request, onSuccess, onError);

    public Task GetInstances(OnReply<KingsCupInstance[]>? onSuccess, OnError? onError) =>
        apiClient.Get(KC_INSTANCES_ENDPOINT, onSuccess, onError);

    /// <summary>
    /// The reply has the shape of Join's, not that of an item from GetInstances, so it brings no
    /// createdAt.
    /// </summary>
    public Task GetInstance(string instanceId, OnReply<KingsCupJoinResponse>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(KC_INSTANCE_ENDPOINT, instanceId), onSuccess, onError);

    public Task UpdateScore(UpdateKingsCupScoreRequest request, OnReply<KingsCupScoreUpdateResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(KC_UPDATE_SCORE_ENDPOINT, request, onSuccess, onError);

    public Task GetLeaderboard(string instanceId, int page, int limit, OnReply<KingsCupLeaderboardResponse>? onSuccess, OnError? onError)
    {
        // Page and limit are tested separately, so one survives without the other: page 0 with
        // limit 20 gives "?limit=20", page 2 with limit 0 gives "?page=2", and 0 with 0 leaves the
        // address bare.
        string query = (page > 0, limit > 0) switch
        {
            (true, true) => $"?page={page}&limit={limit}",
            (true, false) => $"?page={page}",
            (false, true) => $"?limit={limit}",
            _ => "",
        };
        return apiClient.Get(Fill(KC_LEADERBOARD_ENDPOINT, instanceId) + query, onSuccess, onError);
    }

    public Task GetMyRank(string instanceId, OnReply<KingsCupRankResponse>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(KC_RANK_ENDPOINT, instanceId), onSuccess, onError);

    public Task ResetInstance(string instanceId, OnReply<GenericAcknowledge>? onSuccess, OnError? onError) =>
        apiClient.Post(Fill(KC_RESET_ENDPOINT, instanceId), new EmptyBody(), onSuccess, onError);

    public Task GetMyStats(OnReply<KingsCupStats>? onSuccess, OnError? onError) =>
        apiClient.Get(KC_STATS_ENDPOINT, onSuccess, onError);

    /// <summary>
    /// Sends no instance id, so the caller does not choose which cup is completed; the reply has an
    /// instanceId to read it from.
    /// </summary>
    public Task CompleteCurrent(OnReply<KingsCupCompleteResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(KC_COMPLETE_CURRENT_ENDPOINT, new EmptyBody(), onSuccess, onError);
}

/// <summary>
/// Gives Post a body object where the address already says everything, as in ResetInstance and
/// CompleteCurrent.
/// </summary>
public sealed class EmptyBody;

public sealed class JoinKingsCupRequest
{
    public int lastScore;
    public Dictionary<string, object?>? metadata;
}

public sealed class UpdateKingsCupScoreRequest
{
    /// <summary>
    /// The instance travels in the body here, not in the path as it does for GetLeaderboard and
    /// GetMyRank, so the caller has to set it.
    /// </summary>
    public string? instanceId;
    public int score;
    public Dictionary<string, object?>? metadata;
}

public sealed class KingsCupInstance
{
    public string? instanceId;
    public int currentPlayers, maxPlayers;
    /// <summary>
    /// Both times stay as text; a caller that compares them must parse them first.
    /// </summary>
    public string? createdAt, expiresAt;
    public Dictionary<string, object?>? metadata;
}

public sealed class KingsCupJoinResponse
{
    public string? instanceId;
    public int currentPlayers, maxPlayers;
    public string? expiresAt;
    public Dictionary<string, object?>? metadata;
}

public sealed class KingsCupScoreUpdateResponse
{
    public int score, rank;
    public Dictionary<string, object?>? metadata;
}

public sealed class KingsCupLeaderboardResponse
{
    public KingsCupLeaderboardEntry[]? entries;
    public KingsCupPagination? pagination;
}

public sealed class KingsCupLeaderboardEntry
{
    public int rank, score;
    /// <summary>
    /// Untyped maps: nothing here turns user_data into a KingsCupLeaderboardPlayer, so a reader
    /// looks values up by key and allows for a null map or value.
    /// </summary>
    public Dictionary<string, object?>? user_data, metadata;
}

/// <summary>The keys of a row's <see cref="KingsCupLeaderboardEntry.user_data"/>.</summary>
public sealed class KingsCupLeaderboardPlayer
{
    public string? id, username, displayName, avatar;
    public int level;
}

public sealed class KingsCupPagination
{
    /// <summary>
    /// When GetLeaderboard leaves page or limit out of the query, the caller can read here what the
    /// reply reports for them.
    /// </summary>
    public int page, limit, total, totalPages;
}

public sealed class KingsCupRankResponse
{
    public int rank, score;
    public string? type;
    public Dictionary<string, object?>? metadata;
}

public sealed class KingsCupStats
{
    public int lastScore, bestScore, gamesPlayed, gamesWon;
    /// <summary>
    /// Read from the reply, not computed here from gamesWon and gamesPlayed.
    /// </summary>
    public float winRate;
    public string? lastPlayedAt;
    public Dictionary<string, object?>? lastMetadata, bestMetadata;
}

public sealed class KingsCupCompleteResponse
{
    /// <summary>
    /// Separate from the success of the call: onSuccess alone does not tell that the cup was
    /// completed, so check this flag too.
    /// </summary>
    public bool completed;
    public string? reason, instanceId, completedAt, expiresAt;
}
