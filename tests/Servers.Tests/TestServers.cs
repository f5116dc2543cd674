/*
 * Starts a real server for each test on a temporary folder and a fake clock, and gives the tests
 * players, teams and accounts to act with. InitializeAsync runs before the test and DisposeAsync
 * after it; Restart does both halves in between on the same folder and clock. Calls of players go
 * through Send, which picks path and field names and hands over to Request for the HTTP.
 * Exceptions that the server reports gather in Failures and fail the test at its end, even if its
 * own assertions passed.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Text.Json;
using Microsoft.Extensions.Time.Testing;

namespace Tavolix.Servers.Tests;

/// <summary>The base of all tests here: the servers on a new folder and a clock that stands still, reached over loopback.</summary>
public abstract class TestServers(bool residents = false) : IAsyncLifetime
{
    public const string ProductPath = "/tavolix/res", MakerPath = "/orvex/api/res";

    /// <summary>A Wednesday noon where the contests' days turn.</summary>
    protected static readonly DateTimeOffset Start = At("2026-03-04 12:00:00");

    /// <summary>
    /// Shared by the tests; without a proxy, calls to loopback cannot be led astray by the
    /// machine's settings.
    /// </summary>
    protected static readonly HttpClient Http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// Null until InitializeAsync has run, and another object after Restart, so don't keep a copy
    /// of it.
    /// </summary>
    protected ServerHost Host { get; private set; } = null!;
    /// <summary>
    /// Moves only when a test moves it. SetUtcNow refuses to go back; AdjustTime can.
    /// </summary>
    protected FakeTimeProvider Clock { get; } = new(Start);
    protected string Folder { get; } = Directory.CreateTempSubdirectory("tavolix-servers-").FullName;
    /// <summary>What is left in here at the end fails the test.</summary>
    protected ConcurrentQueue<Exception> Failures { get; } = [];

    protected long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>
    /// Times are written at +07:00, whatever the zone of the machine that runs the tests.
    /// </summary>
    protected static DateTimeOffset At(string time) => DateTimeOffset.Parse($"{time} +07:00");

    public async Task InitializeAsync() =>
        Host = await ServerHost.Start(new(Folder) { Clock = Clock, Empty = !residents, OnFailure = Failures.Enqueue });

    public async Task DisposeAsync()
    {
        // The host goes first, since it holds the database files open and may still report
        // failures while it stops.
        await Host.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
        if (!Failures.IsEmpty) throw new AggregateException(Failures);
    }

    protected async Task Restart()
    {
        // Folder and Clock stay as they are, so the new host finds what the old one has stored.
        await Host.DisposeAsync();
        await InitializeAsync();
    }

    /// <param name="body">Bytes and texts go as they are, anything else as JSON.</param>
    public async Task<(int Status, JsonNode Body)> Request(string method, string path, object? body = null, string? token = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), Host.Address + path);
        if (body is not null)
            request.Content = new ByteArrayContent(body as byte[] ?? Encoding.UTF8.GetBytes(body as string ?? JsonSerializer.Serialize(body)));
        if (token is not null) request.Headers.Authorization = new("Bearer", token);
        using var reply = await Http.SendAsync(request);
        // Checked on each reply: the server has to tell the time by the fake clock. A test must
        // therefore not move the clock while a request is under way.
        Assert.Equal(Clock.GetUtcNow().ToUnixTimeSeconds(), reply.Headers.Date?.ToUnixTimeSeconds());
        return ((int)reply.StatusCode, JsonNode.Parse(await reply.Content.ReadAsStringAsync())!);
    }

    /// <summary>Sends a game command to the path that it belongs to: only the maker's have long names.</summary>
    public async Task<JsonNode> Send(string? id, string command, object? values = null)
    {
        // The length decides: "jtt" goes to ProductPath as "cmd", "readLdb" to MakerPath as
        // "command".
        bool isMakers = command.Length > 3;
        var body = JsonSerializer.SerializeToNode(values ?? new { })!.AsObject();
        body[isMakers ? "command" : "cmd"] = command;
        if (isMakers) body.TryAdd("pjId", 12);
        // TryAdd lets an id among the values win over the sender's own.
        if (id is not null) body.TryAdd("id", id);
        var (status, reply) = await Request("POST", isMakers ? MakerPath : ProductPath, body);
        // A refused command still answers with HTTP 200 and its code in the body. Any other status
        // is an error of the server, so its exceptions are put into the message.
        Assert.True(status == (int)HttpStatusCode.OK, $"HTTP {status}: {string.Join('\n', Failures)}");
        return reply;
    }

    protected Player Nobody => new(this, null);

    protected async Task<Player> NewPlayer() => new(this, (await Nobody.Do("gn", new { id = Guid.NewGuid() }))["nId"]!.ToString());

    protected Task<Player[]> NewPlayers(int count) => Task.WhenAll(Enumerable.Range(0, count).Select(_ => NewPlayer()));

    /// <summary>The first of them leads it.</summary>
    protected async Task<(long Id, Player[] Members)> NewTeam(int members, string name = "Grillers", int size = 20)
    {
        var players = await NewPlayers(members);
        long id = (await players[0].Do("cc", Founding(name, size)))["cl"].Number("cId");
        // They join one after another, so the order of the array is the order of joining. The size
        // must be at least the number of members, or the last ones are refused.
        foreach (var player in players.Skip(1)) await player.Do("jc", Joining(id));
        return (id, players);
    }

    /// <summary>
    /// The defaults let Joining's level of 25 pass the team's 20, so NewTeam needs no levels.
    /// </summary>
    protected static object Founding(string name, int size = 20, int level = 20) =>
        new { uN = "Boss", n = name, a = 3, cc = "US", des = "Hot", lv = level, sc = 30, s = size, i = "" };

    protected static object Joining(long team, int level = 25) => new { n = "Mate", cId = team, sc = level, i = "" };

    /// <summary>A new account, signed in as a device.</summary>
    protected async Task<Account> NewAccount(string name = "Device Player")
    {
        var login = await new Account(this, "", null)
            .Do("POST /auth/external-login", new { provider = "device", externalId = Guid.NewGuid(), displayName = name });
        return SignedIn(login);
    }

    protected Account Stranger => new(this, "", null);

    protected Account SignedIn(JsonNode login) => new(this, login["user"].Text("id"), login.Text("accessToken"));

    /// <summary>The bytes of the database's files, for a search for secrets.</summary>
    protected string OnDisk() => string.Concat(Directory.GetFiles(Folder).Select(file =>
    {
        // The running host still has the files open, hence the shared access. Latin1 turns each
        // byte into one character, so no byte is lost and ASCII text can be found as it is.
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), Encoding.Latin1);
        return reader.ReadToEnd();
    }));

    /// <summary>Every row of every table, as text.</summary>
    protected string Stored() => Host.Database.Read(db =>
        string.Join('\n', db.Rows<string>($"select name from sqlite_schema where type = 'table'").SelectMany(table => Dump(db, table))));

    static List<string> Dump(Sql db, string table)
    {
        // Builds the list of columns as SQL: id and name become quote("id"), quote("name").
        // Through quote a null is written as NULL, where concat_ws would skip it, and bytes as
        // hex.
        string columns = string.Join(", ", db.Rows<string>($"select 'quote(\"' || name || '\")' from pragma_table_info({table})"));
        // Names of tables and columns cannot be SQL parameters, so the finished text is passed as
        // a format without arguments.
        return db.Rows<string>(System.Runtime.CompilerServices.FormattableStringFactory.Create($"select concat_ws(' ', {columns}) from {table}"));
    }
}
