/*
 * Checks the Halloween event from its bare arithmetic up to whole evenings of play. The first two
 * theories need only an EmptyWorld; the other tests start a full game through AtHome, put values
 * into the event's save, and let a script carry the win or the retreat through. Win builds on
 * Enter and stops at the win screen, so a test can still change the save before it taps BtnNext.
 * Results are then read from HalloweenProgress.Saved, the streak fields and the coins, often after
 * a restart.
 */
namespace Tavolix.Events;

public class HalloweenTests
{
    static readonly DateTime wednesday = new(2026, 10, 28, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Looked up anew at each use, so asserts that follow a restart read the instance of the game
    /// running then.
    /// </summary>
    static HalloweenDataSave Save => HalloweenDataSave.Instance;
    static IReadOnlyDictionary<string, Activity> Activities => GameWindows.Activities.Activities;

    /// <summary>
    /// Reaching a goal moves on to the next milestone with what is left over. From (2, 4), 300
    /// points make 304; the goals of 100 and 200 are taken off, which leaves (4, 4). At milestone
    /// 19 the sum of 990 passes the last goal of 800, and the result is (20, 0), not (20, 190).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0)]
    [InlineData(2, 4, 5, 2, 9)]
    [InlineData(2, 4, 300, 4, 4)]       // past two milestones, of 100 and 200
    [InlineData(19, 790, 200, 20, 0)]   // the rest is dropped
    public void Points_carry_over_from_milestone_to_milestone(int milestone, int point, int won, int milestoneAfter, int pointAfter)
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        Assert.Equal(new(milestoneAfter, pointAfter), new HalloweenProgress(milestone, point).Plus(won));
    }

    /// <summary>
    /// The window includes its start and excludes its end: a start equal to the clock's time starts
    /// the event, an end equal to it does not. An unreadable start counts as already past, while an
    /// unreadable end keeps the event from starting. Another event name starts nothing, yet it
    /// still wipes the old progress.
    /// </summary>
    [Theory]
    [InlineData("Halloween2025", "10/28/2026 12:00:00", "11/01/2026 00:00:00", true, true)]
    [InlineData("Halloween2025", "no date", "11/01/2026 00:00:00", true, true)]
    [InlineData("Halloween2025", "10/01/2026 00:00:00", "no date", false, false)]
    [InlineData("Halloween2025", "10/01/2026 00:00:00", "10/28/2026 12:00:00", false, false)]
    [InlineData("Halloween2031", "10/01/2026 00:00:00", "11/01/2026 00:00:00", false, true)]
    public void It_starts_inside_its_window_under_its_own_name(string name, string start, string end, bool starts, bool resets)
    {
        string record = $$"""{ "EventName": "{{name}}", "HalloweenRemoteStartDate": "{{start}}", "HalloweenRemoteEndDate": "{{end}}" }""";
        using var world = new EmptyWorld(new DeviceClock(wednesday)).WithRemote(new() { ["halloween_event"] = record });
        DateTimeManager.SyncWithServer(wednesday);
        // Any value but zero will do here: it lets the assert tell a reset (0) from progress that
        // was left alone (7).
        Save.MilestoneCurrent = 7;
        world.Finish(HalloweenManager.Instance.Initialize());
        Assert.Equal((starts, resets ? 0 : 7), (HalloweenManager.Instance.IsStartEvent, Save.MilestoneCurrent));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(1.5)]   // while the points are counted
    [InlineData(8)]     // the prize is on the screen
    public void A_prize_is_paid_once_whenever_the_game_is_quit(double secondsAtHome)
    {
        using var run = AtHome();
        Win(run);
        // Set between the win and the way home, so these are the points still to be counted: 94 +
        // 7 = 101 passes the goal of 100 and gives milestone 3 with 1 point.
        Save.MilestoneCurrent = 2;
        Save.CurrentPoint = 94;
        Save.CollectedPoint = 7;
        run.Play("tap BtnNext");
        run.Await(() => GameManager.Instance.IsAtHome, "Not at home");
        run.Hand.Seconds(secondsAtHome);
        // Proves that the delays fall where they are meant to: only after 8 seconds is the prize's
        // window open when the game is quit.
        Assert.Equal(secondsAtHome > 5, Activities.ContainsKey(nameof(ActivityShowReward)));

        run.Restart();
        run.Hand.Seconds(5);
        Assert.Equal((new HalloweenProgress(3, 1), 1), (HalloweenProgress.Saved, Save.WinStreakCurrent));
        Assert.Equal(40 + 30, HomeRun.Coins);
    }

    /// <summary>
    /// The second value is the script's own verb, so one line checks that the text is missing at a
    /// streak of 0 and present at 1.
    /// </summary>
    [Theory]
    [InlineData(0, "absent")]
    [InlineData(1, "expect")]
    public void Whoever_gives_up_is_told_of_the_streak_where_there_is_one(int streak, string step)
    {
        using var run = AtHome();
        Save.WinStreakNext = streak;
        GameWindows.Modals.OpenAsync<ModalLeaveGame>().Forget();
        run.Play($"until You will lose; {step} Halloween streak");
    }

    [Fact]
    public void The_last_milestone_pays_once_and_leaves_the_bar_full()
    {
        using var run = AtHome();
        // One point short of the last goal, so whatever the win brings is enough to reach 800.
        Save.MilestoneCurrent = 19;
        Save.CurrentPoint = 799;
        Win(run);
        run.Play("tap BtnNext; until window ActivityShowReward; dismiss; expect 800/800");
        Assert.Equal((new HalloweenProgress(20, 0), 40 + 400f), (HalloweenProgress.Saved, HomeRun.Coins));

        Win(run);
        run.Play("tap BtnNext; dismiss; expect 800/800; tap HalloweenMenuButton; wait 1; expect 650/650");
        Assert.Equal((new HalloweenProgress(20, 0), 2), (HalloweenProgress.Saved, Save.WinStreakCurrent));
        // The coins are compared only after the first win. This single report of Halloween money
        // across both wins shows that the second one paid nothing more.
        Assert.Single(run.Reports(), line => line.Contains("halloween") && line.Contains("Money"));
        Assert.True(run.World.Find<HalloweenMain>()!.ScrollRect.IsEnabled);
    }

    [Fact]
    public void A_prize_waits_while_another_window_is_open()
    {
        using var run = AtHome();
        Win(run);
        // The settings open right after BtnNext. Eight seconds at home are enough for the prize to
        // appear in the quitting test above, so its absence here is due to the open window.
        run.Play("tap BtnNext; tap BtnSetting; wait 8");
        Assert.DoesNotContain(nameof(ActivityShowReward), Activities.Keys);
        run.Play("key Escape; wait 1");
        Assert.Contains(nameof(ActivityShowReward), Activities.Keys);
    }

    [Fact]
    public void The_overlay_goes_when_it_is_closed_before_its_marker_has_moved()
    {
        using var run = AtHome();
        run.Finish(GameWindows.Activities.ShowAsync<ActivityWinHalloween>(1, 2));
        run.Finish(ModalWinContext.UIPresenter.CloseAllActivitysAndBackToMenuAsync());
        Assert.DoesNotContain(nameof(ActivityWinHalloween), Activities.Keys);
    }

    [Fact]
    public void Leaving_a_level_shows_the_streak_fall_back()
    {
        using var run = AtHome();
        // Both fields hold the streak, since leaving has to bring down the stored one while the
        // overlay still shows the old one.
        Save.WinStreakCurrent = Save.WinStreakNext = 3;
        Enter(run);
        run.Play("tap SettingBtn; tap LeaveGameBtn; expect Halloween streak");
        run.Hand.Tap(((ModalLeaveGame)HomeRun.Modal!).UIPresenter.View.ConfirmButton.Node);

        run.Await(() => Activities.ContainsKey(nameof(ActivityWinHalloween)), "No overlay");
        // Kept in a variable because the overlay is taken out of Activities when it closes, and
        // the last assert still needs the bar's text.
        var bar = ((ActivityWinHalloween)Activities[nameof(ActivityWinHalloween)]).UIPresenter.View.HalloweenStreakBar;
        run.Hand.Frames(3);
        // The save is already at 0 while the bar still shows x25 for the old streak of 3. The loss
        // is stored before the animation, not after it.
        Assert.Equal(("x25", 0), (bar.CurrentTextStreak.Text, Save.WinStreakCurrent));
        Assert.Empty(GameWindows.Modals.Modals);
        // Nothing lies over the board any more, and still it is not played.
        Assert.True(GamePlayManager.Instance.BlockInput && GamePlayManager.Instance.IsPauseGame);
        run.Await(() => !Activities.ContainsKey(nameof(ActivityWinHalloween)), "The overlay stays");
        Assert.Equal("x1", bar.CurrentTextStreak.Text);
    }

    [Fact]
    public void Leaving_a_level_leads_home_even_when_the_streak_cannot_be_shown()
    {
        using var run = AtHome();
        Enter(run);
        // Throws for this one overlay only, so the windows that the script needs on its way home
        // still open.
        GameWindows.Activities.AddCallbackReceiver(onBeforeShow: (enter, _) =>
        {
            if (enter is ActivityWinHalloween) throw new InvalidOperationException("No streak");
        });
        run.Play("tap SettingBtn; tap LeaveGameBtn; tap ConfirmButton; until window ScreenHome");
    }

    [Fact]
    public void Points_are_doubled_for_as_long_as_the_buff_runs()
    {
        using var run = AtHome();
        var next = run.World.Find<HalloweenProgressBar>()!.WinStreakPointText;
        // The buff is given in seconds, three hours in all. The checks fall at 0, 2.5 and 3.5
        // hours, so the last one lies past its end.
        PlayerResourceManager.Instance.AddInfiniteExtraReward(3 * 3600);
        run.Skip(TimeSpan.Zero);
        Assert.Equal("x2", next.Text);
        run.Skip(TimeSpan.FromHours(2.5));
        Assert.Equal("x2", next.Text);
        run.Skip(TimeSpan.FromHours(1));
        Assert.Equal("x1", next.Text);
    }

    [Fact]
    public void The_button_goes_with_the_week_and_comes_back_with_the_next()
    {
        using var run = AtHome();
        // Raises the milestone to 1, so that the new week's reset to 0 can be seen.
        Save.OnIncreaseMilestoneCurrent();
        run.Relaunch();
        var button = run.World.Find<HalloweenMenuButton>()!;
        Assert.Equal((true, 1), (button.HalloweenMainEvent.Node.IsActive, Save.MilestoneCurrent));

        run.Play("tap BtnSetting");     // no event starts beneath a window
        // Five days after Wednesday the 14th is Monday the 19th. The old week has ended, but the
        // milestone stays at 1 until the open window is closed.
        run.Skip(TimeSpan.FromDays(5));
        Assert.Equal((false, false, 1), (button.Node.IsActive, button.HalloweenMainEvent.Node.IsActive, Save.MilestoneCurrent));
        run.Play("key Escape; wait 1");
        Assert.Equal((true, true, 0), (button.Node.IsActive, button.HalloweenMainEvent.Node.IsActive, Save.MilestoneCurrent));
    }

    /// <summary>
    /// 120 hours are the five days to Monday. The first script goes home through BtnNext; the
    /// second restarts from the win screen, so the new start has to pay.
    /// </summary>
    [Theory]
    [InlineData("skip 120; tap BtnNext; dismiss")]
    [InlineData("skip 120; restart; dismiss")]
    public void A_win_whose_way_home_crosses_Monday_is_paid_before_the_new_week_begins(string script)
    {
        using var run = AtHome();
        Win(run);
        (Save.MilestoneCurrent, Save.CurrentPoint, Save.CollectedPoint) = (2, 94, 7);
        // Stores the points not yet counted, because the script that restarts has nothing but the
        // stored state to pay from.
        Save.SaveDataHalloweenEvent();
        Assert.Contains(nameof(ActivityShowReward), run.Play(script));
        const int Welcome = 150;    // five days have passed
        // The 101 points earn the old week's prize of 30, and only then is the progress cleared.
        // Were the order turned round, the coins would lack those 30.
        Assert.Equal((new HalloweenProgress(0, 0), 0, 40 + 30 + Welcome), (HalloweenProgress.Saved, Save.CollectedPoint, HomeRun.Coins));
    }

    static GameRun AtHome() => FestivalRun.Start(30);

    static void Enter(GameRun run)
    {
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        run.Play("tap-all Got it!");    // the level brings a new piece
    }

    /// <summary>
    /// Leaves the win screen open. The caller has to tap BtnNext, and until then the points can
    /// still be changed.
    /// </summary>
    static void Win(GameRun run)
    {
        Enter(run);
        UserProfileDataSave.Instance.GameRated = true;
        GamePlayManager.Instance.GameComplete();
        run.Play("until Well done!; wait 2");
    }
}
