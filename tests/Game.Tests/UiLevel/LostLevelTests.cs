/*
 * Plays levels to their loss, or leaves them, and taps through the windows that follow, checking
 * coins, lives, pause and the screen reached. Most tests start with InLevel and run the clock out
 * with LoseByTime. Top then waits for the expected window to settle, and Tap presses one of its
 * buttons. Adverts and purchases are answered by handlers set in the test, and game state is read
 * from shared instances through Modals, Level and Lives.
 */
namespace Tavolix.UiLevel;

/// <summary>From the moment a level is lost, through the windows that follow, by pointer.</summary>
public class LostLevelTests
{
    /// <summary>
    /// Coins for going on after a loss; the rows use exactly this much and one less.
    /// </summary>
    const int Price = 400;
    /// <summary>
    /// Seconds on the clock after a revival.
    /// </summary>
    const float Revive = 45;

    static ModalContainer Modals => GameWindows.Modals;
    static GamePlayManager Level => GamePlayManager.Instance;
    static ReactiveValue<float> Lives => PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Life);

    /// <summary>
    /// Each row holds the way, the coins before, whether the level goes on, and the coins after.
    /// The bundle costs no coins and brings 400 of its own.
    /// </summary>
    public static TheoryData<string, int, bool, int> Revivals => new()
    {
        { "coins", Price, true, 0 },
        { "coins", Price - 1, false, Price - 1 },
        { "advert", 0, true, 0 },
        { "closed advert", 0, false, 0 },
        { "bundle", 0, true, 400 },
    };

    [Theory]
    [MemberData(nameof(Revivals))]
    public void Out_of_time(string way, int coins, bool goesOn, int left)
    {
        using var run = InLevel(7);
        // Closing always follows, with or without a reward before it, so "closed advert" is the
        // case in which the player gets nothing.
        InGameAdsController.EventShowAdsReward = (_, reward, close, _) =>
        {
            if (way == "advert") reward!();
            close?.Invoke();
        };
        InGameIAPController.EventPurchaseIAPProduct = (_, success) => success();
        Wallet.Coins.Value = coins;
        int revives = Level.DeadCountRemain;
        LoseByTime(run);
        var window = Top<ModalLose>(run);
        Tap(run, way switch
        {
            "coins" => window.UIPresenter.View.PurchaseByMoneyBtn,
            "bundle" => window.UIPresenter.Bundles.ShopPacks[0].PurchaseBtn,
            _ => window.UIPresenter.View.PurchaseByAdsBtn,
        });
        run.Hand.Seconds(5);

        Assert.Equal((float)left, Wallet.Coins.Value);
        Assert.Equal(!goesOn, Modals.Modals.Contains(window));
        Assert.Equal(!goesOn, Level.IsPauseGame.Value);
        // Most of the five seconds pass before the added time arrives, so less than one second of
        // it has run off by now. Without a revival the clock stays at 0.
        Assert.InRange(Level.RemainingTime.Value, goesOn ? Revive - 1 : 0, goesOn ? Revive : 0);
        Assert.Equal(goesOn ? revives - 2 : revives, Level.DeadCountRemain.Value);
        Assert.Equal(way == "coins" && !goesOn, Modals.Current is UiMenus.ModalShop);
        Assert.Empty(RewardManager.Instance.Rewards);       // else the next prize would show the bundle's goods again
        NothingFailed(run);
    }

    [Fact]
    public void A_hand_that_still_sorts_pays_for_nothing()
    {
        using var run = InLevel(7);
        Wallet.Coins.Value = Price;
        // No time to look: the first tap comes as soon as the window has settled, the second 0.2
        // seconds later. Both must count as leftovers of play, although the coins would cover the
        // price.
        LoseByTime(run, looksFor: 0);
        var price = Top<ModalLose>(run).UIPresenter.View.PurchaseByMoneyBtn;
        Tap(run, price);
        run.Hand.Seconds(0.2);
        Tap(run, price);
        run.Hand.Seconds(1);
        Assert.Equal(Price, Wallet.Coins.Value);
    }

    [Fact]
    public void Given_up_and_played_again()
    {
        using var run = InLevel(7);
        Action? lateReward = null;
        // The reward is kept and not called, so the advert is still open while the player gives
        // up. It is paid out further down, when it must neither revive the level nor replace the
        // window.
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => lateReward = reward;
        var ends = new List<string>();
        InGameAnalyticController.EventTrackLevelEnd += (_, end) => ends.Add(end);
        run.Game.AddWinStreak();
        LoseByTime(run);
        Tap(run, Top<ModalLose>(run).UIPresenter.View.PurchaseByAdsBtn);

        // Staying changes nothing, leaving does.
        Tap(run, Top<ModalLose>(run).UIPresenter.View.CloseBtn);
        Tap(run, Top<ModalLeaveGame>(run).UIPresenter.View.CloseButton);
        Assert.Equal(1, run.Game.WinStreak.Value);
        Tap(run, Top<ModalLose>(run).UIPresenter.View.CloseBtn);
        Tap(run, Top<ModalLeaveGame>(run).UIPresenter.View.ConfirmButton);
        var failed = Top<ModalFailed>(run);
        Assert.Equal([failed], Modals.Modals);
        Assert.Equal(["out_of_time"], ends);
        Assert.Equal(0, run.Game.WinStreak.Value);

        // The advert ends when nothing is left to be saved.
        lateReward!();
        run.Hand.Seconds(2);
        Assert.True(Level.LevelCompleted);
        Assert.Same(failed, Modals.Current);

        // Copies the number, since Lives itself changes when the retry takes one.
        float lives = Lives;
        Tap(run, failed.UIPresenter.View.BtnRetry);
        run.Hand.Seconds(3);
        Assert.Equal(("ScreenInGame", 7, lives - 1), (run.Screen, Level.CurrentLevelConfig.level, Lives.Value));
        Assert.Empty(Modals.Modals);
        Assert.False(Level.LevelCompleted);
        NothingFailed(run);
    }

    [Fact]
    public void Without_a_life_there_is_the_refill_and_the_way_home()
    {
        using var run = InLevel(7);
        Lives.Value = 0;
        Modals.OpenAsync(nameof(ModalFailed)).Forget();
        var failed = Top<ModalFailed>(run);
        Tap(run, failed.UIPresenter.View.BtnRetry);
        var refill = Top<ModalFillHeart>(run);
        run.Hand.Seconds(0.5);                  // it does not answer a hand that taps on
        Tap(run, refill.UIPresenter.View.BtnClose);
        Assert.Same(failed, Top<ModalFailed>(run));
        Assert.True(Level.IsPauseGame);         // nothing runs beneath the window that is left

        Tap(run, failed.UIPresenter.View.BtnClose);
        run.Hand.Seconds(3);
        Assert.Equal("ScreenHome", run.Screen);
        Assert.Empty(Modals.Modals);
    }

    [Theory]
    [InlineData("leave", "ScreenHome", 0)]
    [InlineData("replay", "ScreenInGame", 1)]
    [InlineData("continue", "ScreenInGame", 0)]
    public void A_running_level_can_be_left_from_the_settings(string way, string screen, int livesSpent)
    {
        using var run = InLevel(7);
        // The level has to run first, otherwise the pause checked below would not prove that the
        // settings window caused it.
        Level.PauseGame(false);
        float lives = Lives;
        ((ScreenInGame)GameWindows.Screens.Current!).UIPresenter.ShowModalSetting().Forget();
        var settings = Top<UiMenus.ModalSetting>(run).UIPresenter.View;
        Assert.True(Level.IsPauseGame);
        // Leaving and replaying each ask for confirmation in a window of their own, while
        // continuing acts at once. Of the three, replay alone costs a life.
        Tap(run, way switch { "leave" => settings.LeaveGameBtn, "replay" => settings.ReplayBtn, _ => settings.ContinueBtn });
        if (way == "leave") Tap(run, Top<ModalLeaveGame>(run).UIPresenter.View.ConfirmButton);
        if (way == "replay") Tap(run, Top<ModalRetryGame>(run).UIPresenter.View.ConfirmButton);
        run.Hand.Seconds(3);
        Assert.Equal((screen, lives - livesSpent), (run.Screen, Lives.Value));
        Assert.Empty(Modals.Modals);
        if (way == "continue") Assert.False(Level.IsPauseGame);
        NothingFailed(run);
    }

    /// <summary>
    /// The last value is the delay of the home button in seconds: null means still hidden after
    /// two, 0 means there from the start, as when no life is left for a retry.
    /// </summary>
    [Theory]
    [InlineData(1, 3, null)]    // the first level has no way home
    [InlineData(7, 2, 2.0)]
    [InlineData(7, 0, 0.0)]
    public void The_way_home_is_held_back(int level, int lives, double? after)
    {
        using var test = new WindowWorld();
        UserProfileDataSave.Instance.Level.Value = level;
        Lives.Value = lives;
        test.Finish(test.Modals.PushAsync(nameof(ModalFailed)));
        var view = ((ModalFailed)test.Modals.Current!).UIPresenter.View;
        var (home, retryAt) = (view.BtnClose.Node, view.BtnRetry.Node.LocalPosition);
        Assert.Equal(after == 0, home.IsActive);
        test.Run.Seconds(2);
        // The retry button must not move when the home button appears beside it, or a tap meant
        // for one could hit the other.
        Assert.Equal((after is not null, retryAt), (home.IsActive, view.BtnRetry.Node.LocalPosition));
    }

    static GameRun InLevel(int level)
    {
        var run = GameRun.AtLevel(level);
        // What is new here was explained long ago.
        if (ItemGlobalConfig.Instance.GetBoosterData(level) is { } news) ResourceDataSave.Instance.AddTutorial($"{news.BoosterType}");
        // A run may already stand in its level, so play is pressed only from the home screen.
        if (run.Screen == "ScreenHome") run.Game.PlayGame();
        run.Hand.Seconds(3);
        Assert.Equal("ScreenInGame", run.Screen);
        return run;
    }

    /// <summary>
    /// A tenth of a second is left on the clock, so the first 0.2 seconds lose the level. looksFor
    /// is the further wait before the caller's first tap. Its default of one second is long enough
    /// for the window to accept a purchase.
    /// </summary>
    static void LoseByTime(GameRun run, double looksFor = 1)
    {
        Level.PauseGame(false);
        Level.RemainingTime.Value = 0.1f;
        run.Hand.Seconds(0.2 + looksFor);
    }

    /// <summary>
    /// Messages about a missing connection are expected in a test run and are let through.
    /// </summary>
    static void NothingFailed(GameRun run) => Assert.DoesNotContain(run.Errors, error => !error.StartsWith("No internet"));

    static T Top<T>(GameRun run) where T : Modal
    {
        // Waits up to three seconds until T is on top and no transition runs, since the cast and
        // the taps that follow need a settled window. The message is built after the wait, so it
        // names the window that is there at the end.
        Assert.True(run.Hand.Until(() => Modals is { IsInTransition: false, Current: T }, 3),
            $"{Modals.Current?.Node.Name} is there in place of {typeof(T).Name}");
        return (T)Modals.Current!;
    }

    static void Tap(GameRun run, Button button)
    {
        // Taps can follow each other closely here, so ReleaseAction and two frames come before
        // each one. The two frames after it let the press take effect before the caller looks.
        ButtonExtensions.ReleaseAction();
        run.Hand.Frames(2);
        run.Hand.Tap(button.Node);
        run.Hand.Frames(2);
    }
}
