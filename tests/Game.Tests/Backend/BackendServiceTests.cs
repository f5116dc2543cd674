/*
 * Plays the backend's operations against servers that run locally, so a test sees the server's
 * answer and the client's state together. Two tests feed the samples a script, whose commands are
 * parted by semicolons or lines and run in order, and read the results from the stage's log and
 * preferences. The third resolves the services itself and sends each call through Ask, which waits
 * for it and hands back its data. Later steps build on what earlier ones left on the servers, so
 * their order matters.
 */
using Tavolix.GameBackendModule;
using Tavolix.Stage;

namespace Tavolix.Backend;

/// <summary>Each service against the real servers, most of them through the samples.</summary>
public class BackendServiceTests
{
    [Fact]
    public void The_samples_play_a_game_and_keep_their_secrets_out_of_the_log()
    {
        using var servers = new LocalServers();
        using var stage = new GameStage(new() { Server = servers.Address });
        // The external login with g1 is refused and logs an error, which has to be announced
        // before the script runs.
        stage.ExpectError("Lỗi GPG external login: ");
        new BackendSamples(stage).Run("""
            ExampleRegister; ExampleLogout; ExampleLogin; ExampleExternalLoginDevice; ExampleExternalLoginGPG g1
            ExampleAddExperience; ExampleUpdateScore; AddCoins 5; AddGems 2; ExampleGetPlayerProfile
            ExampleUpsertMyPlayerSave; ExampleGetMyPlayerSave; ExampleStartGame; ExampleSubmitGameResult
            OnStartGameButtonClicked; OnGameEnded 900, 12.9; ExampleGetGlobalLeaderboard; ExampleCreateClan; ExampleSearchClans; Logout
            """);

        string log = string.Join('\n', stage.Logged);
        string[] lines =
        [
            "External login thành công! User: Test User", "Player Level: 1, Experience: 100, Coins: 5", "Tổng điểm: 1500", "Tổng gems: 2",
            "PlayerSave version: 17657928", "Rank của bạn: 1/1", "1. Test User - 900 điểm",
            "- My Awesome Clan: Clan tuyệt vời nhất! (1/30 thành viên)",
        ];
        // Contains looks for a part of the log, so the order of these lines is not checked and
        // more digits may follow the save's version.
        Assert.All(lines, line => Assert.Contains(line, log));
        Assert.DoesNotContain(BackendConfig.Instance.samplePassword, log);
        Assert.DoesNotContain(DeviceIdentity.Id, log);
    }

    [Fact]
    public void The_clan_sample_remembers_the_clan_that_it_joined_or_left()
    {
        using var servers = new LocalServers();
        // Two stages on one server give two players with separate preferences: Ann signs in by her
        // device and Bob by registering.
        using var annsStage = new GameStage(new() { Server = servers.Address });
        using var bobsStage = new GameStage(new() { Server = servers.Address });
        var (ann, bob) = (new BackendSamples(annsStage), new BackendSamples(bobsStage));
        ann.Run("ExampleExternalLoginDevice; CreateNewClan Fish & Chips, Hot, 5, false");
        string clan = ClanOf(annsStage);

        // The search text is a piece from the middle of the name Fish & Chips. Its ampersand must
        // be encoded, or the query would end there.
        bob.Run($"ExampleRegister; SearchClans h & C; JoinClan {clan}");
        Assert.Equal(clan, ClanOf(bobsStage));
        Assert.Contains("Tìm thấy 1 clan:", bobsStage.Logged);
        Assert.Contains("- Test User (member) - Contribution: 0", bobsStage.Logged);

        ann.Run($"PromoteMember {clan}, {UserOf(bobsStage)}, leader");
        // Bob can do this only because Ann has just made him leader. He removes her, raises the
        // limit and leaves last, so the log shows 1/9: one member left, and 9 in place of the 5
        // given at the start.
        bob.Run($"KickMember {clan}, {UserOf(annsStage)}; UpdateClanInfo {clan}, Mine, Now, 9, true; LeaveClan {clan}");
        Assert.Contains("- Members: 1/9", bobsStage.Logged);
        Assert.Equal("", ClanOf(bobsStage));

        static string ClanOf(GameStage stage) => stage.World.Preferences.GetText("player_clan_id");
        static string? UserOf(GameStage stage) => stage.World.Find<GameBackendContext>()!.Resolve<IGameBackendManager>().CurrentUser!.id;
    }

    [Fact]
    public void The_operations_that_no_sample_calls_agree_with_the_servers()
    {
        using var servers = new LocalServers();
        using var world = new EmptyWorld(servers.Clock);
        LaunchOptions.Current = servers.LaunchOptions;
        var (auth, players, cup) = (Get<IAuthService>(), Get<IPlayerService>(), new KingsCupService(Get<IApiClient>()));

        var login = Ask<AuthResponse>((ok, no) => auth.Register(new() { username = "ann", email = "a@b.test", password = "one" }, ok, no));
        Ask<object>((ok, no) => auth.ChangePassword(new() { currentPassword = "one", newPassword = "two" }, ok, no));
        string? renewed = Ask<AuthResponse>((ok, no) => auth.RefreshToken(new() { refreshToken = login.refreshToken }, ok, no)).accessToken;
        // A renewed token has to replace the old one both in memory and in the store on disk.
        Assert.Equal((renewed, renewed), (Get<IGameBackendManager>().AuthToken, new CredentialStore(world.Folder).Get("auth_token")));

        Ask<PlayerProfile>((ok, no) => players.UpdateProfile(new() { displayName = "Ann" }, ok, no));
        Assert.Equal(login.user!.id, Ask<PlayerProfile>(players.GetStats).userId);
        string now = $"{servers.Clock.GetUtcNow().ToUnixTimeSeconds()}";
        // A version that is missing, not a number, too big for a 64-bit integer or older than the
        // clock is replaced by the current second. The last one is ten times the current second,
        // thus ahead of the clock, and is kept. The variable now is read once, so the servers'
        // clock must stay within that second during the loop.
        foreach (var (given, sent) in new[] { (null, now), ("abc", now), ("5", now), ("99999999999999999999", now), (now + "0", now + "0") })
            Assert.Equal(sent, Ask<PlayerSave>((ok, no) => players.UpsertMyPlayerSave(new() { version = given }, ok, no)).version);

        var boards = Get<ILeaderboardService>();
        // The ampersand and the space show that the type is encoded in the address; unencoded, the
        // board asked for would not be the one written to.
        Ask<object>((ok, no) => boards.UpdateLeaderboard(new() { score = 3, type = "a&b c" }, ok, no));
        Assert.Equal("a&b c", Ask<LeaderboardEntry[]>((ok, no) => boards.GetTopPlayers("a&b c", 10, ok, no)).Single().type);

        var joined = Ask<KingsCupJoinResponse>((ok, no) => cup.Join(new() { metadata = new() { ["hat"] = "red" } }, ok, no));
        string id = joined.instanceId!;
        Assert.Equal(id, Ask<KingsCupInstance[]>(cup.GetInstances).Single().instanceId);
        Assert.Equal(1, Ask<KingsCupJoinResponse>((ok, no) => cup.GetInstance(id, ok, no)).currentPlayers);
        Ask<KingsCupScoreUpdateResponse>((ok, no) => cup.UpdateScore(new() { instanceId = id, score = 40, metadata = joined.metadata }, ok, no));
        var row = Ask<KingsCupLeaderboardResponse>((ok, no) => cup.GetLeaderboard(id, 0, 20, ok, no)).entries!.Single();
        Assert.Equal("Ann 40 red", $"{row.user_data!["displayName"]} {row.score} {row.metadata!["hat"]}");
        // The board has a single entry, so a request that starts beyond it gives an empty list and
        // not an error.
        Assert.Empty(Ask<KingsCupLeaderboardResponse>((ok, no) => cup.GetLeaderboard(id, 2, 1, ok, no)).entries!);
        Assert.Equal(1, Ask<GenericAcknowledge>((ok, no) => cup.ResetInstance(id, ok, no)).affected);
        Assert.Equal(0, Ask<KingsCupRankResponse>((ok, no) => cup.GetMyRank(id, ok, no)).score);
        Assert.True(Ask<KingsCupCompleteResponse>(cup.CompleteCurrent).completed);
        // The reset put the score in the instance back to 0, but the best score of 40 outlives it.
        Assert.Equal(40, Ask<KingsCupStats>(cup.GetMyStats).bestScore);

        var setup = GameBackendSetup.Instance;
        setup.allowInsecureConnection = true;
        world.Finish(setup.TestServerConnection());
        Assert.Contains("Server connection successful! Response: 200", world.Logged);
        setup.ReinitializeWithNewURL();
        // The manager is resolved anew here, after the services were rebuilt, and the login from
        // the start of the test is gone.
        Assert.False(Get<IGameBackendManager>().IsAuthenticated);

        T Get<T>() where T : notnull => world.Finish(GameBackendSetup.Resolve<T>());

        // The call must end in the success callback. The error callback fails the test with the
        // server's message, and if neither runs, reply is still null and the next use of it
        // throws.
        T Ask<T>(Func<OnReply<T>, OnError, Task> call)
        {
            ApiResponse<T>? reply = null;
            world.Finish(call(answer => reply = answer, error => Assert.Fail(error.message)));
            Assert.True(reply!.success);
            return reply.data!;
        }
    }
}
