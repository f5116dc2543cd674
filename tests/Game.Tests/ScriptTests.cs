/*
 * Tries out the script commands by which other tests drive a running game. Each test starts a
 * GameRun, plays a line of commands separated by semicolons and checks the game's state, the text
 * that comes back or the StageException of a failed step.
 */
using Tavolix.Stage;

namespace Tavolix;

public class ScriptTests
{
    [Fact]
    public void A_script_wins_a_level_and_finds_the_next_after_a_restart()
    {
        using var run = new GameRun().Started();
        run.Play("win; expect window ModalWin; restart; wait 1; expect window ScreenInGame");
        // Read after the restart, so the won level must have outlived it.
        Assert.Equal(2, run.Game.Level.Value);
    }

    [Fact]
    public void Only_what_nothing_covers_is_seen_and_pressed()
    {
        using var run = new GameRun(new Options { Level = 30 }).Started();
        Assert.Contains("button BtnPlay \"Level 30\"", run.Play("until BtnPlay; see"));
        // With the settings open, the caption on the home screen counts as absent, and both
        // tapping and expecting it must throw until Close uncovers it.
        run.Play("tap BtnSetting; expect window ModalSetting; expect text Music; absent Level 30");
        Assert.Contains("\"tap BtnPlay\" failed", Assert.Throws<StageException>(() => run.Play("tap BtnPlay")).Message);
        Assert.Throws<StageException>(() => run.Play("expect Level 30"));
        run.Play("tap Close; expect Level 30");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Skipping_moves_the_device_s_and_the_trusted_clock_together(bool isOnline)
    {
        var start = new DateTime(2026, 10, 31, 18, 0, 0, DateTimeKind.Utc);
        using var run = new GameRun(new Options { Online = isOnline, Clock = new DeviceClock(start) }).Started();
        run.Play("skip 25");
        Assert.Equal(isOnline, DateTimeManager.IsSynced);
        // 25 hours from 18:00 lead to 19:00 on the next day, here in another month. Ten seconds
        // allow for the time the run itself takes.
        Assert.Equal(start.AddHours(25), DateTimeManager.UtcNow, TimeSpan.FromSeconds(10));
        // Holds offline too, where IsSynced is false; the millisecond covers the gap between the
        // two readings.
        Assert.Equal(Time.DeviceNow, DateTimeManager.UtcNow, TimeSpan.FromMilliseconds(1));
    }
}
