/*
 * Checks a race of seven level wins in which the field shrinks from stage to stage and those left
 * share the gold. The manager holds the run's state, while the windows only play it back; tests
 * change the state through real levels or directly and then compare both sides. A lost level ends
 * the run and locks the next one for half an hour, whereas a run that outlives its day ends
 * without a lock. AtHome must come first, and after a restart Relaunch clears the greeting windows
 * before the script goes on.
 */
using Tavolix.Stage;
using Tavolix.UiMenus;

namespace Tavolix.Events;

public class VurIdaTests
{
    static VurIdaManager Race => VurIdaManager.Instance;
    /// <summary>
    /// Inactive nodes are searched too, since tests also assert that the button is hidden.
    /// </summary>
    static VurIdaMenuButton Button => HomeRun.Page.Page.Left.GetInChildren<VurIdaMenuButton>(alsoInactive: true)!;
    static ModalVurIdaContext.UIView Course => World.Current.Find<ModalVurIda>()!.UIPresenter.View;

    [Theory]
    [InlineData(26, false)]
    [InlineData(27, true)]
    public void TheButtonComesWithItsLevel(int level, bool isShown)
    {
        using var run = AtHome(level);
        Assert.Equal(isShown, Button.Node.IsActive);
    }

    [Fact]
    public void SevenWinsPayOnceAndCloseTheRaceForTheDay()
    {
        using var run = AtHome();
        run.Click(Button.MainButton);
        run.Play("tap StartButton; expect window ModalVurIdaFind; absent Continue; until Continue; expect 100/100");
        run.Play("tap Continue; expect 0/7; tap Close");
        int before = HomeRun.Coins;
        // Six wins pay nothing; the seventh is left to a real level, so that payment is checked on
        // the path a player takes.
        for (int i = 0; i < 6; i++) Race.AddProgress(1);
        Assert.Equal(before, HomeRun.Coins);

        StartLevel(run);
        GamePlayManager.Instance.GameComplete();
        // An integer division of the pot among those left: with 12 people it is 833. The coins are
        // there as soon as the level is won, before any window shows them.
        int prize = 10000 / VurIdaDataSave.Instance.PeoplePerStage[7];
        Assert.Equal(before + prize, HomeRun.Coins);
        run.Play("until BtnNextWithAds; wait 1.5; tap BtnNext; expect 6/7; absent Continue; until Continue; expect 7/7; tap Continue");
        run.Play($"expect window ModalVurIdaClaimReward; expect {prize}; wait 1.5; tap Claim; wait 3");
        Assert.Equal("ScreenHome", run.Screen);
        Assert.False(Button.Node.IsActive);

        Relaunch(run);
        // The win has also reached Halloween's first milestone.
        int besides = (int)DefaultGlobalConfig.Instance.WinGameReward + HalloweenGlobalConfig.Instance.HalloweenRewardConfig[0].Reward[0].IntValue;
        Assert.Equal((before + prize + besides, 1), (HomeRun.Coins, UserProfileDataSave.Instance.VurIdaWin));
        Assert.False(Button.Node.IsActive);
        // The clock starts at 13:00, so twelve hours cross midnight and the button returns with
        // the new day.
        run.Skip(TimeSpan.FromHours(12));
        Relaunch(run);
        Assert.True(Button.Node.IsActive);
    }

    [Fact]
    public void ClosingTheGameDuringTheLastJumpKeepsThePrize()
    {
        using var run = AtHome();
        Race.StartEvent();
        // Read before the wins, as the sum that the finished run must pay.
        int expected = HomeRun.Coins + Race.GoldOnComplete;
        // One win more than the race has; the eighth must neither pay again nor disturb the
        // finished run.
        for (int i = 0; i < 8; i++) Race.AddProgress(1);
        Race.ShowWinProgress(() => Task.CompletedTask).Forget();
        // Stops in the middle of the jump, so the window never reaches its claim step. The prize
        // must be in the save already.
        run.Hand.Seconds(1.2);
        Relaunch(run);
        Assert.Equal((expected, false, true), (HomeRun.Coins, Race.IsStartEvent, Race.IsTodayClaimed));
    }

    [Fact]
    public void LeavingALevelEndsTheRunAndTheLockGivesWayToANewInvitation()
    {
        using var run = AtHome();
        Race.StartEvent();
        StartLevel(run);
        bool isConfirmed = false;
        GameWindows.Modals.OpenAsync<ModalLeaveGame>(null, (Func<Task>)Confirm).Forget();
        run.Play("until ConfirmButton; expect Grill Race; tap ConfirmButton; until ButtonSkip");
        // The run is over as soon as leaving is confirmed, but the window's own callback waits
        // until the fall has been shown or skipped.
        Assert.False(isConfirmed || Race.IsStartEvent);
        run.Play("tap ButtonSkip; wait 3");
        Assert.True(isConfirmed);

        ClearWindows(run);
        run.Click(Button.MainButton);
        // The skips are in hours: after 27 minutes the lock still holds, and 3 more complete the
        // half hour, upon which the end window is replaced by the start window.
        run.Play("expect window ModalVurIdaEnd; skip 0.45; wait 1; expect window ModalVurIdaEnd; skip 0.05; wait 2");
        Assert.IsType<ModalVurIdaStart>(Assert.Single(GameWindows.Modals.Modals));

        // Returns the task of going home, so the caller can wait for it.
        Task Confirm()
        {
            isConfirmed = true;
            return run.Game.BackToMenu();
        }
    }

    [Fact]
    public void ALossByTheClockEndsTheRunAndHalloweensStreakOnlyWhenThePlayerGivesUp()
    {
        using var run = AtHome();
        var halloween = HalloweenDataSave.Instance;
        Race.StartEvent();
        // The assignment runs from right to left and gives all three the value 3, so race and
        // streak can be told to survive or fall together.
        Race.CurrentStage.Value = halloween.WinStreakCurrent = halloween.WinStreakNext = 3;
        StartLevel(run);
        GamePlayManager.Instance.GameOver();
        run.Play("until window ModalLose; wait 2");
        // Running out of time is not final yet: the lose window still leaves the player a choice,
        // so run and streak stand until it is given up.
        Assert.Equal((true, 3), (Race.IsStartEvent, halloween.WinStreakCurrent));

        run.Play("key Escape; until ConfirmButton; tap ConfirmButton; until ButtonSkip; expect 3/7; tap ButtonSkip; until window ModalFailed");
        Assert.Equal((false, false, 0), (Race.IsStartEvent, Race.CanStartEvent, halloween.WinStreakNext));
        // With a value as its second argument Assert.Single demands exactly one equal entry and
        // ignores the others, so a report sent twice fails.
        Assert.Single(run.Reports(), """popup_lose_show {"level":"30","lose_type":"out_of_time"}""");
        Assert.Single(run.Reports(), """vurida_quest_fail {"level":"30","milestone_id":3}""");
    }

    [Fact]
    public void ALevelThatIsBegunAnewStandsStillWhileTheFallIsShown()
    {
        using var run = AtHome();
        Race.StartEvent();
        StartLevel(run);
        GamePlayManager.Instance.PauseGame(false);  // as the first move does
        run.Play("key Escape; wait 1; tap ReplayBtn; tap ConfirmButton; until ButtonSkip");
        // The level was running before the replay, so this pause comes from the steps since then
        // and must hold while the fall covers the level.
        Assert.True(GamePlayManager.Instance.IsPauseGame);
        run.Play("tap ButtonSkip; until PlayBtn; tap PlayBtn; wait 4; expect window ScreenInGame");
    }

    /// <summary>
    /// Closing the game inside a level counts as losing it. After 0.1 hours the run is gone and the
    /// lock still holds; after 0.5 hours it has passed. A clock set back by 720 hours must not
    /// leave the player locked out for a month. Outside a level only the day matters: 23 hours keep
    /// the run, 24 end it.
    /// </summary>
    [Theory]
    [InlineData(false, 23, true, true)]
    [InlineData(false, 24, false, true)]    // its day is over
    [InlineData(true, 0.1, false, false)]   // closed during a level: the lock runs from that level's start
    [InlineData(true, 0.5, false, true)]
    [InlineData(true, -720, false, true)]   // the clock was a month ahead
    public void ALaunchEndsARunThatIsOver(bool isInLevel, double hours, bool isRunning, bool canStart)
    {
        using var run = AtHome();
        Race.StartEvent();
        if (isInLevel) StartLevel(run);
        run.Skip(TimeSpan.FromHours(hours));
        Relaunch(run);
        Assert.Equal((isRunning, canStart, false), (Race.IsStartEvent, Race.CanStartEvent, Race.NeedShowProgress));
    }

    [Fact]
    public void InAnOpenGameARunEndsWithItsDayAndTheNextMayBeginAtOnce()
    {
        using var run = AtHome();
        Race.StartEvent();
        run.Click(Button.MainButton);
        run.Play("skip 23; expect window ModalVurIda; key Escape; wait 1");
        StartLevel(run);
        // Passes the 24 hours inside the level, so the win that follows belongs to no run: no
        // stage is gained and nothing is left to show.
        run.Skip(TimeSpan.FromHours(1));
        GamePlayManager.Instance.GameComplete();
        Assert.Equal((false, 0), (Race.NeedShowProgress, Race.CurrentStage.Value));
        run.Play("until BtnNext; wait 1.5; tap BtnNext; dismiss; tap VurIdaMenuButton; expect window ModalVurIdaStart; tap StartButton");
        // The new run also ends while its window is open, and the window has to close by itself.
        run.Play("until Continue; tap Continue; skip 24; wait 1; absent window ModalVurIda");
    }

    /// <summary>
    /// Both cases play the fall from pot 3. After a win the stage is already 4, so the texts read
    /// 4/7 and entry 4 of the people, 33; after a loss it stays 3 and they read 3/7 and 42. A
    /// different pair of avatars falls in each case.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 7, 8 }, "4/7", "33/100")]
    [InlineData(false, new[] { 0, 1 }, "3/7", "42/100")]
    public void TheLastFallAfterAWinAndTheFirstAfterALoss(bool isWin, int[] fallen, string stage, string people)
    {
        using var run = AtHome();
        Race.StartEvent();
        VurIdaDataSave.Instance.PeoplePerStage = [100, 74, 55, 42, 33, 27, 22, 12];
        Race.CurrentStage.Value = isWin ? 4 : 3;
        (isWin ? Race.ShowWinProgress(() => Task.CompletedTask) : Race.ShowLoseProgress(() => Task.CompletedTask)).Forget();
        run.Play("until ButtonSkip; wait 0.5");

        var display = Course.VurIdaAvatarManager;
        // Those who fell are recognised by a fully transparent portrait.
        var gone = display.VurIdaAvatarArray.Where(it => it.Portrait.Get<Group>()!.Alpha == 0).ToArray();
        Assert.Equal(fallen, gone.Select(it => it.Index));
        Assert.Equal(VurIdaStage.All[3].DropPointArray, gone.Select(it => it.EndPosition));
        // The rest must have landed near the lid of the next pot, within 120 units, after a loss
        // as well.
        Assert.All(display.VurIdaAvatarArray.Except(gone), it => Assert.InRange((it.Position - VurIdaStage.All[4].Lid).Length(), 0, 120));
        Assert.Equal((stage, people, 1f), (display.TextStage.Text, display.TextPeople.Text, display.VurIdaVisualArray[3].ImageMainGraphic.Dissolved));
    }

    /// <summary>
    /// Guards the stage table. Each pot must lose at least one avatar and keep at least one, and
    /// the next must hold exactly the remainder: 9 with 2 dropped requires 7. A change to one entry
    /// therefore calls for a change to its neighbours.
    /// </summary>
    [Fact]
    public void EachPotHoldsThoseWhoDidNotFallFromTheOneBefore()
    {
        Assert.Equal(VurIdaManager.LastStage + 1, VurIdaStage.All.Count);
        Assert.All(VurIdaStage.All, stage => Assert.InRange(stage.DropCount, 1, stage.MaxAvatar - 1));
        Assert.Equal(VurIdaStage.All.Skip(1).Select(it => it.MaxAvatar), VurIdaStage.All.SkipLast(1).Select(it => it.MaxAvatar - it.DropCount));
    }

    /// <summary>
    /// The default level 30 lies above the 27 at which the button appears. The clock is fixed at
    /// midday, which leaves 11 hours before the date changes.
    /// </summary>
    static GameRun AtHome(int level = 30)
    {
        var wednesday = new DeviceClock(new DateTime(2026, 3, 4, 13, 0, 0, DateTimeKind.Utc));
        var options = new Options { Level = level, Online = true, Clock = wednesday };
        var run = new GameRun(options, () => UserProfileDataSave.Instance.GameRated = true).Started();
        ClearWindows(run);
        return run;
    }

    static void Relaunch(GameRun run)
    {
        // Lets two frames pass before the game is closed, so that what the test has just set off
        // gets a turn.
        run.Hand.Frames(2);
        run.Restart();
        ClearWindows(run);
    }

    /// <summary>Waits for the events, and sends away the offers that greet the player.</summary>
    static void ClearWindows(GameRun run)
    {
        // The order matters: offers open only some time after the events have loaded, so clearing
        // earlier would miss them. The last second gives the closing, which is not awaited, time
        // to finish.
        run.Await(() => LoadingManager.Instance.HasLoadedEvents, "The events do not start");
        run.Hand.Seconds(3);
        GameWindows.Modals.PopAllAsync().Forget();
        run.Hand.Seconds(1);
    }

    static void StartLevel(GameRun run)
    {
        run.Game.PlayGame();
        // PlayGame is not awaited, so the level gets four seconds to come up before the script
        // taps in it.
        run.Hand.Seconds(4);
        run.Play("tap-all Got it!");    // the level brings a new piece
    }
}
