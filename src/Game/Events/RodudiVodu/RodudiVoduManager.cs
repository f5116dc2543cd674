namespace Tavolix.Events;

/// <summary>The weekly hunt for delivered sets. None is on yet.</summary>
public sealed class RodudiVoduManager : Singleton<RodudiVoduManager>
{
    public bool IsInitialize => false;
    public void AddProgress(int amount) { }
    public Task ShowEventModal() => Task.CompletedTask;
}
