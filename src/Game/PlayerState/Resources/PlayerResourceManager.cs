namespace Tavolix.PlayerState;

/// <summary>Reads, adds and spends what the player owns, refills lives, and keeps the clocks of what runs for a time.</summary>
public sealed partial class PlayerResourceManager : Singleton<PlayerResourceManager>
{
    public DateTime LastAutoLifeAdd { get; private set; }
    public DateTime InfinityLifeExpireTime { get; private set; }
    public DateTime InfinityExtraRewardExpireTime { get; private set; }
    public DateTime InfinityExtraPackExpireTime { get; private set; }
    public DateTime InfinityExtraTimeExpireTime { get; private set; }
    public ReactiveValue<float> CurrentLife { get; private set; } = new();

    public bool HasLife => throw new NotImplementedException();
    public bool HasFullLife => throw new NotImplementedException();
    public bool HasLifeAutoFill => throw new NotImplementedException();
    public bool HasInfiniteLife => throw new NotImplementedException();
    public bool HasInfinityExtraReward => throw new NotImplementedException();
    public bool HasInfinityExtraPack => throw new NotImplementedException();
    public bool HasInfinityExtraTime => throw new NotImplementedException();
    public TimeSpan InfinityLifeExpire => throw new NotImplementedException();
    public TimeSpan InfinityExtraRewardExpire => throw new NotImplementedException();
    public TimeSpan InfinityExtraPackExpire => throw new NotImplementedException();
    public TimeSpan InfinityExtraTimeExpire => throw new NotImplementedException();
    public TimeSpan TimeToNextLife => throw new NotImplementedException();

    public ReactiveValue<float> GetResourceValue(CurrencyType type) => throw new NotImplementedException();
    public bool IsEnoughResourceValue(CurrencyType type, float value) => throw new NotImplementedException();
    public bool IsEnoughResourceValue(BoosterType type, float value) => throw new NotImplementedException();
    public bool IsEnoughResourceValue(SpecialResourceType type, float value) => throw new NotImplementedException();
    public bool IsEnoughResource(GameResource cost) => throw new NotImplementedException();
    public void SetResourceValue(CurrencyType type, float value) => throw new NotImplementedException();
    public void AddResourceValue(CurrencyType type, float value) => throw new NotImplementedException();
    public void SubResourceValue(CurrencyType type, float value) => throw new NotImplementedException();
    public void SubResourceValue(BoosterType type, float value) => throw new NotImplementedException();
    public void SubResourceValue(SpecialResourceType type, float value) => throw new NotImplementedException();
    public void AddResourceValue(GameResource gameResource, string placement, string claimType) => throw new NotImplementedException();
    public void AddResourceValue(IEnumerable<GameResource> gameResources, string placement, string claimType) => throw new NotImplementedException();
    public void ConsumeResource(GameResource resource, string placement, string spendType) => throw new NotImplementedException();
    public void AddInfiniteLife(float time) => throw new NotImplementedException();
    public void AddInfiniteExtraReward(float time) => throw new NotImplementedException();
    public void AddInfiniteExtraPack(float time) => throw new NotImplementedException();
    public void AddInfiniteExtraTime(float time) => throw new NotImplementedException();
}
