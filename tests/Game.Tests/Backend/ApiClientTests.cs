/*
 * Drives the backend client, the login and the JSON writer against a handler in memory, so no
 * request reaches a network. A test calls Answer, which puts a OneAnswer behind the shared Http,
 * then starts a request and lets world.Finish or world.Run carry it to its end. It then compares
 * what the callbacks heard with what the handler noted of the request. Http.Shared,
 * LaunchOptions.Current and the Instance objects are static, so they have to be set before the
 * code that reads them runs.
 */
using System.Net;
using Tavolix.GameBackendModule;

namespace Tavolix.Backend;

public class ApiClientTests
{
    const string Date = "Mon, 04 May 2026 00:10:00 GMT";
    /// <summary>
    /// These stand in the place of a status and make OneAnswer fail instead of reply. Both lie
    /// below 1, so the check for status &gt; 0 also tells whether there was a reply that could
    /// carry a date.
    /// </summary>
    const int Refused = 0, Silent = -1;

    [Theory]
    [InlineData(200, """{"success":true,"message":"OK","data":{"playerId":"p"},"statusCode":1}""", "reply 200 True 'OK' p")]
    [InlineData(200, """{"playerId":"p"}""", "reply 200 True '' p")]
    [InlineData(200, """{"success":true,"message":"None"}""", "reply 200 True 'None' ")]
    [InlineData(200, """{"success":false,"message":"No","playerId":"p"}""", "reply 200 False 'No' ")]
    [InlineData(200, """{"success":"yes","playerId":"p"}""", "reply 200 False '' ")]
    [InlineData(200, """{"success":true,"data":"no record"}""", "reply 200 False '' ")]
    [InlineData(200, "<html>Sign in to this hotel's network</html>", "reply 200 False '' ")]
    [InlineData(200, "null", "reply 200 False '' ")]
    [InlineData(200, """{"\ud800":[]}""", "reply 200 False '' ")]
    [InlineData(204, "", "reply 204 False '' ")]
    [InlineData(409, """{"success":true,"message":"Older","statusCode":1}""", "error 409 'Older'")]
    [InlineData(404, "Nothing here", "error 404 'HTTP/1.1 404 Not Found'")]
    [InlineData(500, "", "error 500 'HTTP/1.1 500 Internal Server Error'")]
    [InlineData(Refused, "", "error 0 'Connection refused'")]
    [InlineData(Silent, "", "error 0 'Request timeout'")]
    public void Every_form_of_reply_reaches_one_callback(int status, string body, string expected)
    {
        // The cases fix which callback runs. A status of 200 or 204 goes to the reply callback
        // even if the body cannot be read, but then with success false and no data. A body without
        // a success field is itself the data. A status of 400 or more goes to the error callback
        // whatever the body claims, with the body's message or, failing that, the status line.
        using var world = new EmptyWorld();
        Answer(world, status, body);
        var heard = new List<(string, string?)>();
        world.Finish(new ApiClient("https://backend.test").Get<PlayerSave>("/x",
            reply => heard.Add(($"reply {reply.statusCode} {reply.success} '{reply.message}' {reply.data?.playerId}", reply.responseDate)),
            error => heard.Add(($"{(error.success ? "success" : "error")} {error.statusCode} '{error.message}'", error.responseDate))));
        // Comparing the whole list also proves that exactly one callback ran, and ran once.
        Assert.Equal([(expected, status > 0 ? Date : null)], heard);
    }

    [Fact]
    public void A_success_callback_that_fails_becomes_an_error()
    {
        using var world = new EmptyWorld();
        Answer(world, 200, "{}");
        world.ExpectError("Error parsing response");
        string? message = null;
        // The body parses well; it is the caller's own exception that the client catches and turns
        // into a call of the error callback, so the task still ends normally.
        world.Finish(new ApiClient("https://backend.test").Get<object>("/x", _ => throw new FormatException(), error => message = error.message));
        Assert.Equal("Failed to parse response", message);
    }

    /// <summary>
    /// The last two addresses only look local: in one, localhost is the user name before the @, and
    /// in the other the numbers are the start of a longer host name. A check of how the text begins
    /// would let both pass.
    /// </summary>
    [Theory]
    [InlineData("https://backend.test", true)]
    [InlineData("http://127.0.0.1:3000", true)]
    [InlineData("http://localhost:3000", true)]
    [InlineData("HTTP://backend.test", false)]
    [InlineData("http://localhost@backend.test", false)]
    [InlineData("http://127.0.0.1.backend.test", false)]
    public void A_token_leaves_this_machine_only_encrypted(string address, bool isSent)
    {
        using var world = new EmptyWorld();
        var server = Answer(world, 200, "{}");
        if (!isSent) world.ExpectError("need an https address");
        var client = new ApiClient(address);
        client.SetAuthToken("secret");
        bool failed = false;
        world.Finish(client.Get<object>("/x", null, _ => failed = true));
        Assert.Equal((isSent ? "Bearer secret" : null, !isSent), (server.Authorization, failed));
    }

    [Theory]
    [InlineData("backend.test", "https://backend.test")]
    [InlineData("Https://backend.test", "Https://backend.test")]
    public void An_address_without_a_scheme_is_taken_for_https(string given, string used)
    {
        using var world = new EmptyWorld();
        GameBackendSetup.Instance.baseUrl = given;
        Assert.Equal(used, GameBackendSetup.Instance.baseUrl);
    }

    /// <summary>
    /// The bodies are a refusal that still holds a token, a yes with an empty access token, and
    /// JSON that is cut short. Each contains the word secret, so logging the raw body would fail
    /// the last check.
    /// </summary>
    [Theory]
    [InlineData("""{"success":false,"message":"Banned","data":{"accessToken":"secret"}}""")]
    [InlineData("""{"success":true,"data":{"accessToken":"","refreshToken" : "secret"}}""")]
    [InlineData("""{"success":true,"data":{"accessToken":"secret""")]
    public void A_login_without_a_clear_yes_signs_nobody_in_but_tells_the_time(string body)
    {
        using var world = new EmptyWorld();
        Answer(world, 200, body);
        GameBackendSetup.Instance.baseUrl = "backend.test";
        var auth = AuthManager.Instance;
        // Nothing here asks for a login; it starts by itself within this second. The date header
        // of the reply sets the server time even though the login is turned down.
        world.Run.Seconds(1);
        Assert.False(auth.IsAuthenticated());
        Assert.Null(new CredentialStore(world.Folder).Get("auth_token"));
        Assert.Equal(new DateTime(2026, 5, 4, 0, 10, 0), DateTimeManager.ServerTimeAtSync);
        Assert.DoesNotContain("secret", string.Concat(world.Logged));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_silent_sign_in_the_device_logs_in_and_only_developers_get_the_shared_identity(bool developer)
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var server = Answer(world, 401, "");
        LaunchOptions.Current = new() { Developer = developer, ServerAddress = Task.FromResult<string?>("https://backend.test") };
        BackendConfig.Instance.useFallbackDeviceId = true;
        // This sign-in never calls back, so only the time limit can bring the login on to the
        // device.
        AuthManager.Instance.PlatformSignIn = (_, _) => { };
        world.Run.Seconds(9.5);
        world.Finish(AuthManager.Instance.PlatformLogin());
        // Body stays null until a request arrives, so nothing has been sent after 9.5 seconds. The
        // limit must run out within the second that follows.
        Assert.Null(server.Body);

        world.Run.Seconds(1);
        Assert.StartsWith($$"""{"provider":"device","externalId":"{{(developer ? "lab_phone_id_58" : DeviceIdentity.Id)}}",""", server.Body);
    }

    [Fact]
    public void Bodies_are_written_in_order_with_nulls_and_escapes()
    {
        var settings = new Dictionary<string, object?>
        {
            ["z"] = "\t\n\r\"\\\u001f/é", ["a"] = new object?[] { 0.85f, 1L << 40, true, null },
            ["m"] = new Dictionary<int, EmptyBody> { [7] = new() },
        };
        // Keys keep the order in which they were added, not that of the alphabet. A null is
        // written out, the float stays 0.85 without the digits of a double, 1L << 40 is written in
        // full, and the number 7 becomes a text key. The slash and the é are not escaped.
        Assert.Equal("""{"gameMode":null,"gameSettings":{"z":"\t\n\r\"\\\u001F/é","a":[0.85,1099511627776,true,null],"m":{"7":{}}}}""",
            SimpleJsonSerializer.ToJson(new StartGameRequest { gameSettings = settings }));
    }

    /// <summary>
    /// Call this before the request starts, as it replaces the handler for everyone who uses
    /// Http.Shared. The returned server shows what was sent.
    /// </summary>
    static OneAnswer Answer(EmptyWorld world, int status, string body)
    {
        var server = new OneAnswer(status, body);
        Http.Shared = new Http(server);
        world.Run.Patience = TimeSpan.Zero;
        return server;
    }

    sealed class OneAnswer(int status, string body) : HttpMessageHandler
    {
        /// <summary>
        /// Both are null until a request comes and then hold the latest one. They are set before
        /// the handler fails or waits, so a refused request leaves its trace too.
        /// </summary>
        public string? Authorization, Body;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
        {
            Authorization = request.Headers.Authorization?.ToString();
            Body = await request.Content!.ReadAsStringAsync(abort);
            if (status == Refused) throw new HttpRequestException("Connection refused");
            // This wait ends only when the client cancels the request, and that is what it reports
            // as a timeout.
            if (status == Silent) await Task.Delay(Timeout.Infinite, abort).ConfigureAwait(false);
            return new((HttpStatusCode)status) { Content = new StringContent(body), Headers = { { "Date", Date } } };
        }
    }
}
