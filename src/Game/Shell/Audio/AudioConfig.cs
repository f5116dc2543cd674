using System.Text.Json;

namespace Tavolix.Shell;

/// <summary>The clips that a key chooses from, by name.</summary>
public sealed record AudioConfig(AudioKey AudioKey, string[] AudioClip)
{
    /// <summary>One for every key whose name begins with <paramref name="start"/>, with those of its clips that exist.</summary>
    public static AudioConfig[] ForAll(string start) =>
        [.. Enum.GetValues<AudioKey>().Where(key => key.ToString().StartsWith(start, StringComparison.Ordinal))
            .Select(key => new AudioConfig(key, [.. ClipsOf(JsonNamingPolicy.KebabCaseLower.ConvertName(key.ToString()))]))];

    static IEnumerable<string> ClipsOf(string name)
    {
        if (IsThere(name)) yield return name;
        for (int take = 1; IsThere($"{name}-{take}"); take++) yield return $"{name}-{take}";
    }

    static bool IsThere(string clip) => World.Current.Assets.Exists($"audio/{clip}.wav");
}
