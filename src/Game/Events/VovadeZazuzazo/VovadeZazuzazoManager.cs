namespace Tavolix.Events;

/// <summary>The week-long event of its own currency. None is on yet.</summary>
public sealed class VovadeZazuzazoManager : Singleton<VovadeZazuzazoManager>
{
    public Task Initialize() => Task.CompletedTask;
}
