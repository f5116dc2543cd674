/*
 * Compares the language files that lie directly in one folder and writes nothing. Check reads them
 * all, takes the union of their ids, and holds each language against the first one that has the
 * id. Missing texts and differing values are gathered and thrown as one AggregateException, so a
 * single run shows them all; unreadable JSON ends the check at once.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tavolix.Baker;

/// <summary>Every language has every text, with the same places for values.</summary>
static partial class TextCheck
{
    public static void Check(string folder)
    {
        // A folder that does not exist passes as having no texts to compare.
        if (!Directory.Exists(folder))
            return;
        var languages = Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal).ToDictionary(file => file, Read);
        var faults = new List<ContentException>();
        foreach (string id in languages.Values.SelectMany(texts => texts.Keys).Distinct())
        {
            // The search cannot come up empty, as each id was taken from one of these languages.
            var (first, model) = languages.First(language => language.Value.ContainsKey(id));
            foreach (var (file, texts) in languages)
            {
                if (!texts.TryGetValue(id, out string? text))
                    faults.Add(new ContentException(file, $"text \"{id}\" is missing"));
                else if (Values(text) != Values(model[id]))
                    faults.Add(new ContentException(file, $"text \"{id}\" has the values [{Values(text)}], but [{Values(model[id])}] in {Path.GetFileName(first)}"));
            }
        }
        if (faults.Count > 0)
            throw new AggregateException(faults);
    }

    static Dictionary<string, string> Read(string file)
    {
        try
        {
            // With null as its whole content a file has no texts, so every id of the other
            // languages is reported missing in it.
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, fault.Message);
        }
    }

    /// <summary>
    /// Makes the comparison blind to order and repeats: "{1} {0} {1}" and "{0} {1}" both give "{0}
    /// {1}", while a dropped {1} shows up.
    /// </summary>
    static string Values(string text) => string.Join(' ', Value.Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    static partial Regex Value { get; }
}
