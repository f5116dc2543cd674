using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tavolix.Services;

/// <summary>Writes all reports to a file in the data folder, one JSON object a line. Nothing sends it anywhere.</summary>
public static class AnalyticsFile
{
    public const string Name = "analytics.jsonl";

    static readonly PerWorld<RollingFile> file = new(() => new(Path.Combine(World.Current.DataFolder, Name)));

    /// <param name="kind">"event", "property" or "attribution".</param>
    internal static void Write(string kind, string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        var values = new JsonObject();
        foreach (var (key, value) in parameters) values[key] = JsonSerializer.SerializeToNode(value);
        var line = new JsonObject { ["time"] = $"{DateTimeManager.UtcNow:s}Z", ["kind"] = kind, ["name"] = name, ["parameters"] = values };
        file.Value.WriteLine(line.ToJsonString());
    }
}
