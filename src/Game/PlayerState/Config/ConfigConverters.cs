/*
 * Gives resources, pictures and text gradients short forms in JSON: an object with one name and
 * one amount, a name, and a pair of colours. Reading a resource or gradient first lets the
 * serializer parse the plain shape, then checks it and throws a JsonException if it does not fit.
 * Reading a picture goes through World.Current.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Tavolix.PlayerState;

/// <summary>Writes and reads a resource as { "Money": 50 }. Currencies, boosters and special resources share no name.</summary>
sealed class GameResourceConverter : JsonConverter<GameResource>
{
    /// <summary>
    /// Maps each name to its value across three enumerations, so the name alone decides the kind. A
    /// name found twice would make ToDictionary throw while the class is initialised. Entries
    /// called None are left out, so Read rejects that name.
    /// </summary>
    static readonly Dictionary<string, Enum> types =
        Enum.GetValues<CurrencyType>().Cast<Enum>()
            .Concat(Enum.GetValues<BoosterType>().Cast<Enum>())
            .Concat(Enum.GetValues<SpecialResourceType>().Cast<Enum>())
            .Where(type => type.ToString() != nameof(CurrencyType.None))
            .ToDictionary(type => type.ToString());

    public override GameResource Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        // An empty object or two different names fail here; an unknown name fails at the lookup
        // below.
        if (JsonSerializer.Deserialize<Dictionary<string, float>>(ref reader, options) is not { Count: 1 } amounts)
            throw new JsonException("A resource is one name and one amount, such as { \"Money\": 50 }");
        var (name, amount) = amounts.Single();
        return types.TryGetValue(name, out var type) ? new GameResource(type, amount) : throw new JsonException($"There is no resource \"{name}\"");
    }

    /// <summary>
    /// The text of the specific type becomes the key, so it must be one of the names in types for
    /// Read to accept it again.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, GameResource resource, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Dictionary<string, float> { [$"{resource.GetSpecificType()}"] = resource.Value }, options);
}

/// <summary>
/// Stores only the picture's name; reading asks the assets for the picture by that name.
/// </summary>
sealed class PictureConverter : JsonConverter<Picture>
{
    public override Picture Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        World.Current.Assets.Picture(reader.GetString()!);

    public override void Write(Utf8JsonWriter writer, Picture picture, JsonSerializerOptions options) => writer.WriteStringValue(picture.Name);
}

/// <summary>Writes and reads a gradient as the upper and the lower colour of the letters.</summary>
sealed class TextGradientConverter : JsonConverter<TextGradient>
{
    /// <summary>
    /// The pattern needs exactly two entries, upper colour first, and both must parse before the
    /// gradient is built.
    /// </summary>
    public override TextGradient Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<string[]>(ref reader, options) is [var top, var bottom]
        && SKColor.TryParse(top, out var upper) && SKColor.TryParse(bottom, out var lower)
            ? new TextGradient(upper, lower)
            : throw new JsonException("A gradient is two colours, such as [\"#FFE45C\", \"#FF5A1F\"]");

    /// <summary>
    /// Only the two left corners are written, in the order that Read expects.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, TextGradient gradient, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new[] { $"{gradient.TopLeft}", $"{gradient.BottomLeft}" }, options);
}
