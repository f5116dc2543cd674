/*
 * Plays adverts in a whole running game and checks when they appear and how the one who asked is
 * answered. AtHome starts a game at a given level and day, with optional remote settings and a
 * prepare step for the advert setup; Advert is the advert on screen, or null. The two Ask helpers
 * raise the controller's events and write each callback's name into answers, so a test can compare
 * outcomes and their order. Waiting is done through the hand for short steps and through
 * World.Tick for long gaps.
 */
using static Tavolix.Services.ServiceRuns;

namespace Tavolix.Services;

public class AdvertTests
{
    const string Banners = """{"ads_config": {"bannerLevelIndex": 0}}""";
    /// <summary>
    /// The callbacks in the order they were called. xUnit makes a new instance of the class for
    /// each case, so the list starts empty.
    /// </summary>
    readonly List<string> answers = [];

    void AskForReward(GameRun run)
    {
        InGameAdsController.EventShowAdsReward!("Test", () => answers.Add("reward"), () => answers.Add("closed"), () => answers.Add("none"));
        // Half a second gives the advert time to appear before the test looks at it.
        run.Hand.Seconds(0.5);
    }

    void AskForInterstitial(GameRun run, bool isSkipCapping = false)
    {
        InGameAdsController.EventShowAdsInter!("Test", () => answers.Add("shown"), () => answers.Add("closed"), () => answers.Add("none"),
            isSkipCapping);
        run.Hand.Seconds(0.5);
    }

    static void BuyNoAds() => ResourceDataSave.Instance.AddResourceValue(SpecialResourceType.NoAds, 1);

    [Theory]
    [InlineData(AdsMediationType.MAX)]
    [InlineData(AdsMediationType.ADMOB)]
    public void Only_a_watched_advert_pays_and_the_reward_comes_before_the_close(AdsMediationType controller)
    {
        using var run = AtHome(prepare: () => SDKSetup.Instance.rewardedAdsMediationType = controller);
        AskForReward(run);
        // Closed before it was watched, so the answer is "closed" without a reward.
        run.Press(Advert!.BtnClose);
        Assert.Equal(["closed"], answers);

        AskForReward(run);
        AskForReward(run);   // must not take the running one's callbacks
        // The second request is answered "none" while the first keeps its own callbacks, which
        // fire in the order reward, then closed, once the claim button is pressed.
        run.Hand.Seconds(5);
        Assert.Equal(["closed", "none"], answers);
        run.Press(Advert!.BtnClaim);
        Assert.Equal(["closed", "none", "reward", "closed"], answers);
        Assert.Contains("""ads_reward_complete {"level":"20","placement":"Test"}""", run.Reports());
        // Three requests were made but just one advert was watched to the end, so the count stands
        // at 1.
        Assert.Contains("ad_rewarded_show_count_1 {}", run.Reports());
    }

    // The shipped gates: from level 12 and day 1 on, every 480 s.
    [Theory]
    [InlineData(11, 1, null, false, false, "")]
    [InlineData(12, 0, null, false, false, "")]
    [InlineData(12, 1, null, false, false, "shown closed")]
    [InlineData(12, 1, 470, false, false, "")]
    [InlineData(12, 1, 470, true, false, "shown closed")]
    [InlineData(12, 1, 481, false, false, "shown closed")]
    [InlineData(12, 1, null, false, true, "shown")]
    public void The_gates_of_an_interstitial(int level, int day, int? secondsSinceLast, bool isSkipCapping, bool ownsNoAds, string expected)
    {
        using var run = AtHome(level, day);
        if (ownsNoAds) BuyNoAds();
        // A first interstitial starts the interval. Its answers are cleared so that the comparison
        // sees the second request alone. 470 s later it is still too early unless capping is
        // skipped; 481 s later it is not.
        if (secondsSinceLast is { } seconds)
        {
            AskForInterstitial(run);
            run.Press(Advert!.BtnClose);
            run.World.Tick(seconds);
            answers.Clear();
        }
        AskForInterstitial(run, isSkipCapping);
        // An expected text ending in "closed" means that an advert was on screen. The owner of no
        // ads hears "shown" with nothing to close.
        Assert.Equal(expected.EndsWith("closed"), Advert is not null);
        if (Advert is { } advert) run.Press(advert.BtnClose);
        Assert.Equal(expected, string.Join(' ', answers));
    }

    [Fact]
    public void What_a_win_has_brought_is_shown_once_the_advert_has_gone()
    {
        using var run = AtHome();
        AskForInterstitial(run);
        // Asked for while the advert is up, so it has to wait: five seconds later it is still
        // under way, and it finishes within a second of the close.
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        run.Hand.Seconds(5);
        Assert.True(ModalLevelSelectContext.Events.IsShowingUpdate);
        run.Press(Advert!.BtnClose);
        run.Hand.Seconds(1);
        Assert.False(ModalLevelSelectContext.Events.IsShowingUpdate);
    }

    /// <summary>By 180 s, on top of what is left of the 480.</summary>
    [Fact]
    public void A_watched_advert_puts_the_next_interstitial_off()
    {
        using var run = AtHome();
        AskForInterstitial(run);
        run.Press(Advert!.BtnClose);
        // About 100 of the 480 s are left now, and the watched advert raises that to about 280.
        // The request 200 s later is therefore refused, and the one after another 80 s goes
        // through.
        run.World.Tick(380);
        AskForReward(run);
        run.Hand.Seconds(5);
        run.Press(Advert!.BtnClaim);

        run.World.Tick(200);
        AskForInterstitial(run);
        Assert.Null(Advert);
        run.World.Tick(80);
        AskForInterstitial(run);
        Assert.NotNull(Advert);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_an_offline_restart_a_buyer_of_no_ads_gets_only_the_adverts_asked_for(bool buys)
    {
        // An interval of 0 removes the wait between interstitials, so ownership of no ads is what
        // separates the two cases.
        using var run = AtHome(remote: """{"show_open_ads": true, "ads_interval": 0, "ads_config": {"bannerLevelIndex": 0}}""");
        Assert.Null(Advert);   // none at the very first launch
        if (buys) BuyNoAds();
        run.Relaunch();
        Assert.Equal(!buys, Advert is not null);
        // The advert from the launch has to go before the interstitial below can be shown.
        if (!buys) run.Press(Advert!.BtnClose);

        InGameAdsController.EventShowBanner!();
        AskForInterstitial(run);
        Assert.Equal((!buys, !buys), (Advert is not null, AdsManager.Instance.IsBannerShowing()));
        if (!buys) return;
        // A buyer can still ask for a rewarded advert. It is on screen but not yet claimed, so no
        // reward may have been given.
        AskForReward(run);
        Assert.NotNull(Advert);
        Assert.DoesNotContain("reward", answers);
    }

    /// <summary>
    /// Every row must end with an answer. With MAX the reward is still paid at level 20, with or
    /// without no ads, while at level 7 and with the other controllers the answer is "none".
    /// </summary>
    [Theory]
    [InlineData(AdsMediationType.ADMOB, 20, false, "none")]
    [InlineData(AdsMediationType.MAX, 20, false, "reward closed")]   // an interstitial stands in
    [InlineData(AdsMediationType.MAX, 20, true, "reward closed")]
    [InlineData(AdsMediationType.MAX, 7, false, "none")]             // but not below its level
    [InlineData(AdsMediationType.IRONSOURCE, 20, false, "none")]
    [InlineData(AdsMediationType.NONE, 20, false, "none")]
    public void A_reward_without_an_advert_is_always_answered(AdsMediationType controller, int level, bool ownsNoAds, string expected)
    {
        using var run = AtHome(level, prepare: () =>
        {
            SDKSetup.Instance.rewardedAdsMediationType = controller;
            // Both services get a unit id that is not known, so no rewarded advert can load
            // whichever one the row selects.
            SDKSetup.Instance.maxAdsSetup.rewardAdsUnit = SDKSetup.Instance.admobAdsSetup.RewardedAdUnitID.CurrentPlatformID = ["unknown"];
            if (ownsNoAds) BuyNoAds();
        });
        AskForReward(run);
        if (Advert is { } advert) run.Press(advert.BtnClose);
        // Leaves time for answers that come late, with or without an advert to close.
        run.Hand.Seconds(2.1);
        Assert.Equal(expected, string.Join(' ', answers));
        // The showing state must have been given back in each case, even where nothing appeared.
        Assert.False(AdsManager.Instance.IsShowingAds);
    }

    [Fact]
    public void Failed_loads_try_the_next_unit_at_once_and_then_pause_ever_longer()
    {
        using var run = AtHome(prepare: () =>
        {
            // "first" fails, the empty entry is passed over and "boosters" loads, so "first" is
            // tried once and an interstitial is ready without a pause.
            SDKSetup.Instance.maxAdsSetup.interstitialAdsUnit = ["first", "", "boosters"];
            SDKSetup.Instance.maxAdsSetup.rewardAdsUnit = ["lost-reward"];
            SDKSetup.Instance.admobAdsSetup.BannerAdUnitID.CurrentPlatformID = ["other", "lost-banner"];
        });
        Assert.True(AdsManager.Instance.IsInterstitialAdLoaded());
        // The pauses double, 2, 4 and 8 s, which makes four tries in 20 s; the next would come at
        // 30 s.
        run.Hand.Seconds(20);   // tries at 0, 2, 6 and 14 s
        // The quotation marks around "first" keep log lines that merely contain the word from
        // being counted.
        Assert.Equal([1, 4, 4], new[] { "\"first\"", "lost-reward", "lost-banner" }.Select(unit => run.Logged.Count(line => line.Contains(unit))));
    }

    [Fact]
    public void An_interspersed_interstitial_pays_when_it_closes()
    {
        // After one rewarded advert the next reward request gets an interstitial. Closing that one
        // pays, so the second request adds "reward" and no "closed", and the turn is used up
        // afterwards.
        using var run = AtHome(remote: """{"inter_reward_interspersed": true, "inter_reward_interspersed_time": 1}""");
        AskForReward(run);
        run.Hand.Seconds(5);
        run.Press(Advert!.BtnClaim);
        AskForReward(run);
        run.Press(Advert!.BtnClose);
        Assert.Equal(["reward", "closed", "reward"], answers);
        Assert.False(AdsManager.Instance.IsReadyToShowRewardInterrupt());
    }

    [Fact]
    public void Consent_is_asked_once_before_the_first_advert_and_the_level_waits_meanwhile()
    {
        using var run = new GameRun().Started();
        run.Hand.Seconds(1);
        // Lifts the pause first, so the pause seen below comes from the question.
        GamePlayManager.Instance.PauseGame(false);
        AskForReward(run);
        Assert.Null(Advert);
        Assert.True(GamePlayManager.Instance.IsPauseGame);
        run.Hand.Seconds(1);        // a question ignores hasty taps
        // The advert follows straight after the answer, and the level must stay paused until that
        // is closed as well.
        run.Press(Asking!.BtnYes);
        Assert.True(GamePlayManager.Instance.IsPauseGame);
        run.Press(Advert!.BtnClose);
        Assert.False(GamePlayManager.Instance.IsPauseGame);

        run.Relaunch();
        // The answer has outlasted the relaunch: the advert comes without another question.
        AskForReward(run);
        Assert.NotNull(Advert);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(6, true)]
    public void A_resume_advert_needs_a_long_enough_absence(int seconds, bool shows)
    {
        using var run = AtHome(remote: """{"resume_ads": true, "ads_resume_pause_time": 5}""");
        run.World.Tick(30);
        run.World.SetPaused(true);
        // Moves the device clock and not the game time, since the absence has to be measured while
        // the game is paused. The limit is 5 s, so 4 shows nothing and 6 shows an advert.
        run.Clock.Passed += TimeSpan.FromSeconds(seconds);
        run.World.SetPaused(false);
        run.Hand.Seconds(0.5);
        Assert.Equal(shows, Advert is not null);
    }

    [Fact]
    public void A_banner_stands_below_the_level_and_goes_with_the_purchase()
    {
        using var run = AtHome(remote: Banners);
        int whole = run.World.Screen.Height;
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        var boosters = ((ScreenInGame)GameWindows.Screens.Current!).UIPresenter.View.BoosterSelectors[0].Node;
        float banner = run.Hand.PixelsOf(GameWindows.Adverts.Node.Children[0].Children[1].Position).Y;
        // Pixels grow downward: the usable screen must end below the booster buttons and no lower
        // than the top of the banner.
        Assert.InRange(run.World.Screen.Height, run.Hand.PixelsOf(boosters.Position).Y, banner);
        Assert.True(banner < whole);

        BuyNoAds();
        // No frame is run after the purchase, so the height has to come back at once.
        Assert.Equal(whole, run.World.Screen.Height);
    }

    [Fact]
    public void A_collapsed_banner_closes_by_itself_when_asked_to()
    {
        using var run = AtHome();
        run.Hand.Seconds(5);
        AdsManager.Instance.ShowCollapsibleBannerAds(isAutoClose: true, () => answers.Add("closed"));
        run.Hand.Seconds(0.5);
        // Pressing the button folds the banner: it is still showing but no longer expanded, and
        // its closed callback has yet to come.
        run.Press(GameWindows.Adverts.Node.GetInChildren<Button>()!);
        Assert.Equal((true, false), (AdsManager.Instance.IsCollapsibleBannerShowing(), AdsManager.Instance.IsCollapsibleBannerExpended()));
        run.World.Tick(31);
        run.World.Tick(31);
        Assert.Equal(["closed"], answers);
        // The strip kept free below the game must go together with the banner.
        Assert.Equal(0, run.World.ReservedBelow);
    }
}
