/*
 * Turns each level file into an encoded text file and an entry in the list of levels. Bake sets
 * the serializer's settings, encodes in parallel, deletes outputs that no entry names, and writes
 * the list last, so a level that fails leaves the old list standing. Without a levels folder it
 * does nothing.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Tavolix.Board;

namespace Tavolix.Baker;

/// <summary>Encodes the levels, and lists them where the game looks for them.</summary>
static class LevelBaker
{
    public const string Levels = "levels/", List = "config/LevelGlobalConfig.json";

    static readonly JsonSerializerOptions format = new() { IncludeFields = true, Converters = { new JsonStringEnumConverter() } };

    public static void Bake(string content, string output)
    {
        if (!Directory.Exists(Path.Combine(content, Levels))) return;
        DataSerializer.Settings = DataSerializerSettings.Read(content);
        string[] levels = Directory.GetFiles(Path.Combine(content, Levels), "*.json").Order(StringComparer.Ordinal).ToArray();
        // AsOrdered keeps the entries in the order of the sorted file names. That order is
        // ordinal, not numeric: level-10 comes before level-2.
        var entries = levels.AsParallel().AsOrdered().Select(file => Encode(file, Path.Combine(output, Levels))).ToArray();
        var known = entries.Select(entry => entry.levelDataTextAsset).ToHashSet();
        // Comes after the encoding, whose Files.Replace creates this folder if it is new.
        foreach (string file in Directory.GetFiles(Path.Combine(output, Levels)).Where(file => !known.Contains(Path.GetFileName(file))))
            File.Delete(file);

        // The content's own list serves as the frame: only LevelConfigs is replaced, and its other
        // settings pass through.
        var list = JsonNode.Parse(File.ReadAllBytes(Path.Combine(content, List)))!;
        list["LevelConfigs"] = JsonSerializer.SerializeToNode(entries, format);
        Files.Replace(Path.Combine(output, List), stream => JsonSerializer.Serialize(stream, list));
    }

    static LevelConfig Encode(string file, string output)
    {
        try
        {
            var level = LevelSource.Read(File.ReadAllText(file));
            string name = Path.GetFileNameWithoutExtension(file);
            Files.Replace(Path.Combine(output, name + ".txt"),
                stream => stream.Write(System.Text.Encoding.ASCII.GetBytes(DataSerializer.Serialize(level.ToData()))));
            // The number comes from the file name: level-12.json gives level 12 and the asset
            // level-12.txt. A rest that is not a number raises a FormatException, which is
            // reported below as a fault of this file.
            return new LevelConfig
            {
                level = int.Parse(name["level-".Length..]),
                levelType = level.Type,
                time = level.Seconds,
                levelDataTextAsset = name + ".txt",
                specialUnitContainer = level.Units(),
            };
        }
        catch (Exception fault) when (fault is JsonException or FormatException)
        {
            throw new ContentException(file, fault.Message);
        }
    }
}
