/*
 * Checks how a player gets an id from the server and how their save and the server's copy are kept
 * from damaging each other. The scripted server records the commands it hears: gn registers, lg
 * fetches the copy and sg stores one. Launch starts the game, runs the given setup early enough to
 * affect the first requests, and when called again starts it anew on the same save. Replies
 * replaces the answer to a command, so it has to be set before the launch or request that it
 * should meet.
 */
namespace Tavolix.Server;

public class IdentityTests
{
    static UserProfileManager Manager => UserProfileManager.Ins;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    [Fact]
    public void A_new_player_registers_without_telling_the_devices_secret_keeps_their_progress_and_says_nothing_at_the_next_launch()
    {
        using var server = new ScriptedServer().Launch(() => Profile.Level.Value = 30);
        string secret = DeviceIdentity.Id, name = Profile.UserName;
        Assert.Equal("gn lg sg", server.Commands);
        // Registration sends the fingerprint in place of the secret id, and no other request body
        // may contain the secret either.
        Assert.Equal($$"""{"cmd":"gn","id":"{{DeviceIdentity.Fingerprint}}"}""", server.Bodies("gn")[0]);
        Assert.All(server.Heard, request => Assert.DoesNotContain(secret, request.Body));
        // At most 14 letters and 2 digits, so a generated name never exceeds the 16 characters
        // that an adopted name may have.
        Assert.Matches("^[A-Za-z]{6,14}[0-9]{2}$", name);
        Assert.StartsWith(
            $$"""{"cmd":"sg","id":"77","d":"{\"level\":30,\"avatar\":0,\"avatarFrame\":0,\"name\":\"{{name}}\",""", server.Bodies("sg")[0]);
        Assert.EndsWith("""
            "pl":0,"aV":10,"vrs":0}
            """, server.Bodies("sg")[0]);

        int told = 0;
        server.Launch(() => Manager.onInitialized += () => told++);
        // The second launch hears no commands at all, yet listeners are told once. versionSave is
        // 1 because the first push went out with 0 and then counted up.
        Assert.Equal(("", 1, true, "77", 1, secret),
            (server.Commands, told, Manager.Initialized, Profile.ServerId, Profile.versionSave, DeviceIdentity.Id));
    }

    [Fact]
    public void The_devices_secret_is_for_its_owners_eyes_and_a_damaged_one_is_set_aside()
    {
        using var world = new EmptyWorld();
        string path = Path.Combine(world.World.DataFolder, DeviceIdentity.FileName);
        // Written before the id is first read, so that reading it meets the damaged file. The id
        // is then made anew, and the old content is kept beside it.
        File.WriteAllText(path, "cut sho");
        Assert.Matches("^[0-9a-f]{64}$", DeviceIdentity.Id);
        Assert.Equal((DeviceIdentity.Id, "cut sho"), (File.ReadAllText(path), File.ReadAllText(path + ".damaged")));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    [Theory]
    [InlineData(ScriptedServer.Broken)]
    [InlineData("<html>")]
    [InlineData("""{"stt":11}""")]
    [InlineData("""{"stt":0,"d":{"nId":0}}""")]
    public void After_a_failed_registration_nothing_starts(string reply)
    {
        using var server = new ScriptedServer { Replies = { ["gn"] = reply } }.Launch();
        // Neither an unreadable answer, an error status nor the id 0 counts as registered: no id
        // is saved and the copy is not even asked for.
        Assert.Equal((false, "", "health gn"), (Manager.Initialized, Profile.ServerId, string.Join(' ', server.Heard.Select(it => it.Command))));
    }

    [Theory]
    [InlineData(ScriptedServer.Broken, 1)]
    [InlineData("""{"stt":"13"}""", 1)]
    [InlineData("{}", 1)]
    [InlineData("nonsense", 1)]
    [InlineData("""{"stt":"0","d":{"d":"\ud800"}}""", 1)]
    [InlineData("", 0)]
    public void Without_a_clear_answer_the_servers_copy_is_never_overwritten(string reply, int timesTold)
    {
        // Registration succeeds here and only the answer to lg is bad. One row holds a lone
        // surrogate, which is valid as a JSON escape but not as text.
        int told = 0, refused = 0;
        using var server = new ScriptedServer { Replies = { ["lg"] = reply } }.Launch(() => Manager.onInitialized += () => told++);
        // The push must be refused through onFail and send no sg, because the game cannot know
        // what it would overwrite.
        Manager.PushSaveData(onFail: () => refused++);
        server.Run.Frames(3);
        Assert.Equal(("gn lg", true, timesTold, 1), (server.Commands, Manager.Initialized, told, refused));
    }

    [Fact]
    public void Of_the_own_copy_only_name_and_version_count_and_of_anothers_everything()
    {
        const string copy = """{"stt":"0","d":{"d":"{\"level\":90,\"avatar\":4,\"name\":\"Ada\",\"gold\":500,\"HelpSend\":2}","aV":"10","vrs":7}}""";
        using var server = new ScriptedServer { Replies = { ["lg"] = copy } }.Launch(() => Profile.versionSave = 3);
        // A copy already exists, so none is pushed at launch. Its name is taken over, but level
        // and avatar stay at the player's own 1 and 0, since only the local save decides on
        // progress.
        Assert.Equal(("gn lg", "Ada", 1, 0), (server.Commands, Profile.UserName.Value, Profile.Level.Value, Profile.AvatarIndex.Value));

        UserProfileDataSave? other = null;
        bool isPushed = false;
        Manager.PushSaveData(() => isPushed = true);
        Manager.GetProfileData("5", profile => other = profile);
        server.Run.Frames(3);
        // Sends the server's 7 and not the local 3, and after success counts on to 8. For another
        // player the same copy is read in full, with gold ending up in TotalCoinEarn.
        Assert.EndsWith("\"vrs\":7}", server.Bodies("sg")[0]);
        Assert.Equal((true, 8), (isPushed, Profile.versionSave));
        Assert.Equal(("5", 90, 4, 500, 2), (other!.ServerId, other.Level.Value, other.AvatarIndex.Value, other.TotalCoinEarn, other.HelpSend));
    }

    [Fact]
    public void A_number_of_pushes_that_no_player_reaches_jams_nothing_whether_a_stranger_has_just_written_it_or_it_is_in_the_save()
    {
        // Counting on from the largest long would overflow into negative numbers. Such a version
        // is dropped, whether it comes from the server or from the save.
        string copy = $$$"""{"stt":"0","d":{"d":"{\"name\":\"Ada\"}","vrs":{{{long.MaxValue}}}}}""";
        using var server = new ScriptedServer { Replies = { ["lg"] = copy } }.Launch();
        Push();
        Profile.versionSave = long.MinValue + 1;   // as an earlier version of the game went on counting
        Profile.SaveData();
        server.Launch();
        Push();

        void Push()
        {
            // Both times the push starts over with 0 and leaves 1 behind.
            Manager.PushSaveData();
            server.Run.Frames(3);
            Assert.EndsWith("\"vrs\":0}", server.Bodies("sg")[0]);
            Assert.Equal(1, Profile.versionSave);
        }
    }

    [Theory]
    [InlineData(16, true)]
    [InlineData(17, false)]
    [InlineData(1, false)]
    [InlineData(60_000, false)]
    public void Anybody_can_write_a_copy_so_a_name_that_the_form_refuses_is_not_adopted_and_a_long_one_of_others_is_cut(int letters, bool isAdopted)
    {
        // 16 letters are accepted, 17 and 1 are not, in which case the player stays Ada.
        string name = new('x', letters);
        using var server = new ScriptedServer
        {
            Replies = { ["lg"] = $$$"""{"stt":"0","d":{"d":"{\"level\":9,\"name\":\"{{{name}}}\"}","vrs":7}}""" },
        }.Launch(static () => Profile.UserName.Value = "Ada");
        Assert.Equal(isAdopted ? name : "Ada", Profile.UserName);

        UserProfileDataSave? other = null;
        Manager.GetProfileData("5", profile => other = profile);
        server.Run.Frames(3);
        // For others there is no name to fall back on, so a single letter is shown as it is, and
        // 17 or more are cut to 16 with an ellipsis.
        Assert.Equal(letters > 16 ? "xxxxxxxxxxxxxxxx…" : name, other!.UserName);
    }

    [Fact]
    public void A_registered_player_does_not_wait_for_a_silent_server()
    {
        using var server = new ScriptedServer().Launch();
        // Set only after the first launch, which had to register. With an id in the save the game
        // is ready at once and does not depend on this answer.
        server.Replies["health"] = ScriptedServer.Silent;
        int told = 0;
        server.Launch(() => Manager.onInitialized += () => told++);
        Assert.Equal((true, 1), (Manager.Initialized, told));
    }

    [Theory]
    [InlineData("""{"data":{"database":"second"}}""", true)]
    [InlineData("""{"data":{"database":"first"}}""", false)]
    [InlineData(ScriptedServer.Broken, false)]
    [InlineData("nonsense", false)]
    public void Against_another_database_the_player_registers_anew_and_forgets_team_and_boards_but_no_progress(string health, bool isAnother)
    {
        using var server = new ScriptedServer().Launch();
        Profile.Level.Value = 25;
        Profile.TeamID = 9;
        WeeklyContestManager.Instance!.saveDataModel.weekId = 3;
        Profile.SaveData();
        WeeklyContestManager.Instance.SaveData();
        // Makes lastLevelSend 25, so that there is a trace on the board that can be forgotten.
        LeaderBoardManager.Instance!.SendUserProfile(skipCheckCheat: true);

        server.Replies["health"] = health;
        server.Replies["gn"] = """{"stt":0,"d":{"nId":88}}""";
        int forgotten = 0;
        server.Launch(() => UserProfileManager.OnServerChanged += () => forgotten++);
        // Only a readable answer that names another database resets id, team, week and sent level
        // and tells listeners once. Failed or unreadable answers change nothing, or a short outage
        // would cost the player their team.
        Assert.Equal(isAnother ? ("88", 0, 0, 0, 1) : ("77", 9, 3, 25, 0), (Profile.ServerId, Profile.TeamID,
            WeeklyContestManager.Instance!.saveDataModel.weekId, LeaderBoardManager.Instance!.leaderBoardSaveModel.lastLevelSend, forgotten));
        Assert.Equal((25, true, true), (Profile.Level.Value, Manager.Initialized, Profile.isSyncServerData));
        // The new database is remembered, so the next launch does not register again.
        Assert.DoesNotContain("gn", server.Launch().Commands);
    }

    [Fact]
    public void However_many_answers_call_an_id_unknown_the_player_registers_anew_once_and_keeps_their_progress()
    {
        using var server = new ScriptedServer().Registered(() => Profile.Level.Value = 30);
        server.Replies["gn"] = """{"stt":0,"d":{"nId":88}}""";
        // Status 13 calls the id unknown. The answer is put right again once the game has noticed,
        // so that the new id is not rejected as well.
        server.Replies["countNewInbox"] = """{"status":13}""";
        server.Run.Until(() => !Manager.Initialized, 6);
        server.Replies["countNewInbox"] = """{"status":0}""";
        // One complaint about the old id arrives while the new registration is under way, the
        // other after 88 has replaced it. Neither may start another, so gn is heard once.
        Manager.ReplaceUnknownId("77");
        server.Run.Seconds(1);
        Manager.ReplaceUnknownId("77");
        server.Run.Seconds(1);
        Assert.Equal(("gn lg sg", "88", true, 30), (server.Commands, Profile.ServerId, Manager.Initialized, Profile.Level.Value));
        Assert.Equal("", server.Launch().Commands);
    }
}
