/*
 * Plays the profile window, the editor and other players' cards through the pointer, and runs the
 * game's clients against local servers. `AtHome` brings a game of level 30 to the home screen,
 * with servers or without, and `Pick` chooses a cell in one of the editor's tabs. The static
 * shortcuts refer to the current game, so in the test with two players they change from Ann's to
 * Bob's as soon as his game starts. Saved values are checked on the same device, on the boards and
 * on the cards others open.
 */
using Tavolix.Stage;

namespace Tavolix.Server;

/// <summary>The profile's windows through the pointer, and the clients against the real servers.</summary>
public class ProfileTests
{
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static PopupEditProfile Editor => World.Current.Find<PopupEditProfile>()!;

    static GameRun AtHome(LocalServers? servers, bool developer = false)
    {
        var run = new GameRun(new Options { Level = 30, Server = servers?.Address, Clock = servers?.Clock, Developer = developer }).Started();
        run.Play("wait 3");
        // A window may have opened over the home screen by now and would catch the taps that
        // follow.
        if (GameWindows.Modals.Current is not null) run.Play("key Escape");
        run.Play("until BtnPlay");
        return run;
    }

    static void Pick(GameRun run, int tab, int id)
    {
        run.Play($"tap Tab{tab}");
        // The tab's number is also the group's index. Cells are found by their id, not by their
        // place on the page.
        run.Hand.Tap(Editor.Groups[tab].Cells.Single(cell => cell.Id == id).Node);
        run.Settle();
    }

    [Fact]
    public void Two_players_find_each_other_on_the_boards_and_see_a_changed_name_and_portrait()
    {
        using var servers = new LocalServers();
        using var ann = AtHome(servers);
        ann.Play("tap BtnProfile; expect No Team; tap Edit");
        Editor.inputName.Text = "<b>Ann</b>";
        Pick(ann, 0, 7);   // earned at level 20, and unlocked by opening the window
        Pick(ann, 1, 2);
        Pick(ann, 2, 0);
        Pick(ann, 3, 1);
        ann.Play("tap Save; until Profile updated successfully!; tap Back; expect <b>Ann</b>; tap ExitBtn");
        Assert.Equal("profile/avatar-chef", UIUserAvatar.Instance!.userAvatarFrame.Avatar.Image.Picture!.Name);
        // Joined before the score is sent, so that the point counts in the contest as well as for
        // the month.
        WeeklyContestManager.Instance!.JoinWeeklyContest();
        ann.Play("tap BtnPlay; wait 1");
        UserProfileManager.Ins.SendScoreEvent(1);
        ann.Play("wait 2");

        using var bob = AtHome(servers);
        var (boards, contest) = (LeaderBoardManager.Instance!, WeeklyContestManager.Instance!);
        boards.FetchGlobalLeaderboard(0, 200);
        boards.FetchMonthlyLeaderboard(null);
        contest.JoinWeeklyContest();
        bob.Play("wait 1");
        // Ann alone: Bob has started and joined the contest, but his level is not on the board.
        var row = Assert.Single(boards.GetGlobalLeaderboard());
        // The text starts with the picks of tabs 0 to 2, here 7, 2 and 0, followed by her level
        // 30.
        Assert.Equal(("<b>Ann</b>", 30, "7_2_0_30_0_1_0"), (row.userName, row.score, row.info));
        Assert.Equal([(row.userId, 1)], boards.GetMonthlyLeaderboard().Select(it => (it.userId, it.score)));
        // `Profile` is Bob's by now: he has joined with 0 points and stands below Ann with 1.
        Assert.Equal([(row.userId, 1), (Profile.ServerId, 0)], contest.GetTopPlayers(10).Select(it => (it.userId, it.score)));

        // Opened under an outdated name, which must give way to what the server knows.
        var card = PopupOtherProfile.Open(row.userId, -1, "old name").Card;
        bob.Play("until <b>Ann</b>");
        Assert.Equal(("profile/avatar-chef", "profile/frame-leaf", "30"),
            (card.Portrait.Avatar.Image.Picture!.Name, card.Portrait.Frame.Image.Picture!.Name, card.LevelNumber.Text));
    }

    [Fact]
    public void When_the_week_turns_the_prize_is_claimed_once_and_mail_goes_from_player_to_player()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        var (contest, claims) = (WeeklyContestManager.Instance!, new List<bool>());
        contest.OnClaimRewardResult += (isClaimed, _) => claims.Add(isClaimed);
        Do(() => contest.JoinWeeklyContest());
        Do(() => contest.SendScoreWeeklyRace(1));
        run.Skip(TimeSpan.FromDays(7));
        for (int i = 0; i < 2; i++)
        {
            // Fetched again before the second claim too, so that the refusal holds with fresh data
            // and not just with what was left from the first.
            Do(contest.FetchLeaderboardData);
            Do(contest.ClaimReward);
        }
        Assert.Equal([true, false], claims);

        var inbox = InboxManager.Ins;
        Do(() => inbox.SendInboxMessage(Profile.ServerId, "Hello", "there"));
        // One period of the regular count, which brings the new letter's 1 without anybody asking.
        run.Hand.Seconds(5);
        Assert.Equal(1, inbox.NumbNewInbox);
        Do(() => inbox.FetchInboxFromServer(null, null));
        Do(() => inbox.ReadInboxToServer(Assert.Single(inbox.ListInboxPerson), null, null));
        // Reading a letter lowers the count within the half second, sooner than the next regular
        // count.
        Assert.Equal(("there", 0), (inbox.ListInboxPerson[0].content, inbox.NumbNewInbox));

        void Do(Action ask)
        {
            ask();
            run.Hand.Seconds(0.5);
        }
    }

    [Fact]
    public void Nothing_locked_can_be_saved_whatever_else_has_changed()
    {
        using var run = AtHome(servers: null);
        run.Play("tap BtnProfile; tap Edit");
        // Nothing has changed yet, so there is nothing to save.
        Assert.False(Editor.btnSave.IsInteractable);
        Pick(run, 2, 0);
        Assert.True(Editor.btnSave.IsInteractable);
        Pick(run, 1, 11);
        // The new name and the free badge would each allow saving; the locked frame outweighs
        // both.
        Editor.inputName.Text = "Other";
        run.Play("expect Reach level 130 to get it");
        Assert.False(Editor.btnSave.IsInteractable);

        Pick(run, 2, 4);   // the other tab has put the saved frame back; this badge is locked too
        Assert.False(Editor.btnSave.IsInteractable);
        // Going to another tab drops the locked badge, which leaves the new name to save. It can
        // be saved a second time because no server has received it.
        run.Play("tap Tab0; tap Save; expect only on this device; wait 4; tap Save; expect only on this device; restart");
        // The badge is -1 and not the 0 picked first: the locked pick replaced that one, and
        // leaving the tab went back to what was saved.
        Assert.Equal(("Other", 0, -1), (Profile.UserName.Value, Profile.AvatarFrameIndex.Value, Profile.BadgeIndex.Value));
    }

    [Fact]
    public void What_others_do_not_see_yet_can_be_saved_again_until_it_was_sent()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        run.Play("tap BtnProfile; tap Edit");
        Editor.inputName.Text = "Ada";
        // The name is then saved on the device alone, and the restart shows that the game still
        // knows it has yet to be sent.
        servers.Stop();
        run.Play("tap Save; until only on this device; tap Back; tap ExitBtn; restart; dismiss; tap BtnProfile; tap Edit");
        servers.Resume();
        // Nothing was edited since the restart, and Save can still be pressed.
        run.Play("tap Save; until Profile updated successfully!; tap Back; tap Edit");
        Assert.False(Editor.btnSave.IsInteractable);
        // Opening the window anew must not bring the unsent state back.
        run.Play("tap Back; tap ExitBtn; tap BtnProfile; tap Edit");
        Assert.False(Editor.btnSave.IsInteractable);
    }

    /// <summary>
    /// One letter is too short and 17 characters, the space included, are too many. The
    /// 16-character name is the longest allowed; it is saved in both rows, but costs the coins only
    /// in a developer's game.
    /// </summary>
    [Theory]
    [InlineData("A", false, false, 50)]
    [InlineData("Ab", false, true, 50)]
    [InlineData("Seventeen letters", false, false, 50)]
    [InlineData("91c4d2f07b5e8a13", false, true, 50)]
    [InlineData("91c4d2f07b5e8a13", true, true, 0)]
    public void A_name_has_2_to_16_letters_and_only_a_developers_empties_the_purse(string name, bool developer, bool isSaved, int coins)
    {
        using var run = AtHome(servers: null, developer);
        // Something has to be in the purse, or an emptied one would look like one left alone.
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.Money, 50);
        run.Play("tap BtnProfile; tap Edit");
        Editor.inputName.Text = name;
        run.Play($"tap Save; {(isSaved ? "absent" : "expect")} Username must be between");
        Assert.Equal((isSaved, coins), (Profile.UserName == name, Wallet.Coins.Value));
    }

    [Fact]
    public void A_card_that_cannot_be_read_stops_waiting_and_is_read_once_the_servers_are_back()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        servers.Stop();
        var card = PopupOtherProfile.Open(Profile.ServerId, 3, "Ada");
        run.Hand.Seconds(1);
        // The name handed over stays as a stand-by, and a dash takes the place of the level.
        Assert.Equal((false, "Ada", "–"), (card.popupLoading.IsBusy, card.Card.Name.txtName.Text, card.Card.LevelNumber.Text));
        servers.Resume();
        // Asks the same open card again, so the failed read must not have left it stuck.
        card.ShowProfile(Profile.ServerId, 3, "Ada");
        run.Hand.Seconds(1);
        Assert.Equal((Profile.UserName.Value, "30"), (card.Card.Name.txtName.Text, card.Card.LevelNumber.Text));
    }

    [Fact]
    public void The_demonstration_waits_for_the_players_id_and_leads_to_each_scene_and_back()
    {
        using var servers = new LocalServers();
        using var run = new GameRun(new Options { ServerDemo = true, Server = servers.Address, Clock = servers.Clock });
        run.Play("until Level 1");
        // The id is put into the script when this line runs, so the wait above has to be a
        // separate call.
        run.Play($"expect ID:{Profile.ServerId}");
        foreach (var (button, scene) in new[] { ("Mail", DemoScenes.Inbox), ("Rank", DemoScenes.Boards), ("Team", DemoScenes.Team) })
        {
            run.Play($"tap {button}");
            Assert.Equal(scene, run.World.Scene.Name);
            // Each scene has to lead home again, because the next button is found only there.
            run.Play("tap Home; until Level 1");
        }
    }
}
