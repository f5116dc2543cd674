using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tavolix.Services;

/// <summary>Reads a JSON object of remote values, be it the servers' answer or the file that came with the game.</summary>
public static partial class RemoteValues
{
    const string ByWeek = "byWeek";

    /// <summary>Each value as text, without those that are not of their default's kind. Null when the text is no JSON object.</summary>
    /// <param name="source">What the log calls it.</param>
    public static Dictionary<string, string>? Parse(string json, string source)
    {
        try
        {
            var values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json) ?? throw new JsonException("There are no values");
            return values.Select(value => (value.Key, Text: TextOf(value.Value))).Where(value => IsUsable(value.Key, value.Text)).ToDictionary();
        }
        catch (JsonException failure)
        {
            Log.Warning($"The remote values of {source} cannot be read: {failure.Message}");
            return null;
        }

        bool IsUsable(string key, string text)
        {
            if (RemoteDefaults.Fits(key, text)) return true;
            Log.Warning($"The remote value {key} of {source} cannot be used: {text}");
            return false;
        }
    }

    /// <summary>Picks this week's value from a list whose values take turns each Monday. Any other value stays as it is.</summary>
    public static string OfTheWeek(string json, DateTime today)
    {
        if (!json.StartsWith('{') || !json.Contains($"\"{ByWeek}\"")) return json;
        try
        {
            using var value = JsonDocument.Parse(json);
            if (!value.RootElement.TryGetProperty(ByWeek, out var turns) || turns.ValueKind != JsonValueKind.Array) return json;
            int week = (today - DateTime.MinValue).Days / 7;    // the calendar's first day is a Monday
            return turns.GetArrayLength() is > 0 and var count ? TextOf(turns[week % count]) : "";
        }
        catch (JsonException) { return json; }  // its reader reports it
    }

    /// <summary>A text that is no Unicode, such as "\ud800", stays as it was written: one slip must not take the other values with it.</summary>
    static string TextOf(JsonElement value)
    {
        try { return value.ToString(); }
        catch (InvalidOperationException) { return value.GetRawText(); }
    }

    /// <summary>Writes out the moments that count from "today" or from this week's "monday", such as "monday+7d".</summary>
    public static string WithMoments(string json, DateTime today) => Moment.Replace(json, found =>
    {
        var start = found.Groups["from"].Value == "today" ? today : EventPeriod.WeekOf(today).Start;
        int days = found.Groups["days"].Success ? int.Parse(found.Groups["days"].Value, CultureInfo.InvariantCulture) : 0;
        return $"\"{DataTimeHelper.DateTimeToString(start.AddDays(days))}\"";
    });

    [GeneratedRegex("""
        "(?<from>today|monday)((?<days>[+-][0-9]{1,4})d)?"
        """)]
    static partial Regex Moment { get; }
}
