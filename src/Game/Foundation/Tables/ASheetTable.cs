using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Tavolix.Foundation;

/// <summary>Reads a tab of a remote spreadsheet through a service that gives it as JSON: one object a row, keyed by the header.</summary>
public static class ASheetTable
{
    static readonly PerWorld<string> serviceAddress = new(() => "");

    /// <summary>Base address of the service, with a slash at its end. Without one the game's servers are asked.</summary>
    public static ref string ServiceAddress => ref serviceAddress.Value;

    /// <summary>The launch waits for these tables, so an answer that takes longer counts as none.</summary>
    public static TimeSpan Limit { get; } = TimeSpan.FromSeconds(5);

    /// <summary>The reply's text; empty when there was none.</summary>
    public static async Task<string> SendRequest(string spreadsheetId, string tabName)
    {
        string service = ServiceAddress == "" && World.IsRunning && await LaunchOptions.Current.ServerAddress is { } servers
            ? $"{servers}/sheets/"
            : ServiceAddress;
        if (service == "") return "";
        var reply = await Http.Shared.Get($"{service}{spreadsheetId}/{tabName}", Limit);
        if (reply.IsSuccess) Log.Info($"Update Success {tabName}");
        else Log.Warning($"Error: {reply.Error}");
        return reply.IsSuccess ? reply.Body : "";
    }

    public static Task<string> GetJson(string spreadsheetId, string tabName) => SendRequest(spreadsheetId, tabName);

    /// <summary>Nothing when the fetch failed.</summary>
    /// <exception cref="JsonException">The reply is no table.</exception>
    public static async Task<List<Dictionary<string, string>>?> GetDataTable(string spreadsheetId, string tabName) =>
        await SendRequest(spreadsheetId, tabName) is { Length: > 0 } json ? ReadRows(json) : null;

    /// <summary>Hands the rows of a table on. An empty or damaged one is only logged, and what was taken before a failure stays.</summary>
    public static async Task ReadTable(
        string spreadsheetId, string tabName, Action<List<Dictionary<string, string>>> take, string whenEmpty, [CallerMemberName] string reader = "")
    {
        try
        {
            var rows = await GetDataTable(spreadsheetId, tabName);
            if (rows is not { Count: > 0 }) Log.Info(whenEmpty);
            else take(rows);
        }
        catch (Exception failure)
        {
            Log.Warning($"{reader} error: {failure.Message}");
        }
    }

    public static async Task<string> GetCsv(string spreadsheetId, string tabName) => JsonToCsv(await SendRequest(spreadsheetId, tabName));

    public static string JsonToCsv(string json)
    {
        var rows = ReadRows(json);
        var columns = rows.SelectMany(row => row.Keys).Distinct().ToList();
        var lines = rows.Select(row => columns.Select(column => EscapeCsvField(row.GetValueOrDefault(column, ""))));
        return string.Concat(lines.Prepend(columns).Select(cells => string.Join(',', cells) + "\n"));
    }

    public static string EscapeCsvField(string field) =>
        field.AsSpan().ContainsAny(",\"\n") ? $"\"{field.Replace("\"", "\"\"")}\"" : field;

    static List<Dictionary<string, string>> ReadRows(string json)
    {
        var rows = JsonSerializer.Deserialize<List<Dictionary<string, JsonElement>?>>(json) ?? throw new JsonException("There is no table");
        return [.. rows.OfType<Dictionary<string, JsonElement>>().Select(row => row.ToDictionary(cell => cell.Key, cell => cell.Value.ToString()))];
    }
}
