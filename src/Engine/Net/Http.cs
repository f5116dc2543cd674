using System.Text;

namespace Tavolix.Engine;

/// <summary>The result of a request. Without an answer, <see cref="Status"/> is 0 and <see cref="Error"/> says why.</summary>
public sealed record HttpReply(int Status, string? Error, string Body, IReadOnlyDictionary<string, string> Headers)
{
    /// <summary>Whether an answer came with a status below 300.</summary>
    public bool IsSuccess => Error is null;

    /// <summary>Returns a header as received, or null. The name's case does not matter.</summary>
    public string? Header(string name) => Headers.GetValueOrDefault(name);
}

/// <summary>
/// An HTTP client. Trouble on the way, also an abort or a passed time limit, is a reply with an error and never an
/// exception. So is a redirect, whose error names the address to use: followed, a POST would become a GET, and its body would have crossed
/// the network in the clear if only the new address is HTTPS. A plain await goes on on the game's thread.
/// </summary>
/// <param name="clock">Measures time limits; by default the unscaled clock of the world that sends.</param>
public sealed class Http(HttpMessageHandler? handler = null, TimeProvider? clock = null)
{
    static readonly Dictionary<string, string> none = [];
    static readonly PerWorld<Http> shared = new(() => new());

    readonly bool usesNetwork = handler is null;
    readonly HttpClient client = new(handler ?? new SocketsHttpHandler { Proxy = new SystemProxy(), AllowAutoRedirect = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>The current world's client; tests put one with their own handler in its place.</summary>
    public static ref Http Shared => ref shared.Value;

    /// <summary>Holds each reply back for this long in game time, to try the game on a slow network.</summary>
    public TimeSpan Lag { get; set; }

    public Task<HttpReply> Get(string url, TimeSpan? limit = null, CancellationToken abort = default) =>
        Send("GET", url, limit: limit, abort: abort);

    /// <param name="limit">Time from here to the last byte of the reply; none by default.</param>
    public async Task<HttpReply> Send(string method, string url, string? body = null, IEnumerable<(string Name, string Value)>? headers = null,
        TimeSpan? limit = null, CancellationToken abort = default)
    {
        var time = clock ?? World.CurrentOrNone?.Unscaled ?? TimeProvider.System;
        using var timer = new CancellationTokenSource(limit ?? Timeout.InfiniteTimeSpan, time);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(timer.Token, abort);
        // The exchange must not need the game's thread: a driver blocks that thread until the exchange has ended.
        var game = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        var exchange = Exchange(method, url, body, headers ?? [], end.Token);
        SynchronizationContext.SetSynchronizationContext(game);
        try
        {
            var reply = await GameThread.Track(exchange).WaitAsync(end.Token);
            if (Lag > TimeSpan.Zero) await Task.Delay(Lag, time, end.Token);
            return reply;
        }
        catch (OperationCanceledException) { return Failed(abort.IsCancellationRequested ? "Request aborted" : "Request timeout"); }
    }

    async Task<HttpReply> Exchange(string method, string url, string? body, IEnumerable<(string, string)> headers, CancellationToken end)
    {
        try
        {
            using var request = Build(method, url, body, headers);
            // The system may search for its proxy for seconds, on the thread that sends.
            using var reply = await (usesNetwork ? Task.Run(() => client.SendAsync(request, end)) : client.SendAsync(request, end));
            string text = Encoding.UTF8.GetString(await reply.Content.ReadAsByteArrayAsync(end)).TrimStart('\uFEFF');
            string? error = reply.IsSuccessStatusCode
                ? null
                : $"HTTP/{reply.Version} {(int)reply.StatusCode} {reply.ReasonPhrase}{Elsewhere(request.RequestUri!, reply.Headers.Location)}";
            return new HttpReply((int)reply.StatusCode, error, text, HeadersOf(reply));
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException) { return Failed(failure.GetBaseException().Message); }
        // An address from a setting may be anything.
        catch (Exception failure) when (failure is UriFormatException or InvalidOperationException or NotSupportedException)
        {
            return Failed($"Malformed address: {failure.Message}");
        }
    }

    static HttpReply Failed(string error) => new(0, error, "", none);

    /// <summary>Where only the host has changed, the path is left out: whoever reads this has named the host alone.</summary>
    static string Elsewhere(Uri asked, Uri? location)
    {
        if (location is null) return "";
        var there = new Uri(asked, location);
        var part = there.PathAndQuery == asked.PathAndQuery ? UriPartial.Authority : UriPartial.Path;
        return $": use {there.GetLeftPart(part)} in place of {asked.GetLeftPart(part)}";
    }

    static HttpRequestMessage Build(string method, string url, string? body, IEnumerable<(string, string)> headers)
    {
        var request = new HttpRequestMessage(new HttpMethod(method), url);
        if (body is not null) request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        foreach (var (name, value) in headers)
        {
            if (request.Headers.TryAddWithoutValidation(name, value)) continue;
            // The library hangs headers such as Content-Type on a body, even on an empty one.
            request.Content ??= new ByteArrayContent([]);
            request.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    static Dictionary<string, string> HeadersOf(HttpResponseMessage reply)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, value) in reply.Headers.NonValidated) headers[name] = value.ToString();
        foreach (var (name, value) in reply.Content.Headers.NonValidated) headers[name] = value.ToString();
        return headers;
    }
}
