using System.Text.Json;

namespace Tavolix.Foundation;

/// <summary>
/// The codec's key and initial vector, sixteen digits each. Every stored save and level relies on them: change them only together with all of those.
/// A plain class, since a record would print both into any log it is handed to.
/// </summary>
public sealed class DataSerializerSettings
{
    public required string Key { get; init; }
    public required string Vector { get; init; }

    /// <summary>Reads them from the content folder, where the baker and the game find the same file.</summary>
    /// <exception cref="UnusableFileException">The file is missing or damaged.</exception>
    public static DataSerializerSettings Read(string contentFolder) =>
        UnusableFileException.Guard(Path.Combine(contentFolder, "config", "codec.json"), static path =>
            JsonSerializer.Deserialize<DataSerializerSettings>(File.ReadAllBytes(path)) is { Key.Length: 16, Vector.Length: 16 } settings
                ? settings
                : throw new InvalidDataException("Key and Vector have sixteen digits each."));
}
