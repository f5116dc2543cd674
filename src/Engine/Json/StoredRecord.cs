using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Tavolix.Engine;

/// <summary>Which members of a type are stored, worked out once a type.</summary>
sealed class StoredRecord
{
    public sealed record Member(JsonEncodedText Key, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly ConcurrentDictionary<Type, StoredRecord> known = new();

    StoredRecord(Type type) => Members = [.. MembersOf(type)];

    public Member[] Members { get; }

    public static StoredRecord Of(Type type) => known.GetOrAdd(type, static type => new(type));

    /// <summary>The member that the reader's key names. Texts mostly keep the order, so the search starts where the last one ended.</summary>
    public Member? Find(ref Utf8JsonReader reader, ref int next)
    {
        for (int i = 0; i < Members.Length; i++)
        {
            var member = Members[(next + i) % Members.Length];
            if (!reader.ValueTextEquals(member.Key.EncodedUtf8Bytes)) continue;
            next += i + 1;
            return member;
        }
        return null;
    }

    /// <summary>Returns the default for a value that was never set.</summary>
    public static object Fresh(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : Activator.CreateInstance(type)!;

    public static Type ElementOf(Type list) => list.GetElementType() ?? list.GetGenericArguments()[0];

    static IEnumerable<Member> MembersOf(Type type)
    {
        // An observable property has its one value to store.
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReactiveProperty<>))
        {
            var value = type.GetProperty(nameof(ReactiveProperty<>.Value))!;
            return [new(JsonEncodedText.Encode("value"), value.PropertyType, value.GetValue, value.SetValue)];
        }
        bool isVector = type.Namespace == "System.Numerics" || type == typeof(Vector2Int);
        return FieldsOf(type).Select(field => new Member(
            JsonEncodedText.Encode(isVector ? field.Name.ToLowerInvariant() : field.Name, JavaScriptEncoder.UnsafeRelaxedJsonEscaping),
            IsStorable(field.FieldType) ? field.FieldType : throw new NotSupportedException($"{type}.{field.Name} cannot be stored"),
            field.GetValue, field.SetValue));
    }

    // Other types of the system have fields of their own making: storing those would lose data without a word.
    static bool IsStorable(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Object => type.IsAssignableTo(typeof(IList)) || type.Namespace is null or "System.Numerics" || !type.Namespace.StartsWith("System"),
        TypeCode.Char or TypeCode.UInt64 or TypeCode.Decimal or TypeCode.DateTime => false,
        _ => true,
    };

    /// <summary>Lists the stored fields: the base class's first, unless <see cref="JsonPropertyOrderAttribute"/> says otherwise.</summary>
    static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null
        ? []
        : FieldsOf(type.BaseType).Concat(type.GetFields(OwnFields).Where(IsStored).OrderBy(field => field.MetadataToken))
            .OrderBy(field => field.GetCustomAttribute<JsonPropertyOrderAttribute>()?.Order ?? 0);

    static bool IsStored(FieldInfo field) =>
        (field.IsPublic || field.Name[0] == '<' || field.IsDefined(typeof(JsonIncludeAttribute)))
        && !field.FieldType.IsAssignableTo(typeof(Delegate))
        && !field.IsDefined(typeof(JsonIgnoreAttribute));
}
