namespace Tavolix.Events;

/// <summary>The season pass. None is on yet.</summary>
public sealed class BattlePassManager : Singleton<BattlePassManager>
{
    public bool IsBattlePassActive() => false;
}
