using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Engine;

/// <summary>The index of the atlas pages, written by the baker: each picture's page and place.</summary>
public sealed record PictureIndex(string[] Pages, SortedDictionary<string, PictureEntry> Pictures)
{
    public const string FileName = "pictures.json";

    public static PictureIndex Empty { get; } = new([], []);

    public static PictureIndex Read(string folder)
    {
        using var file = File.OpenRead(Path.Combine(folder, FileName));
        return JsonSerializer.Deserialize(file, PictureIndexJson.Default.PictureIndex) is { Pages: not null, Pictures: not null } index
            ? index
            : throw new InvalidDataException($"{FileName} is empty");
    }

    public string ToJson() => JsonSerializer.Serialize(this, PictureIndexJson.Default.PictureIndex);
}

/// <summary>A picture without its transparent edges: X to Height on its page and Left, Top within the whole picture, all in pixels.</summary>
/// <param name="Density">Pixels a unit.</param>
/// <param name="UnitWidth">Width of the whole picture in units.</param>
/// <param name="UnitHeight">Height of the whole picture in units.</param>
/// <param name="Source">Tells whether the picture has to be drawn again.</param>
public sealed record PictureEntry(
    int Page, int X, int Y, int Width, int Height, int Left, int Top,
    float Density, float UnitWidth, float UnitHeight, string Source);

[JsonSerializable(typeof(PictureIndex))]
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
internal sealed partial class PictureIndexJson : JsonSerializerContext;
