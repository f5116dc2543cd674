namespace Tavolix.Events;

/// <summary>A day's run of seven levels without a loss. No run is on yet.</summary>
public sealed class VurIdaManager : Singleton<VurIdaManager>
{
    public bool IsInitialize => false;
    public bool IsStartEvent => false;
    /// <summary>A lost level has cost progress that the player has not been shown.</summary>
    public bool NeedShowProgress => false;

    public Task Initialize() => Task.CompletedTask;
    public Task ShowLoseProgress(Func<Task> onCloseCallback) => onCloseCallback();
    public Task ShowWinProgress(Func<Task> onCloseCallback) => onCloseCallback();
    public void MarkStartLevel() { }
    public void AddProgress(int progress) { }
    public void LoseProgress() { }
}
