using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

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
    // The default would write the "<" of a backing field as a six-letter escape.
    static readonly JsonWriterOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    [ThreadStatic] static ArrayBufferWriter<byte>? buffer;

    public static string Write(object record) => Encoding.UTF8.GetString(WriteUtf8(record));

    /// <summary>The bytes last until this thread writes the next record.</summary>
    public static ReadOnlySpan<byte> WriteUtf8(object record)
    {
        (buffer ??= new()).ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(buffer, format)) Write(writer, record);
        return buffer.WrittenSpan;
    }

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T? Read<T>(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        try
        {
            reader.Read();
            var record = (T?)Read(ref reader, typeof(T));
            reader.Read();   // fails if anything follows
            return record;
        }
        catch (Exception failure) when (failure is InvalidOperationException or FormatException or OverflowException)
        {
            throw new JsonException($"This is no {typeof(T).Name}: {failure.Message}", failure);
        }
    }

    static void Write(Utf8JsonWriter writer, object value)
    {
        switch (value)
        {
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            case Enum or byte or sbyte or short or ushort or uint: writer.WriteNumberValue(Convert.ToInt64(value)); break;
            // One broken number must not make a whole save unwritable.
            case float number when !float.IsFinite(number): writer.WriteStringValue(number.ToString(CultureInfo.InvariantCulture)); break;
            case float number: writer.WriteNumberValue(number); break;
            case double number when !double.IsFinite(number): writer.WriteStringValue(number.ToString(CultureInfo.InvariantCulture)); break;
            case double number: writer.WriteNumberValue(number); break;
            case IList list:
                writer.WriteStartArray();
                var element = StoredRecord.ElementOf(list.GetType());
                foreach (object? item in list) Write(writer, item ?? StoredRecord.Fresh(element));
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStartObject();
                foreach (var member in StoredRecord.Of(value.GetType()).Members)
                {
                    writer.WritePropertyName(member.Key);
                    Write(writer, member.Get(value) ?? StoredRecord.Fresh(member.Type));
                }
                writer.WriteEndObject();
                break;
        }
    }

    static object? Read(ref Utf8JsonReader reader, Type type)
    {
        if (reader.TokenType == JsonTokenType.Null) return null;
        if (type.IsEnum) return Enum.ToObject(type, reader.GetInt64());
        switch (Type.GetTypeCode(type))
        {
            case TypeCode.String: return reader.GetString();
            case TypeCode.Boolean: return reader.GetBoolean();
            case TypeCode.Int32: return reader.GetInt32();
            case TypeCode.Int64: return reader.GetInt64();
            case TypeCode.Single or TypeCode.Double when reader.TokenType == JsonTokenType.String:
                return Convert.ChangeType(reader.GetString(), type, CultureInfo.InvariantCulture);
            case TypeCode.Single: return reader.GetSingle();
            case TypeCode.Double: return reader.GetDouble();
            case TypeCode.Object: return type.IsAssignableTo(typeof(IList)) ? ReadList(ref reader, type) : ReadRecord(ref reader, type);
            default: return Convert.ChangeType(reader.GetInt64(), type, CultureInfo.InvariantCulture);
        }
    }

    static IList ReadList(ref Utf8JsonReader reader, Type type)
    {
        Expect(reader, JsonTokenType.StartArray);
        var element = StoredRecord.ElementOf(type);
        var items = new ArrayList();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Read(ref reader, element) ?? StoredRecord.Fresh(element));
        if (type.IsArray) return items.ToArray(element);
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (object? item in items) list.Add(item);
        return list;
    }

    static object ReadRecord(ref Utf8JsonReader reader, Type type)
    {
        Expect(reader, JsonTokenType.StartObject);
        var plan = StoredRecord.Of(type);
        object record = StoredRecord.Fresh(type);
        int next = 0;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var member = plan.Find(ref reader, ref next);
            reader.Read();
            if (member is null) reader.Skip();
            else if (Read(ref reader, member.Type) is { } value) member.Set(record, value);
        }
        return record;
    }

    static void Expect(in Utf8JsonReader reader, JsonTokenType token)
    {
        if (reader.TokenType != token) throw new JsonException($"{token} expected, {reader.TokenType} found");
    }
}
