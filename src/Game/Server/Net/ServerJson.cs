using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tavolix.Server;

/// <summary>
/// Requests and replies as JSON, keyed by the names of their members in declared order. Reading is forgiving: a missing key or
/// a null keeps the member's default, a list has no empty rows, and numbers and texts stand in for each other, as the servers mix
/// them. Players' names come cut, since anybody can have written them: their key is always "n" or "name". A mail's sender need be no
/// player, and stands whole.
/// </summary>
public static class ServerJson
{
    /// <summary>The default of a reply's status, so that a reply without one is not taken for a success.</summary>
    public const int NoStatus = -1;

    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new TextOrNumber() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { MendValues, SkipEmptyRows } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, options);

    /// <returns>Nothing when the text is no such record.</returns>
    public static T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text, options); }
        catch (JsonException) { return null; }
    }

    static void MendValues(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.Set is not { } set) continue;
            bool isName = member.Name is "n" or "name" && type.Type != typeof(OrvexInboxModel);
            member.Set = (record, value) =>
            {
                if (value is not null) set(record, isName && value is string name ? PlayerName.Cut(name) : value);
            };
        }
    }

    // A list within a list stays, though: months go by their place.
    static void SkipEmptyRows(JsonTypeInfo type)
    {
        if (type is not { Kind: JsonTypeInfoKind.Enumerable, ElementType.IsClass: true } || type.ElementType.IsAssignableTo(typeof(IList))) return;
        type.OnDeserialized = static rows =>
        {
            var list = (IList)rows;
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i] is null) list.RemoveAt(i);
        };
    }

    sealed class TextOrNumber : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? Encoding.UTF8.GetString(reader.ValueSpan) : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string text, JsonSerializerOptions options) => writer.WriteStringValue(text);
    }
}
