/*
 * Fills a folder with `CrowdedDatabase`, starts the servers on it as a child process and sends
 * them requests from 32 concurrent loops. `Compare` does this for a small and a large number of
 * players and prints the figures side by side. `GameMix` and `Health` each supply one request, and
 * `Measure` repeats it and turns the waits into a rate and a percentile. A wrong answer throws and
 * so ends the comparison rather than counting as a fast reply.
 */
using System.Diagnostics;
using System.Text;

namespace Tavolix.Bench;

/// <summary>Loads the servers, in a process of their own, over loopback: each client sends its next request as soon as one is answered.</summary>
sealed class ServerLoad : IDisposable
{
    const int Clients = 32;

    /// <summary>What a game sends in five minutes: the mail poll, two wins, a minute in the chat and a look at each board.</summary>
    static readonly (int Times, string Command, string Values)[] visit =
    [
        (60, "countNewInbox", ""), (1, "fetchRecvInbox", ""), (1, "sendInbox", """ "tId":"ID","title":"Team Help","content":"A life for you" """),
        (2, "swc", """ "sc":1,"i":"3_2_0_LEVEL_1_0_-1" """), (3, "jwc", """ "n":"Player ID","a":3,"f":2,"b":-1,"e":0,"lg":1 """),
        (3, "pushPrf", """ "name":"Player ID","cc":"us","ava":3,"sc":LEVEL """), (2, "stt", """ "sc":2 """), (2, "jtt", ""),
        (12, "fcc", """ "sk":0,"lm":20 """), (1, "scc", """ "t":"Thank you!" """), (1, "fhl", """ "sk":0,"lm":20 """),
        (2, "rc", """ "cId":0 """), (2, "csc", """ "sc":LEVEL """), (1, "rtc", ""), (1, "frc", """ "lv":30 """),
        (2, "readLdb", """ "cc":"","skip":0,"limit":200 """), (1, "readLdb", """ "cc":"us","skip":0,"limit":200 """), (1, "rtm", ""),
        (1, "lg", ""), (1, "sg", """ "d":"{\"level\":LEVEL}","vrs":2 """),
    ];

    /// <summary>
    /// Each command stands here as often as it occurs in a visit, so an even pick from the array
    /// gives the right weights. The counts add up to 100, so 60 of 100 requests are
    /// `countNewInbox`.
    /// </summary>
    static readonly (string Command, string Values)[] mix = [.. visit.SelectMany(row => Enumerable.Repeat((row.Command, row.Values), row.Times))];

    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });
    readonly Process servers;
    readonly int players;

    public ServerLoad(int players)
    {
        this.players = players;
        // The database must be complete and closed before the servers open the folder.
        CrowdedDatabase.Make(folder, players);
        string[] args = [Path.Combine(AppContext.BaseDirectory, "Tavolix.Servers.dll"), "--data", folder, "--urls", "http://127.0.0.1:0"];
        servers = Process.Start(new ProcessStartInfo("dotnet", args) { RedirectStandardOutput = true })!;
        // Port 0 lets the system choose a free port, so the address is known only from the
        // servers' first line of output, whose last word it has to be. Reading that line also
        // waits until they have written it.
        http.BaseAddress = new Uri(servers.StandardOutput.ReadLine()!.Split(' ')[^1]);
    }

    public static async Task Compare()
    {
        Table.Heading($"The servers with 100,000 players and {Clients} clients in the game's mix of commands");
        (double PerSecond, double Percentile99) few, many, health;
        // Disposed before the next servers start, so that the two never compete for the machine.
        using (var servers = new ServerLoad(players: 1000)) few = await servers.GameMix();
        using (var servers = new ServerLoad(players: 100_000))
        {
            many = await servers.GameMix();
            health = await servers.Health();
        }
        // The same figure is repeated in each row of its kind, each time beside another yardstick.
        Table.Row("requests a second", many.PerSecond, "", "target", 2000);
        Table.Row("", many.PerSecond, "", "with 1,000 players", few.PerSecond);
        Table.Row("", many.PerSecond, "", "/health alone", health.PerSecond);
        Table.Target("99 of 100 answered within", many.Percentile99, "ms", 50);
        Table.Row("", many.Percentile99, "ms", "with 1,000 players", few.Percentile99);
        Table.Row("", many.Percentile99, "ms", "/health alone", health.Percentile99);
    }

    public Task<(double PerSecond, double Percentile99)> Health() => Measure(() => http.GetByteArrayAsync("/health"));

    public Task<(double PerSecond, double Percentile99)> GameMix() => Measure(async () =>
    {
        var (command, values) = mix[Random.Shared.Next(mix.Length)];
        // Only the commands of the maker's server have long names.
        var (path, head, success) = command.Length > 3
            ? ("/orvex/api/res", "\"pjId\":12,\"command\"", "{\"status\":0,")
            : ("/tavolix/res", "\"cmd\"", command is "lg" or "sg" ? "{\"stt\":\"0\"," : "{\"stt\":0,");
        // `ID` is replaced by one random player throughout the body, so the sender in `id` and a
        // `tId` are the same player; `LEVEL` becomes 20 to 399. The replacement minds case, which
        // leaves keys such as `pjId` and `cId` alone. For `jtt`, which has no values, the comma is
        // left out: {"cmd":"jtt","id":"1042"}.
        string body = $"{{{head}:\"{command}\",\"id\":\"ID\"{(values == "" ? "" : ",")}{values}}}"
            .Replace("ID", $"{CrowdedDatabase.FirstId + Random.Shared.Next(players)}").Replace("LEVEL", $"{Random.Shared.Next(20, 400)}");
        using var reply = await http.PostAsync(path, new StringContent(body));
        byte[] answer = await reply.Content.ReadAsByteArrayAsync();
        if (!answer.AsSpan().StartsWith(Encoding.UTF8.GetBytes(success)))
            throw new InvalidDataException($"{body} got {Encoding.UTF8.GetString(answer)}");
    });

    /// <summary>
    /// The servers have to be gone before their folder can be deleted.
    /// </summary>
    public void Dispose()
    {
        http.Dispose();
        servers.Kill();
        servers.WaitForExit();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Counts the requests sent from second 2 up to second 6, including those answered a little
    /// later, and divides by the 4 seconds. Each client keeps a list of its own, so no lock is
    /// needed; the lists are joined when all clients have finished. Of 8000 sorted waits, the one
    /// at index 7920 is the percentile. At least one request has to be measured, or that index
    /// doesn't exist.
    /// </summary>
    static async Task<(double, double)> Measure(Func<Task> request)
    {
        const double warmUp = 2, measured = 4;
        long start = Stopwatch.GetTimestamp();
        double Seconds() => Stopwatch.GetElapsedTime(start).TotalSeconds;
        var clients = await Task.WhenAll(Enumerable.Range(0, Clients).Select(async _ =>
        {
            List<double> waits = [];
            for (double sent = Seconds(); sent < warmUp + measured; sent = Seconds())
            {
                await request();
                if (sent >= warmUp) waits.Add((Seconds() - sent) * 1000);
            }
            return waits;
        }));
        double[] all = [.. clients.SelectMany(waits => waits).Order()];
        return (all.Length / measured, all[all.Length * 99 / 100]);
    }
}
