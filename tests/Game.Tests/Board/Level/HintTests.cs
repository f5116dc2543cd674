/*
 * Checks what the game shows a player who needs help: the hint after six idle seconds, and the
 * hand that leads through the first level. The hint tests read the board and listen for the
 * booster event, while the others start level 1 with InitLevel and read the hand's FromSlot and
 * ToSlot. DelaySuggestion both restarts the idle time and takes down a hint that is showing.
 */
namespace Tavolix.Board;

public class HintTests
{
    /// <summary>What an idle player is shown: three skewers, a grill to open, a booster, or nothing.</summary>
    [Theory]
    [InlineData("0 1 -", "0 0 1", false, "skewers")]
    [InlineData("0 1 -", "2 3 4", true, "grill")]
    [InlineData("0 1 -", "2 3 4", false, "Swap")]
    [InlineData("0 1 5", "2 3 4", false, "Pack")]
    [InlineData("0 - -", "2 3 -", false, "nothing")]
    public void After_six_idle_seconds_comes_a_hint(string first, string second, bool hasLocked, string hint)
    {
        var level = LevelSketch.Of(first + "/0 0 1", second + "/0 0 1", "- - -");
        level.With(2, grill => grill.GrillStartState = hasLocked ? GrillState.LockByAds : GrillState.None);
        using var played = new PlayedBoard(level);
        GameManager.Instance.Level.Value = 1000;
        played.Game.PauseGame(false);
        string shown = "nothing";
        ScreenInGameContext.Events.ShowBoosterHint += booster => shown = booster.ToString();

        GameGlobalEvent.DelaySuggestion!();
        // 5.8 seconds are too early and 6.2 are enough. The suggestion counts as active even in
        // the row where nothing is shown.
        played.Run.Seconds(5.8);
        Assert.False(played.Board.IsSuggestionActive);
        played.Run.Seconds(0.4);
        Assert.True(played.Board.IsSuggestionActive);
        if (played.Board.GrillArray[2].GrillUnlockButton.UnlockHand.IsActive) shown = "grill";
        if (played.Board.TryFindSuggestionSkewers(new Skewer[3])) shown = "skewers";
        Assert.Equal(hint, shown);

        GameGlobalEvent.DelaySuggestion!();
        Assert.False(played.Board.IsSuggestionActive);
    }

    /// <summary>
    /// The first row has a pair with a free slot beside it and one matching 3 elsewhere, which is
    /// the move to show. A grill of -1 stands for no hand, as with four of a kind or with no third
    /// one.
    /// </summary>
    [Theory]
    [InlineData("3 3 -", "3 5 7", 1, 0)]
    [InlineData("3 3 -", "3 3 7", -1, -1)]
    [InlineData("5 6 -", "4 4 -", -1, -1)]
    public void The_first_level_shows_the_move_that_completes_a_set(string first, string second, int grill, int slot)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 0"));
        played.Game.InitLevel(new LevelConfig { level = 1, time = 60 }, LevelSketch.Of(first, second));
        played.Run.Seconds(1);
        var hand = played.World.Scene.GetInChildren<LevelTutorialHandler>()!.HandTutorial;
        Assert.Equal(grill >= 0, hand.Node.IsActive);
        if (grill < 0) return;
        var board = played.Game.CurrentLevel!;
        Assert.Equal((board.GrillArray[grill].GrillSlots[slot], board.GrillArray[0].GrillSlots[2]), (hand.FromSlot, hand.ToSlot));
    }

    /// <summary>
    /// At 0.3 seconds the next move comes before a delivered set has landed, at 2 seconds well
    /// after it.
    /// </summary>
    [Theory]
    [InlineData(0.3), InlineData(2)]
    public void The_hand_leads_to_the_end_of_the_first_level(double secondsAMove)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 0"));
        played.Game.InitLevel(new LevelConfig { level = 1, time = 60 },
            FactoryManager.ReadLevel(LevelGlobalConfig.Instance.GetLevelConfig(1).levelDataTextAsset)!);
        played.Run.Seconds(1);
        var hand = played.World.Scene.GetInChildren<LevelTutorialHandler>()!.HandTutorial;
        // Nine moves are the limit, so a hand that never goes away cannot keep the test running. A
        // hand that is hidden too early ends the loop with the level unfinished and fails the
        // test.
        for (int move = 0; move < 9 && hand.Node.IsActive; move++)
        {
            played.Drag(hand.FromSlot!, hand.ToSlot!);
            played.Run.Seconds(secondsAMove);
        }
        Assert.True(played.Game.LevelCompleted);
    }
}
