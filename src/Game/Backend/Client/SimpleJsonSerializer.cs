/*
 * Builds JSON text by walking a value recursively, with one StringBuilder passed through all the
 * steps. Value picks the form by runtime type; maps and records go through Members, sequences
 * straight to List, and both come back to Value for what they contain. Nothing checks for cycles,
 * so the data must form a tree.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Tavolix.GameBackendModule;

/// <summary>Writes request bodies: compact, a map in its own order, a record by its public fields, and what is unset as null.</summary>
public static class SimpleJsonSerializer
{
    public static string ToJson(object? value) => new StringBuilder().Value(value).ToString();

    /// <summary>
    /// The order of the arms matters: strings and maps are enumerable too, so they must be matched
    /// before IEnumerable. The last arm takes whatever is left and writes its public instance
    /// fields, not its properties, sorted by metadata token to keep a steady order. A type that
    /// needs another form needs an arm above it.
    /// </summary>
    static StringBuilder Value(this StringBuilder json, object? value) => value switch
    {
        null => json.Append("null"),
        string text => json.Text(text),
        bool flag => json.Append(flag ? "true" : "false"),
        int or long or float or double or decimal => json.Append(CultureInfo.InvariantCulture, $"{value}"),
        // A map that came with a reply holds these, and may be sent back.
        JsonElement element => json.Append(element.GetRawText()),
        IDictionary map => json.Members(ByText(map)),
        IEnumerable items => json.List('[', items.Cast<object?>(), item => json.Value(item), ']'),
        _ => json.Members(value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .OrderBy(field => field.MetadataToken).Select(field => KeyValuePair.Create(field.Name, field.GetValue(value)))),
    };

    /// <summary>
    /// Keys that become the same text, such as 1 and "1", merge into one member with the later
    /// value in the earlier place.
    /// </summary>
    static OrderedDictionary<string, object?> ByText(IDictionary map)
    {
        var entries = new OrderedDictionary<string, object?>();
        foreach (DictionaryEntry entry in map) entries[Convert.ToString(entry.Key, CultureInfo.InvariantCulture) ?? ""] = entry.Value;
        return entries;
    }

    static StringBuilder Members(this StringBuilder json, IEnumerable<KeyValuePair<string, object?>> members) =>
        json.List('{', members, member => json.Text(member.Key).Append(':').Value(member.Value), '}');

    static StringBuilder List<T>(this StringBuilder json, char open, IEnumerable<T> items, Action<T> write, char close)
    {
        json.Append(open);
        foreach (var (index, item) in items.Index())
        {
            // A comma goes before each item but the first, so an empty sequence gives just the
            // brackets.
            if (index > 0) json.Append(',');
            write(item);
        }
        return json.Append(close);
    }

    static StringBuilder Text(this StringBuilder json, string text)
    {
        json.Append('"');
        foreach (char letter in text)
        {
            _ = letter switch
            {
                '"' or '\\' => json.Append('\\').Append(letter),
                '\t' => json.Append(@"\t"),
                '\n' => json.Append(@"\n"),
                '\r' => json.Append(@"\r"),
                < ' ' => json.Append($@"\u{(int)letter:X4}"),
                _ => json.Append(letter),
            };
        }
        return json.Append('"');
    }
}
