/*
 * Plays the whole game through GameRun and checks that faults, pauses and interruptions take
 * nothing from the player. Start writes the save data in the callback it hands to GameRun, and
 * then brings the game up; Playing goes on from there into level 10. The tests then act through
 * the game's managers or its input, let time pass with run.Hand, and read lives, screens and
 * windows. The managers are reached through static instances, so they may be used only while a run
 * is alive.
 */
using System.Numerics;

namespace Tavolix.Shell;

/// <summary>What must not cost the player a life, a gift or a level, in the whole game.</summary>
public class NothingLostTests
{
    static float Lives => PlayerResourceManager.Instance.CurrentLife;
    static GamePlayManager Level => GamePlayManager.Instance;

    static GameRun Start(int level, float lives = 5) => new GameRun(() =>
    {
        UserProfileDataSave.Instance.Level.Value = level;
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, lives);
        // The last automatic life lies six days back, so a refill is long due: a player who starts
        // with 0 lives has 5 once the game is up.
        ResourceDataSave.Instance.LastAutoLifeAdd = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow.AddDays(-6));
        foreach (var booster in Enum.GetValues<BoosterType>()) ResourceDataSave.Instance.AddTutorial($"{booster}");
    }).Started();

    static GameRun Playing(float lives = 5)
    {
        var run = Start(10, lives);
        run.Game.PlayGame();
        run.Hand.Seconds(3);
        return run;
    }

    [Fact]
    public void Lives_come_back_without_a_network()
    {
        using var run = Start(10, lives: 0);
        Assert.Equal(5, Lives);
    }

    /// <summary>
    /// With 7 lives the start leaves 6 and the win must give 7 again, so the returned life may not
    /// be cut off at 5. With 5 it goes to 4 and back.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(5)]
    public void A_win_gives_back_the_life_that_the_start_took(float lives)
    {
        using var run = Playing(lives);
        Assert.Equal(lives - 1, Lives);
        Level.GameComplete();
        Assert.Equal(lives, Lives);
    }

    [Theory]
    [InlineData("nowhere", false)]
    [InlineData("no grills", false)]
    [InlineData("unknown food", false)]
    [InlineData("short layer", true)]
    public void An_unsound_level_is_mended_or_refused(string fault, bool isPlayed)
    {
        using var run = Start(10);
        // The handler spoils the level data, so it has to be in place before PlayGame has the
        // level created.
        FactoryManager.OnCreatLevelData += level =>
        {
            var grill = level.GrillDataArray[0];
            if (fault == "nowhere") grill.GrillPosition = new Vector3(float.NaN);
            if (fault == "no grills") level.GrillDataArray = [];
            if (fault == "unknown food") grill.LayerDataArray[0].SkewerDataArray[0].SkewerID = 199;
            if (fault == "short layer") grill.LayerDataArray[0].SkewerDataArray = [new()];
        };
        run.Game.PlayGame();
        run.Hand.Seconds(3);
        if (!isPlayed) run.ExpectError("cannot be played");
        // A refused level leads home with all 5 lives and a toast that tells of it. A mended one
        // is played, costs the usual life and shows no toast.
        Assert.Equal(isPlayed ? ("ScreenInGame", 4f) : ("ScreenHome", 5f), (run.Screen, Lives));
        Assert.Equal(isPlayed, World.Current.Find<Toast>() is null);
    }

    [Fact]
    public void Gifts_that_come_during_a_level_are_all_shown_at_home()
    {
        using var run = Playing();
        var activities = GameWindows.Activities.Activities;
        new MailBoxConfig { Gift = "Money", Value = 40 }.ClaimGift();
        var welcome = ReturnGiftGlobalConfig.Instance;
        welcome.ReturnGiftActive = true;
        welcome.ReturnGiftConfigArray = [new() { Rewards = [new(BoosterType.Wand, 2)] }];
        welcome.NoteAbsence(days: 0);
        welcome.ClaimGift();
        // During a level the call must finish at once and open no window, while both gifts stay in
        // store for home.
        Assert.True(RewardManager.Instance.ShowRewardAtHome().IsCompleted);
        run.Hand.Seconds(1);
        Assert.DoesNotContain(nameof(ActivityShowReward), activities.Keys);

        run.Game.BackToMenu().Forget();
        run.Hand.Seconds(3);
        // One window shows both gifts, the 40 money and the 2 wands, hence two children in the
        // grid.
        Assert.Equal(2, World.Current.Find<ActivityShowReward>()!.UIPresenter.View.GridLayoutGroup.Node.Children.Length);
    }

    [Fact]
    public void The_start_pack_ends_with_its_board()
    {
        using var run = Playing();
        Level.AddExtraBooster(BoosterType.ExtraPack, 1);
        Level.CheckExtraBooster();
        // Two frames are enough for the pack to begin but not to end, so the board is cleaned
        // while a booster is in use. Neither flag may then stay set, or the next level could not
        // be played.
        run.Hand.Frames(2);
        Assert.True(Level.IsUsingBooster);
        Level.CleanLevel();
        run.Hand.Seconds(3);
        Assert.False(Level.IsUsingBooster || Level.BlockInput);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clock_stands_while_the_window_is_put_away(bool isMinimised)
    {
        using var run = Playing();
        // The clock has to be running first, or it would stand still for a reason other than the
        // window.
        Level.PauseGame(false);
        float before = Level.RemainingTime;
        PutAway(true);
        Assert.Equal(before, Level.RemainingTime);
        PutAway(false);
        // Two seconds away cost nothing and two seconds back cost 2. The tolerance of 0.1 is for
        // the frames around the change.
        Assert.Equal(before - 2, Level.RemainingTime, 0.1);

        void PutAway(bool isAway)
        {
            if (isMinimised) World.Current.SetPaused(isAway);
            else World.Current.SetFocus(!isAway);
            run.Hand.Seconds(2);
        }
    }

    [Fact]
    public void Escape_presses_the_way_back_of_what_lies_on_top()
    {
        using var run = Playing();
        var modals = GameWindows.Modals;
        Assert.Null(modals.Current);
        // With no modal open, the key opens the settings. From here on, each press may take away
        // just one thing: the modal above the settings, then the bubble, and at last the settings
        // themselves.
        var settings = Escape();
        Assert.NotNull(settings);
        modals.PushAsync(nameof(ModalFillHeart)).Forget();
        run.Hand.Seconds(1);
        Assert.Same(settings, Escape());

        Tooltip.Show(settings, "A bubble goes first");
        run.Hand.Seconds(0.5);
        Assert.Same(settings, Escape());
        Assert.Null(Tooltip.Current);

        ActivityBlockContext.Events.LoadingData!(true);
        run.Hand.Frames();
        // Behind the loading cover the key must do nothing, so the settings are still there.
        Assert.Same(settings, Escape());
        ActivityBlockContext.Events.LoadingData!(false);
        run.Hand.Frames();
        Assert.Null(Escape());

        Modal? Escape()
        {
            World.Current.Input.KeyPressed(Key.Back);
            run.Hand.Seconds(1);
            return modals.Current;
        }
    }

    [Fact]
    public void The_pointer_is_a_hand_over_what_can_be_pressed_now()
    {
        using var run = Playing();
        var gear = ((ScreenInGame)GameWindows.Screens.Current!).UIPresenter.View.SettingBtn.Node;
        // The slots are grouped by whether they are empty: false holds those with a skewer and
        // true those without. Hence the gear and the filled slot show a hand, and the empty slot
        // does not.
        var slots = Level.CurrentLevel!.GrillArray.SelectMany(grill => grill.GrillSlots).Where(slot => slot.IsOpened)
            .ToLookup(slot => slot.Skewer is null);
        Node[] places = [gear, slots[false].First().SkewerPosition, slots[true].First().SkewerPosition];
        Assert.Equal([true, true, false], places.Select(IsHand));
        ActivityBlockContext.Events.LoadingData!(true);
        run.Hand.Frames();
        Assert.DoesNotContain(places, IsHand);

        bool IsHand(Node node)
        {
            // The pointer takes pixels and nodes have world positions, so the place is converted.
            // The frame lets the pointer look again before it is asked.
            var at = run.Hand.PixelsOf(node.Position);
            World.Current.Input.PointerMoved(at.X, at.Y);
            run.Hand.Frames();
            return World.Current.Pointer.IsOverPressable;
        }
    }
}
