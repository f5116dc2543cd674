namespace Tavolix.Servers.Tests;

/// <summary>Sends game commands under one id.</summary>
public sealed record Player(TestServers Servers, string? Id)
{
    /// <summary>The data of a command that must succeed.</summary>
    public async Task<JsonNode> Do(string command, object? values = null)
    {
        var reply = await Servers.Send(Id, command, values);
        Assert.True(StatusOf(reply) == "0", $"{command}: {reply.ToJsonString()}");
        return (reply["d"] ?? reply["data"])!;
    }

    /// <summary>The status; one that stands inside the data is given as "12/7".</summary>
    public async Task<string> Try(string command, object? values = null)
    {
        var reply = await Servers.Send(Id, command, values);
        return StatusOf(reply) == "12" ? $"12/{reply["d"]!["stt"]}" : StatusOf(reply);
    }

    static string StatusOf(JsonNode reply) => (reply["stt"] ?? reply["status"])!.ToString();
}

/// <summary>Sends REST requests, such as "GET /player/save", with one token.</summary>
public sealed record Account(TestServers Servers, string Id, string? Token)
{
    /// <summary>The data of a request that must succeed.</summary>
    public async Task<JsonNode> Do(string request, object? body = null)
    {
        var (status, reply) = await Send(request, body);
        Assert.True(status == 200, $"{request}: {reply.ToJsonString()} ");
        return reply["data"]!;
    }

    public async Task<int> Try(string request, object? body = null) => (await Send(request, body)).Status;

    async Task<(int Status, JsonNode Body)> Send(string request, object? body)
    {
        string[] words = request.Split(' ', 2);
        var (status, reply) = await Servers.Request(words[0], $"/api/v1{words[1]}", body, Token);
        Assert.Equal((status < 400, status), ((bool)reply["success"]!, (int)reply["statusCode"]!));
        Assert.NotNull(reply[status < 400 ? "data" : "error"]);
        return (status, reply);
    }
}

/// <summary>Takes values out of a reply; each fails on a value of another type.</summary>
static class Replies
{
    public static long Number(this JsonNode? node, string key) => (long)node![key]!;

    public static string Text(this JsonNode? node, string key) => (string)node![key]!;

    public static bool Flag(this JsonNode? node, string key) => (bool)node![key]!;

    public static JsonNode[] Rows(this JsonNode? node, string key = "arr") => node![key].Items();

    public static JsonNode[] Items(this JsonNode? node) => [.. node!.AsArray().Select(row => row!)];

    /// <summary>One key of all rows, joined by spaces.</summary>
    public static string Column(this JsonNode[] rows, string key) => string.Join(' ', rows.Select(row => row[key]));

    /// <summary>Some keys of one object as JSON, joined by spaces, so that a comparison sees their types too.</summary>
    public static string Pick(this JsonNode? node, string keys) =>
        string.Join(' ', keys.Split(' ').Select(key => node![key]?.ToJsonString() ?? "-"));

    public static string Ids(params Player[] players) => string.Join(' ', players.Select(player => player.Id));

    /// <summary>Sends all at once, and counts the outcomes: "0:1 14:7".</summary>
    public static async Task<string> Race<T>(IEnumerable<Task<T>> requests) =>
        string.Join(' ', (await Task.WhenAll(requests)).CountBy(outcome => $"{outcome}").Select(count => $"{count.Key}:{count.Value}")
            .Order(StringComparer.Ordinal));
}
