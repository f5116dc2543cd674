using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.PlayerState;

/// <summary>
/// How configuration is written: members and enumerations by name, pictures by theirs, colours as "#RRGGBB", an amount of
/// something as { "Money": 50 }. A member that does not exist is a mistake, never ignored.
/// </summary>
public static class ConfigFile
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters =
        {
            new JsonStringEnumConverter(namingPolicy: null, allowIntegerValues: false),
            new ReactiveValueConverter(), new GameResourceConverter(), new PictureConverter(), new TextGradientConverter(),
        },
    };

    /// <summary>A file that is not there leaves the defaults.</summary>
    /// <exception cref="UnusableFileException">Names the file and the member that cannot be read.</exception>
    public static T Read<T>(string name) where T : new()
    {
        string path = $"config/{name}.json";
        if (!World.Current.Assets.Exists(path)) return new T();
        return World.Current.Assets.Require(path, static file => JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), format)) ?? new T();
    }
}
