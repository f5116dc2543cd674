/*
 * Plays the team pages with one or two players against shared local servers, including lost
 * replies, silence, senseless rows and wrong clocks. Player makes the servers at its first call
 * and adds players to them. Scripts act as the person at the screen; ByHand gives the server a
 * command without going through the windows; LosingReplyTo, InSilence and AmongNonsense run a
 * script while the connection misbehaves. The checks compare what the page shows with what the
 * profile and the purse hold. A second player mostly serves to show that a change reaches others
 * through the server.
 */
using Tavolix.Stage;

namespace Tavolix.Teams;

public sealed class TeamPanelTests : IDisposable
{
    readonly List<IDisposable> made = [];
    /// <summary>
    /// Null until the first call of Player, so a test may touch the clock only after it has a
    /// player.
    /// </summary>
    LocalServers servers = null!;

    /// <summary>
    /// The servers were added first, so going backwards ends the games before the servers they talk
    /// to. Enumerable is named because the list's own Reverse works in place and returns nothing.
    /// </summary>
    public void Dispose() => Enumerable.Reverse(made).ToList().ForEach(it => it.Dispose());

    [Fact]
    public void The_form_checks_lengths_and_price_before_anything_is_sent()
    {
        var ann = Player("Ann", coins: 3999).Play("tap Tab team; tap Create");
        var form = ann.Find<TeamCreateUI>();
        // One value in each row is just outside its limit: 2 letters are too few, 16 too many, and
        // 41 too long for the description. The last row also shows that a name of 15 passes.
        foreach (var (name, description, alert) in new[] { (2, 40, "at least 3"), (16, 40, "exceed 15"), (15, 41, "exceed 40") })
        {
            form.inputTeamName.Text = new('n', name);
            form.inputDescription.Text = new('d', description);
            ann.Play($"tap btnCreate; expect {alert}; tap OK");
        }
        form.inputDescription.Text = new('d', 40);
        // The larger team costs 4000, one coin more than she has, so the shop opens and nothing is
        // taken. The smaller size then costs 3000 and leaves 999. The name of 15 letters is still
        // in the form from the loop.
        ann.Play("tap btnIncreaseSize; expect 4000; tap btnCreate; wait 1; expect ModalShop; tap Tab team; tap btnDecreaseSize; tap btnCreate");
        Assert.Equal((999, 1), (ann.Coins, ann.Profile.TeamID));
    }

    [Fact]
    public void A_member_who_opens_another_team_sees_that_one_and_hears_why_joining_is_refused()
    {
        var ann = Player("Ann", residents: true).Found("Embers").Play("tap Tab team; tap Tab home");
        // She is a member of Embers and looks at team 1. The page must show that team, and the
        // refusal must leave her in her own, which is there again after the way back.
        ann.In(() => HomeTeamTabUI.Instance!).SwitchToTeamInfo(1);
        ann.Play("wait 1; absent Embers").Find<TeamInfoUI>().btnJoin.ForceClick();
        ann.Play("wait 1; expect already joined another team; tap OK; tap btnBack; expect Embers");
    }

    [Fact]
    public void The_rankings_pin_the_own_team_and_keep_to_their_country()
    {
        var ann = Player("Ann", residents: true).Found("Embers").Play("tap Tab team");
        ClanTabUI.Build(ann.Find<HomeTeamTabUI>().Panels.Hidden().Parent!);
        ann.Play("wait 1");
        var world = ann.Find<ListTeamUI>();
        var country = ann.Play("tap Country; wait 1").Find<ListTeamUI>();

        // Her new team is the last of 17 in the world, and the pinned row has to give that rank.
        // Among the teams of her country it is last too, so there the rank equals the number of
        // rows.
        Assert.Equal((17, 17), (world.List.Rows.Items.Count, world.myTeamCellUI.slotData.rank));
        Assert.Equal(["US"], country.List.Rows.Items.Select(team => team.countryCode.ToUpperInvariant()).Distinct());
        Assert.Equal(country.List.Rows.Items.Count, country.myTeamCellUI.slotData.rank);
    }

    [Fact]
    public void A_double_tap_gives_one_life_and_a_removed_member_lands_in_the_list()
    {
        // The pair is made from left to right, so Ann has founded her team before Bob joins. On
        // servers without residents, that first team has the number 1.
        var (ann, bob) = (Player("Ann").Found("Embers"), Player("Bob").Join(1));
        bob.Play("tap Tab team; tap btnRequest; tap OK");
        var give = ann.Play("tap Tab team; until btnHelp").Find<RequestHelpCellUI>().btnHelp;
        give.Click();
        // No frame lies between the two clicks, so the second comes before any answer. One life
        // and one payment may result: Ann began with no coins and must hold exactly the coins for
        // one.
        give.Click();
        ann.Play("wait 1; expect 1/5; absent Failed");
        Assert.Equal(RequestHelpCellUI.Coins, ann.Coins);

        // The count falls back to one member of 20 at once. Bob's own page must notice by itself
        // that he is out, without a restart.
        ann.Play("tap btnInfo").TapMember("Bob").Play("tap Kick; tap OK; expect 1/20; absent Bob");
        bob.Play("until Grilling is better together");
        Assert.Equal(0, bob.Profile.TeamID);
    }

    /// <summary>
    /// Bob has joined the hunt and is not told when he is removed. He finds out by opening the hunt
    /// in one case, and by winning a level in the other.
    /// </summary>
    [Theory]
    [InlineData("tap HomeTeamTreasureUI; until Find a team")]
    [InlineData("tap BtnPlay; tap PlayBtn; win; tap CloseBtn; tap BtnNext; dismiss")]
    public void A_removed_member_learns_it_from_the_hunt_and_from_a_win(string script)
    {
        var (ann, bob) = (Player("Ann").Found("Embers"), Player("Bob").Join(1));
        bob.Play("tap Tab team; tap Tab home; tap HomeTeamTreasureUI; tap actionButton; expect Ends in; key Escape");
        Assert.Equal(0, ann.ByHand("kmc", new { tId = bob.Profile.ServerId }));
        bob.Play(script);
        // Both marks have to go together. With a team number of 0 but the hunt still joined, he
        // would be kept from looking for a new team.
        Assert.Equal((0, false), (bob.Profile.TeamID, bob.Profile.joinTeamTreasuare));
        bob.GoHome();
        bob.Play("tap HomeTeamTreasureUI; tap Find a team; until View");
    }

    /// <summary>
    /// The values are hours: 60 times 24 is sixty days, once ahead and once behind, and 2 is a
    /// small error.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(60 * 24)]
    [InlineData(-60 * 24)]
    public void After_an_evening_with_a_wrong_date_a_player_joins_a_team_hunts_and_asks_for_lives(int hoursAhead)
    {
        var (ann, bob) = (Player("Ann").Found("Embers"), Player("Bob").Join(1));
        servers.Clock.Turned = TimeSpan.FromHours(hoursAhead);
        ann.ByHand("fcc");
        // The restart makes Bob's game begin under the wrong date, so whatever it saves that
        // evening carries that date.
        bob.Play("restart").GoHome();
        bob.Play("tap Tab team; tap btnRequest; tap OK; tap Tab home; tap HomeTeamTreasureUI; tap actionButton; key Escape")
            .Play("tap Tab team; tap btnInfo; tap btnLeave; tap Yes; tap OK; until View");
        servers.Clock.Turned = default;
        bob.Play("restart").GoHome();
        // With the right date back, no wait may last from the wrong evening: he joins at once, a
        // new request shows just under four hours, and the hunt a little over four days.
        bob.Play("tap Tab team; until View; tap View; tap btnJoin; tap OK; expect 2/20; tap btnBack; tap btnRequest; tap OK; expect 3h 59m")
            .Play("tap Tab home; tap HomeTeamTreasureUI; tap actionButton; expect 4d");
    }

    [Fact]
    public void A_device_that_was_ahead_of_its_server_makes_nobody_wait_longer_to_join()
    {
        Player("Ann").Found("Embers");
        var clock = new DeviceClock(Sandbox.DefaultStart);
        // Bob has a clock of his own here, so his device can be sixty days ahead while the server
        // keeps its time.
        using var bob = new TeamPlayer(servers, "Bob", clock: clock).Join(1);
        clock.Turned = TimeSpan.FromDays(60);
        bob.Play("tap Tab team; tap btnInfo; tap btnLeave; tap Yes; tap OK; until View");
        clock.Turned = default;
        // The server moves on by one minute and no more, and this has to be enough to join again.
        // A wait counted from the device's time would last sixty days.
        servers.Clock.Passed += TimeSpan.FromMinutes(1);
        bob.Play("tap View; tap btnJoin; tap OK; expect 2/20");
    }

    [Fact]
    public void A_long_chat_pages_back_to_its_first_line_without_a_jump_or_a_hole()
    {
        const int Lines = 500;
        var ann = Player("Ann").Found("Embers");
        // One line in three is long, so the rows are not all alike and a place cannot be worked
        // out from one fixed height.
        for (int i = 0; i < Lines; i++) ann.ByHand("scc", new { t = i % 3 == 0 ? $"{i} WOW WHAT A WONDERFULLY WARM MEADOW MUSHROOM" : $"{i}" });
        var rows = ann.Play("tap Tab team; expect 499").Find<TeamChatUI>().Rows;
        ann.Run.Play("move 270 500; offline; wheel 200; wait 2; online");
        // While the server refuses everything, scrolling may neither add a page nor drop one: the
        // log still holds exactly its limit.
        ann.RefusingEverything("wait 8");
        Assert.Equal(ChatLog.MessageLimit, rows.Items.Count);

        // The pattern also keeps the number of lines before the page is asked for, which the wait
        // below needs to see that more have come.
        while (rows.Items.Count is < Lines and var count)
        {
            rows.ScrollTo(0);
            // The topmost line and its height on the screen are kept. When older lines are put
            // above it, the same line must still stand there, to within 0.01, or the reader would
            // see a jump.
            var (top, place) = (rows.Items[0], rows.RowAt(0)!.Node.Position.Y);
            ann.Run.Await(() => rows.Items.Count > count, $"No page comes before the last {count} lines");
            Assert.Equal(place, rows.RowAt(rows.Items.ToList().IndexOf(top))!.Node.Position.Y, 0.01f);
        }
        // The lines begin with their numbers, so the list must read 0 to 499 in order: a hole, a
        // double or a page in the wrong place would break it.
        Assert.Equal(Enumerable.Range(0, Lines), rows.Items.Select(line => int.Parse(((ChatMessage)line).t.Split(' ')[0])));
        // Rows exist for little more than what is visible: at most 15 for 500 messages.
        Assert.InRange(rows.Scroll.Content.Children.Length, 1, 15);
    }

    /// <summary>
    /// Nine points are one too few and bring nothing; ten bring 400. For both, the reply to the
    /// claim may arrive or get lost, and the sum must be the same.
    /// </summary>
    [Theory]
    [InlineData(9, "answered", 0)]
    [InlineData(10, "answered", 400)]
    [InlineData(9, "lost, and the game closed", 0)]
    [InlineData(10, "lost", 400)]
    [InlineData(10, "lost, and the game closed", 400)]
    public void The_best_of_a_cycle_gets_the_prize_once_from_ten_points_on(int points, string reply, int prize)
    {
        var ann = Player("Ann").Found("Embers").Play("tap Tab team; tap Tab home; tap HomeTeamTreasureUI; tap actionButton; key Escape");
        for (int i = 0; i < points; i++) ann.ByHand("stt", new { sc = 1 });
        ann.Run.Skip(TimeSpan.FromMilliseconds(TeamTreasureManager.Ins.teamTreasureData.tillEndMs) + TimeSpan.FromHours(1));
        ann.Play("restart").GoHome();   // with the gift for coming back
        // Read after the return home, as the gift for coming back has been added by then and would
        // otherwise look like part of the prize.
        int coins = ann.Coins;
        ann.Play("tap HomeTeamTreasureUI; until Your place");
        // The claim goes out in all three cases. When its reply is lost the window must still
        // close; in the last case the reply to joining is lost too, and the game ends right after.
        if (reply == "answered") ann.Play("tap btnContinue; wait 2");
        else if (reply == "lost") ann.LosingReplyTo("ctt", "tap btnContinue; wait 2; absent Your place");
        else ann.LosingReplyTo("ctt|jtt", "tap btnContinue; wait 2");
        // Two restarts give an unfinished claim the chance to be made good, and would also show a
        // second payment.
        ann.Play("restart; wait 2; restart; wait 2");
        Assert.Equal((coins + prize, false), (ann.Coins, TeamTreasureManager.Ins.CanClaimReward()));
    }

    [Fact]
    public void A_game_that_is_left_open_tells_of_the_prize_on_Friday_and_counts_a_win_on_Monday()
    {
        var ann = Player("Ann").Found("Embers").Play("tap Tab team; tap Tab home; tap HomeTeamTreasureUI");
        string ends = ann.Find<PopupTeamTreasureStart>().timeText.Text;
        // The time left must read the same after joining as it did in the window before it.
        ann.Play($"tap actionButton; expect {ends}; key Escape");
        for (int i = 0; i < TeamTreasureManager.PointsForPrize; i++) ann.ByHand("stt", new { sc = 1 });
        // Exactly to the end of the hunt and no further, with the game left running, so the result
        // has to appear without a restart.
        ann.Run.Skip(TimeSpan.FromMilliseconds(TeamTreasureManager.Ins.teamTreasureData.tillEndMs));
        ann.GoHome();
        ann.Play("tap HomeTeamTreasureUI; expect Your place; wait 1");

        // Two days later the old result is gone and a new hunt has just begun, with 4 days and 23
        // hours left. The seven days after that lead to the same point of the following week.
        ann.Run.Skip(TimeSpan.FromHours(48));
        ann.Play("wait 1; absent Your place; expect 4d 23h; key Escape").GoHome();
        ann.Play("expect 4d 23h").Run.Skip(TimeSpan.FromDays(7));
        ann.GoHome();
        ann.Run.Play("tap BtnPlay; tap PlayBtn; win");
        ann.Play("wait 1");
        // One win is worth 1 to 3 points here. A larger number would mean that points of an
        // earlier hunt had been carried over.
        Assert.InRange(TeamTreasureManager.Ins.teamTreasureData.OwnRow!.sc, 1, 3);
    }

    [Fact]
    public void A_chest_that_the_team_has_reached_opens_only_with_twenty_points_of_ones_own()
    {
        var (ann, bob) = (Player("Ann").Found("Embers"), Player("Bob").Join(1));
        // Together they have 40 points, 19 from Ann and 21 from Bob. The team's sum reaches the
        // first chest, but Ann's own share is one short of twenty, so it stays shut for her.
        foreach (var (player, points) in new[] { (ann, 19), (bob, 21) })
        {
            player.ByHand("jtt");
            for (int i = 0; i < points; i++) player.ByHand("stt", new { sc = 1 });
        }
        ann.Play("tap Tab team; tap Tab home; tap HomeTeamTreasureUI; tap actionButton")
            .Play("expect 40/180; tap Chest1; expect You need more than 20 points");
        Assert.Empty(ann.Profile.chestTeamTreasureClaim);
    }

    [Fact]
    public void A_silent_server_leaves_no_cover_takes_no_coin_and_loses_no_text()
    {
        var ann = Player("Ann", coins: 3000).Play("tap Tab team; tap Create; tap inputTeamName; type Embers; key Enter; type Hot");
        ann.InSilence("tap btnCreate; until Network connection error");
        // After the failure the price has not been taken and the cover over the page has gone. The
        // next tap sends the same form again without any new typing, so the texts must still be
        // there.
        Assert.Equal((3000, null), (ann.Coins, ann.Find<BusyCover>()));
        ann.Play("tap btnCreate; tap OK; expect Embers").InSilence("tap btnBack; wait 5; expect Check your connection");
        Assert.Null(ann.Find<BusyCover>());

        // The second Enter comes while the first is on its way, and after the pause between two messages.
        ann.Play("until Say hello!; type Anybody?").InSilence("wait 7; key Enter; wait 10; key Enter; absent Please; until Could not send");
        // The message is still in its box after the failure, and one more Enter is enough to send
        // it.
        ann.Play("tap OK; key Enter; until Just Now");
        // Several attempts were made, yet the chat may hold the message once.
        Assert.Equal("Anybody?", ((ChatMessage)Assert.Single(ann.Find<TeamChatUI>().Rows.Items)).t);
    }

    [Fact]
    public void An_answer_that_comes_when_a_level_runs_does_not_cover_it()
    {
        var ann = Player("Ann").Found("Embers").Play("tap Tab team; until Ask for lives");
        // The request is still open when she leaves the page and starts a level. Its failure may
        // be told in passing, but not by an alert that lies over the level.
        ann.InSilence("tap btnRequest; tap Tab home; tap BtnPlay; tap PlayBtn; until Failed to send help request; absent PopupAlert; expect ScreenInGame");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_server_did_shows_even_if_its_reply_got_lost(bool isRestarted)
    {
        var (ann, bob) = (Player("Ann").Found("Embers"), Player("Bob"));
        // The server takes Bob in, but his game never hears the reply. The page must show the
        // membership all the same: two members, and a button to leave.
        bob.Play("tap Tab team; until View; tap View").LosingReplyTo("jc", "tap btnJoin; tap OK; expect 2/20; expect btnLeave")
            .Play("tap btnBack; tap btnRequest; tap OK; tap Tab home").Purse.SetResourceValue(CurrencyType.Life, 2);
        ann.Play("tap Tab team; until btnHelp; tap btnHelp");

        // The life is claimed on the server while Bob sees a failure. The second claim has to
        // bring that same life, also after a restart, when only saved data can tell of the first
        // attempt.
        bob.Play("until UICurrenctLife; tap UICurrenctLife; tap BtnHelpTeam; expect Ann")
            .LosingReplyTo("cl", "tap Claim; expect Failed to receive help; wait 1");
        if (isRestarted)
        {
            bob.Play("restart").GoHome();
            bob.Play("tap UICurrenctLife; tap BtnHelpTeam; expect Ann");
        }
        bob.Play("tap Claim; tap OK; until No lives are waiting; key Escape; key Escape");
        // He had 2 lives and Ann gave one, so 3 is right. A claim counted twice would give 4.
        Assert.Equal((3, 1), (bob.Lives, bob.Profile.HelpRevive));

        bob.Play("tap Tab team; tap btnInfo").LosingReplyTo("lc", "tap btnLeave; tap Yes; until Grilling is better together");
    }

    [Fact]
    public void Empty_rows_are_skipped_and_no_wait_lasts_for_ages()
    {
        // Ann's team comes after sixteen residents' teams and so has the number 17, which Bob
        // joins.
        var (ann, bob) = (Player("Ann", residents: true).Found("Embers"), Player("Bob").Join(17));
        // The wait before the next request must show just under four hours even though senseless
        // rows come with the real ones.
        bob.Play("tap Tab team; tap btnRequest; tap OK; type Hello; key Enter").AmongNonsense("wait 8; until 3h 59m");
        ann.AmongNonsense("tap Tab team; until Hello; tap btnHelp; until 1/5; tap btnInfo; expect Bob; tap btnBack")
            .AmongNonsense("tap Tab home; tap HomeTeamTreasureUI; tap actionButton; expect Ann; key Escape");
        bob.Purse.SetResourceValue(CurrencyType.Life, 0);
        bob.AmongNonsense("tap Tab home; until UICurrenctLife; tap UICurrenctLife; tap BtnHelpTeam; wait 1; expect Ann; tap Claim")
            .Play("expect Received help");
    }

    /// <summary>
    /// The first two texts offer no usual place to break, yet they have to wrap to three lines at
    /// size 40 instead of being drawn smaller to fit one. The short one keeps the same size on its
    /// single line.
    /// </summary>
    [Theory]
    [InlineData("wwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwww", 3)]
    [InlineData("look: https://example.org/pictures/of-the-stall-123", 3)]
    [InlineData("Xin chào", 1)]
    public void A_message_is_as_large_without_spaces_as_with_them(string text, int lines)
    {
        using var run = new GameRun().Started();
        var row = TeamChatCellUI.Build(run.World.Scene, isOwn: false);
        row.InitData(new ChatMessage { t = text });
        run.Hand.Frames();
        Assert.Equal((40, lines), (row.txtMessage.Block.DrawnSize, row.txtMessage.Block.LineCount));
    }

    [Fact]
    public void Without_a_network_the_page_says_so_until_there_is_one()
    {
        // These servers have neither residents nor founded teams, so once the network is back the
        // page says that no team has room.
        Player("Ann").Play("offline; tap Tab team; until Check your connection; online; until No team has room");
    }

    [Fact]
    public void Whoever_runs_out_of_lives_without_a_team_is_led_to_the_teams()
    {
        var ann = Player("Ann");
        // Bob's team gives the list something to show; Ann herself belongs to none and is
        // therefore sent there and not to the shop for hearts.
        Player("Bob").Found("Embers");
        ann.Purse.SetResourceValue(CurrencyType.Life, 0);
        ann.Play("until UICurrenctLife; tap UICurrenctLife; absent Ask your team; tap Find a team; until View; expect Embers; absent ModalFillHeart");
    }

    [Fact]
    public void Below_their_level_the_page_and_the_hunt_are_locked()
    {
        // One level below the limit, that is 19, as the page names level 20.
        using var run = new GameRun(new Options { Level = TeamManager.requiredLevel - 1 }).Started();
        run.Play("until BtnPlay; tap HomeTeamTreasureUI; absent Rura; tap Tab team; wait 1; expect Teams open at level 20");
    }

    /// <summary>
    /// The first call decides whether there are residents, since later calls reuse the same servers
    /// and their argument has no effect.
    /// </summary>
    TeamPlayer Player(string name, int coins = 0, bool residents = false)
    {
        if (made is []) made.Add(servers = new(residents));
        var player = new TeamPlayer(servers, name, coins);
        made.Add(player);
        return player;
    }
}
