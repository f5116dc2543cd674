/*
 * Covers buying boosters in three places: the offer that opens when one runs out in a level, the
 * timed offer for every level, and the toggles in the window before a level. Adverts are replaced
 * by a handler on EventShowAdsReward that either pays out or fails, and coins are set through
 * Wallet. Several tests time their taps closely, because a tap that comes too soon after a window
 * opens must not spend anything. Face turns a toggle's visible nodes into words, so that one
 * string tells its state.
 */
namespace Tavolix.UiLevel;

/// <summary>Boosters that are bought before a level or in the middle of it.</summary>
public class BoosterOfferTests
{
    static ModalContainer Modals => GameWindows.Modals;

    [Theory]
    [InlineData("coins", 290, 20, true, 0)]
    [InlineData("coins", 269, 269, false, 0)]
    [InlineData("advert", 0, 0, true, 1)]
    [InlineData("no advert", 0, 0, false, 0)]
    [InlineData("close", 290, 290, false, 0)]
    public void One_that_has_run_out_is_bought_and_used(string way, int coins, int coinsAfter, bool isUsed, int advertsCounted)
    {
        using var played = new PlayedScreen();
        ResourceDataSave.Instance.SetResourceValue(BoosterType.Pack, 0);
        Wallet.Coins.Value = coins;
        // The advert answers within the call itself: the reward callback for "advert", the fail
        // callback for every other way.
        InGameAdsController.EventShowAdsReward = (_, reward, _, fail) => (way == "advert" ? reward : fail)?.Invoke();
        played.Booster(BoosterType.Pack).Button.Click();
        played.Run.Seconds(1);
        var window = (ModalBooster)Modals.Current!;
        Assert.True(played.Game.IsPauseGame);
        var view = window.UIPresenter.View;
        (way switch { "coins" => view.PurchaseByMoneyBtn, "close" => view.CloseBtn, _ => view.PurchaseByAdsBtn }).Click();
        played.Run.Seconds(1);

        // Just the purchase that coins cannot cover keeps the window open: 269 is one short of the
        // price of 270. A failed advert and the close button both shut it and let the level run.
        bool staysOpen = way == "coins" && !isUsed;
        Assert.Equal(staysOpen, Modals.Modals.Contains(window));
        Assert.Equal(coinsAfter, Wallet.Coins.Value);
        Assert.Equal(isUsed ? 1 : 0, played.Game.GetUsedBooster(BoosterType.Pack));
        Assert.Equal(advertsCounted, played.Game.BoosterGetWithAds.Count);
        // The pause is left unchecked after a use, because the booster's own show can still be
        // holding the level one second later.
        if (!isUsed) Assert.Equal(staysOpen, played.Game.IsPauseGame.Value);
    }

    [Theory]
    [InlineData("coins", 570, 50, 15)]
    [InlineData("coins", 519, 519, 0)]
    [InlineData("advert", 0, 0, 15)]
    [InlineData("no advert", 0, 0, 0)]
    [InlineData("close", 570, 570, 0)]
    public void One_for_every_level_lasts_a_quarter_of_an_hour(string way, int coins, int coinsAfter, int minutes)
    {
        using var run = GameRun.AtLevel(30);
        Wallet.Coins.Value = coins;
        InGameAdsController.EventShowAdsReward = (_, reward, _, fail) => (way == "advert" ? reward : fail)?.Invoke();
        run.Game.TryPlayGame().Forget();
        run.Hand.Seconds(1);
        var start = (ModalStartGame)Modals.Current!;
        run.Hand.Tap(start.Node.GetInChildren<ExtraBoosterSelector>()!.Node);
        run.Hand.Seconds(1);
        var view = ((ModalExtraBooster)Modals.Current!).UIPresenter.View;
        // Taken while the offer is open, so the last assertion proves that neither buying nor
        // closing changes the pause of the level behind it.
        bool wasPaused = GamePlayManager.Instance.IsPauseGame;
        run.Hand.Tap((way switch { "coins" => view.PurchaseByMoneyBtn, "close" => view.CloseBtn, _ => view.PurchaseByAdsBtn }).Node);
        run.Hand.Seconds(1);

        // The price is 520: 570 leaves 50, while 519 is one short and brings up the shop on top.
        bool isShort = coins < 520 && way == "coins";
        Assert.Equal(isShort ? nameof(ModalShop) : nameof(ModalStartGame), Modals.Current!.Node.Name);
        Assert.Equal(coinsAfter, Wallet.Coins.Value);
        // An expiry that lies in the past gives negative minutes, which Math.Max turns into 0.
        // After a purchase about a second has run off, well inside the tolerance of 0.1 minutes.
        Assert.Equal(minutes, Math.Max(0, PlayerResourceManager.Instance.InfinityExtraPackExpire.TotalMinutes), 0.1);
        Assert.Equal(wasPaused, GamePlayManager.Instance.IsPauseGame.Value);
    }

    [Theory]
    [InlineData(-80, 16, 5)]
    [InlineData(80, 16, 5)]
    [InlineData(-80, 4, 0)]
    [InlineData(80, 4, 0)]
    public void Neither_they_nor_lives_are_bought_by_a_hand_that_taps_on_at_play_again(float besideMiddle, int taps, int lives)
    {
        using var run = GameRun.AtLevel(30);
        Wallet.Coins.Value = 1000;
        PlayerResourceManager.Instance.CurrentLife.Value = lives;
        int adverts = 0;
        InGameAdsController.EventShowAdsReward = (_, _, _, _) => adverts++;
        Modals.OpenAsync<ModalFailed>().Forget();
        run.Hand.Seconds(1);
        // The place is worked out once and kept, so later taps land on whatever has opened there
        // since. Sixteen taps 0.2 seconds apart go on for over three seconds, through the windows
        // that follow the retry button.
        var place = run.Hand.PixelsOf(((ModalFailed)Modals.Current!).UIPresenter.View.BtnRetry.Node.Position);
        for (int i = 0; i < taps; i++)
        {
            run.Hand.Tap(place.X + besideMiddle, place.Y);
            run.Hand.Seconds(0.2);
        }
        Assert.Equal((1000, 0), (Wallet.Coins.Value, adverts));
    }

    /// <summary>The window before a level has opened under a hand that taps on.</summary>
    [Theory]
    [InlineData(0, 0.2, 300, "Buy")]
    [InlineData(0, 0.6, 150, "Deselect")]
    [InlineData(1, 0, 300, "Select")]
    public void One_with_a_price_waits_for_a_calm_hand(int owned, double pause, int coinsAfter, string face)
    {
        using var run = HomeRun.At(24);
        run.Play("dismiss");
        Wallet.Coins.Value = 300;
        ResourceDataSave.Instance.SetResourceValue(BoosterType.ExtraTime, owned);
        run.Hand.Tap(HomeRun.Page.BtnPlay.Node);
        // The pause under test counts from the end of the opening transition, not from the tap on
        // play.
        run.Hand.Until(static () => Modals is { Current: ModalStartGame, IsInTransition: false }, 2);
        run.Hand.Seconds(pause);
        var toggle = run.World.Find<ButtonBoosterStartTime>()!;
        run.Hand.Tap(toggle.Node);
        run.Hand.Frames(3);
        // After 0.2 seconds the tap is ignored and 300 coins stay. After 0.6 seconds it buys for
        // 150. With one owned there is nothing to pay, so the tap selects it without any wait.
        Assert.Equal((coinsAfter, face), (HomeRun.Coins, Face(toggle)));
    }

    [Fact]
    public void Both_are_bought_by_a_hand_that_hurries_from_one_to_the_other()
    {
        using var run = HomeRun.At(24);
        run.Play("dismiss");
        Wallet.Coins.Value = 400;
        foreach (var type in new[] { BoosterType.ExtraPack, BoosterType.ExtraTime }) ResourceDataSave.Instance.SetResourceValue(type, 0);
        run.Hand.Tap(HomeRun.Page.BtnPlay.Node);
        run.Hand.Until(static () => Modals is { Current: ModalStartGame, IsInTransition: false }, 2);
        var toggles = ((ModalStartGame)Modals.Current!).UIPresenter.View.Boosters;
        run.Hand.Seconds(0.3);
        // The taps go to toggles 0, 1 and 0 again, at about 0.3, 0.7 and 1.1 seconds. The wait
        // belongs to the window and not to each toggle, so the second tap already buys. Together
        // they cost 180 + 150, which leaves 70 of 400.
        for (int i = 0; i < 3; i++)
        {
            run.Hand.Tap(toggles[i % 2].Node);   // the first tap is too early
            run.Hand.Seconds(0.4);
        }
        Assert.Equal((70, "Deselect", "Deselect"), (HomeRun.Coins, Face(toggles[0]), Face(toggles[1])));
    }

    [Fact]
    public void One_is_bought_and_taken_along_into_the_level()
    {
        using var run = GameRun.AtLevel(10);
        var tuning = DefaultGlobalConfig.Instance;
        // Both thresholds go to 10, so that level 10 opens the start window and has the pack
        // unlocked, while the time booster stays locked until 21.
        tuning.ModalStartConfig.levelShowModalStart = tuning.StartingBoosterConfig.DefaultUnlockBoosterStartPack = 10;
        ResourceDataSave.Instance.SetResourceValue(BoosterType.ExtraPack, 0);
        Wallet.Coins.Value = 190;
        run.Game.TryPlayGame().Forget();
        run.Hand.Seconds(1);
        var window = (ModalStartGame)Modals.Current!;
        var (pack, time) = (window.Node.GetInChildren<ButtonBoosterStartPack>()!, window.Node.GetInChildren<ButtonBoosterStartTime>()!);
        Assert.Equal(("180", "Level 21"), (pack.TextCost.Text, time.TextLevelUnlock.Text));
        Tap(time);
        Assert.Equal(("Lock", "Buy"), (Face(time), Face(pack)));
        Tap(pack);
        // Buying takes 180 of the 190 coins and does not select the booster yet: "Deselect" is the
        // face of one that is owned but not chosen.
        Assert.Equal((10f, "1", "Deselect"), (Wallet.Coins.Value, pack.TextBoosterCount.Text, Face(pack)));
        // Emptying the stock behind the window's back makes the next tap a purchase again, which
        // 10 coins cannot cover.
        ResourceDataSave.Instance.SetResourceValue(BoosterType.ExtraPack, 0);
        Tap(pack);
        Assert.Equal((10f, "Buy NotEnough"), (Wallet.Coins.Value, Face(pack)));

        ResourceDataSave.Instance.SetResourceValue(BoosterType.ExtraPack, 1);
        // While the two seconds of free use run, a tap leaves the stock and the choice alone. A
        // few frames in, the rest is shown as whole seconds, hence "1s".
        PlayerResourceManager.Instance.AddInfiniteExtraPack(2);
        Tap(pack);
        Assert.Equal(("Duration", "1s"), (Face(pack), pack.TextTimeDuration.Text));
        run.Hand.Seconds(2);
        // Once the free time is over the same tap selects the one in stock, and so pressing play
        // takes the stock from 1 to 0.
        Tap(pack);
        Assert.Equal("Select", Face(pack));

        run.Hand.Tap(window.UIPresenter.View.PlayBtn.Node);
        run.Hand.Seconds(3);
        Assert.Equal("ScreenInGame", run.Screen);
        Assert.Equal(0, ResourceDataSave.Instance.GetReactiveValue(BoosterType.ExtraPack).Value);

        void Tap(ButtonBoosterStart button)
        {
            run.Hand.Tap(button.Node);
            run.Hand.Frames(3);
        }
    }

    /// <summary>
    /// "Select" stands for chosen and "Deselect" for owned but not chosen. More than one node can
    /// be visible at once, as in "Buy NotEnough", so the names are joined in the order of this
    /// array.
    /// </summary>
    static string Face(ButtonBoosterStart toggle)
    {
        (string Name, Node Node)[] faces =
        [
            ("Lock", toggle.LockObject), ("Select", toggle.SelectObject), ("Deselect", toggle.DeselectObject),
            ("Duration", toggle.DurationObject), ("Buy", toggle.BuyObject), ("NotEnough", toggle.NotEnoughObject),
        ];
        return string.Join(' ', faces.Where(face => face.Node.IsActiveInTree).Select(face => face.Name));
    }
}
