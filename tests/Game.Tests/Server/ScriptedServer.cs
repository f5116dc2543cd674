using System.Net;
using System.Text.Json.Nodes;

namespace Tavolix.Server;

/// <summary>The server clients in a world of their own, facing a server that says what the test tells it to: also nothing, or nonsense.</summary>
sealed class ScriptedServer : HttpMessageHandler
{
    /// <summary>In place of a reply: HTTP 500, or silence until the client gives up.</summary>
    public const string Broken = "(broken)", Silent = "(silent)";

    readonly EmptyWorld world = new(content: ContentFolder.Find());

    /// <summary>By command. One that is not here is answered with <see cref="Broken"/>.</summary>
    public Dictionary<string, string> Replies { get; } = new()
    {
        ["health"] = """{"data":{"database":"first"}}""",
        ["gn"] = """{"stt":0,"d":{"nId":77}}""",
        ["lg"] = """{"stt":"0","d":{}}""",
        ["sg"] = """{"stt":"0"}""",
    };

    public List<(string Command, string Body)> Heard { get; } = [];
    public Driver Run => world.Run;
    public DeviceClock Clock => world.Clock;
    public Preferences Preferences => world.World.Preferences;

    public void ExpectError(string words) => world.ExpectError(words);

    /// <summary>The commands heard, without those that come by themselves all the time.</summary>
    public string Commands => string.Join(' ', Heard.Select(it => it.Command).Where(command => command is not ("health" or "countNewInbox" or "rc")));

    public List<string> Bodies(string command) => [.. Heard.Where(it => it.Command == command).Select(it => it.Body)];

    /// <summary>Starts the game's services anew and lets them get their bearings.</summary>
    /// <param name="prepare">Runs before any service does.</param>
    public ScriptedServer Launch(Action? prepare = null)
    {
        Run.Frames(2);
        world.Restart();
        Heard.Clear();
        // It answers at once or never, so there is nothing to wait for.
        Http.Shared = new Http(this);
        Run.Patience = TimeSpan.Zero;
        LaunchOptions.Current = new() { ServerAddress = Task.FromResult<string?>("http://servers.test") };
        Template.Register(typeof(ServerServices).Assembly);
        ServerServices.AddTo(world.World.Scene);
        prepare?.Invoke();
        Run.Seconds(2.5);
        return this;
    }

    /// <summary>Launches, and forgets what was said on the way.</summary>
    public ScriptedServer Registered(Action? prepare = null)
    {
        Launch(prepare).Heard.Clear();
        return this;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        string body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(abort);
        string command = body != "" && JsonNode.Parse(body) is { } json ? $"{json["cmd"] ?? json["command"]}" : request.RequestUri!.Segments[^1];
        Heard.Add((command, body));
        string reply = Replies.GetValueOrDefault(command, Broken);
        if (reply == Silent) await Task.Delay(Timeout.Infinite, abort).ConfigureAwait(false);
        return new(reply == Broken ? HttpStatusCode.InternalServerError : HttpStatusCode.OK) { Content = new StringContent(reply) };
    }

    protected override void Dispose(bool disposing)
    {
        world.Dispose();
        base.Dispose(disposing);
    }
}
