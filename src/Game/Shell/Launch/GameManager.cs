namespace Tavolix.Shell;

public enum BuildType { Release, Test, Cheat, Admin }

/// <summary>Through which every screen starts, repeats, continues or leaves a level.</summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    public static BuildType BuildType => BuildType.Release;
    public static bool ShowBanner => true;

    public bool WinLastGame { get; set; }
    /// <summary>The level last started.</summary>
    public ReactiveValue<int> PlayedLevel { get; private set; } = new();
    /// <summary>How often the present level was started again.</summary>
    public ReactiveValue<int> Retry { get; private set; } = new();
    public ReactiveValue<int> WinStreak { get; private set; } = new();
    /// <summary>The level that is played next, from 1.</summary>
    public ReactiveValue<int> Level { get; private set; } = new(1);
    /// <summary>From "Play" until the way back to the menu.</summary>
    public ReactiveValue<bool> InGame { get; } = new();
    /// <summary>The curtain between the screens is up, or asked for.</summary>
    public ReactiveValue<bool> IsLoading { get; } = new();
    public bool TrackedLevelStart { get; private set; }

    public bool IsMaxLevel() => false;

    public Task TryPlayGame(Func<Task>? onHasLife = null) => Task.CompletedTask;
    public Task TryReplayGame(Func<Task>? onHasLife = null) => Task.CompletedTask;
    public Task PlayGameSuccess() => Task.CompletedTask;
    public void PlayGame() { }
    public void LoadNextLevel() { }
    public Task ShowScreenLoading() => Task.CompletedTask;
    public Task DoneLoading() => Task.CompletedTask;
    public Task BackToMenu() => Task.CompletedTask;
    public Task ShowMiniShop() => Task.CompletedTask;
    public void GameStartInitLevel() { }
    public void ResetStreak() { }
    public void AddWinStreak() { }
    public void LevelUp() { }
    public void SetLevel(int value) { }
    public bool CheckWinStreakEffected() => false;
    public float GetExtraTimeOnWinStreak() => 0;
}
