/*
 * Checks accounts over REST: signing in by device or password, the life of tokens, saves and
 * counters. Stranger sends without a token, while SignedIn turns a login reply into an Account
 * that sends its token along. Do demands success and returns the data, and Try returns just the
 * HTTP status, so refusals are tested with Try. Time passes only when a test advances Clock, which
 * lets the limits be tested to the second.
 */
namespace Tavolix.Servers.Tests;

public class AccountTests : TestServers
{
    const string ExternalLogin = "POST /auth/external-login";

    /// <summary>
    /// One object serves for both registering and logging in, so the login request carries more
    /// fields than it needs.
    /// </summary>
    static readonly object ann = new { username = "Ann", email = "ann@x.test", password = "first-word", displayName = "Annie" };

    static object Device(string id, string? main = null) => new { provider = "device", externalId = id, displayName = "Me", mainAccessToken = main };

    /// <summary>
    /// The data contains a line break and the version, so a save that was reformatted or mixed up
    /// with another one is noticed when it is read back.
    /// </summary>
    static object Save(string version, bool force = false) => new { data = $"{{\n\"at\": {version}}}", version, force };

    [Fact]
    public async Task A_device_has_one_account_and_may_link_another_device_to_it()
    {
        // Eight first logins of the same device run at once. Looking for the account and creating
        // it must act as one step, or the replies would carry different ids.
        var logins = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Stranger.Do(ExternalLogin, Device("first-device"))));
        var me = SignedIn(logins[0]);
        Assert.All(logins, login => Assert.Equal(me.Id, SignedIn(login).Id));
        // The token of the first account ties the second device to it, so the reply has the same
        // id and no new account.
        Assert.Equal(me.Id, SignedIn(await Stranger.Do(ExternalLogin, Device("second-device", me.Token))).Id);

        // The second device already belongs to the first account, so another account's token
        // cannot take it over and gets 409.
        Assert.Equal(409, await Stranger.Try(ExternalLogin, Device("second-device", (await NewAccount()).Token)));
        Assert.Equal((400, 401), (await Stranger.Try(ExternalLogin, Device("")), await Stranger.Try(ExternalLogin, Device("third", "no-token"))));
        Assert.Equal(401, await Stranger.Try(ExternalLogin, new { provider = "gpg", externalId = "first-device", proof = "x" }));
        foreach (string secret in new[] { "first-device", me.Token!, logins[0].Text("refreshToken") }) Assert.DoesNotContain(secret, OnDisk());
    }

    [Fact]
    public async Task Tokens_outlive_a_restart_and_last_30_days_and_a_refresh_token_works_once_within_90()
    {
        // Two logins give two independent refresh tokens: the first is used up in the race below,
        // the second stays unused until its time is over.
        var (login, later) = (await Stranger.Do(ExternalLogin, Device("d")), await Stranger.Do(ExternalLogin, Device("d")));
        await Restart();
        // One second short of 30 days the token still works; at exactly 30 days it is refused.
        Clock.Advance(TimeSpan.FromDays(30) - TimeSpan.FromSeconds(1));
        Assert.Equal(200, await SignedIn(login).Try("GET /player/profile"));
        Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(401, await SignedIn(login).Try("GET /player/profile"));

        // The access token has run out by now, but its refresh token has not. Of eight uses at
        // once one wins and seven get 401.
        Assert.Equal("200:1 401:7",
            await Race(Enumerable.Range(0, 8).Select(_ => Stranger.Try("POST /auth/refresh", new { refreshToken = login["refreshToken"] }))));
        // 30 and 60 days make exactly 90, the first moment at which the unused refresh token is
        // refused.
        Clock.Advance(TimeSpan.FromDays(60));
        Assert.Equal(401, await Stranger.Try("POST /auth/refresh", new { refreshToken = later["refreshToken"] }));
    }

    [Fact]
    public async Task A_new_password_ends_the_old_one_and_the_other_tokens()
    {
        var other = await Stranger.Do("POST /auth/register", ann);
        // The user name is new, so the conflict comes from the e-mail address, which is compared
        // without regard to case.
        Assert.Equal(409, await Stranger.Try("POST /auth/register", new { username = "Bob", email = "ANN@x.test", password = "x" }));
        var me = SignedIn(await Stranger.Do("POST /auth/login", ann));
        Assert.Equal(401, await me.Try("POST /auth/change-password", new { currentPassword = "wrong", newPassword = "second-word" }));
        await me.Do("POST /auth/change-password", new { currentPassword = "first-word", newPassword = "second-word" });

        // The token that asked for the change goes on working; the one from the registration ends,
        // together with its refresh token.
        Assert.Equal((200, 401), (await me.Try("GET /player/stats"), await SignedIn(other).Try("GET /player/stats")));
        Assert.Equal((401, 401),
            (await Stranger.Try("POST /auth/login", ann), await Stranger.Try("POST /auth/refresh", new { refreshToken = other["refreshToken"] })));
        Assert.Equal("Annie",
            (await Stranger.Do("POST /auth/login", new { email = "ann@x.test", password = "second-word" }))["user"].Text("displayName"));
        // Both passwords end in "-word", so one search covers the old and the new.
        Assert.DoesNotContain("-word", OnDisk());
    }

    [Theory]
    [InlineData("GET /player/save", 200)]
    [InlineData("POST /player/save", 400)]
    [InlineData("POST /auth/change-password", 400)]
    [InlineData("DELETE /player/somebody", 403)]
    [InlineData("DELETE /player/", 404)]
    [InlineData("GET /clan/a%2Fb/members", 404)]
    [InlineData("GET /leaderboard?limit=-1", 400)]
    [InlineData("GET /nothing.here", 404)]
    public async Task The_token_is_checked_before_anything_else(string request, int withToken) =>
        Assert.Equal((401, withToken), (await Stranger.Try(request), await (await NewAccount()).Try(request)));

    [Theory]
    [InlineData("1020260301000000", false, 200)]
    [InlineData("1120250101000000", false, 200)]
    [InlineData("920260401000000", false, 409)]
    [InlineData("920260401000000", true, 200)]
    [InlineData("9223372036854775808", true, 400)]
    [InlineData("1.5", true, 400)]
    public async Task Saves_compare_their_versions_as_numbers(string version, bool force, int status)
    {
        // The stored version has 16 digits and 920260401000000 has 15. As text the latter would be
        // greater, since 9 comes after 1; as a number it is older and needs force. Force does not
        // help a value that is no 64-bit whole number, such as 9223372036854775808, one above the
        // maximum.
        const string stored = "1020260301000000";
        var me = await NewAccount();
        await me.Do("POST /player/save", Save(stored));
        Assert.Equal(status, await me.Try("POST /player/save", Save(version, force)));

        string kept = status == 200 ? version : stored;
        var slot = await me.Do("GET /player/save");
        Assert.Equal((me.Id, $"{{\n\"at\": {kept}}}", kept), (slot.Text("playerId"), slot.Text("data"), slot.Text("version")));
    }

    [Fact]
    public async Task Counters_add_up_within_32_bits_and_only_their_owner_reads_or_deletes_them_and_the_save()
    {
        var (me, other) = (await NewAccount(), await NewAccount());
        await me.Do("POST /player/save", Save("5"));
        // Ten additions of 3 at once must give 30; a lost update would leave less.
        await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => me.Do("POST /player/coins", new { amount = 3 })));
        await me.Do("POST /player/gems", new { amount = 2 });
        await me.Do("POST /player/score", new { score = 70, won = true });
        await me.Do("POST /player/score", new { score = 5, won = false });
        // This goes past Account, which would put /api/v1 in front, so it shows that the short
        // path works too.
        await Request("POST", "/player/experience", new { amount = 2000 }, me.Token);
        // With 30 coins there already, int.MaxValue more would overflow. The 30 in the statistics
        // below shows that neither refusal changed the balance.
        Assert.Equal((400, 400),
            (await me.Try("POST /player/coins", new { amount = -1 }), await me.Try("POST /player/coins", new { amount = int.MaxValue })));

        const string counters = "level experience coins gems totalScore gamesPlayed gamesWon";
        Assert.Equal((403, ""), (await other.Try($"DELETE /player/{me.Id}"), (await other.Do("GET /player/save")).Text("data")));
        Assert.Equal("3 2000 30 2 75 2 1", (await me.Do("GET /player/stats")).Pick(counters));
        await me.Do($"DELETE /player/{me.Id}");
        // Deleting puts the counters back to level 1 and zeros and empties the save, but the
        // account's token is still accepted.
        Assert.Equal(("1 0 0 0 0 0 0", ""), ((await me.Do("GET /player/profile")).Pick(counters), (await me.Do("GET /player/save")).Text("data")));
    }
}
