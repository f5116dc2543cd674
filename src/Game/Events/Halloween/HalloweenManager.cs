namespace Tavolix.Events;

/// <summary>The weekly event of winning streaks. None is on yet.</summary>
public sealed class HalloweenManager : Singleton<HalloweenManager>
{
    public bool IsStartEvent => false;
    public bool IsInitialize => false;
    public Task Initialize() => Task.CompletedTask;
    public bool IsBetweenEvent(DateTime now) => false;
    public void ResetWinStreak() => HalloweenDataSave.Instance.OnResetWinStreak();
}
