/*
 * Drives the points hunt end to end through a simulated game: sets served become points, points
 * fill stages, and a show on the home screen hands out the prizes. Start replaces the stage tuning
 * and brings the game home; a test then adds progress through the manager and plays scripted taps
 * and waits. AddProgress only books points, while coins and wands move later, when the show or a
 * hand-out pays them. Several tests therefore interrupt the game between those two moments and
 * compare the holdings before and after.
 */
using Tavolix.Stage;

namespace Tavolix.Events;

public class RodudiVoduTests
{
    /// <summary>
    /// Looked up at each use, so no test holds on to an instance across a restart.
    /// </summary>
    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;
    static (int Coins, int Wands) Held => (HomeRun.Coins, (int)ResourceDataSave.Instance.GetReactiveValue(BoosterType.Wand).Value);

    /// <summary>The game at home on a Friday, 50 hours before the week ends, with stages of 10 and 20 points.</summary>
    static GameRun Start(int level = 20) =>
        new GameRun(new Options { Level = level, Online = true, Clock = new DeviceClock(new(2026, 10, 16, 21, 30, 0)) }, static () =>
            RodudiVoduGlobalConfig.Instance.rodudiVoduDataConfigs =
            [
                new() { rodudiVoduID = 1, rodudiVoduRequire = 10, rewards = [new(CurrencyType.Money, 20)] },
                new() { rodudiVoduID = 2, rodudiVoduRequire = 20, rewards = [new(CurrencyType.Money, 300), new(BoosterType.Wand, 2)] },
            ]).AtHome();

    /// <summary>
    /// Raises the event that sets off the show. The ! only silences the compiler: without a
    /// subscriber the call throws, so the game must have been brought up first.
    /// </summary>
    static void ComeHome() => ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();

    [Fact]
    public void The_counter_in_a_level_flies_off_with_a_served_set_and_comes_back()
    {
        using var run = Start();
        run.Play("dismiss; tap BtnPlay; tap-all PlayBtn; wait 3");
        var counter = run.World.Find<UIRodudiVoduNotification>()!;
        // Stands for three served sets without playing them. One second later the counter is
        // scaled to 0, and after 3.2 seconds it is back at full size with the text 3.
        GamePlayManager.Instance.SkewerCurrentResolveAmount.Value = 3;
        run.Hand.Seconds(1);
        Assert.Equal(0, counter.MainNotification.LocalScale.X);
        run.Hand.Seconds(2.2);
        Assert.Equal(("3", 0, 1), (counter.NotificationTxt.Text, counter.CurrentProgress, counter.MainNotification.LocalScale.X));
        GamePlayManager.Instance.SkewerCurrentResolveAmount.Value = 0;
        Assert.False(counter.MainNotification.IsActive);
    }

    /// <summary>
    /// Stage two counts from zero once stage one is full. Six doubled sets give 12 points: 10 fill
    /// the first stage and pay 20 coins, and 2 remain of the next 20. With 35 sets the total stops
    /// at 10 + 20 = 30 and both stages pay 20 + 300. At level 16 no points are booked.
    /// </summary>
    [Theory]
    [InlineData(20, 9, false, 9, 0, "9 / 10")]
    [InlineData(20, 10, false, 10, 20, "0 / 20")]
    [InlineData(20, 6, true, 12, 20, "2 / 20")]
    [InlineData(20, 35, false, 30, 320, "20 / 20")]   // the rest is dropped
    [InlineData(16, 35, false, 0, 0, "Level 17")]
    public void Points_fill_stages_whose_prizes_arrive_with_the_show(int level, int sets, bool isDoubled, int total, int coins, string bar)
    {
        using var run = Start(level);
        if (isDoubled) PlayerResourceManager.Instance.AddResourceValue(new GameResource(SpecialResourceType.InfiniteExtraReward, 600), "", "");
        int before = HomeRun.Coins;
        Hunt.AddProgress(sets);
        // The points are booked at once, but the coins must not have moved before the show.
        Assert.Equal((total, before), (Hunt.HuntSave.totalProgress.Value, HomeRun.Coins));

        ComeHome();
        run.Await(static () => HomeRun.Page.BtnPlay.IsInteractable, "The show does not end");
        if (coins > 0) run.TakeReward();
        run.Play($"expect {bar}");
        Assert.Equal(before + coins, HomeRun.Coins);
    }

    /// <summary>
    /// Thirty points owe both stages. The game is interrupted right after the first 20 coins, so
    /// the end sum of 320 coins and 2 wands fails both when the second prize is lost and when the
    /// first is paid again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_show_that_is_cut_short_pays_each_prize_once(bool isClosed)
    {
        using var run = Start();
        var (coins, wands) = Held;
        Hunt.AddProgress(30);
        ComeHome();
        run.Await(() => HomeRun.Coins > coins, "The first prize does not come");

        if (isClosed)
        {
            run.Restart();
            run.AtHome();
        }
        else
        {
            run.Game.PlayGame();
            // While a level is open the rest stays owed: no reward window, and only the first 20
            // coins.
            run.Play("wait 8; absent Rewards");
            Assert.Equal(coins + 20, HomeRun.Coins);
            run.Game.BackToMenu().Forget();
        }
        run.Hand.Seconds(15);
        Assert.Equal((coins + 320, wands + 2), Held);
    }

    /// <summary>
    /// The level starts without the show having run, so both prizes are still owed when the clock
    /// jumps. Only the second stage holds wands, hence exactly 2 more show that it was paid, and
    /// the further restart shows that it is not paid again.
    /// </summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(24, true)]
    [InlineData(72, false)]     // over Monday
    [InlineData(72, true)]
    public void A_prize_that_the_bar_has_not_come_to_is_paid_once_though_a_day_begins_in_a_level(int hours, bool isClosed)
    {
        using var run = Start();
        int wands = Held.Wands;
        Hunt.AddProgress(30);
        run.Game.PlayGame();
        run.Play($"wait 4; skip {hours}; wait 1");
        if (isClosed) run.Restart();
        else run.Game.BackToMenu().Forget();
        run.Play("wait 3; dismiss");
        Assert.Equal(wands + 2, Held.Wands);
        run.Play("restart; dismiss");
        Assert.Equal(wands + 2, Held.Wands);
    }

    [Fact]
    public void A_link_shows_the_hunt_before_its_level()
    {
        using var run = Start(level: 12);
        run.World.OpenLink("tavolix://event?eventId=ServiceTime");
        run.Play("until window ModalRodudiVodu");
    }

    [Fact]
    public void A_link_that_starts_the_game_opens_the_running_week_and_nothing_over_it()
    {
        using var run = new GameRun(new Options { Level = 40, Online = true },
            static () => World.Current.OpeningLink = "tavolix://event?eventId=ServiceTime").Started();
        // Looks once a second, because a second window lying over the first might be gone by the
        // end. Other windows are sent away with Escape so that the hunt can come up.
        for (int second = 0; second < 8; second++)
        {
            run.Hand.Seconds(1);
            Assert.InRange(GameWindows.Modals.Modals.Count, 0, 1);
            if (HomeRun.Modal is not (null or ModalRodudiVodu)) run.Play("key Escape");
        }
        run.Play("expect window ModalRodudiVodu; absent Ended");
    }

    [Fact]
    public void Only_what_is_still_owed_is_paid()
    {
        using var run = Start();
        int coins = HomeRun.Coins;
        Hunt.AddProgress(10);
        // HandOut takes the stage's index from zero and returns what it paid; a second call finds
        // nothing owed.
        Assert.Single(Hunt.HandOut(0));
        Assert.Empty(Hunt.HandOut(0));
        Assert.Equal(coins + 20, HomeRun.Coins);
    }

    [Fact]
    public void The_show_waits_behind_an_open_window()
    {
        using var run = Start();
        Hunt.AddProgress(10);
        ComeHome();
        run.Play("tap BtnSetting; wait 10");
        Assert.Equal(0, Hunt.PreviousTotalProgress);
        run.Play("key Escape; wait 8");
        run.TakeReward();
    }

    /// <summary>
    /// Friday 21:30 is 50.5 hours before Monday, shown as 2D 2H. Skipping 80 hours lands on Tuesday
    /// 05:30, which leaves 138.5 hours, or 5D 18H.
    /// </summary>
    [Fact]
    public void The_week_survives_a_restart_and_begins_anew_on_monday()
    {
        using var run = Start();
        Hunt.AddProgress(7);
        run.Restart();
        run.AtHome().Play("expect 7 / 10; expect 2D 2H; skip 80; dismiss; expect 0 / 10; expect 5D 18H");
    }

    [Fact]
    public void The_rules_show_once_by_themselves_and_a_stage_that_the_tuning_has_completed_is_claimed_by_hand()
    {
        using var run = Start();
        int coins = HomeRun.Coins;
        Hunt.AddProgress(8);
        run.Play("tap Hunt; wait 7; tap Continue; key Escape; wait 1");
        // Lowering the requirement from 10 to 5 makes the 8 points already held complete the stage
        // without any new progress.
        Hunt.RodudiVoduDataConfigs[0].rodudiVoduRequire = 5;
        run.Play("tap Hunt; wait 7; absent Tap to continue; tap Claim; wait 1");
        run.TakeReward();
        // Now 9 points in all; 5 belong to the first stage, so the second shows 4 of 20.
        Hunt.AddProgress(1);
        run.Play("absent Claim; expect 4 / 20; tap RuleBtn; until Tap to continue");
        run.Restart();
        Assert.Equal(coins + 20, HomeRun.Coins);
    }
}
