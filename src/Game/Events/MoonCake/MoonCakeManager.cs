namespace Tavolix.Events;

/// <summary>The season of moon cakes. None is on yet.</summary>
public sealed class MoonCakeManager : Singleton<MoonCakeManager>
{
    public bool IsInitialize => false;
    public bool IsEventEnded => true;
    public Task ShowEventModal() => Task.CompletedTask;
}
