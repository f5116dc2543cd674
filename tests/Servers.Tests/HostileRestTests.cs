/*
 * Sends each listed REST request many times, first with bodies that no request may accept, then
 * with its sound body in which one member at a time carries a hostile value. A row gives the
 * request and the sound body, and the test puts the ids of a real clan, mate, game and cup into
 * it. The local Try compares what is stored before and after a call, so a refusal that changed
 * something fails the test just as a status of 500 does. At the end the usual reads run over
 * whatever was accepted.
 */
using System.Text;

namespace Tavolix.Servers.Tests;

/// <summary>Whatever a REST body holds, the servers do not fail, and what they refuse changes nothing.</summary>
public class HostileRestTests : TestServers
{
    /// <summary>
    /// Each entry is raw JSON text that is pasted in after a member's colon, so strings bring their
    /// own quotes. The numbers sit on the edges of int and long: 2147483648 is one too many for an
    /// int, -9223372036854775809 one too low for a long, and 1e400 is beyond a double.
    /// </summary>
    static readonly string[] hostileValues =
    [
        "null", "true", "-1", "-0", "0.5", "1e400", "2147483647", "2147483648", "9223372036854775807", "-9223372036854775809",
        "\"\"", "\" \"", "\"\\u0000\"", "\"'; drop table accounts; --\"", "\"%_\\\\{0}\"", "\"../../x\"", "\"\\u202e\\ud83d\\ude00\"", "\"\\udc00\"",
        $"\"{new string('x', 20_000)}\"", "[]", "[{}]", "{}", """{"a":1,"a":1e999}""",
        Nested(31), Nested(63), new string('[', 500) + new string(']', 500),
    ];

    /// <summary>
    /// Each of these must get a 400 from each request above the test, so add only what none of them
    /// could accept. "null", "7" and "[]" are valid JSON but no objects, and the pair 0xC0 0x80 is
    /// never valid UTF-8.
    /// </summary>
    static readonly byte[][] hostileBodies =
    [
        .. new[] { " ", "null", "7", "\"text\"", "[]", "{", "{}{}", "{'a':1}", "{\"a\":NaN}", "\uFEFF{}", "{\"\\ud800\":1}", "a=1&b=2" }
            .Select(Encoding.UTF8.GetBytes),
        [0], [0xFF, 0xFE, (byte)'{', 0], [.. "{\"data\":\""u8, 0xC0, 0x80, .. "\"}"u8],
    ];

    /// <summary>
    /// Nested(2) gives {"a":{"a":1}}. As a member's value it sits inside the body's own object, so
    /// Nested(63) makes 64 levels in all, the default limit of System.Text.Json.
    /// </summary>
    static string Nested(int depth) => string.Concat(Enumerable.Repeat("{\"a\":", depth)) + "1" + new string('}', depth);

    /// <summary>A sound body for each request that reads one. CLAN, MATE, GAME and CUP stand for ids that exist.</summary>
    [Theory]
    [InlineData("POST /auth/external-login", """{"provider":"device","externalId":"x","displayName":"N","mainAccessToken":null}""")]
    [InlineData("POST /auth/refresh", """{"refreshToken":"x"}""")]
    [InlineData("POST /player/save", """{"data":"x","version":"5","force":false}""")]
    [InlineData("PUT /player/profile", """{"displayName":"N","avatar":"a"}""")]
    [InlineData("POST /player/coins", """{"amount":1}""")]
    [InlineData("POST /player/gems", """{"amount":1}""")]
    [InlineData("POST /player/experience", """{"amount":1}""")]
    [InlineData("POST /player/score", """{"score":1,"won":true}""")]
    [InlineData("POST /leaderboard/update", """{"score":1,"type":"global","clanId":"CLAN"}""")]
    [InlineData("POST /game/start", """{"gameMode":"m","gameSettings":{}}""")]
    [InlineData("POST /game/submit-result", """{"gameId":"GAME","score":1,"duration":1,"gameData":{}}""", true)]
    [InlineData("POST /clan", """{"name":"N","description":"d","logo":"l","maxMembers":5,"isPrivate":false}""", true)]
    [InlineData("PUT /clan/CLAN", """{"name":"N","description":"d","logo":"l","maxMembers":5,"isPrivate":false}""")]
    [InlineData("POST /clan/join", """{"clanId":"CLAN"}""")]
    [InlineData("POST /clan/leave", """{"clanId":"CLAN"}""")]
    [InlineData("POST /clan/CLAN/kick", """{"userId":"MATE"}""")]
    [InlineData("POST /clan/CLAN/promote", """{"userId":"MATE","role":"member"}""")]
    [InlineData("POST /kings-cup/join", """{"lastScore":1,"metadata":{}}""", true)]
    [InlineData("POST /kings-cup/update-score", """{"instanceId":"CUP","score":1,"metadata":{}}""")]
    // Without a password, since a sound one is hashed slowly on purpose. The last two rows try the passwords themselves.
    [InlineData("POST /auth/register", """{"username":"u","email":"a@b","displayName":"N"}""")]
    [InlineData("POST /auth/login", """{"email":"a@b"}""")]
    [InlineData("POST /auth/login", """{"password":"p"}""", false, "\"email\":\"a@b\",")]
    [InlineData("POST /auth/change-password", """{"currentPassword":"p","newPassword":"q"}""")]
    public async Task No_body_makes_a_request_fail(string request, string sound, bool worksOnce = false, string fixedPart = "")
    {
        var (me, mate) = (await NewAccount(), await NewAccount());
        // The founder leads the clan, which the PUT, kick and promote rows need. The mate joins
        // below so that those rows have a member to name.
        string clan = (await me.Do("POST /clan", new { name = "Ours" })).Text("id");
        string cup = (await me.Do("POST /kings-cup/join")).Text("instanceId");
        await mate.Do("POST /clan/join", new { clanId = clan });

        // Members are kept as JSON text so that one can be swapped while the others stay sound. A
        // JSON null is a C# null in a JsonObject, hence the fallback, which mainAccessToken needs.
        var members = JsonNode.Parse(sound)!.AsObject().ToDictionary(pair => pair.Key, pair => pair.Value?.ToJsonString() ?? "null");
        // All of these are refused, so one sender will do even for a request that works only once.
        foreach (byte[] body in hostileBodies) Assert.Equal(400, await Try(me, body));
        foreach (string key in members.Keys)
            foreach (string value in hostileValues)
            {
                // What works once gets a new sender each time, or all but the first would end at "done already".
                var sender = worksOnce ? await NewAccount() : me;
                // A game takes a result only from its own player, so the account that will send
                // the body starts it.
                string game = sound.Contains("GAME") ? (await sender.Do("POST /game/start")).Text("id") : "";
                string body = string.Join(',', members.Select(pair => $"\"{pair.Key}\":{(pair.Key == key ? value : pair.Value)}"));
                // The fixed part brings its own comma: for the value -1 the second login row sends
                // {"email":"a@b","password":-1}. The words for ids are replaced last, in the
                // finished body.
                await Try(sender, $"{{{fixedPart}{body}}}".Replace("CLAN", clan).Replace("MATE", mate.Id).Replace("GAME", game).Replace("CUP", cup));
            }

        // What was accepted must not break those who read it.
        string[] reads = ["player/profile", "player/save", "clan/search", $"clan/{clan}/members", $"leaderboard?clanId={clan}", "kings-cup/stats"];
        foreach (string path in reads.Append($"kings-cup/leaderboard/{cup}")) await me.Do($"GET /{path}");

        // Returns the status for callers that expect a certain one. A status of 200 may change the
        // store, and any other must be below 500 and leave it as it was.
        async Task<int> Try(Account sender, object body)
        {
            // Read anew for each call, because an earlier accepted body may have changed the
            // store.
            string before = Stored();
            int status = await sender.Try(request.Replace("CLAN", clan), body);
            Assert.True(status < 500 && (status == 200 || before == Stored()), $"{status} for {body}\n{string.Join('\n', Failures)}");
            return status;
        }
    }
}
