/*
 * Posts the start of a game and later its result, each as one request whose callbacks pass through
 * unchanged. The service does not remember the session: the caller takes the id from the
 * GameSession and puts it into the result.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>Opens a game session and submits its result.</summary>
public interface IGameService
{
    Task StartGame(StartGameRequest request, OnReply<GameSession>? onSuccess, OnError? onError);
    Task SubmitGameResult(SubmitGameResultRequest request, OnReply<object>? onSuccess, OnError? onError);
}

public sealed class GameService(IApiClient apiClient) : IGameService
{
    public Task StartGame(StartGameRequest request, OnReply<GameSession>? onSuccess, OnError? onError) =>
        apiClient.Post(START_GAME_ENDPOINT, request, onSuccess, onError);

    /// <summary>
    /// The reply is untyped, so a caller learns whether it worked and gets no session back.
    /// </summary>
    public Task SubmitGameResult(SubmitGameResultRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(SUBMIT_GAME_RESULT_ENDPOINT, request, onSuccess, onError);
}

public sealed class StartGameRequest
{
    public string? gameMode;
    /// <summary>
    /// The values may be of mixed types: the samples put the text "normal" beside the number 300.
    /// </summary>
    public Dictionary<string, object?>? gameSettings;
}

/// <summary>The result of a game. <see cref="gameId"/> is the session's id; <see cref="duration"/> counts seconds.</summary>
public sealed class SubmitGameResultRequest
{
    public string? gameId;
    /// <summary>
    /// Whole numbers, so a caller that measures time in fractions has to convert first, as
    /// GameFlowExample does.
    /// </summary>
    public int score, duration;
    public Dictionary<string, object?>? gameData;
}

public sealed class GameSession
{
    public string? id, playerId, gameMode;
    public Dictionary<string, object?>? gameSettings;
    public string? status, startedAt, endedAt;
}
