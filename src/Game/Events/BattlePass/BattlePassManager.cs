namespace Tavolix.Events;

/// <summary>The season pass. None is on yet.</summary>
public sealed class BattlePassManager : Singleton<BattlePassManager>
{
    public Task Initialize() => Task.CompletedTask;
    public bool IsBattlePassActive() => false;
}
