/*
 * Checks the row of booster buttons below a running level: which face a button shows and what a
 * press on it does. Each test builds a PlayedScreen, setting stock, coins and introduction marks
 * through its prepare callback, then finds the button by its BoosterType. The face is read
 * straight from the button's nodes. For presses, a simulated tap is followed by a look at the used
 * count, the pause flag and what is left in the shared ResourceDataSave.
 */
namespace Tavolix.UiLevel;

public class BoosterBarTests
{
    static ResourceDataSave Stock => ResourceDataSave.Instance;

    /// <summary>The pack is there from level 5 on.</summary>
    [Theory]
    [InlineData(4, "", 1, "locked")]
    [InlineData(5, "", 1, "awaited")]
    [InlineData(5, "explained", 1, "stock")]    // and the game closed before it flew in
    [InlineData(5, "flown in", 1, "stock")]
    [InlineData(6, "", 3, "stock")]
    [InlineData(6, "", 0, "price")]
    public void A_button_shows_what_can_be_done(int level, string introduction, int amount, string state)
    {
        using var test = new PlayedScreen(playerLevel: level, prepare: () =>
        {
            Stock.SetResourceValue(BoosterType.Pack, amount);
            if (introduction == "explained") Stock.AddTutorial(nameof(BoosterType.Pack));
            if (introduction == "flown in") Stock.AddBoosterUsedOnTut(BoosterType.Pack);
        });
        var button = test.Booster(BoosterType.Pack);
        // Locked and awaited both show the lock, but only awaited refuses a press. So level 5 with
        // no introduction gives (true, false, false, false), and level 4 gives (true, false,
        // false, true).
        Assert.Equal((state is "locked" or "awaited", state == "stock", state == "price", state != "awaited"),
            (button.LockedObj.IsActive, button.BoosterAmountObj.IsActive, button.AddMoreBoosterObj.IsActive, button.Button.IsInteractable));
        Assert.Equal(("Lv.5", "270<sprite=0>", $"{amount}"),
            (button.BoosterUnlockLvTxt.Text, button.BoosterPriceTxt.Text, button.BoosterAmountTxt.Text));
    }

    [Fact]
    public void A_new_booster_flies_in_and_can_be_used_before_the_level_runs()
    {
        using var test = new PlayedScreen(playerLevel: 5);
        test.Game.PauseGame(true);
        var button = test.Booster(BoosterType.Pack);
        ScreenInGameContext.Events.GetBoosterOnTutorial?.Invoke(BoosterType.Pack, test.View.NewBoosterHoldedPlace.Position);
        test.Run.Seconds(2.6);
        Assert.True(Stock.IsBoosterUsedOnTut(BoosterType.Pack));
        // A zero local position means the icon has landed back in its own button.
        Assert.Equal(default, button.BoosterIcon.Node.LocalPosition);

        // The level is still paused and the tap counts all the same, unlike the paused row in the
        // next test.
        test.Run.Tap(button.Node);
        Assert.Equal(1, test.Game.GetUsedBooster(BoosterType.Pack));
    }

    [Theory]
    [InlineData(1, 0, false, false, 1, 0)]      // used
    [InlineData(1, 0, true, true, 0, 0)]        // the level stands still
    [InlineData(0, 290, false, false, 0, 20)]   // bought, not yet used
    [InlineData(0, 100, false, true, 0, 100)]   // too dear: an offer, and the level waits
    public void A_press_uses_one_or_gets_one(int amount, int coins, bool isPaused, bool pausedAfter, int used, int coinsLeft)
    {
        using var test = new PlayedScreen(prepare: () =>
        {
            Stock.SetResourceValue(BoosterType.Pack, amount);
            Stock.SetResourceValue(CurrencyType.Money, coins);
            // With this flag off, 290 coins buy at once for 270 and leave 20. The bought one goes
            // into stock, so the used count stays 0.
            DefaultGlobalConfig.Instance.ShowModalOfferBooster = false;
        });
        test.Game.PauseGame(isPaused);
        test.Run.Tap(test.Booster(BoosterType.Pack).Node);
        test.Run.Seconds(2);
        Assert.Equal((pausedAfter, used, (float)coinsLeft),
            (test.Game.IsPauseGame.Value, test.Game.GetUsedBooster(BoosterType.Pack), Stock.GetReactiveValue(CurrencyType.Money).Value));
    }

    [Theory]
    [InlineData(BoosterType.Wand)]
    [InlineData(BoosterType.IndicatedPack)]
    public void A_booster_is_not_spent_when_there_is_nothing_to_choose(BoosterType type)
    {
        // The lid closes the second grill (the index starts at 0), and the first holds just a key,
        // so neither booster finds a target.
        using var test = new PlayedScreen(LevelSketch.Of("200 - -", "0 1 2/0 1 2/0 1 2").WithClosedLid(1));
        test.Run.Tap(test.Booster(type).Node);
        Assert.Equal((0, false), (test.Game.GetUsedBooster(type), test.Game.IsPauseGame.Value));
    }
}
