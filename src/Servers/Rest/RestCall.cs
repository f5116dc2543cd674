using System.Globalization;
using System.Text.Json;

namespace Tavolix.Servers;

/// <summary>One REST request inside its transaction.</summary>
/// <param name="Account">Whose token came with it. Nothing in a body or path ever says who is asking.</param>
sealed record RestCall(Sql Db, HttpRequest Request, Fields Body, long Now, string Account)
{
    /// <summary>The data of a reply that has nothing to tell. The client takes a reply without data for a failure.</summary>
    public static readonly object Done = new { done = true };

    /// <summary>The id in the path.</summary>
    public string Id => (string)Request.RouteValues["id"]!;

    public long Offset => QueryNumber("offset") ?? 0;

    public long Limit(int otherwise) => QueryNumber("limit") is > 0 and var limit ? Math.Min(limit, Call.MostRows) : otherwise;

    /// <summary>Null when it is missing or empty.</summary>
    public string? Query(string key) => Request.Query[key].ToString() switch
    {
        "" => null,
        { Length: > Fields.NameLength } => throw Fields.Bad(key),
        var text => text,
    };

    public long? QueryNumber(string key) => Query(key) is not { } text ? null
        : int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : throw Fields.Bad(key);

    /// <summary>Stored JSON text, to stand in a reply as the object that it is.</summary>
    public static JsonElement Json(string text) => JsonElement.Parse(text);

    public static Refusal Unauthorized(string reason) => new(StatusCodes.Status401Unauthorized, reason);

    public static Refusal Forbidden(string reason) => new(StatusCodes.Status403Forbidden, reason);

    public static Refusal NotFound(string reason) => new(StatusCodes.Status404NotFound, reason);

    public static Refusal Conflict(string reason) => new(StatusCodes.Status409Conflict, reason);
}
