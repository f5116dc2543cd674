namespace Tavolix.Board;

/// <summary>The running level.</summary>
public sealed class GamePlayManager : Singleton<GamePlayManager>
{
    public Level? CurrentLevel { get; set; }
    public ReactiveValue<int> SkewerCurrentResolveAmount { get; } = new();
    public bool IsBlockUserAction => false;
}
