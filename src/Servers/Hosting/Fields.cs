using System.Text.Json;

namespace Tavolix.Servers;

/// <summary>The values of a request's JSON object, each checked as it is taken. A null counts as missing.</summary>
readonly struct Fields(JsonElement root)
{
    public const int NameLength = 100;
    /// <summary>A map comes back inside other players' replies, and readers commonly give up at 64 levels.</summary>
    const int MaxDepth = 32;

    /// <exception cref="BadValue">The body is no JSON object, or holds text that is no Unicode.</exception>
    public static Fields Parse(ReadOnlySpan<byte> body)
    {
        try
        {
            // The parser looks into a text only when that is asked for, which would be in the middle of a transaction.
            for (var reader = new Utf8JsonReader(body, new JsonReaderOptions { MaxDepth = MaxDepth }); reader.Read();)
                if (reader.TokenType is JsonTokenType.String or JsonTokenType.PropertyName) reader.GetString();
            var root = JsonElement.Parse(body);
            return root.ValueKind == JsonValueKind.Object ? new Fields(root) : throw new BadValue("The body is no JSON object");
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException) { throw new BadValue("The body is no valid JSON"); }
    }

    /// <summary>A text that must be there and hold more than white space.</summary>
    public string Text(string key, int max = int.MaxValue, int min = 1) =>
        OptionalText(key, max) is { } text && text.Length >= min && !string.IsNullOrWhiteSpace(text) ? text : throw Bad(key);

    /// <summary>A text that must be there, but may be empty.</summary>
    public string AnyText(string key, int max = int.MaxValue) => OptionalText(key, max) ?? throw Bad(key);

    public string? OptionalText(string key, int max = int.MaxValue)
    {
        string? text = Find(key, JsonValueKind.String)?.GetString();
        return text is null || text.Length <= max || text.EnumerateRunes().Count() <= max ? text : throw Bad(key);
    }

    /// <summary>A name or another short text; null when it is missing or empty, as clients send what they have not set.</summary>
    public string? Name(string key) => OptionalText(key, NameLength) is { Length: > 0 } name ? name : null;

    /// <summary>Two letters, or null for none.</summary>
    public string? Country(string key) =>
        Name(key) is not { } code ? null : code.Length == 2 && code.All(char.IsAsciiLetter) ? code : throw Bad(key);

    public long Number(string key, long min = 0, long max = int.MaxValue) => OptionalNumber(key, min, max) ?? throw Bad(key);

    public long? OptionalNumber(string key, long min = 0, long max = int.MaxValue) =>
        Find(key, JsonValueKind.Number) is not { } value ? null
        : value.TryGetInt64(out long number) && number >= min && number <= max ? number : throw Bad(key);

    public bool? Flag(string key) => Find(key)?.ValueKind switch
    {
        null => null,
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Bad(key),
    };

    public bool HasItems(string key) => Find(key, JsonValueKind.Array)?.GetArrayLength() > 0;

    /// <summary>An object of any content, as JSON text; an empty one when it is missing.</summary>
    public string Map(string key)
    {
        const int longest = 16 * 1024;
        string map = Find(key, JsonValueKind.Object)?.GetRawText() ?? "{}";
        return map.Length <= longest ? map : throw Bad(key);
    }

    public static BadValue Bad(string key) => new($"Missing or invalid value of '{key}'");

    JsonElement? Find(string key, JsonValueKind? kind = null) =>
        !root.TryGetProperty(key, out var value) || value.ValueKind == JsonValueKind.Null ? null
        : kind is null || value.ValueKind == kind ? value : throw Bad(key);
}
