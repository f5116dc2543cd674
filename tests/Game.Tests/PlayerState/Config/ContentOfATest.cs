using System.Text.Json;

namespace Tavolix.PlayerState;

/// <summary>Files of its own for an empty world, to be laid down before anything reads them.</summary>
static class ContentOfATest
{
    public static EmptyWorld With(this EmptyWorld world, string path, string text)
    {
        string file = Path.Combine(world.World.DataFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return world;
    }

    public static EmptyWorld WithRemote(this EmptyWorld world, Dictionary<string, string> values) =>
        world.With("config/remote-config.json", JsonSerializer.Serialize(values));
}
