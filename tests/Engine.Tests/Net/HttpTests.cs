/*
 * Tests the Http client without leaving the machine. A Server handler takes the place of the
 * network where the request, the reply or a failure is to be chosen freely; a client made without
 * a handler uses the real stack against the loopback address. The common rule is that trouble
 * comes back as a reply with an Error text, not as an exception.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tavolix.Engine.Tests;

public class HttpTests
{
    sealed class Server(Func<HttpRequestMessage, CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) => answer(request, end);
    }

    sealed class SlowProxy : IWebProxy
    {
        public ManualResetEventSlim End { get; } = new();
        public bool HasEnded { get; private set; }
        public ICredentials? Credentials { get; set; }

        /// <summary>
        /// Sends every address through GetProxy, which would not be asked for a bypassed one.
        /// </summary>
        public bool IsBypassed(Uri host) => false;

        public Uri GetProxy(Uri destination)
        {
            // Blocks its thread like a slow search by the system. Wait returns false after ten
            // seconds, so HasEnded tells whether End was set in time.
            HasEnded = End.Wait(TimeSpan.FromSeconds(10));
            return new Uri("http://127.0.0.1:1/");
        }
    }

    /// <summary>
    /// Answers nothing and ends just when the token is cancelled, by a limit or an abort.
    /// </summary>
    static readonly Server silent = new(async (_, end) =>
    {
        await Task.Delay(Timeout.Infinite, end);
        return new HttpResponseMessage();
    });

    [Theory]
    [InlineData(200, null)]
    [InlineData(404, "HTTP/1.1 404 Not Found")]
    public async Task Carries_request_and_reply(int status, string? error)
    {
        string sent = "";
        var http = new Http(new Server(async (request, end) =>
        {
            var content = request.Content!;
            // Puts all that arrives into one line, so that a single comparison covers method,
            // address, both headers and body. Content-Type has to be looked for at the content,
            // where .NET keeps it.
            sent = $"{request.Method} {request.RequestUri} {request.Headers.Authorization} {content.Headers.ContentType} {await content.ReadAsStringAsync(end)}";
            var reply = new HttpResponseMessage((HttpStatusCode)status) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes("grüß")) };
            // Added without validation because the text is no date; the client must hand it on as
            // it came.
            reply.Headers.TryAddWithoutValidation("Date", "any text");
            return reply;
        }));

        var reply = await http.Send("PUT", "https://game.test/a?b=1", "{}", [("Authorization", "Bearer x"), ("Content-Type", "application/json")]);

        Assert.Equal("PUT https://game.test/a?b=1 Bearer x application/json {}", sent);
        // The body is kept for a 404 too, and "date" finds the header "Date", as header names
        // ignore case.
        Assert.Equal((status, error, "grüß", "any text"), (reply.Status, reply.Error, reply.Body, reply.Header("date")));
        Assert.Equal(error is null, reply.IsSuccess);
    }

    [Fact]
    public async Task Trouble_is_a_reply_and_no_exception()
    {
        // In this order: a limit that runs out, a token cancelled before the start, a port where
        // normally nobody listens, a failure with a cause inside, and a text that is no address.
        var late = await new Http(silent).Get("https://game.test/", TimeSpan.FromMilliseconds(1));
        var aborted = await new Http(silent).Get("https://game.test/", abort: new CancellationToken(true));
        var refused = await new Http().Get("http://127.0.0.1:1/");
        var expired = await new Http(new Server(static (_, _) => throw new HttpRequestException("See the cause", new IOException("Expired"))))
            .Get("https://game.test/");
        var malformed = await new Http().Get("no address");

        // For the wrapped failure the message of the inner exception is reported, as the outer one
        // says less.
        Assert.Equal(("Request timeout", "Request aborted", "Expired"), (late.Error, aborted.Error, expired.Error));
        // Status 0 marks a request that got no reply from a server.
        Assert.All([late, aborted, refused, expired, malformed], reply => Assert.Equal((0, false, ""), (reply.Status, reply.IsSuccess, reply.Body)));
    }

    [Fact]
    public async Task Whoever_sends_does_not_wait_while_the_system_searches_for_its_proxy()
    {
        var (proxy, before) = (new SlowProxy(), HttpClient.DefaultProxy);
        // The default proxy is static and holds for the whole process, so it is set back in the
        // finally.
        HttpClient.DefaultProxy = proxy;
        try
        {
            var http = new Http();
            await http.Get("http://127.0.0.1:1/");   // the library sends its very first request from beside in any case
            var asking = http.Get("http://game.test/");
            // This line is reached in time only if Get returns while the proxy is still searching.
            // Were the search done on the caller's thread, Wait would run out first and HasEnded
            // would be false.
            proxy.End.Set();
            await asking;
            Assert.True(proxy.HasEnded);
        }
        finally { HttpClient.DefaultProxy = before; }
    }

    /// <summary>
    /// If the path stays the same, the advice names just the new host. If it changes, the advice
    /// names both full addresses, and a relative location is completed with the host that was
    /// asked.
    /// </summary>
    [Theory]
    [InlineData("https://game.test/secret/health", "use https://game.test in place of HOST")]
    [InlineData("/login", "use HOST/login in place of HOST/secret/health")]
    public async Task A_redirect_is_not_followed_but_names_the_address_to_use(string location, string advice)
    {
        // Port 0 lets the system choose a free one, which LocalEndpoint then tells.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        string host = $"http://{server.LocalEndpoint}";
        // Not awaited yet, because the reply is written by the test itself below; awaiting here
        // would wait for an answer that nobody sends.
        var asking = new Http().Send("POST", $"{host}/secret/health", "{}");
        using (var connection = await server.AcceptTcpClientAsync())
            await connection.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 301 Moved\r\nLocation: {location}\r\nContent-Length: 0\r\n\r\n"));

        var reply = await asking;
        Assert.Equal($"HTTP/1.1 301 Moved: {advice.Replace("HOST", host)}", reply.Error);
        Assert.False(reply.IsSuccess);
    }
}
