/*
 * Makes one text file for each language out of its common file and the files of the same name in
 * the folders below. Bake first reads and joins all languages, then compares them, and writes only
 * when both steps passed, so a fault leaves the earlier output in place. Faults in reading stop at
 * once, while those of the comparison are gathered and thrown together.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tavolix.Baker;

/// <summary>Joins the texts of all features into one file a language, and checks that no language lacks one.</summary>
static partial class TextBaker
{
    public const string Texts = "texts/";
    /// <summary>
    /// Without this, an id that stands twice in one file would silently keep its last text.
    /// </summary>
    static readonly JsonSerializerOptions strict = new() { AllowDuplicateProperties = false };

    public static void Bake(string content, string output)
    {
        string folder = Path.Combine(content, Texts);
        if (!Directory.Exists(folder))
            return;
        // Only files directly in the folder make a language; those in subfolders merely add to
        // one.
        var languages = Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal).ToDictionary(file => file, ReadWithFeatures);
        Check(languages);
        foreach (var (file, texts) in languages)
            Files.Replace(Path.Combine(output, Texts, Path.GetFileName(file)), stream => JsonSerializer.Serialize(stream, texts));
    }

    /// <summary>A language's common texts and those of the same file name in the features' folders.</summary>
    static Dictionary<string, string> ReadWithFeatures(string common)
    {
        var texts = new Dictionary<string, string>();
        // The file name serves as the search pattern, so the common file itself is found too. The
        // fixed order settles which of two files with the same id is blamed: the later one.
        foreach (string file in Directory.GetFiles(Path.GetDirectoryName(common)!, Path.GetFileName(common), SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal))
        {
            foreach (var (id, text) in Read(file))
            {
                if (!texts.TryAdd(id, text))
                    throw new ContentException(file, $"text \"{id}\" stands in another folder too");
            }
        }
        return texts;
    }

    /// <summary>Every language has every text, with the same places for values.</summary>
    static void Check(Dictionary<string, Dictionary<string, string>> languages)
    {
        var faults = new List<ContentException>();
        foreach (string id in languages.Values.SelectMany(texts => texts.Keys).Distinct())
        {
            // The first language in file order that has the text is the model for the others. An
            // id is therefore checked even if just one language knows it, and the rest are
            // reported as lacking it.
            var (first, model) = languages.First(language => language.Value.ContainsKey(id));
            foreach (var (file, texts) in languages)
            {
                if (!texts.TryGetValue(id, out string? text))
                    faults.Add(new ContentException(file, $"text \"{id}\" is missing"));
                else if (Values(text) != Values(model[id]))
                    faults.Add(new ContentException(file,
                        $"text \"{id}\" has the values [{Values(text)}], but [{Values(model[id])}] in {Path.GetFileName(first)}"));
            }
        }
        if (faults.Count > 0)
            throw new AggregateException(faults);
    }

    static Dictionary<string, string> Read(string file)
    {
        try
        {
            // A file that holds only null counts as one without texts.
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file), strict) ?? [];
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, fault.Message);
        }
    }

    /// <summary>
    /// Sorted and without repeats, so a translation may reorder or repeat its values: "{1:N0} of
    /// {0}, {0}" gives "{0} {1:N0}". The format belongs to the value, so {0} and {0:N0} differ.
    /// </summary>
    static string Values(string text) => string.Join(' ', Value.Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    /// <summary>
    /// Needs a digit right after the brace, so {name} is plain text here.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}")]
    static partial Regex Value { get; }
}
