namespace Tavolix.PlayerState;

/// <summary>A root object that outlives scenes.</summary>
public sealed class InGameController : Component
{
    protected override void OnFirstRun() => Node.SetParent(Node.World.Persistent);
}

/// <summary>Marks where news of the season pass would show; it does nothing.</summary>
public sealed class BattlePassNewNotification : Component;
