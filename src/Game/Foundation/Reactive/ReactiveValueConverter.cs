/*
 * Lets System.Text.Json store a ReactiveValue<T> as the bare T: the factory recognises the generic
 * type, builds a converter for its argument, and that converter passes the inner value to the
 * serializer with the same options.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Foundation;

/// <summary>Writes and reads a reactive value as its plain value, where members are mapped by name.</summary>
public sealed class ReactiveValueConverter : JsonConverterFactory
{
    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(ReactiveValue<>);

    /// <summary>
    /// ReactiveValue&lt;int&gt; has int as its one type argument, so it gets an Of&lt;int&gt;.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type.GetGenericArguments()))!;

    sealed class Of<T> : JsonConverter<ReactiveValue<T?>>
    {
        public override ReactiveValue<T?> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(JsonSerializer.Deserialize<T>(ref reader, options));

        public override void Write(Utf8JsonWriter writer, ReactiveValue<T?> reactive, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, reactive.Value, options);
    }
}
