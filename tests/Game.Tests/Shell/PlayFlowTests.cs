/*
 * Follows a player through the start of the program, the loading of levels, the way home and the
 * failures in between. Most tests begin with AtHome, a player at level 10, and call the game's own
 * methods; a new player lands in level 1 instead. After a step the tests let a few seconds pass,
 * so that loading and the curtain can finish, and then compare the screen, the lives and the
 * streak. Changes to the save data go into the callback of GameRun, because the game reads them as
 * it starts.
 */
namespace Tavolix.Shell;

/// <summary>From the program's start to a level, on to the next one, and home.</summary>
public class PlayFlowTests
{
    [Fact]
    public void A_new_player_is_in_the_first_level_within_seconds()
    {
        using var run = new GameRun();
        double begin = Engine.Time.Now;
        run.Started();
        Assert.Equal("ScreenInGame", run.Screen);
        Assert.Equal(1, GamePlayManager.Instance.CurrentLevelConfig.level);
        Assert.NotNull(GamePlayManager.Instance.CurrentLevel);
        // Starting the level has already taken one of the 5 lives.
        Assert.Equal(4, Lives);
        Assert.InRange(Engine.Time.Now - begin, 0, 1.2);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void Two_quick_clicks_on_play_cost_one_life_and_the_curtain_goes_again()
    {
        using var run = AtHome();
        Assert.Equal("ScreenHome", run.Screen);
        run.Game.TryPlayGame().Forget();
        // One frame lets the first click begin its work, so the second comes while the level is
        // still loading and must be ignored: 4 lives remain, not 3.
        run.Hand.Frames();
        run.Game.TryPlayGame().Forget();
        run.Hand.Seconds(3);
        Assert.Equal("ScreenInGame", run.Screen);
        Assert.Equal(4, Lives);
        // The curtain's own activity must be gone, with no more than the block left open.
        Assert.Equal(["ActivityBlock"], GameWindows.Activities.Activities.Keys);

        // A player who wins goes on from level to level.
        run.Game.LevelUp();
        run.Game.LoadNextLevel();
        run.Hand.Seconds(3);
        Assert.Equal(11, GamePlayManager.Instance.CurrentLevelConfig.level);
        // The next level costs a life as well, so 4 becomes 3. LevelUp alone gives none back, and
        // going home below takes no further one.
        Assert.Equal(3, Lives);

        run.Game.BackToMenu().Forget();
        run.Hand.Seconds(3);
        Assert.Equal("ScreenHome", run.Screen);
        Assert.False(run.Game.InGame);
        Assert.Null(GamePlayManager.Instance.CurrentLevel);
        Assert.Equal(3, Lives);
    }

    [Fact]
    public void Nothing_can_be_pressed_behind_the_curtain()
    {
        using var run = AtHome();
        run.Game.PlayGame();
        run.Hand.Seconds(3);
        GamePlayManager.Instance.PauseGame(false);
        var shuffle = ((ScreenInGame)GameWindows.Screens.Current!).UIPresenter.View.SelectorOf(BoosterType.Swap)!;
        float before = shuffle.BoosterAmount;
        run.Game.BackToMenu().Forget();
        // After 0.3 s the way home has begun and the curtain is in front, but the level's button
        // still exists. A tap that got through would use up a booster, so the amount is compared
        // later.
        run.Hand.Seconds(0.3);
        run.Hand.Tap(shuffle.Node);
        run.Hand.Seconds(3);
        Assert.Equal((before, "ScreenHome"), (ResourceDataSave.Instance.GetReactiveValue(BoosterType.Swap).Value, run.Screen));
        Assert.DoesNotContain(run.Errors, static error => error.Contains("Exception", StringComparison.Ordinal));
    }

    [Fact]
    public void A_level_that_cannot_be_built_costs_nothing_and_leads_home()
    {
        using var run = AtHome();
        run.ExpectError("nowhere");
        // Level 10 now names an asset that does not exist. This has to happen before PlayGame,
        // which reads the entry.
        LevelGlobalConfig.Instance.GetLevelConfig(10).levelDataTextAsset = "nowhere";
        run.Game.PlayGame();
        run.Hand.Seconds(3);
        Assert.Equal("ScreenHome", run.Screen);
        Assert.Equal(5, Lives);
        Assert.False(run.Game.InGame);
        // A curtain left open after the failure would show up here as a second key.
        Assert.Equal(["ActivityBlock"], GameWindows.Activities.Activities.Keys);
    }

    [Fact]
    public void Starting_the_same_level_again_ends_a_streak()
    {
        using var run = AtHome();
        run.Game.AddWinStreak();
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        // The first start of a level is no retry and keeps the streak of 1. The second start of
        // the same level counts as a retry and sets the streak to 0.
        Assert.Equal((0, 1), (run.Game.Retry.Value, run.Game.WinStreak.Value));
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        Assert.Equal((1, 0), (run.Game.Retry.Value, run.Game.WinStreak.Value));
        run.Game.LevelUp();
        Assert.Equal((0, 11), (run.Game.Retry.Value, run.Game.Level.Value));
    }

    /// <summary>
    /// The current level is 10. If the last level played was 9, it was won before the game closed
    /// and the streak of 3 stays; if it was 10, the level was left unfinished and the streak is
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(9, 3)]      // won, and then left
    [InlineData(10, 0)]     // left in the middle of it
    public void Closing_the_game_in_a_level_ends_a_streak(int playedLast, int streak)
    {
        using var run = new GameRun(() =>
        {
            var profile = UserProfileDataSave.Instance;
            profile.Level.Value = 10;
            profile.PlayedLevel.Value = playedLast;
            profile.WinStreak.Value = 3;
        }).Started();
        Assert.Equal(streak, run.Game.WinStreak.Value);
    }

    [Fact]
    public void Missing_board_pieces_are_told_and_can_be_tried_again()
    {
        // German is set before the start, so the message below shows that the failure is told in
        // the player's language.
        using var run = new GameRun(() => SettingDataSave.Instance.SetLanguage("German"));
        run.ExpectError("Failed to load asset: nowhere");
        run.ExpectError("Assets are not fully loaded");
        var piece = FactoryManager.Instance.LevelAsset;
        // The right name is kept, because the second attempt can succeed only once it is back in
        // place.
        string? name = piece.AssetReference;
        piece.AssetReference = "nowhere";
        run.Hand.Seconds(2);
        var loading = LoadingManager.Instance;
        Assert.Equal("Die Inhalte wurden nicht geladen. Versuch es später noch einmal.", loading.View.LoadDescriptionText.Text);

        piece.AssetReference = name;
        loading.View.BtnRetry.Click();
        // The same run now goes through the start that failed before, and ends in the first level
        // like that of any new player.
        run.Started();
        Assert.Equal("ScreenInGame", run.Screen);
    }

    static float Lives => PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Life).Value;

    /// <summary>A player far enough to begin at home.</summary>
    static GameRun AtHome() => GameRun.AtLevel(10);
}
