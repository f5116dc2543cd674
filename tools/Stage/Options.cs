using System.Globalization;

namespace Tavolix.Stage;

sealed record Options
{
    public required string[] Words { get; init; }
    public int Width { get; init; } = 540;
    public int Height { get; init; } = 960;
    public int? Seed { get; init; }
    public string? DataFolder { get; init; }
    public double Seconds { get; init; } = 1.5;
    public int? Level { get; init; }
    public string? LevelFile { get; init; }
    public string Language { get; init; } = "en";

    public static Options Read(string[] args)
    {
        var words = new List<string>();
        var options = new Options { Words = [] };
        for (int i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
            {
                words.Add(args[i]);
                continue;
            }
            string name = args[i];
            string value = ++i < args.Length ? args[i] : throw new ArgumentException($"{name} wants a value");
            options = name switch
            {
                "--size" when value.Split('x') is [var w, var h] => options with { Width = Number(w), Height = Number(h) },
                "--seed" => options with { Seed = Number(value) },
                "--level" => options with { Level = Number(value) },
                "--level-file" => options with { LevelFile = value },
                "--language" => options with { Language = value },
                "--data-dir" => options with { DataFolder = value },
                "--seconds" => options with { Seconds = double.Parse(value, CultureInfo.InvariantCulture) },
                _ => throw new ArgumentException($"{name} {value} is unknown"),
            };
        }
        return options with { Words = [.. words] };
    }

    /// <summary>"3..17", or one number for itself alone.</summary>
    public static (int From, int To) Range(string text)
    {
        string[] ends = text.Split("..");
        return (Number(ends[0]), Number(ends[^1]));
    }

    static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : throw new ArgumentException($"{text} is no number");
}
