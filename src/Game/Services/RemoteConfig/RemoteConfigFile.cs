using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tavolix.Services;

/// <summary>
/// Remote values as a file of this program. Moments in it may count from "today" or from this week's "monday", such as
/// "monday+7d", so that the events in it always run.
/// </summary>
public sealed partial class RemoteConfigFile(Dictionary<string, string> values)
{
    public static RemoteConfigFile Read()
    {
        const string path = "config/remote-config.json";
        if (!World.Current.Assets.Exists(path)) return new([]);
        string text = WithMoments(World.Current.Assets.Text(path), World.Current.Device.GetUtcNow().Date);
        return new(JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text)!.ToDictionary(value => value.Key, value => value.Value.ToString()));
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key) => values.GetValueOrDefault(key, "");

    public static string WithMoments(string json, DateTime today) => Moment.Replace(json, found =>
    {
        var start = found.Groups["from"].Value == "today" ? today : today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
        int days = found.Groups["days"].Success ? int.Parse(found.Groups["days"].Value, CultureInfo.InvariantCulture) : 0;
        return $"\"{DataTimeHelper.DateTimeToString(start.AddDays(days))}\"";
    });

    [GeneratedRegex("""
        "(?<from>today|monday)((?<days>[+-]\d+)d)?"
        """)]
    static partial Regex Moment { get; }
}
