/*
 * Plays the contest, ranking and mail pages through one or two running games against servers
 * started for the test, with scripted taps and texts as the main check. AtHome brings a player to
 * the home screen with no offer in the way, and WinLevel raises their level and score from there.
 * Game and servers share one clock, so a skip in a script turns the day, week or month for both.
 * Failures come from going offline, stopping the servers, losing a reply or swapping the HTTP
 * client for Trouble.
 */
using System.Net;
using Tavolix.Stage;

namespace Tavolix.Server;

/// <summary>The Leaderboard page and the mailbox in the running game, by pointer, against the real servers.</summary>
public class BoardScreenTests
{
    const string OpenBoards = "tap ButtonLeaderboard; wait 1";

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    internal static GameRun AtHome(LocalServers servers, int level = 14, string name = "Ann")
    {
        // The run takes the servers' clock as its own, which lets "skip" move both sides. The name
        // is set directly in the profile once the game is up, and offers are closed last because
        // they would cover the buttons that tests tap.
        var run = new GameRun(new Options { Server = servers.Address, Clock = servers.Clock, Level = level }).Started();
        run.Play("wait 3");
        Profile.UserName.Value = name;
        CloseOffers(run);
        return run;
    }

    static void CloseOffers(GameRun run)
    {
        // Stops as soon as neither a modal nor a popup is open. The limit of five keeps a window
        // that ignores Escape from looping forever.
        for (int i = 0; i < 5 && (HomeRun.Modal is not null || HomePopupController.Instance.Top is not null); i++) run.Play("key Escape; wait 1");
    }

    static void WinLevel(GameRun run)
    {
        // Needs a page with ButtonHome in reach, and ends at home with offers closed again.
        run.Play("tap ButtonHome; until BtnPlay; tap BtnPlay; win; wait 2");
        if (HomeRun.Modal is not UiLevel.ModalWin) run.Play("key Escape");   // the question for a rating
        run.Play("until BtnNext; tap BtnNext; wait 8");
        CloseOffers(run);
    }

    /// <summary>Taps the row or step on which that name stands.</summary>
    static void TapPlayer(GameRun run, string name)
    {
        // Finds the button by part of its caption, because a row may show more than the name, and
        // taps its position. First throws if nobody of that name is in sight. Invariant formatting
        // keeps a decimal comma of the local culture out of the script.
        var at = run.See().Buttons.First(button => button.Caption.Contains(name)).At;
        run.Play(FormattableString.Invariant($"tap {at.X} {at.Y}; wait 1"));
    }

    [Fact]
    public void Two_players_win_a_level_and_find_each_other_and_the_weeks_prize_is_claimed_once()
    {
        // Ann wins from 14 to 15 and Bob from 13 to 14, which gives the levels expected in the
        // rows below. Both runs stay open side by side on the same servers, and values read from
        // statics belong right behind the Play of the player they are meant for.
        using var servers = new LocalServers();
        using var ann = AtHome(servers);
        ann.Play($"{OpenBoards}; expect Join in!; tap Join; until Score: 0");
        WinLevel(ann);
        using var bob = AtHome(servers, level: 13, name: "Bob");
        bob.Play($"{OpenBoards}; tap Join; until Ann");
        WinLevel(bob);

        ann.Play("tap BtnProfile; tap Edit");
        var editor = ann.World.Find<PopupEditProfile>()!;
        // The tags must come out as plain letters in every list and on the card, not as bold text.
        editor.inputName.Text = "<b>Annie</b>";
        // Picks another avatar than Bob's, so that the later comparison can tell her portrait on
        // the card from his own.
        ann.Click(editor.Groups[0].Cells.Single(cell => cell.Id == 2));
        ann.Play("tap Save; until Profile updated successfully!; tap Back; tap ExitBtn");
        string face = UIUserAvatar.Instance!.userAvatarFrame.Avatar.Image.Picture!.Name;
        ann.Play($"{OpenBoards}; expect Bob; tap Rank; wait 1; expect Level 14 Bob");

        bob.Play($"{OpenBoards}; until <b>Annie</b>");
        TapPlayer(bob, "<b>Annie</b>");
        var card = bob.World.Find<PopupOtherProfile>()!.Card;
        Assert.Equal(("<b>Annie</b>", face), (card.Name.txtName.Text, card.Portrait.Avatar.Image.Picture!.Name));
        Assert.NotEqual(face, UIUserAvatar.Instance!.userAvatarFrame.Avatar.Image.Picture!.Name);
        bob.Play("key Escape; wait 1; tap Rank; wait 1; expect Level 15 <b>Annie</b>");
        bob.Play("tap Country; wait 1; expect <b>Annie</b>; tap Master; until Your rank: 2");
        bob.Play("wait 1; tap World; wait 1");
        TapPlayer(bob, "Bob");
        Assert.Equal("14", bob.World.Find<PopupOtherProfile>()!.Card.LevelNumber.Text);

        // The week turns while she looks at it.
        ann.Play("tap Tab0; wait 1; skip 168; expect Finished; until Previous Week Results; wait 1; expect You finished at rank 1 last week!");
        // Taken before the claim, since the first place is worth 500. The page must then offer no
        // second claim, and after a restart the manager must not know of one either.
        int coins = HomeRun.Coins;
        ann.Play("tap Claim; wait 2");
        ann.TakeReward();
        ann.Play("until Weekly Contest; absent Claim");
        Assert.Equal(coins + 500, HomeRun.Coins);
        ann.Play("restart; wait 3");
        Assert.False(WeeklyContestManager.Instance!.HasUnclaimedReward());
    }

    [Fact]
    public void A_prize_that_is_claimed_after_its_week_is_over_and_this_week_comes_instead()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        run.Play($"{OpenBoards}; tap Join; until Score: 0");
        // A score earns the prize that is offered after the first 168 hours, one week. The second
        // skip passes while Claim is already in sight, so the tap comes a week too late and the
        // page has to move on to the running week.
        UserProfileManager.Ins.SendScoreEvent(1);
        run.Play("wait 1; skip 168; until Claim; wait 1; skip 168; tap Claim; until The time to claim this prize is over; wait 1; tap OK");
        run.Play("until Score: 0; absent Claim");
    }

    [Theory]
    [InlineData("killed")]
    [InlineData("silent")]
    [InlineData("<html>oops")]
    [InlineData("""{"status":0,"stt":"?","data":7,"d":[]}""")]
    public void Without_a_sound_server_every_page_says_so_and_recovers(string trouble)
    {
        using var servers = new LocalServers(residents: true);
        using var run = AtHome(servers);
        // Both are kept so that they can be put back before the recovery is checked. Stopping the
        // servers needs no swap, the other three cases replace the client: one never answers, one
        // sends HTML and one sends JSON whose data has the wrong shape.
        var (sound, patience) = (Http.Shared, run.Hand.Patience);
        if (trouble == "killed") servers.Stop();
        else (Http.Shared, run.Hand.Patience) = (new Http(new Trouble(trouble)), TimeSpan.Zero);

        run.Play("tap MailButton; until OK; wait 1; tap OK; absent Personal");
        run.Play($"{OpenBoards}; tap Join; until when joining contest; wait 1; tap OK");
        run.Play("tap Rank; wait 15; until could not be loaded; tap Master; wait 1; until could not be loaded");
        // Playing on must work while every request fails.
        WinLevel(run);

        if (trouble == "killed") servers.Resume();
        else (Http.Shared, run.Hand.Patience) = (sound, patience);
        run.Play("wait 30; tap MailButton; until Personal; wait 1; key Escape");
        run.Play($"{OpenBoards}; tap Join; until Score:; tap Rank; wait 2; absent could not be loaded; tap Master; until Previous Months");
    }

    [Fact]
    public void Rows_stay_through_hasty_and_failed_refreshes_and_a_failed_list_comes_on_the_next()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        run.Play($"{OpenBoards}; offline; tap Rank; until could not be loaded; online");
        // Puts the player on the board, so that one row is there to be kept. Two taps on Refresh
        // in a row must neither lose nor double it.
        LeaderBoardManager.Instance!.SendUserProfile(skipCheckCheat: true);
        run.Play("wait 1; tap Refresh; tap Refresh; absent could not be loaded");
        var rows = run.World.Find<LeaderboardTabUI>()!.Rows;
        Assert.Single(rows.Items);
        // A refresh that fails shows its message and leaves the loaded row standing.
        run.Play("wait 1; offline; tap Refresh; expect could not be loaded");
        Assert.Single(rows.Items);
    }

    [Fact]
    public void In_a_game_that_stays_open_each_day_brings_new_standings_to_the_board_in_sight_and_to_those_that_are_reopened()
    {
        using var servers = new LocalServers(residents: true);
        using var run = AtHome(servers);
        run.Play($"{OpenBoards}; tap Rank; wait 2");
        int rank = LeaderBoardManager.Instance!.GlobalRank;
        long players = Players(), teams = 0;
        run.Play("tap Teams; wait 2");
        // Can only be read now: the list of teams is looked up on the page, which has to be open.
        teams = Teams();

        run.Play("skip 72; wait 2");
        // After three days the board in sight has grown by itself, while the players' board behind
        // it keeps its old sum until its tab is opened.
        Assert.True(Teams() > teams);
        Assert.Equal(players, Players());
        run.Play("tap Rank; wait 2");
        // The residents have gained points and the player has not, so the rank number rises, which
        // is a worse place.
        Assert.True(Players() > players && LeaderBoardManager.Instance.GlobalRank > rank);

        long Players() => LeaderBoardManager.Instance!.GetGlobalLeaderboard().Sum(row => row.score);
        long Teams() => run.World.Find<ListTeamUI>()!.List.Rows.Items.Sum(team => team.score);
    }

    [Fact]
    public void A_month_is_named_by_the_servers_while_the_device_is_still_in_the_one_before()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        // Gives December a standing before the skip. 392 hours are 16 days and 8 hours, and at
        // 18:00 UTC the servers already count January, so January is the running month and
        // December the previous one. The second score must not shift that.
        WeeklyContestManager.Instance!.SendScoreTopMonth(1);
        run.Play("wait 1; skip 392; dismiss");  // to 18:00 on 31 December, UTC
        run.Play($"{OpenBoards}; tap Rank; wait 1; tap Master; wait 1; expect January 2026; expect December 2025; absent November 2025");
        WeeklyContestManager.Instance!.SendScoreTopMonth(1);
        run.Play("wait 1; tap Refresh; wait 1; expect January 2026; expect December 2025; absent November 2025");
    }

    [Fact]
    public void World_and_country_come_when_the_player_turns_out_not_to_be_locked()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        var record = LeaderBoardManager.Instance!.leaderBoardSaveModel;
        record.lockLeaderBoard = true;
        run.Play($"{OpenBoards}; tap Rank; wait 1; absent World; absent Country; expect Your rank: none yet");
        // Changed in the record while the page is open; the tabs have to appear within a second
        // without reopening it.
        record.lockLeaderBoard = false;
        run.Play("wait 1; expect Country; expect myRankCell; absent Your rank");
    }

    [Theory]
    [InlineData(9, "The ranking opens at level 10", 0)]
    [InlineData(10, "Weekly Contest", 10)]
    public void The_page_opens_at_its_level_and_only_then_sends_it(int level, string text, int sent)
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers, level);
        var record = LeaderBoardManager.Instance!.leaderBoardSaveModel;
        // Being at home sends nothing. At level 9 opening the page sends nothing either, at level
        // 10 it sends the 10.
        Assert.Equal(0, record.lastLevelSend);
        run.Play($"{OpenBoards}; expect {text}");
        Assert.Equal(sent, record.lastLevelSend);
    }

    [Fact]
    public void A_claim_that_is_answered_after_the_page_has_gone_still_brings_the_prize()
    {
        using var servers = new LocalServers();
        using var run = AtHome(servers);
        run.Play($"{OpenBoards}; tap Join; tap ButtonHome");
        WeeklyContestManager.Instance!.SendScoreWeeklyRace(1);
        run.Play("wait 1; skip 168; dismiss");
        // The claim made offline fails and must leave the prize open for the next try.
        run.Play($"{OpenBoards}; until Claim; offline; tap Claim; until try again later; wait 1; tap OK; online; wait 1");
        int coins = HomeRun.Coins;
        var screen = run.World.Find<WeeklyContestUI>()!;
        // Clicked directly and followed at once by the removal of the page, with no Play between
        // them, so the answer finds no page and the manager has to book the 500 alone.
        screen.claimButton.Click();
        screen.Node.DestroyNow();
        run.Play("wait 3");
        Assert.Equal(coins + 500, HomeRun.Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_whose_reply_gets_lost_brings_the_prize_once(bool isGameClosed)
    {
        using var servers = new LocalServers();
        using var ann = new TeamPlayer(servers, "Ann").Play($"{OpenBoards}; tap Join; tap ButtonHome");
        WeeklyContestManager.Instance!.SendScoreWeeklyRace(1);
        ann.Play("wait 1; skip 168; restart").GoHome();
        int coins = ann.Play($"{OpenBoards}; until Claim").Coins;
        // The servers have granted the prize in both cases but the answer is lost. With the page
        // open the game asks again and shows the 500; when the game closes first, the coins stay
        // unchanged until the next launch.
        if (isGameClosed)
        {
            // Past the screen, which would ask for the board at once.
            WeeklyContestManager.Instance!.CallLater(0.1f, WeeklyContestManager.Instance.ClaimReward);
            Assert.Equal(coins, ann.LosingReplyTo("cwc", "wait 1").Coins);
        }
        else Assert.Equal(coins + 500, ann.LosingReplyTo("cwc", "tap Claim; until ActivityShowReward").Coins);
        // The first launch brings or keeps the 500, the second shows that it is not paid again.
        for (int launch = 0; launch < 2; launch++) Assert.Equal(coins + 500, ann.Play("restart; wait 2").Coins);
    }

    [Theory]
    [InlineData(10000, "10000")]
    [InlineData(10001, "10k+")]
    [InlineData(-1, "10k+")]
    [InlineData(2, "")]
    public void The_pinned_row_shows_a_place_or_a_medal(int rank, string text)
    {
        using var run = new GameRun().Started();
        var cell = TopUserCell.Build(run.World.Scene, 900);
        // 10000 is the last place written in full; beyond it and for -1 the text is 10k+. Second
        // place has a medal and no text, so exactly one of the two is shown.
        cell.SetMyRank(rank);
        Assert.Equal((text, text == ""), (cell.Rank.lblRank.Text, cell.Rank.imgRank.Node.IsActive));
    }

    [Fact]
    public void A_row_that_is_used_again_keeps_nothing_of_the_player_before()
    {
        using var run = new GameRun().Started();
        var cell = TopUserCell.Build(run.World.Scene, 900);
        cell.InitData(new() { userId = "5", userName = "Ada", info = "9_9_0_1_0_0_1" });
        var face = cell.Player.userAvatarFrame.Avatar.Image.Picture;
        // The unreadable info must lead to another face than the one left by Ada, and the line
        // break in the name becomes a blank to keep the row on one line.
        cell.InitData(new() { userId = "6", userName = "two\nlines", info = "junk" });
        Assert.NotEqual(face, cell.Player.userAvatarFrame.Avatar.Image.Picture);
        Assert.Equal("two lines", cell.Player.userNameEffect.txtName.Text);
    }

    /// <summary>Says the same to everything, or nothing.</summary>
    internal sealed class Trouble(string reply) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
        {
            // The delay ends only by cancellation, which throws, so the caller's own timeout
            // decides. The other replies come with status 200 and can be told from good ones by
            // their body alone.
            if (reply == "silent") await Task.Delay(Timeout.Infinite, abort).ConfigureAwait(false);
            return new(HttpStatusCode.OK) { Content = new StringContent(reply) };
        }
    }
}
