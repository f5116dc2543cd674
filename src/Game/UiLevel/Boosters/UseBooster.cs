namespace Tavolix.UiLevel;

/// <summary>A booster's show on the screen. It takes the level over, has the board apply the booster, and gives it back.</summary>
public interface IUseBooster
{
    Task ShowBooster();
    void OnUseBooster();
}

public class UseBooster : Component, IUseBooster
{
    protected static GamePlayManager Level => GamePlayManager.Instance;

    /// <summary>Whether the board has something for it to work on.</summary>
    public virtual bool CanBeUsed => true;
    public virtual Task ShowBooster() => Task.CompletedTask;
    public virtual void OnUseBooster() => GameGlobalEvent.OnUseBooster?.Invoke();

    /// <summary>The clock stands and the board does not answer.</summary>
    protected static void HoldLevel()
    {
        Level.PauseGame(true);
        Level.SetBlockInput(true);
    }

    protected static void BeginBooster()
    {
        HoldLevel();
        Level.IsUsingBooster.Value = true;
    }

    /// <param name="resume">A booster that the level starts with leaves the clock to the player's first touch.</param>
    protected static void EndBooster(bool resume = true)
    {
        ScreenInGameContext.Events.HideBoosterSelected?.Invoke();
        if (resume && !Level.LevelCompleted) Level.PauseGame(false);
        Level.SetBlockInput(false);
        Level.IsUsingBooster.Value = false;
    }
}
