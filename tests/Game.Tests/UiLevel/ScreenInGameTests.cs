/*
 * Checks the screen of a running level through PlayedScreen: the clock's text and beat, the alert
 * of hard levels, the settings button and level label, and that quiet frames allocate nothing. The
 * tests change the game's values or raise the screen's events, let frames pass and read the view.
 */
using SkiaSharp;

namespace Tavolix.UiLevel;

public class ScreenInGameTests
{
    const string Green = "<color=#8CDF48>";

    [Theory]
    [InlineData(61.4f, Green + "01:01", false)]
    [InlineData(21f, Green + "00:21", false)]
    [InlineData(20.9f, "00:20", true)]
    [InlineData(0.05f, "00:00", true)]
    [InlineData(725f, Green + "12:05", false)]
    public void The_clock_hurries_in_the_last_seconds(float seconds, string text, bool beats)
    {
        // Seconds are cut, not rounded: 20.9 reads 00:20 and beats, while 21 is still green and
        // calm.
        using var test = new PlayedScreen();
        // Paused, so the clock keeps the value that the test sets.
        test.Game.PauseGame(true);
        test.Game.RemainingTime.Value = seconds;
        Assert.Equal(text, test.View.TimeTxt.Text);
        test.Run.Frames();
        Assert.Equal(beats, test.View.TimeTxt.Color != SKColors.White);

        // By now the beat has faded back to white; the same second announced again may not start
        // another.
        test.Run.Seconds(0.6);
        ScreenInGameContext.Events.UpdateRemainTimeView?.Invoke(seconds);   // says nothing new
        test.Run.Frames();
        Assert.Equal((text, SKColors.White), (test.View.TimeTxt.Text, test.View.TimeTxt.Color));
    }

    [Theory]
    [InlineData(LevelType.Normal, 0)]
    [InlineData(LevelType.Hard, 3.75)]
    [InlineData(LevelType.SuperHard, 3.75)]
    public void A_hard_level_says_so_before_the_board_answers(LevelType type, double seconds)
    {
        using var test = new PlayedScreen();
        test.Game.CurrentLevelConfig.levelType = type;
        ScreenInGameContext.Events.LoadNewLevelInfo?.Invoke();
        test.Run.Seconds(1);
        ScreenInGameContext.Events.LoadNewLevelInfo?.Invoke();              // built anew: from the start again
        // Counted from the second load. An alert that ran on from the first would end a second
        // early, at 2.75.
        Assert.Equal(seconds, test.Until(() => !test.Game.BlockInput), 0.1);
        test.Run.Seconds(1);
        Assert.False(test.View.LevelAlert.IsActive && test.View.AlertWrapCG.Node.IsActive);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void The_first_level_has_no_way_out(int level, bool hasSettings)
    {
        using var test = new PlayedScreen(playerLevel: level);
        Assert.Equal(hasSettings, test.View.SettingBtn.Node.IsActive);
        Assert.Equal($"Lv. {level}", test.View.LevelTxt.Text);
    }

    [Fact]
    public void Between_two_seconds_nothing_is_allocated()
    {
        using var test = new PlayedScreen();
        World.Current.Scene.Find("clicks")!.DestroyNow();   // debug builds make an object for each of its looks at the queue
        // Lets the opening of the screen settle, so its allocations are not measured.
        test.Run.Seconds(3);
        // Just below a full second: the two frames write the new text, and the ten that are
        // measured still lie within the same second.
        test.Game.RemainingTime.Value = 1000.95f;
        test.Run.Frames(2);
        Assert.Equal(0, Garbage.Of(() => test.Run.Frames(10)));
    }
}
