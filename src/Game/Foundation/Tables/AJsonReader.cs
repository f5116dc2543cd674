/*
 * Splits a flat text into names and values, then sets them by reflection on a new object. Names
 * must match the properties exactly, including case. Pairs without a property are ignored, and
 * properties without a pair keep what the constructor gave them.
 */
using System.Globalization;
using System.Reflection;

namespace Tavolix.Foundation;

/// <summary>Reads a flat list such as <c>speed: 3, name: "Ann"</c>. Not for real JSON.</summary>
public static class AJsonReader
{
    public static Dictionary<string, string> ParseJson(string json)
    {
        var pairs = new Dictionary<string, string>();
        // A piece counts only with exactly one colon, and a repeated key keeps its last value.
        foreach (string piece in json.Split(','))
            if (piece.Split(':') is [var key, var value]) pairs[key.Trim()] = Unquote(value.Trim());
        return pairs;
    }

    static string Unquote(string value) => value is ['"', .. var inner, '"'] ? inner : value;

    /// <summary>Fills the public properties that the text names.</summary>
    public static T? DeserializeObject<T>(string? json) where T : new()
    {
        if (string.IsNullOrEmpty(json))
        {
            Log.Error("JSON string is null or empty.");
            return default;
        }
        // Held as object so that, for a struct T, SetValue fills this one boxed copy, which the
        // final cast unboxes.
        object filled = new T();
        var pairs = ParseJson(json);
        foreach (var property in typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (pairs.TryGetValue(property.Name, out string? value))
                property.SetValue(filled, Convert.ChangeType(value, property.PropertyType, CultureInfo.InvariantCulture));
        return (T)filled;
    }
}
