using System.Net;
using System.Text;

namespace Tavolix.Engine.Tests;

public class HttpTests
{
    sealed class Server(Func<HttpRequestMessage, CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) => answer(request, end);
    }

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
            sent = $"{request.Method} {request.RequestUri} {request.Headers.Authorization} {content.Headers.ContentType} {await content.ReadAsStringAsync(end)}";
            var reply = new HttpResponseMessage((HttpStatusCode)status) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes("grüß")) };
            reply.Headers.TryAddWithoutValidation("Date", "any text");
            return reply;
        }));

        var reply = await http.Send("PUT", "https://game.test/a?b=1", "{}", [("Authorization", "Bearer x"), ("Content-Type", "application/json")]);

        Assert.Equal("PUT https://game.test/a?b=1 Bearer x application/json {}", sent);
        Assert.Equal((status, error, "grüß", "any text"), (reply.Status, reply.Error, reply.Body, reply.Header("date")));
        Assert.Equal(error is null, reply.IsSuccess);
    }

    [Fact]
    public async Task Trouble_is_a_reply_and_no_exception()
    {
        var late = await new Http(silent).Get("https://game.test/", TimeSpan.FromMilliseconds(1));
        var aborted = await new Http(silent).Get("https://game.test/", abort: new CancellationToken(true));
        var refused = await new Http().Get("http://127.0.0.1:1/");
        var malformed = await new Http().Get("no address");

        Assert.Equal(("Request timeout", "Request aborted"), (late.Error, aborted.Error));
        Assert.All([late, aborted, refused, malformed], reply => Assert.Equal((0, false, ""), (reply.Status, reply.IsSuccess, reply.Body)));
    }
}
