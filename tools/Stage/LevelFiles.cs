using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.PlayerState;

namespace Tavolix.Stage;

/// <summary>
/// Finds the level that the options name: one of the game's, or a file as people write it or as the game stores it, encoded or not.
/// </summary>
static class LevelFiles
{
    /// <summary>A stored level does not say how long it may take.</summary>
    const float AnySeconds = 300;

    public static (LevelData Level, float Seconds)? Chosen(Options options) =>
        options.LevelFile is { } file ? Read(file) : options.Level is { } number ? Read(number) : null;

    public static (LevelData Level, float Seconds) Read(int number)
    {
        int last = LevelGlobalConfig.Instance.LevelMax;
        if (number > last) Console.WriteLine($"level {number} lies beyond the {last} that LevelGlobalConfig.json names: an earlier one takes its place");
        var config = LevelGlobalConfig.Instance.GetLevelConfig(number);
        return (FactoryManager.ReadLevel(config.levelDataTextAsset) ?? throw new InvalidDataException($"Level {number} cannot be read"),
            config.GetTime());
    }

    public static (LevelData Level, float Seconds) Read(string file)
    {
        var (level, seconds) = Parse(File.ReadAllText(file).Trim());
        string? fault = level is null ? "it is no level" : level.Tidied().FindFault();
        return fault is null ? (level!, seconds) : throw new InvalidDataException($"{file}: {fault}");
    }

    static (LevelData? Level, float Seconds) Parse(string text)
    {
        if (!text.StartsWith('{')) return (DataSerializer.Deserialize<LevelData>(text), AnySeconds);
        if (text.Contains(nameof(LevelData.GrillDataArray))) return (FieldJson.Read<LevelData>(text), AnySeconds);
        var source = LevelSource.Read(text);
        return (source.ToData(), source.Seconds);
    }

    /// <summary>Lets the game, which only knows its own files, play this one.</summary>
    public static void Replace(LevelData level, string file)
    {
        var other = Read(file).Level;
        level.LevelSize = other.LevelSize;
        level.GrillDataArray = other.GrillDataArray;
        level.ConveyorData = other.ConveyorData;
        level.ShipperActive = other.ShipperActive;
        level.CustomerActive = other.CustomerActive;
        level.ActiveGrillSpicy = other.ActiveGrillSpicy;
    }
}
