/*
 * Plays the weekly ladder of wins from its remote settings to the claimed prizes. Start puts the
 * ladder, and a saved week if one is given, into the preferences and brings the game home on a
 * Wednesday. Live then feeds wins and losses straight to the manager, and Show turns the moves it
 * reports into text, while other tests tap through the window. Ladder and Week are looked up at
 * each use, so they also hold after a restart.
 */
using System.Text.Json;
using Tavolix.Stage;

namespace Tavolix.Events;

public class DavovuzOradTests
{
    /// <summary>
    /// Noon of a Wednesday: five days or 120 hours later it is Monday, so such a skip crosses one
    /// turn of the week.
    /// </summary>
    static readonly DateTime wednesday = new(2026, 10, 14, 12, 0, 0);

    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;
    static DavovuzOradSaveModel Week => Ladder.DavovuzOradSaveModel;

    /// <summary>The game at home with a remote ladder of 3, 4 and 5 wins, unless others are given; each prize is 100 coins.</summary>
    static GameRun Start(int level = 40, string? saved = null, params int[] wins)
    {
        // The wins of a milestone count from the one below, so 3, 4 and 5 put the milestones at
        // heights 3, 7 and 12. The ids start at 0.
        var milestones = (wins.Length > 0 ? wins : [3, 4, 5])
            .Select((winStreak, id) => new { id, winStreak, winPrizeItems = new[] { new { numb = 100 } } });
        string answer = JsonSerializer.Serialize(new { jetpack_rise_config = new { active = true, davovuzOradModels = milestones } });
        // The preferences are filled in this callback, so the ladder and the saved week are there
        // when the game reads them.
        return new GameRun(new Options { Level = level, Online = true, Clock = new DeviceClock(wednesday) }, () =>
        {
            World.Current.Preferences.SetText(FirebaseRemoteConfigManager.LastAnswerKey, answer);
            if (saved is not null) World.Current.Preferences.SetText(DavovuzOradManager.BALLOON_RISE_DATA, saved);
        }).AtHome();
    }

    static void Live(string levels)
    {
        foreach (char level in levels)
        {
            if (level == 'w') Ladder.SetWinPoint(1);
            else if (level == 'l') Ladder.SetLose();
            else Show();
        }
    }

    static string Show()
    {
        // SetPoint comes first, so the moves are worked out from the current points. Once shown, a
        // move is not reported again: after "wwwwws" a loss gives only "fall 5>3".
        Ladder.SetPoint();
        var (fall, climb) = Ladder.CheckMovePoint();
        var way = climb.Select(step => $"{step.StartPoint}>{step.EndPoint}{(step.Finised ? "!" : "")}");
        // A fall is told before the climbs that follow it, as in "fall 5>3 3>4". Without any move
        // the text is empty.
        return string.Join(' ', fall is { } down ? way.Prepend($"fall {down.StartPoint}>{down.EndPoint}") : way);
    }

    // w: a win, l: a loss, s: the ladder is shown. "!" marks a passed milestone.
    [Theory]
    [InlineData("wwwwwwww", 1, "0>3! 3>7! 7>8", 2)]
    [InlineData("www", 0, "0>3!", 1)]
    [InlineData("wwwwwsl", 0, "fall 5>3", 1)]
    [InlineData("wwwwwslw", 1, "fall 5>3 3>4", 1)]
    [InlineData("wwwwwswwwl", 0, "5>7!", 2)]                 // a milestone is safe before the screen has shown it
    [InlineData("wwwwwwwwwwwwwwl", 0, "0>3! 3>7! 7>12!", 3)] // nothing lies above the top, and nobody falls from it
    [InlineData("wws", 2, "", 0)]
    public void Wins_climb_and_a_loss_drops_to_the_last_milestone(string levels, int atRisk, string way, int milestone)
    {
        using var run = Start();
        Live(levels);
        // Read before Show, which moves the ladder on. Eight wins stand 1 above the milestone at
        // 7, so one point is at risk; three wins stand on a milestone and risk none.
        Assert.Equal(atRisk, Ladder.PointAtRisk);
        // The tuple is evaluated from left to right, so the id is read after the ladder was shown.
        Assert.Equal((way, milestone), (Show(), Week.id));
    }

    [Theory]
    [InlineData("w", false, "1 life", "Height above your last cloud", "Win streak")]
    [InlineData("www", false, "1 life", "Win streak", "This level's hunt points")]  // a milestone is safe
    [InlineData("w", true, "1 life", "Grill Race", "Height above your last cloud")]
    [InlineData("www", true, "1 life", "Grill Race", "Win streak")]
    public void Leaving_names_what_costs_most_first(string levels, bool isRacing, params string[] named)
    {
        using var run = Start();
        Live(levels);
        if (isRacing) VurIdaManager.Instance.StartEvent();
        // Streak, life and a resolved skewer are at stake in all four cases, yet only three rows
        // are named. A race or a height at risk therefore pushes the hunt points, and both
        // together the win streak, off the list.
        run.Game.AddWinStreak();
        PlayerResourceManager.Instance.StakeLife();
        GamePlayManager.Instance.SkewerCurrentResolveAmount.Value = 1;
        // Not awaited, since the script below waits for the window's text instead.
        GameWindows.Modals.OpenAsync<ModalLeaveGame>().Forget();
        run.Play("until You will lose");
        // The container also holds rows that are not in use; only active ones are on the list.
        var rows = run.World.Find<UILoseResourceContainer>()!.LoseResource.Where(row => row.Node.IsActive);
        Assert.Equal(named, rows.Select(row => row.Node.GetInChildren<Label>()!.Text));
    }

    [Fact]
    public void A_newcomer_joins_climbs_and_has_the_prize_once_though_the_game_is_closed_at_the_tap()
    {
        // At level 30 a tap on the ladder does not open it; one level more does.
        using var run = Start(level: 30);
        run.Play("tap Ladder; absent Sky Ladder");
        UserProfileDataSave.Instance.Level.Value = 31;
        run.Play("tap Ladder; tap Let's go!; tap Got it!; until Wins to the next prize: 3; key Escape; wait 1");
        int coins = HomeRun.Coins;

        Live("wwww");
        // Four wins have passed the milestone at 3, and the next lies at 7, so the number is 3
        // again.
        run.Play("tap Ladder; wait 4; expect Wins to the next prize: 3");
        run.Hand.Tap(run.World.Find<PopupDavovuzOradDetail>()!.Foot.Find("Milestone 0")!.Get<DavovuzOradCellUI>()!.btnClaim.Node);
        // The restart comes right after the tap, so the prize has to be stored by then and not
        // after an animation.
        run.Restart();
        run.AtHome().Play("tap Ladder; wait 2; absent Claim");

        Assert.Equal((coins + 100, 1), (HomeRun.Coins, UserProfileDataSave.Instance.LiftNServerClaim));
        Assert.Single(run.Reports(), line => line.StartsWith("balloon_rise_complete", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Wins_that_were_never_shown_keep_their_prize_over_the_turn_of_the_week(bool isClosedMeanwhile)
    {
        using var run = Start();
        Live("wwww");
        if (isClosedMeanwhile)
        {
            // Only the clock moves here, and no frame runs before the restart, so the turn of the
            // week is met at the launch. The other branch lets it pass in the running game.
            run.Clock.Passed += TimeSpan.FromDays(5);
            run.Restart();
        }
        else run.Skip(TimeSpan.FromDays(5));
        run.AtHome();
        // The week is over but its prize still waits, so neither the win nor the loss may change
        // the 4 points.
        Live("wl");
        Assert.Equal((EventStatus.Finished, 4), (Week.eventStatus, Week.curPoint));
        int coins = HomeRun.Coins;

        run.Play("tap Ladder; wait 4; expect Finished; tap Claim; wait 2");
        run.TakeReward();
        run.Play("expect Wins to the next prize: 3");
        // Taking the last prize begins the new week, dated to its Monday and starting from 0
        // points.
        Assert.Equal((EventStatus.InProgress, 0, "2026-10-19", coins + 100), (Week.eventStatus, Week.curPoint, Week.dateStart, HomeRun.Coins));
    }

    /// <summary>The next week begins only when no prize is left, so a player who never scrolls has to meet each of them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Once_the_week_is_over_the_ladder_leads_from_the_lowest_prize_to_the_next(bool isOpenAtItsEnd)
    {
        using var run = Start(wins: [.. Enumerable.Repeat(1, 10)]);
        Live("wwwwwwwwws");
        // Claims the prizes 1 to 7 of the nine reached, so only 0 and 8 remain, far apart on the
        // ladder. The window has to move to the second by itself, as the script does not scroll.
        for (int between = 1; between < 8; between++) Ladder.Claim(between);
        run.Play(isOpenAtItsEnd ? "tap Ladder; wait 1; skip 120; wait 2" : "skip 120; wait 2; dismiss; tap Ladder; wait 1");
        run.Play("expect The week is over. Claim your prizes!");
        for (int prize = 0; prize < 2; prize++)
        {
            run.Play("tap Claim; wait 2");
            run.TakeReward();
        }
        run.Play("expect Wins to the next prize: 1");
        Assert.Equal(EventStatus.InProgress, Week.eventStatus);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 5)]  // where no win would count either
    public void A_lost_level_drops_the_climber_and_brings_neither_points_nor_a_star(bool isOnline, int points)
    {
        using var run = Start();
        Live("wwwwws");
        run.SetOnline(isOnline);
        // The restart comes after the change of connection, so the game starts in that state and
        // the level is played in it.
        run.Restart();
        run.Hand.Seconds(3);
        // Closes whatever windows the launch has opened, so the level can start.
        run.Finish(GameWindows.Modals.PopAllAsync());
        run.Game.PlayGame();
        run.Play("wait 6");
        var level = GamePlayManager.Instance;
        // Resolved skewers give the level something it would have earned, so the zeros below mean
        // that the loss withheld it.
        level.SkewerCurrentResolveAmount.Value = 3;
        level.PauseGame(false);
        level.RemainingTime.Value = 0.1f;
        // Declines each offer to go on, since the level counts as lost only at the end of this
        // path.
        run.Play("until window ModalLose; wait 3; tap CloseBtn; wait 1; tap ConfirmButton; until window ModalFailed");

        run.SetOnline(true);
        run.Restart();
        // The next milestone is at 7: after the fall to 3 four wins are missing, and with the 5
        // points kept only two.
        run.AtHome().Play($"tap Ladder; until Wins to the next prize: {7 - points}");
        Assert.Equal((points, 0, 0),
            (Week.curPoint, RodudiVoduManager.Instance.HuntSave.totalProgress.Value, BattlePassDataSave.Instance.CurrentVantryStar));
    }

    [Fact]
    public void A_remote_ladder_ends_at_its_tenth_milestone()
    {
        using var run = Start(wins: [.. Enumerable.Repeat(1, 14)]);
        Ladder.SetWinPoint(14);
        run.Play("tap Ladder; until You have reached the top!");
        // Fourteen wins on milestones one win apart still end at 10, and the ten prizes all wait
        // to be claimed.
        Assert.Equal((10, 10), (Week.id, Ladder.GetNumbNotifi()));
    }

    [Theory]
    [InlineData("{broken", 0)]
    [InlineData("""{"id":9,"curPoint":40,"lastPoint":40,"dateStart":"2026-10-12","eventStatus":2}""", 12)]   // from a longer ladder
    [InlineData("""{"curPoint":2,"dateStart":"2026-10-11","eventStatus":2}""", 0)]                           // last Sunday
    [InlineData("""{"curPoint":2,"dateStart":"2026-10-19","eventStatus":2}""", 0)]                           // the clock was set back
    [InlineData("""{"curPoint":2,"dateStart":"soon","eventStatus":2}""", 2)]
    public void Any_stored_week_gives_a_ladder_that_can_be_shown(string saved, int points)
    {
        using var run = Start(saved: saved);
        run.Play("tap Ladder; wait 6");
        // The points of the longer ladder are cut to this one's top, 3 + 4 + 5 = 12. A start in
        // another week drops the points, while one that cannot be read keeps them.
        Assert.Equal((EventStatus.InProgress, points), (Week.eventStatus, Week.lastPoint));
        // The cover that blocks scrolling has to be gone after the climb, whatever was stored.
        Assert.False(PopupDavovuzOradDetail.Instance!.blockScrollObj.IsActive);
    }
}
