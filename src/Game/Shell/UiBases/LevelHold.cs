namespace Tavolix.Shell;

/// <summary>Keeps the level paused while its window is there, also when a reward sets the level going behind it.</summary>
sealed class LevelHold : Component
{
    readonly LevelPause pause = new();

    protected override void OnFrame()
    {
        if (!pause.MarkResumeGame) pause.Begin();
    }

    protected override void OnDestroyed()
    {
        if (World.IsRunning) pause.End();
    }
}
