/*
 * Plays whole runs of the game to check the coins for a player who was away for days. The scripts
 * skip hours, touch the screen, restart or win, and the wallet is compared at the end. The gift is
 * owed once for each absence, in full even if it can't be shown yet, and shown at home. Four days
 * bring 150 coins and seven bring 300; a won level adds 40.
 */
using Tavolix.Stage;

namespace Tavolix.PlayerState;

/// <summary>A player who was away for days is welcomed back with coins.</summary>
public class ReturnGiftTests
{
    /// <summary>
    /// Seven days go by with the game open and no touch among them, which makes one absence of a
    /// week and not seven visits.
    /// </summary>
    const string AWeekOpen = "skip 24; skip 24; skip 24; skip 24; skip 24; skip 24; skip 24; dismiss";
    const string Touch = "tap 270 500; wait 2; dismiss";
    const string WinAndGoHome = "win; tap BtnNext; wait 2; dismiss";

    /// <summary>
    /// Touching the screen after each day makes it a visit, so three single days bring 0. At level
    /// 5 the gift waits until the win leads home: restarts before that must neither lose nor double
    /// it, and an absence of 96 hours followed by one of 168 adds up to 150 + 300. One touch
    /// followed by a restart doesn't forfeit it either.
    /// </summary>
    [Theory]
    [InlineData(30, $"{AWeekOpen}; {Touch}", 300)]
    [InlineData(30, $"skip 24; {Touch}; skip 24; {Touch}; skip 24; {Touch}", 0)]
    [InlineData(30, "skip 168; restart; wait 2; dismiss", 300)]
    [InlineData(5, $"skip 168; restart; restart; {WinAndGoHome}", 300 + 40)]
    [InlineData(5, $"skip 96; restart; skip 168; restart; {WinAndGoHome}", 150 + 300 + 40)]
    [InlineData(5, $"skip 168; tap 10 500; wait 1; restart; {WinAndGoHome}", 300 + 40)]
    public void Each_absence_is_rewarded_once_and_a_day_that_nobody_saw_is_no_visit(int level, string life, int coins)
    {
        using var run = new GameRun(new Options { Level = level, Online = true, Clock = new DeviceClock(new(2026, 12, 2, 12, 0, 0)) }).Started();
        run.Play(level < 6 ? "wait 2" : "dismiss");
        run.Play(life);
        Assert.Equal(coins, Wallet.Coins.Value);
        // Another start and another touch must add nothing, since the absence was already paid.
        run.Play($"restart; wait 2; dismiss; {Touch}");
        Assert.Equal(coins, Wallet.Coins.Value);
    }

    [Fact]
    public void Who_comes_back_to_a_level_is_welcomed_at_home()
    {
        using var run = new GameRun(new Options { Level = 30, Online = true }).Started();
        run.Play($"dismiss; tap BtnPlay; tap-all PlayBtn; tap-all Got it!; skip 168; tap 10 500; wait 2");
        // The touch after the week falls into a level, so no coins come there. They are given once
        // the player is back at home.
        Assert.Equal(0, Wallet.Coins.Value);
        run.Game.BackToMenu().Forget();
        run.Play("until Rewards");
        Assert.Equal(300, Wallet.Coins.Value);
    }

    [Fact]
    public void Who_plays_on_while_the_won_coins_still_fly_is_welcomed_too()
    {
        using var run = new GameRun(new Options { Level = 10, Online = true }).Started();
        UserProfileDataSave.Instance.GameRated = true;
        run.Play("dismiss; tap BtnPlay; wait 3; tap-all Got it!; skip 168; tap 10 500; wait 1");
        GamePlayManager.Instance.GameComplete();
        run.Play("until BtnNext; wait 1; tap BtnNext");
        // Waits for the show at home to settle before the next level is started, or the tap on
        // BtnPlay could come too early.
        run.Await(static () => GameManager.Instance.IsIdleAtHome && !ModalLevelSelectContext.Events.IsShowingUpdate, "The show does not end");
        run.Play("tap BtnPlay; wait 5; tap-all Got it!");
        // The coins are already in the wallet while the player is in the next level, though the
        // welcome hasn't been seen. It still appears on the way home.
        Assert.Equal((true, 300 + 40), (run.Game.InGame.Value, Wallet.Coins.Value));
        run.Game.BackToMenu().Forget();
        run.Play("until Rewards");
    }
}
