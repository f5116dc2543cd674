using System.Text.Json;

namespace Tavolix.Foundation;

/// <summary>
/// Sixteen digits each. Every stored save and level relies on this pair: change it only together with all of them.
/// A plain class, since a record would print both into any log it is handed to.
/// </summary>
public sealed class DataSerializerSettings
{
    public required string Key { get; init; }
    public required string Vector { get; init; }

    /// <summary>Whoever bakes levels and whoever plays them read the same file.</summary>
    public static DataSerializerSettings Read(string contentFolder) => JsonSerializer.Deserialize<DataSerializerSettings>(
        File.ReadAllBytes(Path.Combine(contentFolder, "config", "codec.json")))!;
}
