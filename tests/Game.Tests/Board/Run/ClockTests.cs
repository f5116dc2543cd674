/*
 * Checks the level clock: what starts it, what holds it back, what happens at zero and how a
 * revive goes on. The tests step the world by hand through Run and compare RemainingTime before
 * and after. Where the start itself is not the subject, PauseGame(false) sets the clock going
 * without a touch. The last two tests cover when the player's actions are blocked.
 */
namespace Tavolix.Board;

public class ClockTests
{
    [Fact]
    public void The_clock_starts_with_the_first_touch_of_the_board()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"), seconds: 30);
        played.Run.Seconds(1);
        Assert.Equal(30, played.Game.RemainingTime.Value);

        // A tap in the corner meets no skewer, so the clock must still stand at 30.
        played.Run.Tap(5, 5);
        played.Run.Seconds(1);
        Assert.Equal(30, played.Game.RemainingTime.Value);

        played.Tap(played.Slot(0, 0));
        played.Run.Seconds(1);
        Assert.InRange(played.Game.RemainingTime.Value, 28.8f, 29.1f);
    }

    [Fact]
    public void Frozen_seconds_are_spent_first_while_countdowns_go_on()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"), seconds: 30);
        float reported = 0;
        GamePlayEvent.OnInGameTimeChangeCallback += passed => reported += passed;
        played.Game.AddAdditionalTime(2);
        played.Game.PauseGame(false);

        played.Run.Seconds(1);
        Assert.Equal(30, played.Game.RemainingTime.Value);
        // Three seconds have now passed: two came out of the frozen time and one off the clock,
        // which leaves 29. The callback still reports all three.
        played.Run.Seconds(2);
        Assert.InRange(played.Game.RemainingTime.Value, 28.9f, 29.1f);
        Assert.InRange(reported, 2.9f, 3.1f);
    }

    [Fact]
    public void Time_runs_out_once_and_a_revive_goes_on_from_there()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"), seconds: 1);
        int lost = 0;
        GameGlobalEvent.OnLose += () => lost++;
        played.Game.PauseGame(false);
        played.Run.Seconds(3);
        Assert.Equal((1, 0f, true), (lost, played.Game.RemainingTime.Value, played.Game.LevelCompleted.Value));

        // Copied as a plain number, because the two calls below take two off the live value
        // between them. Both pass addTime, yet the clock ends at ReviveTime once, not twice.
        int revives = played.Game.DeadCountRemain;
        played.Game.ContinueGame(addTime: true);
        played.Game.ContinueAfterRunAnim(addTime: true);
        Assert.Equal((revives - 2, false, false),
            (played.Game.DeadCountRemain.Value, played.Game.LevelCompleted.Value, played.Game.IsPauseGame.Value));
        Assert.Equal(DefaultGlobalConfig.Instance.ReviveTime, played.Game.RemainingTime.Value);
    }

    [Fact]
    public void A_level_revived_for_a_guest_is_lost_when_its_time_ran_out_in_the_same_frame()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"), seconds: 1);
        // Ends the level from inside the time callback, so the guest's loss falls in the very
        // frame in which the clock reaches zero.
        Action<float> guest = _ => { if (played.Game.RemainingTime <= 0) played.Game.GameOverByCustomer(); };
        GamePlayEvent.OnInGameTimeChangeCallback += guest;
        played.Game.PauseGame(false);
        played.Run.Seconds(2);

        // With the guest still listening, he would end the level again and hide whether the empty
        // clock does so by itself.
        GamePlayEvent.OnInGameTimeChangeCallback -= guest;
        played.Game.ContinueAfterRunAnim(addTime: false);
        played.Run.Frames(2);
        Assert.True(played.Game.LevelCompleted);
    }

    [Fact]
    public void Buttons_work_while_food_is_left_only_on_the_belt()
    {
        using var played = new PlayedBoard(LevelSketch.Of("- - -").WithConveyor("0 0 0"));
        Assert.False(played.Game.IsBlockUserAction);
    }

    [Fact]
    public void Blocks_of_a_board_long_gone_do_not_open_the_next_one()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"));
        int old = 0, present = 0;
        played.Game.StackBlockUserAction(ref old);
        played.Game.InitLevel(new LevelConfig(), LevelSketch.Of("0 0 0"));
        // The old holder returns its block only after the new level has begun. If that still
        // counted, it could cancel the block taken next, and the board would be open while someone
        // holds it.
        played.Game.PopBlockUserAction(ref old);
        played.Game.StackBlockUserAction(ref present);
        Assert.True(played.Game.IsBlockUserAction);
    }
}
