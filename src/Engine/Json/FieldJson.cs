using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tavolix.Engine;

/// <summary>
/// Stores a record field by field, in the order in which the fields are declared.
/// Public fields are keyed by their name, properties by that of their backing field, so a stored text stays
/// readable for as long as the members keep their names.
/// <c>[field: JsonIgnore]</c> keeps a property out, <c>[JsonInclude]</c> takes a private field in.
/// </summary>
/// <remarks>
/// Nothing unset is ever written as null: a text becomes "", a list [], a record a fresh one. Reading starts from what
/// the record's constructor makes and replaces what the text names, so a record that wants a nested one even
/// when the text lacks it creates it itself.
/// </remarks>
public static class FieldJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        // the default would write the "<" of a backing field as a six-letter escape
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        // one broken number must not make a whole save unwritable
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new ReactivePropertyConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { UseFields } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    static void UseFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object) return;

        info.Properties.Clear();
        foreach (var field in StoredFields(info.Type))
        {
            var member = info.CreateJsonPropertyInfo(field.FieldType, KeyOf(field));
            member.Get = record => field.GetValue(record) ?? Fresh(field.FieldType);
            member.Set = (record, value) =>
            {
                if (value != null) field.SetValue(record, value);
            };
            info.Properties.Add(member);
        }
    }

    /// <summary>Fields of the base class come first.</summary>
    static IEnumerable<FieldInfo> StoredFields(Type? type) => type == null
        ? []
        : StoredFields(type.BaseType).Concat(type
            .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(IsStored)
            .OrderBy(field => field.MetadataToken));

    static bool IsStored(FieldInfo field) =>
        (field.IsPublic || field.Name[0] == '<' || field.IsDefined(typeof(JsonIncludeAttribute)))
        && !field.IsDefined(typeof(JsonIgnoreAttribute));

    static string KeyOf(FieldInfo field) =>
        field.DeclaringType!.Namespace == "System.Numerics" || field.DeclaringType == typeof(Vector2Int)
            ? field.Name.ToLowerInvariant()
            : field.Name;

    static object Fresh(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : Activator.CreateInstance(type)!;
}
