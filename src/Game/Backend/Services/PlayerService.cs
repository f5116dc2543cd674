/*
 * Sends the signed-in player's requests through the IApiClient and hands the replies to the
 * callbacks. Changes to the profile and counters are answered with a whole PlayerProfile, so a
 * caller can replace its copy instead of adding up by itself. The save is read and written at one
 * endpoint, by Get and Post, and an upload has its version adjusted before it leaves.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>The signed-in player's counters and their one save slot.</summary>
public interface IPlayerService
{
    Task GetProfile(OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task UpdateProfile(UpdatePlayerRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task GetStats(OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task AddExperience(AddExperienceRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task AddCoins(AddCoinsRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task AddGems(AddGemsRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task UpdateScore(UpdateScoreRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError);
    Task GetMyPlayerSave(OnReply<PlayerSave>? onSuccess, OnError? onError);
    /// <summary>Raises the version, in the request itself, to at least the present Unix second.</summary>
    Task UpsertMyPlayerSave(SaveDataRequest request, OnReply<PlayerSave>? onSuccess, OnError? onError);
    Task DeletePlayer(string playerId, OnReply<DeletePlayerResponse>? onSuccess, OnError? onError);
}

public sealed class PlayerService(IApiClient apiClient) : IPlayerService
{
    public Task GetProfile(OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Get(PLAYER_PROFILE_ENDPOINT, onSuccess, onError);

    /// <summary>
    /// Shares its endpoint with GetProfile; the Put alone makes it a change.
    /// </summary>
    public Task UpdateProfile(UpdatePlayerRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Put(PLAYER_PROFILE_ENDPOINT, request, onSuccess, onError);

    public Task GetStats(OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Get(PLAYER_STATS_ENDPOINT, onSuccess, onError);

    public Task AddExperience(AddExperienceRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Post(ADD_EXPERIENCE_ENDPOINT, request, onSuccess, onError);

    public Task AddCoins(AddCoinsRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Post(ADD_COINS_ENDPOINT, request, onSuccess, onError);

    public Task AddGems(AddGemsRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Post(ADD_GEMS_ENDPOINT, request, onSuccess, onError);

    public Task UpdateScore(UpdateScoreRequest request, OnReply<PlayerProfile>? onSuccess, OnError? onError) =>
        apiClient.Post(UPDATE_SCORE_ENDPOINT, request, onSuccess, onError);

    public Task GetMyPlayerSave(OnReply<PlayerSave>? onSuccess, OnError? onError) =>
        apiClient.Get(PLAYER_SAVE_ENDPOINT, onSuccess, onError);

    /// <summary>
    /// Changes the caller's object, so a request that is kept and sent again starts from the
    /// version written here.
    /// </summary>
    public Task UpsertMyPlayerSave(SaveDataRequest request, OnReply<PlayerSave>? onSuccess, OnError? onError)
    {
        // Unix seconds count in UTC, so a change of time zone does not shift the version.
        long now = Time.Device.GetUtcNow().ToUnixTimeSeconds();
        // A null, empty or non-numeric version fails to parse and is replaced, as is one that lies
        // behind the clock. With now at 1000, "abc" and "900" become "1000", while "1200" stays:
        // lowering it could make the servers refuse the save when force is off.
        if (!long.TryParse(request.version, out long version) || version < now) request.version = $"{now}";
        return apiClient.Post(PLAYER_SAVE_ENDPOINT, request, onSuccess, onError);
    }

    /// <summary>
    /// Takes the player's id in the path, unlike the other methods here, and clears nothing on the
    /// device.
    /// </summary>
    public Task DeletePlayer(string playerId, OnReply<DeletePlayerResponse>? onSuccess, OnError? onError) =>
        apiClient.Delete(Fill(DELETE_PLAYER_ENDPOINT, playerId), onSuccess, onError);
}

public sealed class PlayerProfile
{
    public string? id, userId;
    public int level, experience, coins, gems, totalScore, gamesPlayed, gamesWon;
    public string? createdAt, updatedAt;
}

public sealed class UpdatePlayerRequest
{
    public string? displayName, avatar;
}

public sealed class AddExperienceRequest
{
    public int amount;
}

public sealed class AddCoinsRequest
{
    public int amount;
}

public sealed class AddGemsRequest
{
    public int amount;
}

public sealed class UpdateScoreRequest
{
    /// <summary>
    /// The score and the result of the game go out in one request, so set both before posting.
    /// </summary>
    public int score;
    public bool won;
}

/// <summary>Uploads a save. Without <see cref="force"/>, the servers refuse a version below the one they hold.</summary>
public sealed class SaveDataRequest
{
    /// <summary>
    /// The data passes through here unread. The version is a whole number written as text, because
    /// UpsertMyPlayerSave parses it as a long.
    /// </summary>
    public string? data, version;
    public bool force;
}

public sealed class PlayerSave
{
    /// <summary>
    /// Parse the version before comparing it: as text, "1000" sorts before "900".
    /// </summary>
    public string? playerId, data, version;
}

public sealed class DeletePlayerResponse
{
    public string? message, playerId;
}
