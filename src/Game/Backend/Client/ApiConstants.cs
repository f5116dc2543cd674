/*
 * Collects the route and header texts from which ApiClient builds its requests. A caller passes a
 * route as the endpoint argument of IApiClient; a route holding {0} has to go through Fill first,
 * because ApiClient sends the endpoint just as it receives it. A route says nothing of the HTTP
 * method, so the caller picks that by choosing Get, Post, Put or Delete.
 */
namespace Tavolix.GameBackendModule;

/// <summary>The backend's paths, each appended to the base address as it stands. <see cref="Fill"/> puts an id in place of {0}.</summary>
public static class ApiConstants
{
    /// <summary>Where a developer runs the servers by hand.</summary>
    public const string BASE_URL = "http://localhost:3000";
    /// <summary>
    /// Starts with a slash and ends without one, so a base address has to end without a slash to
    /// avoid a doubled one. GameBackendSetup also cuts this text out of its base address before it
    /// adds the path of the health probe.
    /// </summary>
    public const string Prefix = "/api/v1";

    public const string REGISTER_ENDPOINT = Prefix + "/auth/register";
    public const string LOGIN_ENDPOINT = Prefix + "/auth/login";
    public const string REFRESH_TOKEN_ENDPOINT = Prefix + "/auth/refresh";
    public const string CHANGE_PASSWORD_ENDPOINT = Prefix + "/auth/change-password";
    public const string EXTERNAL_LOGIN_ENDPOINT = Prefix + "/auth/external-login";

    public const string PLAYER_PROFILE_ENDPOINT = Prefix + "/player/profile";
    public const string PLAYER_STATS_ENDPOINT = Prefix + "/player/stats";
    /// <summary>The only path without the prefix.</summary>
    public const string ADD_EXPERIENCE_ENDPOINT = "/player/experience";
    public const string ADD_COINS_ENDPOINT = Prefix + "/player/coins";
    public const string ADD_GEMS_ENDPOINT = Prefix + "/player/gems";
    public const string UPDATE_SCORE_ENDPOINT = Prefix + "/player/score";
    /// <summary>
    /// ApiClient compares the endpoint with this exact text to log a save's length in place of its
    /// body. A query added to the path would break that match, and up to 2000 characters of the
    /// save would be logged.
    /// </summary>
    public const string PLAYER_SAVE_ENDPOINT = Prefix + "/player/save";
    /// <summary>
    /// Fill with 42 gives "/api/v1/player/42".
    /// </summary>
    public const string DELETE_PLAYER_ENDPOINT = Prefix + "/player/{0}";

    public const string LEADERBOARD_ENDPOINT = Prefix + "/leaderboard";
    public const string LEADERBOARD_TOP_ENDPOINT = Prefix + "/leaderboard/top";
    public const string UPDATE_LEADERBOARD_ENDPOINT = Prefix + "/leaderboard/update";
    public const string LEADERBOARD_RANK_ENDPOINT = Prefix + "/leaderboard/rank";

    public const string CREATE_CLAN_ENDPOINT = Prefix + "/clan";
    public const string CLAN_DETAILS_ENDPOINT = Prefix + "/clan/{0}";
    /// <summary>
    /// Same text as CLAN_DETAILS_ENDPOINT, so only the HTTP method tells the two requests apart.
    /// </summary>
    public const string UPDATE_CLAN_ENDPOINT = Prefix + "/clan/{0}";
    public const string JOIN_CLAN_ENDPOINT = Prefix + "/clan/join";
    public const string LEAVE_CLAN_ENDPOINT = Prefix + "/clan/leave";
    public const string KICK_MEMBER_ENDPOINT = Prefix + "/clan/{0}/kick";
    public const string PROMOTE_MEMBER_ENDPOINT = Prefix + "/clan/{0}/promote";
    public const string CLAN_MEMBERS_ENDPOINT = Prefix + "/clan/{0}/members";
    public const string SEARCH_CLAN_ENDPOINT = Prefix + "/clan/search";

    public const string START_GAME_ENDPOINT = Prefix + "/game/start";
    public const string SUBMIT_GAME_RESULT_ENDPOINT = Prefix + "/game/submit-result";

    public const string KC_JOIN_ENDPOINT = Prefix + "/kings-cup/join";
    public const string KC_INSTANCES_ENDPOINT = Prefix + "/kings-cup/instances";
    public const string KC_INSTANCE_ENDPOINT = Prefix + "/kings-cup/instance/{0}";
    public const string KC_UPDATE_SCORE_ENDPOINT = Prefix + "/kings-cup/update-score";
    public const string KC_LEADERBOARD_ENDPOINT = Prefix + "/kings-cup/leaderboard/{0}";
    public const string KC_RANK_ENDPOINT = Prefix + "/kings-cup/rank/{0}";
    public const string KC_RESET_ENDPOINT = Prefix + "/kings-cup/reset/{0}";
    public const string KC_STATS_ENDPOINT = Prefix + "/kings-cup/stats";
    public const string KC_COMPLETE_CURRENT_ENDPOINT = Prefix + "/kings-cup/complete-current";

    public const string AUTHORIZATION_HEADER = "Authorization";
    public const string CONTENT_TYPE_HEADER = "Content-Type";
    /// <summary>
    /// Sent as Content-Type and as Accept, even on requests that have no body.
    /// </summary>
    public const string CONTENT_TYPE_JSON = "application/json";
    /// <summary>
    /// The trailing space belongs to the header's syntax: ApiClient appends the token directly, and
    /// leaves the whole header out while the token is null or empty.
    /// </summary>
    public const string BEARER_PREFIX = "Bearer ";

    /// <summary>Fills a path's or query's placeholders. Each value is percent-encoded, so it stays one segment or one query value.</summary>
    public static string Fill(string pattern, params object?[] values) =>
        string.Format(pattern, [.. values.Select(value => Uri.EscapeDataString(FormattableString.Invariant($"{value}")))]);
}
