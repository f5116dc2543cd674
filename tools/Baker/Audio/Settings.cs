using System.Globalization;

namespace Tavolix.Baker.Audio;

/// <summary>Pairs of a name and a number or a pitch, as they stand in a score. A name that nobody asks for is a slip of the pen and fails.</summary>
sealed class Settings
{
    readonly Dictionary<string, double> values = [];

    public Settings(IReadOnlyList<string> words)
    {
        if (words.Count % 2 == 1) throw new FormatException($"'{words[^1]}' has no value");
        for (var i = 0; i < words.Count; i += 2) values[words[i]] = char.IsLetter(words[i + 1][0]) ? Pitch.Read(words[i + 1]) : Number(words[i + 1]);
    }

    public double Take(string name, double otherwise) => values.Remove(name, out var value) ? value : otherwise;

    public void NothingLeft()
    {
        if (values.Count > 0) throw new FormatException($"'{values.Keys.First()}' is no setting here");
    }

    public static double Number(string word) =>
        double.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' is no number");
}
