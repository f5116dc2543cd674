/*
 * Wraps the current value of an R3 property in a small holder object and hands that to the
 * serializer under the same options, so 5 becomes {"value":5} and reading builds a new property
 * from it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Tavolix.Engine;

/// <summary>Stores an observable property as an object with the one member "value".</summary>
internal sealed class ReactivePropertyConverter : JsonConverterFactory
{
    /// <summary>
    /// Compares the exact generic definition, so a class derived from ReactiveProperty is not
    /// matched.
    /// </summary>
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReactiveProperty<>);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type.GetGenericArguments()))!;

    sealed class Stored<T>
    {
        /// <summary>
        /// The field's name serves as the JSON key, and System.Text.Json handles fields only when
        /// the options include them.
        /// </summary>
        public T? value;
    }

    sealed class Of<T> : JsonConverter<ReactiveProperty<T?>>
    {
        /// <summary>
        /// An object without the member yields a property holding T's default.
        /// </summary>
        public override ReactiveProperty<T?> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(JsonSerializer.Deserialize<Stored<T>>(ref reader, options)!.value);

        public override void Write(Utf8JsonWriter writer, ReactiveProperty<T?> property, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Stored<T> { value = property.Value }, options);
    }
}
