/*
 * Sends the servers what a sound client would not: malformed commands, requests from web pages,
 * oversized bodies, broken connections and odd values for every key. Refused commands are checked
 * twice, by the status in the reply and by comparing Stored() before and after. Two styles of
 * command appear, "cmd" for ProductPath and "command" for MakerPath, and they name their status
 * and message differently. Errors that the servers report collect in Failures, which must stay
 * empty even when a client misbehaves.
 */
using System.Net.Sockets;
using System.Text;

namespace Tavolix.Servers.Tests;

public class BadInputTests : TestServers
{
    /// <summary>ME stands for the id of a team's leader who has joined every contest, LONG for 101 characters.</summary>
    [Theory]
    [InlineData("", 11)]
    [InlineData("[]", 11)]
    [InlineData("""{"cmd":"gn","id":"a"} x""", 11)]
    [InlineData("""{"cmd":"nope"}""", 11)]
    [InlineData("""{"cmd":"pushPrf","id":"ME","sc":1}""", 11)]
    [InlineData("""{"cmd":"gn","id":""}""", 11)]
    [InlineData("""{"cmd":"gn","id":"\ud800"}""", 11)]
    [InlineData("""{"cmd":"swc","id":ME,"sc":1}""", 11)]
    [InlineData("""{"cmd":"swc","id":"0ME","sc":1}""", 13)]
    [InlineData("""{"cmd":"swc","id":"1 or 1=1","sc":1}""", 13)]
    [InlineData("""{"cmd":"swc","id":"ME","sc":0,"i":"9_9"}""", 11)]
    [InlineData("""{"cmd":"swc","id":"ME","sc":6}""", 11)]
    [InlineData("""{"cmd":"stm","id":"ME","sc":"1"}""", 11)]
    [InlineData("""{"cmd":"stt","id":"ME","sc":1.5}""", 11)]
    [InlineData("""{"cmd":"stt","id":"ME","sc":1e400}""", 11)]
    [InlineData("""{"cmd":"jwc","id":"ME","n":"Renamed","lg":5}""", 11)]
    [InlineData("""{"cmd":"jwc","id":"ME","n":"LONG","lg":1}""", 11)]
    [InlineData("""{"cmd":"fcc","id":"ME","i":"LONG"}""", 11)]
    [InlineData("""{"cmd":"fcc","id":"ME","sk":-1}""", 11)]
    [InlineData("""{"cmd":"scc","id":"ME","t":" "}""", 11)]
    [InlineData("""{"cmd":"scc","id":"ME","t":"123456789 123456789 123456789 123456789 123456789 1"}""", 11)]
    [InlineData("""{"cmd":"csc","id":"ME","sc":2147483647}""", 11)]
    [InlineData("""{"cmd":"cc","id":"ME","n":"ab","a":0,"des":"x","lv":20,"sc":20,"s":20}""", 11)]
    [InlineData("""{"cmd":"cc","id":"ME","n":"abc","a":0,"des":"","lv":20,"sc":20,"s":20}""", 11)]
    [InlineData("""{"cmd":"cc","id":"ME","n":"abc","a":0,"des":"x","lv":20,"sc":20,"s":25}""", 11)]
    [InlineData("""{"cmd":"cc","id":"ME","uN":"Renamed","n":"abc","a":0,"des":"x","lv":20,"sc":20,"s":20}""", 12)]
    [InlineData("""{"cmd":"ec","id":"ME","a":0,"cc":"USA","des":"x","lv":20}""", 11)]
    [InlineData("""{"command":"pushPrf","pjId":13,"id":"ME","sc":1}""", 11)]
    [InlineData("""{"command":"pushPrf","pjId":12,"id":"ME","name":"Renamed","sc":-1}""", 11)]
    [InlineData("""{"command":"readLdb","pjId":12,"id":"5"}""", 13)]
    [InlineData("""{"command":"sendInbox","pjId":12,"id":"ME","tId":"5","title":"","content":""}""", 11)]
    [InlineData("""{"command":"sendInbox","pjId":12,"id":"ME","tId":"ME","title":"","content":"","itsT":[1],"itsA":[9]}""", 13)]
    [InlineData("""{"command":"sendInbox","pjId":12,"id":"ME","tId":"ME","title":"","content":"","lkA":"https://x.test"}""", 13)]
    public async Task A_refused_command_changes_nothing(string body, int status)
    {
        // The sender leads a team and has joined the contests, so a command is refused for its bad
        // value and not because the player lacks a seat or a team.
        var me = (await NewTeam(1)).Members[0];
        await me.Do("jwc", new { lg = 1 });
        await me.Do("jtt");
        // Ten seconds later, a row written again with the current time would differ from the
        // stored one, even if its other values were the same.
        Clock.Advance(TimeSpan.FromSeconds(10));
        string before = Stored();

        bool isMakers = body.StartsWith("{\"command\"");
        // ME is replaced without adding quotes, so {"id":ME} sends a bare value where a string is
        // due, and "0ME" puts a zero before a real id. LONG becomes 101 characters.
        var (http, reply) =
            await Request("POST", isMakers ? MakerPath : ProductPath, body.Replace("ME", me.Id).Replace("LONG", new string('x', 101)));
        // HTTP says 200 even for a refusal; the status in the body tells the outcome.
        Assert.Equal((200, status), (http, reply.Number(isMakers ? "status" : "stt")));
        Assert.NotEmpty(isMakers ? reply["data"].Text("message") : reply.Text("msg"));
        // Several bodies carry the name "Renamed" beside one bad value. The name must not be
        // stored either, so all values have to be checked before the first write.
        Assert.Equal(before, Stored());
    }

    /// <summary>
    /// A browser sends the origin "null" for pages without one of their own, such as sandboxed
    /// frames, so that word must be refused like a foreign address.
    /// </summary>
    [Theory]
    [InlineData(ProductPath, "https://example.org")]
    [InlineData("/api/v1/auth/external-login", "null")]
    public async Task What_a_web_page_sends_is_refused(string path, string origin)
    {
        string before = Stored();
        using var request = new HttpRequestMessage(HttpMethod.Post, Host.Address + path)
        {
            // The only kinds of body that a page may send elsewhere without asking first are texts and forms.
            Content = new StringContent("""{"cmd":"gn","id":"a","provider":"device","externalId":"a","displayName":"N"}"""),
            Headers = { { "Origin", origin } },
        };
        using var reply = await Http.SendAsync(request);
        Assert.Equal((System.Net.HttpStatusCode.Forbidden, before), (reply.StatusCode, Stored()));
    }

    /// <summary>
    /// Spaces after "{}" are valid JSON, so length alone makes the difference: 65,536 bytes pass on
    /// ProductPath and 65,537 do not. At exactly 1 MiB the refresh request is read and fails with
    /// 400 for its missing token. The save gives 401 because the account's token is checked before
    /// the size.
    /// </summary>
    [Theory]
    [InlineData(ProductPath, 64 * 1024, 200)]
    [InlineData(ProductPath, 64 * 1024 + 1, 413)]
    [InlineData(MakerPath, 5_000_000, 413)]
    [InlineData("/api/v1/auth/refresh", 1024 * 1024, 400)]
    [InlineData("/api/v1/auth/refresh", 1024 * 1024 + 1, 413)]
    [InlineData("/api/v1/player/save", 1024 * 1024 + 1, 401)]
    public async Task Bodies_have_a_limit(string path, int length, int status) =>
        Assert.Equal(status, (await Request("POST", path, "{}".PadRight(length))).Status);

    [Fact]
    public async Task Bytes_that_are_no_text_and_endless_nesting_are_bad_values()
    {
        // The byte 0xFF never occurs in UTF-8, and here it stands inside the id.
        byte[] broken = [.. """{"cmd":"gn","id":"a"""u8, 0xFF, .. "\"}"u8];
        // 30,000 brackets stay below the limit of 64 KiB, so it is the parser that has to refuse
        // the depth.
        foreach (byte[] body in new[] { broken, Encoding.UTF8.GetBytes($"{{\"a\":{new string('[', 30_000)}") })
            Assert.Equal(11, (await Request("POST", ProductPath, body)).Body.Number("stt"));
    }

    /// <summary>
    /// The first client promises 100 bytes and sends one; the second sends a line that is no
    /// hexadecimal chunk length.
    /// </summary>
    [Theory]
    [InlineData("Content-Length: 100\r\n\r\n{")]
    [InlineData("Transfer-Encoding: chunked\r\n\r\nno length\r\n")]
    public async Task A_client_that_breaks_off_in_the_middle_is_no_failure_of_ours(string rest)
    {
        var address = new Uri(Host.Address);
        for (int i = 0; i < 20; i++)
        {
            // Lingering for zero seconds makes closing reset the connection instead of ending it
            // in order, so the server's reading breaks off with an error.
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { LingerState = new(enable: true, seconds: 0) };
            await socket.ConnectAsync(address.Host, address.Port);
            await socket.SendAsync(Encoding.ASCII.GetBytes($"POST {ProductPath} HTTP/1.1\r\nHost: x\r\n{rest}"));
            // A whole request after each broken one shows that the server still answers.
            await NewPlayer();
        }
        Assert.Empty(Failures);
    }

    [Fact]
    public async Task No_value_of_any_key_makes_a_command_fail()
    {
        var (id, team) = await NewTeam(2);
        // These values are the base for all commands together. Each body sent differs from it in
        // one key, so an odd value is not hidden behind a second one.
        var sound = new JsonObject
        {
            ["id"] = team[0].Id, ["tId"] = team[1].Id, ["cId"] = id, ["n"] = "Name", ["cc"] = "de", ["s"] = 20,
            ["i"] = "1_1_1_1_1_1_1", ["glb"] = false,
        };
        foreach (string key in "a ava sc lv lg vrs sk lm skip limit".Split(' ')) sound[key] = 1;
        foreach (string key in "d des t rId _id title content".Split(' ')) sound[key] = "text";
        // 25 keys with 7 odd values each give 175 bodies for a command, sent by four tasks side by
        // side in chunks of 50, 50, 50 and 25.
        string[] odd = ["null", "-1", "9223372036854775807", "2147483647", "\"\"", "\"'\\u0000;--\"", "[{}]"];

        // Those that end the sender's leading come last, so that the others get past their first check.
        var commands = CommandTable.Product().Keys.Concat(CommandTable.Maker(new(new(Folder, Failures.Enqueue))).Keys);
        // False sorts before true and the sort is stable, so these three move to the end and the
        // others keep their order.
        foreach (string command in commands.OrderBy(command => command is "kmc" or "clc" or "dc"))
            await Task.WhenAll(sound.SelectMany(pair => odd.Select(value =>
            {
                // The bodies are changed while others are being made, so each needs its own copy;
                // sound itself must stay as it is.
                var body = sound.DeepClone();
                body[pair.Key] = JsonNode.Parse(value);
                return body;
            })).Chunk(50).Select(async bodies =>
            {
                foreach (var body in bodies) await Send(null, command, body);
            }));
    }
}
