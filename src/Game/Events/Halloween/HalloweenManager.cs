namespace Tavolix.Events;

/// <summary>The weekly event of winning streaks. None is on yet.</summary>
public sealed class HalloweenManager : Singleton<HalloweenManager>
{
    public bool IsStartEvent => false;
    public Task Initialize() => Task.CompletedTask;
    public bool IsBetweenEvent(DateTime now) => false;
}
