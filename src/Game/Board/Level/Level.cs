namespace Tavolix.Board;

/// <summary>The board of the level being played.</summary>
public sealed class Level : CachedComponent
{
    public LevelData LevelData { get; private set; } = new();
    public bool ActiveGrillSpicy => LevelData.ActiveGrillSpicy;
    public void IncreaseSkewerResolveCount() => GamePlayManager.Instance.SkewerCurrentResolveAmount.Value++;
    public bool CanActivateShipper() => LevelData.ShipperActive.Contains(GamePlayManager.Instance.SkewerCurrentResolveAmount.Value);
    public bool CanActivateCustomer() => LevelData.CustomerActive.Contains(GamePlayManager.Instance.SkewerCurrentResolveAmount.Value);
    public int GetAllSkewersNonAlloc(ref PoolBuffer buffer) => 0;
}
