/*
 * Runs whole games against local servers and checks what ends up in the cloud save, on the device
 * and on a second device. Each test opens LocalServers, launches one or two runs and drives them
 * with scripted taps; Press waits for the words that the game shows, and CloudLevel reads the
 * stored copy back. The runs share static entry points such as UserDataManager.Instance and
 * SaveSummary.OfDevice, which answer for the current world, so enter a run's world before touching
 * its state directly. The servers are declared first and so are disposed last, after the runs that
 * talk to them.
 */
using System.Text;
using System.Text.Json.Nodes;
using Tavolix.GameBackendModule;
using static Tavolix.Backend.CloudRun;

namespace Tavolix.Backend;

public class CloudSaveTests
{
    /// <summary>
    /// Looked up on each use rather than kept, so that it follows a change of world between two
    /// runs.
    /// </summary>
    static UserDataManager Cloud => UserDataManager.Instance;

    [Fact]
    public void Progress_follows_the_device_file_into_an_empty_folder_and_no_secret_is_left_about()
    {
        using var servers = new LocalServers();
        using var first = Launch(servers, level: 7);
        first.Play("tap BtnPlay; wait 4; win");
        Assert.Equal(8, CloudLevel(first));   // by the win alone
        // Noted before the reward is claimed, so that the next check can tell that the coins have
        // really come in.
        int coins = SaveSummary.OfDevice.Coins;
        first.Play("until ModalRateGame; tap CloseBtn; until BtnNext; tap BtnNext; wait 1");
        // No button has been pressed yet: Same means that the coins reached the cloud by
        // themselves, as the win did.
        Assert.Equal((CloudOutcome.Same, true), (first.Finish(Cloud.Download(false, false)), SaveSummary.OfDevice.Coins > coins));
        first.Play("restart");
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, 123);
        Press(first, "SaveDataBtn", "Saved in the cloud!");
        // Read before the second run starts, because SaveSummary.OfDevice and the profile then
        // speak for that run's world.
        var (saved, streak) = (SaveSummary.OfDevice, UserProfileDataSave.Instance.WinStreak.Value);
        string[] secrets = [DeviceIdentity.Id, Token(first)];

        // Only the device file is copied. The second game therefore has the first one's identity
        // but no progress, which makes it offer a choice between Level 1 and Level 8.
        using var second = Launch(servers, deviceOf: first);
        second.Play($"until ModalSyncData; wait 1; expect Level 1; expect Level 8; expect {saved.Coins}; expect 2025-12-15");
        var fresh = SaveSummary.OfDevice;
        second.Play("tap LocalButton; absent ModalSyncData");
        // Keeping the local save changes neither side: the device is as it was and the copy still
        // has level 8, not 1.
        Assert.Equal((fresh, 8), (SaveSummary.OfDevice, CloudLevel(second)));

        // The choice comes back after a restart, since the two saves still differ. The Escape
        // between the two taps must not get round the restart that the cloud's save needs.
        second.Play("restart; until ModalSyncData; wait 1; tap CloudButton; key Escape; tap RestartButton");
        Assert.True(second.World.WantsToQuit);
        second.Play("restart");
        DismissOffers(second);
        second.Play("expect Level 8");
        // The summary alone would not show a lost streak, so that is compared as well.
        Assert.Equal((saved, streak), (SaveSummary.OfDevice, UserProfileDataSave.Instance.WinStreak.Value));
        Assert.Equal(DeviceIdentity.Id, UserProfileDataSave.Instance.PlayerID);
        Press(second, "SyncDataBtn", "up to date");

        // Everything that someone could read afterwards: both logs, the servers' files and the
        // first device's files, but not the device file, where the identity belongs.
        string readable = string.Concat(first.Logged.Concat(second.Logged)) + Files(servers.Folder) + Files(first.Folder);
        Assert.All(secrets.Append(Token(second)), secret => Assert.DoesNotContain(secret, readable));
        // Shows that the files were really read and do hold saves; otherwise the search for
        // secrets would pass on empty text. The next check then keeps the saves' content out of
        // the logs.
        Assert.Contains("resourcedata", readable);
        Assert.DoesNotContain("resourcedata", string.Concat(first.Logged.Concat(second.Logged)));
    }

    [Fact]
    public void A_win_whose_upload_got_lost_reaches_the_cloud_when_its_coins_are_paid()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        // Device and cloud start out equal, so that a difference at the end can only come from the
        // win or its coins.
        Press(run, "SyncDataBtn", "up to date");
        run.Play("key Escape; tap BtnPlay; wait 4");
        // The servers are away just for the win. They are back before the reward is claimed, which
        // is the only later occasion to upload, and it has to carry the win too.
        servers.Stop();
        run.Play("win");
        servers.Resume();
        run.Play("until ModalRateGame; tap CloseBtn; until BtnNext; tap BtnNext; wait 1");
        Assert.Equal(CloudOutcome.Same, run.Finish(Cloud.Download(false, false)));
    }

    [Fact]
    public void Only_Save_replaces_a_copy_that_is_further_and_only_one_that_it_knows_of()
    {
        using var servers = new LocalServers();
        using var behind = Launch(servers, level: 9);
        Press(behind, "SyncDataBtn", "no save in the cloud");
        // A purchase uploads by itself, which the next line shows: there was no copy before, and
        // now there is one of level 9.
        Buy(behind);
        Assert.Equal(9, CloudLevel(behind));

        // As text, this version would be the lower one.
        using var ahead = Launch(servers, level: 10, deviceOf: behind);
        // Both runs use one identity and so one copy. This purchase puts 10 in the place of 9; the
        // purchase of the one behind, at level 9, must then leave the 10 alone.
        Buy(ahead);
        Buy(behind);
        Assert.Equal(10, CloudLevel(ahead));
        // Even the button refuses at first, because this run has not yet seen the copy with level
        // 10.
        Press(behind, "SaveDataBtn", "the cloud has a newer save");

        // Sync shows the other copy and Escape declines it. From then on the run knows what it
        // would replace, so the same button now puts 9 over 10.
        Press(behind, "SyncDataBtn", "ModalSyncData");
        behind.Play("wait 1; key Escape");
        Press(behind, "SaveDataBtn", "Saved in the cloud!");
        Assert.Equal(9, CloudLevel(ahead));

        // Pays through a store that accepts the purchase. The world is entered first, because the
        // store and the purchase controller are reached statically, and the second at the end
        // gives the purchase time to be dealt with.
        static void Buy(GameRun run)
        {
            run.World.Enter();
            InGameIAPController.Store = new ShopTests.Store(isPaid: true);
            InGameIAPController.Instance.OnBuyIAP("coin1", static () => { }, null);
            run.Hand.Seconds(1);
        }
    }

    [Fact]
    public void Save_goes_through_although_the_clock_was_ahead_at_the_last_one()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        // The first save is made with the clock 60 days ahead and the second after it was turned
        // back. By time alone the second would look like the older one and be turned down.
        servers.Clock.Turned = TimeSpan.FromDays(60);
        run.Play("restart");
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        servers.Clock.Turned = default;
        run.Play("restart");
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, 123);
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        Press(run, "SyncDataBtn", "up to date");
    }

    [Fact]
    public void A_launch_without_servers_plays_and_saves_once_they_are_back()
    {
        using var servers = new LocalServers();
        servers.Stop();
        using var run = Launch(servers, level: 8);
        // The launch had no servers to log in to. The failed attempt must not spoil the run, as
        // the next one has to succeed without a restart.
        Press(run, "SaveDataBtn", "out of reach");
        servers.Resume();
        Press(run, "SaveDataBtn", "Saved in the cloud!");
    }

    [Fact]
    public void A_game_that_is_left_open_saves_after_its_login_has_expired()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        // Moves the run to an account other than the device's own, so that a renewed login with
        // the wrong identity would show.
        run.Finish(AuthManager.Instance.ExternalLogin(new() { provider = "device", externalId = "another-device", displayName = "Ann" }));
        string account = Cloud.GetPlayerIdForDelete();
        // 31 days, given in hours: 744. The save that follows has to log in again unasked, and the
        // comparison of the accounts shows that it came back to the same one.
        run.Play($"skip {31 * 24}");
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        Assert.Equal((account, 8), (Cloud.GetPlayerIdForDelete(), CloudLevel(run)));
    }

    [Fact]
    public void A_copy_from_which_the_device_has_gone_on_is_no_second_save()
    {
        using var servers = new LocalServers();
        using var first = Launch(servers, level: 8);
        Press(first, "SaveDataBtn", "Saved in the cloud!");
        // The device moves on from its own copy while the upload fails. After the restart, Sync
        // must see that the copy is merely an earlier state of this save and upload without
        // asking.
        WinPrize();
        servers.Stop();
        Press(first, "SaveDataBtn", "out of reach");
        servers.Resume();
        first.Play("restart");
        Press(first, "SyncDataBtn", "Saved in the cloud!");
        Press(first, "SyncDataBtn", "up to date");

        using var second = Launch(servers, deviceOf: first);
        second.Play("until ModalSyncData; wait 1; tap CloudButton; tap RestartButton; restart");
        // The second device has taken over the copy and goes on from there, so it may replace it
        // without a question.
        WinPrize();
        servers.Clock.Passed += TimeSpan.FromMinutes(1);
        Press(second, "SyncDataBtn", "Saved in the cloud!");
        first.World.Enter();
        // The first device still builds on the copy before that one. Neither save contains the
        // other now, so the player has to choose.
        Press(first, "SyncDataBtn", "ModalSyncData");

        // Whoever has lost progress needs even their own copy.
        second.World.Enter();
        // The copy is this device's own last one, but it has level 8 and the device now only 7;
        // uploading would lose that level for good.
        UserProfileDataSave.Instance.Level.Value = 7;
        Press(second, "SyncDataBtn", "ModalSyncData");

        static void WinPrize() => PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, 123);
    }

    [Fact]
    public void Premium_comes_along_to_another_device_for_the_season_that_was_paid()
    {
        using var servers = new LocalServers();
        using var first = Launch(servers, level: 20);
        first.Play("tap BattlePassBtn; wait 1; tap Get Premium; tap btnBuy; tap BtnBuy; wait 2");

        using var second = Launch(servers, deviceOf: first);
        second.Play("until ModalSyncData; wait 1; tap CloudButton; tap RestartButton; restart");
        DismissOffers(second);
        // The pass was bought on the first device only, so the missing offer to buy must come from
        // the copy.
        second.Play("tap BattlePassBtn; wait 1; absent Get Premium; key Escape");
        // 28 days, given in hours: 672. By then another season runs, and the offer is expected
        // again.
        second.Play($"skip {28 * 24}; restart");
        DismissOffers(second);
        second.Play("tap BattlePassBtn; wait 1; expect Get Premium");
    }

    [Fact]
    public void A_login_with_another_identity_takes_the_progress_along_and_its_token_outlives_the_run()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        Assert.Null(CloudLevel(run));
        run.Finish(AuthManager.Instance.ExternalLogin(new() { provider = "device", externalId = "another-device", displayName = "Ann" }));
        // No button was pressed after the login, so it was the login that uploaded the device's
        // progress.
        Assert.Equal(8, CloudLevel(run));

        string token = Token(run);
        // Replaces the backend as a new start would. The new manager knows no login until
        // Initialize, and the equal token then shows that the old login was taken up again instead
        // of a new one made.
        GameBackendSetup.Instance.ReinitializeWithNewURL();
        var manager = run.Finish(GameBackendSetup.Resolve<IGameBackendManager>());
        Assert.False(manager.IsAuthenticated);
        manager.Initialize();
        Assert.Equal((8, token), (CloudLevel(run), manager.AuthToken));
    }

    [Fact]
    public void Another_account_reads_and_deletes_nothing_of_ours_but_a_developer_deletes_their_own()
    {
        using var servers = new LocalServers();
        using var ours = Launch(servers, level: 8, developer: true);
        Press(ours, "SaveDataBtn", "Saved in the cloud!");
        string id = Cloud.GetPlayerIdForDelete();

        using var other = Launch(servers, level: 8);
        // Launched without deviceOf, this run has an identity of its own, and the copy saved above
        // must not be visible to it.
        Assert.Null(CloudLevel(other));
        int status = 0;
        // Goes to the service directly, past any button, so that the refusal has to come from the
        // server. The status stays 0 if no error is reported, which would fail the comparison with
        // 403.
        other.Finish(other.Finish(GameBackendSetup.Resolve<IPlayerService>()).DeletePlayer(id, null, error => status = error.statusCode));
        Assert.Equal((403, 8), (status, CloudLevel(ours)));

        ours.Play("tap Developer; wait 1; tap Delete on server; until Deleted on the server");
        Assert.Null(CloudLevel(ours));
    }

    /// <summary>A path into a sound document and what stands there instead; without a path, the whole text.</summary>
    static readonly (string Path, string? Json)[] damage =
    [
        ("", " "), ("", "{"), ("", "[]"), ("", "null"), ("", "{}"), ("", """{"userdata":{},"resourcedata":{}}"""), ("", new string('[', 9000)),
        ("", """{"userdata":{"Level":2,"Level":3},"resourcedata":{"Resources":[]}}"""),
        ("", """{"userdata":{"Level":2,"UserName":"\ud800"},"resourcedata":{"Resources":[]}}"""),
        ("userdata", null), ("resourcedata", null), ("userdata", "7"), ("profiledata", "\"text\""), ("effectnamedata", "[]"),
        ("userdata/Level", null), ("userdata/Level", "-3"), ("userdata/Level", "2147483647"), ("userdata/Level", "\"9\""),
        ("userdata/WinStreak", "-1"), ("userdata/UserName", $"\"{new string('x', 5000)}\""),
        ("resourcedata/Resources", "[null]"), ("resourcedata/Resources", """[{"Type":1,"SpecificType":1,"Value":-5}]"""),
        ("resourcedata/Resources", """[{"Type":1,"SpecificType":1,"Value":1e39}]"""), ("resourcedata/PackageConditions", "[null]"),
        ("profiledata/FrameDatas", "[null]"), ("effectnamedata/EffectNameDataSaveDetails", "{}"),
    ];

    [Fact]
    public void A_damaged_empty_or_hostile_copy_is_not_offered_and_changes_nothing()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        // Refusing a copy logs this error. It is announced here so that it does not count against
        // the run.
        run.ExpectError("the device's save stays as it is");
        var players = run.Finish(GameBackendSetup.Resolve<IPlayerService>());
        // Both the state that must survive each round and the sound document from which the
        // damaged ones are made.
        string before = Cloud.GetUserData()!;

        foreach (var (path, json) in damage)
        {
            string document = path == "" ? json! : Changed(path, json);
            // Uploaded through the service, since the game itself would not write such a save;
            // each round replaces the copy of the round before.
            run.Finish(players.UpsertMyPlayerSave(new() { data = document, force = true }, null, null));
            var outcome = run.Finish(Cloud.Download(true, false));
            // Only the blank text counts as no copy. The empty object and the word null are
            // damage, just like a broken document.
            Assert.True(outcome == (document == " " ? CloudOutcome.NoCopy : CloudOutcome.Damaged), $"{path} {json}: {outcome}");
            // Loads the text directly as well, because the loader has to refuse it by itself and
            // not rely on the check at the download.
            Assert.False(run.Finish(Cloud.LoadDataFromJson(document)));
            Assert.Equal(before, Cloud.GetUserData());
        }
        // The last document of the list is still in the cloud: the button reports it and offers no
        // choice.
        Press(run, "SyncDataBtn", "cannot be read");
        run.Play("absent ModalSyncData");

        // The device's own save with another name and one more avatar, which a restore in parts would let through.
        string Changed(string path, string? json)
        {
            // Parsed anew on each call, so that the damage of one round does not reach the next.
            var document = JsonNode.Parse(before)!;
            document["userdata"]!["UserName"] = "Intruder";
            document["profiledata"]!["AvatarDatas"]![11]!["IsUnlocked"] = true;
            // The last key is set in what the keys before it lead to. For "userdata/Level" that is
            // Level within userdata; for "userdata" alone it is the document itself. A null keeps
            // the key and gives it the JSON value null.
            string[] keys = path.Split('/');
            (keys.Length == 1 ? document : document[keys[0]]!)[keys[^1]] = json is null ? null : JsonNode.Parse(json);
            return document.ToJsonString();
        }
    }

    [Fact]
    public void Save_replaces_a_copy_that_cannot_be_read_and_never_makes_one()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 8);
        var players = run.Finish(GameBackendSetup.Resolve<IPlayerService>());
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        // Once with the damage already reported by Sync and once with Save meeting it unprepared;
        // both times Save must replace it.
        foreach (bool isKnown in new[] { true, false })
        {
            run.Finish(players.UpsertMyPlayerSave(new() { data = "{", version = "9920251215000000", force = true }, null, null));
            if (isKnown) Press(run, "SyncDataBtn", "cannot be read");
            Press(run, "SaveDataBtn", "Saved in the cloud!");
            Assert.Equal(8, CloudLevel(run));
        }

        run.ExpectError("Failed to get user data");
        // A level out of range makes the save fail before anything is sent, so the cloud keeps its
        // 8.
        UserProfileDataSave.Instance.Level.Value = 1_000_000;
        Press(run, "SaveDataBtn", "Not saved");
        Assert.Equal(8, CloudLevel(run));

        UserProfileDataSave.Instance.Level.Value = 9;
        // A name of 101 characters is no reason to refuse a save, unlike the one of 5000 in the
        // list of damage.
        UserProfileDataSave.Instance.UserName.Value = new string('x', 101);
        Press(run, "SaveDataBtn", "Saved in the cloud!");
        Assert.Equal(9, CloudLevel(run));
    }

    /// <summary>
    /// Downloads the run's copy and returns its level, or null if there is none. An unreachable
    /// server fails the test, so that an outage is not mistaken for a missing copy.
    /// </summary>
    static int? CloudLevel(GameRun run)
    {
        run.World.Enter();
        var outcome = run.Finish(Cloud.Download(false, false));
        Assert.NotEqual(CloudOutcome.Unreachable, outcome);
        return outcome == CloudOutcome.NoCopy ? null : Cloud.dataUserFromServer!.Level.Value;
    }

    /// <summary>
    /// Needs a run that is logged in: the exclamation mark checks nothing, and without a login the
    /// result may be null.
    /// </summary>
    static string Token(GameRun run) => run.Finish(GameBackendSetup.Resolve<IGameBackendManager>()).AuthToken!;

    /// <summary>
    /// Joins the files directly in this folder into one text. Latin-1 gives each byte a character,
    /// so that plain text can be found in binary files too, and the sharing mode lets files be read
    /// that the servers or the game still hold open for writing.
    /// </summary>
    static string Files(string folder) => string.Concat(Directory.GetFiles(folder).Where(file => Path.GetFileName(file) != DeviceIdentity.FileName)
        .Select(file =>
        {
            using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), Encoding.Latin1);
            return reader.ReadToEnd();
        }));
}
