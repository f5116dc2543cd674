/*
 * Follows boosters through a simulated level: the press, the wait for a target where one is
 * needed, the effect, and the release of pause and input. Levels come from LevelSketch strings,
 * where spaces part the slots of a grill, slashes part its layers, "f" marks ice, 200 is a key and
 * 201 a stone. PlayedScreen.Until runs the level until a condition holds and returns the seconds
 * it took, which is how the timings are measured. A booster leaves the stock at the press, so the
 * tests on interrupted use check that it returns. PressWhileTheNextLayerComesUp sets up those
 * cases by pressing while the grills are still changing.
 */
namespace Tavolix.UiLevel;

/// <summary>Each booster from the press to its effect, and to the moment the level goes on.</summary>
public class BoosterShowTests
{
    /// <summary>
    /// Seconds by which a measured time may differ from the expected one.
    /// </summary>
    const double Slack = 0.1;

    /// <summary>
    /// Both times count from the press. The pack works after 0.5 seconds and holds the level for
    /// one more, while the frozen clock gives it back at the moment it takes effect.
    /// </summary>
    [Theory]
    [InlineData(BoosterType.Pack, 0.5, 1.5)]
    [InlineData(BoosterType.Swap, 1.15, 2.15)]
    [InlineData(BoosterType.FreezeClock, 1.3, 1.3)]
    public void It_works_and_gives_the_level_back(BoosterType type, double effectAfter, double backAfter)
    {
        using var test = new PlayedScreen();
        bool isDone = false, isCounted = false;
        int settings = 0;
        GameGlobalEvent.OnUseBoosterAutoDelivery += () => isDone = true;
        GameGlobalEvent.OnUseBoosterShuffle += () => isDone = true;
        GameGlobalEvent.OnUseBoosterFreezeTime += () => isDone = true;
        GameGlobalEvent.OnUseBooster += () => isCounted = true;
        test.View.SettingBtn.Clicked += () => settings++;

        test.Run.Tap(test.Booster(type).Node);
        Assert.True(test.Game.IsPauseGame && test.Game.BlockInput);
        test.Run.Tap(test.View.SettingBtn.Node);    // would be resumed with the level
        // The two taps have already used up frames before Until starts to measure, so four frames
        // are added to count from the press.
        double early = 4 * Driver.FrameSeconds;
        double effect = early + test.Until(() => isDone);
        Assert.Equal(effectAfter, effect, Slack);
        Assert.Equal(backAfter, effect + test.Until(() => !test.Game.IsPauseGame), Slack);
        Assert.False(test.Game.BlockInput || test.Game.IsUsingBooster || test.View.BoosterSelectedBlock.IsActive);
        Assert.True(isCounted);
        Assert.Equal(0, settings);
    }

    [Fact]
    public void The_frozen_clock_shows_how_long_it_stands()
    {
        using var test = new PlayedScreen(seconds: 100);
        var frozen = (UseFreezeClockBooster)test.View.UseBoosterList.First(row => row.BoosterType == BoosterType.FreezeClock).UseBooster;
        test.Run.Tap(test.Booster(BoosterType.FreezeClock).Node);
        test.Until(() => test.Game.RemainingAdditionalTime > 0);
        float left = test.Game.RemainingTime;
        test.Run.Seconds(4.5);
        // The freeze lasts 20 seconds. After 4.5 of them 15.5 are left, shown as 00:15 and as
        // 0.775 on the slider. The 16 seconds that follow pass the end, and the normal time bar
        // returns.
        Assert.Equal(("00:15", false, 1f), (frozen.TimerTxt.Text, test.View.TimeBar.IsActive, frozen.EffectingObj.Alpha));
        Assert.Equal(15.5 / 20, frozen.TimerSlider.Value, 0.02);
        Assert.Equal(left, test.Game.RemainingTime.Value);
        test.Run.Seconds(16);
        Assert.Equal((true, 0f), (test.View.TimeBar.IsActive, frozen.EffectingObj.Alpha));
    }

    [Fact]
    public void The_torch_breaks_what_the_player_points_at()
    {
        // The torch has three targets here: the ice in each grill and the stone in the first. Food
        // without ice is none.
        using var test = new PlayedScreen(LevelSketch.Of("0f 201 1/0 1 2", "0f 1 2/0 1 2"));
        Stock.SetResourceValue(BoosterType.Wand, 2);
        var torch = (UseWandBooster)test.View.UseBoosterList.First(row => row.BoosterType == BoosterType.Wand).UseBooster;
        var (ice, stone, food) = (test.Slot(0, 0), test.Slot(0, 1), test.Slot(0, 2));

        test.Run.Tap(test.Booster(BoosterType.Wand).Node);
        Assert.Equal(3, Marks());
        test.Tap(food);
        // Food is not accepted as a choice, so even three seconds later the level still waits.
        test.Run.Seconds(3);
        Assert.True(test.Game.IsPauseGame);
        test.Tap(ice);
        test.Tap(stone);                            // the torch is on its way already
        Assert.Equal(1.5, test.Until(() => !ice.Skewer!.IsFrozen), 0.2);
        test.Until(() => !test.Game.IsPauseGame);
        Assert.True(stone.HasSkewer());

        test.Run.Tap(test.Booster(BoosterType.Wand).Node);
        // The first ice has melted, which leaves the stone and the ice of the second grill.
        Assert.Equal(2, Marks());
        test.Tap(stone);
        test.Until(() => !test.Game.IsPauseGame);
        Assert.False(stone.HasSkewer());

        int Marks() => torch.highLightParent.Children.ToArray().Count(mark => mark.IsActive);
    }

    [Theory]
    [InlineData(0, true)]       // ice is no matter
    [InlineData(1, false)]      // a stone
    [InlineData(2, false)]      // a key
    public void The_player_chooses_what_is_packed(int slot, bool isServed)
    {
        // The chosen 0 under the ice is matched by the two 0s in the layer below, so one full set
        // of three is served and the resolved count goes to 1.
        using var test = new PlayedScreen(LevelSketch.Of("0f 201 200/0 0 1", "1 2 1/2 2 3"));
        test.Run.Tap(test.Booster(BoosterType.IndicatedPack).Node);
        test.Run.Seconds(0.5);
        test.Tap(test.Slot(0, slot));
        test.Run.Seconds(0.1);
        Assert.Equal(isServed, !test.Game.IsPauseGame);
        Assert.Equal(isServed ? 1 : 0, test.Game.SkewerCurrentResolveAmount.Value);
    }

    [Theory]
    [InlineData(BoosterType.IndicatedPack, "1 1 1", "201 - -", false)]      // it leaves, and all else lies under the lid
    [InlineData(BoosterType.IndicatedPack, "1 1 3", "201 - -", true)]
    [InlineData(BoosterType.Wand, "1 1 1", "2f - -", false)]                // it leaves, and melts the last ice
    [InlineData(BoosterType.Wand, "1 1 3f", "2 - -", true)]
    public void A_choice_ends_unused_when_nothing_is_left_to_choose(BoosterType type, string next, string open, bool isLeft)
    {
        // The key leaves the first grill and the next layer comes up. Three of a kind there go
        // away by themselves, which can take the last target with them. A mixed layer stays, and
        // with it something to choose.
        using var test = new PlayedScreen(LevelSketch.Of($"200 - -/{next}", open, "0 1 2/0 1 2/0 1 2").WithClosedLid(2));
        // For the torch, a stack of 1 means that a single finished set melts this ice.
        test.Slot(1, 0).Skewer!.SkewerFrozenStack.SetFrozenStack(type == BoosterType.Wand ? 1 : 0);
        float owned = Stock.GetReactiveValue(type);
        PressWhileTheNextLayerComesUp(test, type);
        // The press is accepted first, since there is still something to choose at that moment.
        // Only the following seconds decide whether the choice ends.
        Assert.True(test.Game.IsPauseGame);
        test.Run.Seconds(4);
        // With a target left, the level still waits and one booster is gone from the stock.
        // Without one, pause, input block and overlay are all lifted and the booster is back.
        Assert.Equal((isLeft, isLeft, isLeft, isLeft ? owned - 1 : owned),
            (test.Game.IsPauseGame, test.Game.BlockInput, test.View.BoosterSelectedBlock.IsActive, Stock.GetReactiveValue(type).Value));
    }

    [Fact]
    public void A_torch_comes_back_when_the_ice_melts_before_it()
    {
        using var test = new PlayedScreen(LevelSketch.Of("200 - -/1 1 1", "2f - -", "0 1 2/0 1 2/0 1 2"));
        test.Slot(1, 0).Skewer!.SkewerFrozenStack.SetFrozenStack(1);
        float owned = Stock.GetReactiveValue(BoosterType.Wand);
        PressWhileTheNextLayerComesUp(test, BoosterType.Wand);
        // The torch is sent to the ice while the set of 1s is about to leave and melt it, so it
        // arrives to nothing.
        test.Tap(test.Slot(1, 0));
        test.Until(() => !test.Game.IsPauseGame);
        Assert.Equal(owned, Stock.GetReactiveValue(BoosterType.Wand));
    }

    [Theory]
    [InlineData(BoosterType.Wand, 0.4)]
    [InlineData(BoosterType.Wand, 0.4, true)]
    [InlineData(BoosterType.Swap, 0.4)]
    [InlineData(BoosterType.Pack, 0.8)]
    public void A_level_that_ends_meanwhile_gives_the_booster_back(BoosterType type, double pressAfter, bool isOnItsWay = false)
    {
        // Once the three 1s are gone just the key and the stone remain, and that completes the
        // level while the booster is in use.
        using var test = new PlayedScreen(LevelSketch.Of("200 - -/1 1 1", "201 - -"));
        float owned = Stock.GetReactiveValue(type);
        PressWhileTheNextLayerComesUp(test, type, pressAfter);
        if (isOnItsWay) test.Tap(test.Slot(1, 0));
        Assert.Equal(owned - 1, Stock.GetReactiveValue(type));
        test.Until(() => test.Game.LevelCompleted);
        // The order matters: the level ends first, then the stock is refilled, then the use is
        // over. The pause stays, because there is no running level to give back.
        test.Until(() => Stock.GetReactiveValue(type) == owned);
        test.Until(() => !test.Game.IsUsingBooster);
        Assert.True(test.Game.IsPauseGame);
    }

    [Theory]
    [InlineData(0, true)]       // nothing is chosen yet
    [InlineData(1, true)]       // it is on its way
    [InlineData(2, false)]      // the ice has gone
    public void A_torch_comes_back_when_the_game_is_closed_before_it_burns(double after, bool isOwned)
    {
        using var run = GameRun.AtLevel(13);
        run.Play("dismiss; tap BtnPlay");
        // The lookup is filled once, here, so both taps below hit the same slot without ice, and
        // the frozen group stays as it was before the torch.
        var skewers = GamePlayManager.Instance.CurrentLevel!.GrillArray.SelectMany(grill => grill.GrillSlots)
            .Where(slot => slot.HasSkewer()).ToLookup(slot => slot.Skewer!.IsFrozen);
        Tap(skewers[false].First());
        Tap(skewers[false].First());
        run.Play("tap BoosterSelectors[3]");
        // The press has already taken the booster from the stock, so a later 1 can come only from
        // its return at the restart.
        Assert.Equal(0, Stock.GetReactiveValue(BoosterType.Wand).Value);
        if (after > 0) Tap(skewers[true].First());
        run.Hand.Seconds(after);
        run.Play("restart");
        Assert.Equal(isOwned ? 1 : 0, Stock.GetReactiveValue(BoosterType.Wand).Value);

        void Tap(GrillSlot slot)
        {
            var place = run.Hand.PixelsOf(slot.SkewerPosition.Position);
            run.Hand.Tap(place.X, place.Y);
        }
    }

    [Fact]
    public void What_a_level_starts_with_comes_in_turn_and_leaves_the_clock_to_the_player()
    {
        using var test = new PlayedScreen(seconds: 100);
        test.Game.PauseGame(true);
        test.Game.AddExtraBooster(BoosterType.ExtraTime, 30);
        test.Game.AddExtraBooster(BoosterType.ExtraPack, 1);
        float before = test.Game.RemainingTime;
        test.Game.CheckExtraBooster();
        // The clock flies in first and adds its 30 seconds exactly, because the paused level lets
        // none run off. The pack follows a second later and takes its usual 1.5 seconds.
        Assert.Equal(4.07, test.Until(() => test.Game.RemainingTime > before), Slack);
        Assert.Equal(before + 30, test.Game.RemainingTime.Value);
        Assert.Equal(1, test.Until(() => test.Game.IsUsingBooster), Slack);
        Assert.Equal(1.5, test.Until(() => !test.Game.IsUsingBooster), Slack);
        test.Run.Frames(20);
        // The level was paused before and must still be paused afterwards, although input is free:
        // a booster pressed by the player would have resumed it.
        Assert.Equal((true, false, false), (test.Game.IsPauseGame.Value, test.Game.BlockInput.Value, test.View.BoosterSelectedBlock.IsActive));
    }

    [Theory]
    [InlineData(true, 4.07)]
    [InlineData(false, 0)]
    public void A_revived_level_goes_on_once_the_clock_has_arrived(bool addsTime, double after)
    {
        using var test = new PlayedScreen(seconds: 100);
        GameGlobalEvent.OnUseBooster += static () => Assert.Fail("It is no booster");
        test.Game.SetGameOverConfig();
        float before = test.Game.RemainingTime;
        test.Game.ContinueGame(addsTime);
        Assert.Equal(after, test.Until(() => !test.Game.IsPauseGame), Slack);
        // The level has just resumed, so the clock may already have lost a frame or so of the
        // added time.
        Assert.Equal(addsTime ? DefaultGlobalConfig.Instance.ReviveTime : 0, test.Game.RemainingTime - before, 0.05);
        Assert.False(test.Game.LevelCompleted || test.Game.BlockInput || test.View.BoosterSelectedBlock.IsActive);
    }

    /// <summary>The first grill's key makes way for that layer.</summary>
    static void PressWhileTheNextLayerComesUp(PlayedScreen test, BoosterType type, double after = 0.4)
    {
        // The key moves to the middle slot of the second grill, so a sketch must have the key
        // alone in the first grill's top layer and that middle slot empty. The default of 0.4
        // seconds falls before the new layer has settled.
        test.Tap(test.Slot(0, 0));
        test.Tap(test.Slot(1, 1));
        test.Run.Seconds(after);
        test.Run.Tap(test.Booster(type).Node);
    }

    static ResourceDataSave Stock => ResourceDataSave.Instance;
}
