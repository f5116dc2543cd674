namespace Tavolix.Shell;

/// <summary>For windows that keep a running level waiting. One that waits already is left to whoever stopped it.</summary>
public sealed class LevelPause : IAModel
{
    /// <summary>The level was running, and goes on when the window closes.</summary>
    public bool MarkResumeGame { get; private set; }

    static GamePlayManager Level => GamePlayManager.Instance;

    public void Begin()
    {
        MarkResumeGame = GameManager.Instance.InGame && !Level.IsPauseGame;
        if (MarkResumeGame) Level.PauseGame(true);
    }

    public void End()
    {
        if (MarkResumeGame) Level.PauseGame(false);
    }
}
