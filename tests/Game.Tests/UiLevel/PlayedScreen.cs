/*
 * Puts a real ScreenInGame on top of a PlayedBoard, so tests can play a level and read its view.
 * The constructor does the whole set-up in order, and the members pass on to the board, which
 * Dispose also releases.
 */
namespace Tavolix.UiLevel;

/// <summary>A running level with its screen before it.</summary>
sealed class PlayedScreen : IDisposable
{
    readonly PlayedBoard played;

    public PlayedScreen(LevelData? level = null, float seconds = 600, int playerLevel = 30, Action? prepare = null)
    {
        played = new PlayedBoard(level ?? LevelSketch.Of("0 1 2/0 1 2", "0 1 2/3 4 5", "3 4 5/3 4 5"), seconds);
        // The player's level and the caller's preparation come before the windows exist, so the
        // screen finds both when it opens.
        GameManager.Instance.SetLevel(playerLevel);
        prepare?.Invoke();
        new Node("windows").Add<Launcher>();
        new Node("clicks").Add<ActionExecuteRunner>();
        Run.Frames(2);
        var opened = GameWindows.Screens.PushAsync(nameof(ScreenInGame));
        Assert.True(Run.Until(() => opened.IsCompletedSuccessfully, 5), opened.Exception?.ToString());
        View = ((ScreenInGame)GameWindows.Screens.Current!).UIPresenter.View;
        // The game is set running by hand here; a test that needs the clock to stand must pause it
        // again.
        Game.PauseGame(false);
        Run.Frames(2);
    }

    public ScreenInGameContext.UIView View { get; }
    public Driver Run => played.Run;
    public GamePlayManager Game => played.Game;
    public List<string> Errors => played.Errors;
    public void ExpectError(string words) => played.ExpectError(words);
    public GrillSlot Slot(int grill, int slot) => played.Slot(grill, slot);
    public void Tap(GrillSlot slot) => played.Tap(slot);
    public BoosterSelector Booster(BoosterType type) => View.SelectorOf(type)!;

    /// <summary>Seconds of play until it is so.</summary>
    public double Until(Func<bool> condition)
    {
        int frames = 0;
        // Gives 0 if the condition holds already; otherwise it steps frame by frame and fails
        // after 1000 of them.
        for (; !condition(); frames++)
        {
            Assert.True(frames < 1000, "It never happens");
            Run.Frames();
        }
        return frames * Driver.FrameSeconds;
    }

    public void Dispose() => played.Dispose();
}
