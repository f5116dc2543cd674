using System.Globalization;

namespace Tavolix.Baker.Audio;

/// <summary>Pairs of a name and a number or a pitch, as they stand in a score. A name that nobody asks for is a typing error and fails.</summary>
sealed class Settings
{
    readonly Dictionary<string, double> values = [];

    Settings(string[] words)
    {
        if (words.Length % 2 == 1) throw new FormatException($"'{words[^1]}' has no value");
        foreach (string[] pair in words.Chunk(2)) values[pair[0]] = char.IsLetter(pair[1][0]) ? Pitch.Read(pair[1]) : Number(pair[1]);
    }

    public static T Read<T>(string[] words, Func<Settings, T> read)
    {
        var settings = new Settings(words);
        var result = read(settings);
        return settings.values.Count == 0 ? result : throw new FormatException($"'{settings.values.Keys.First()}' is no setting here");
    }

    public static void Read(string[] words, Action<Settings> read) => Read(words, settings =>
    {
        read(settings);
        return settings;
    });

    public double Take(string name, double otherwise) => values.Remove(name, out double value) ? value : otherwise;

    public static double Number(string word) =>
        double.TryParse(word, CultureInfo.InvariantCulture, out double number) ? number : throw new FormatException($"'{word}' is no number");
}
