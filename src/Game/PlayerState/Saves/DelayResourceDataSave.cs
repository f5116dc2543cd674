/*
 * Keeps a ledger of rewards still owed to the player. Additions and subtractions meet in Add,
 * which holds an entry at 0 or above and queues a save. A claim subtracts from the ledger and
 * credits ResourceDataSave with the same amount. The overload with a placement adds first and then
 * reports the grant to analytics.
 */
namespace Tavolix.PlayerState;

/// <summary>Rewards that are granted, but reach the player later: when their animation ends, or at the next start.</summary>
public sealed class DelayResourceDataSave : DataSave<DelayResourceDataSave>
{
    public List<GameResource> Resources { get; set; } = [];

    public override void Mend() => Resources.Mend(defaults: []);

    public GameResource GetGameResource(ResourceType type, int specificType) => Resources.Of(type, specificType);
    public GameResource GetGameResource(Enum specificType) => Resources.Of(specificType);

    public void AddResource(Enum specificType, float amount) => Add(GetGameResource(specificType), amount);
    public void AddResource(GameResource resource) => Add(Of(resource), resource.Value);

    public void AddResource(GameResource resource, string placement, string claimType)
    {
        AddResource(resource);
        TrackResourceEarn(resource, placement, claimType);
    }

    public void SubResource(Enum specificType, float amount) => Add(GetGameResource(specificType), -amount);
    public void SubResource(GameResource resource) => Add(Of(resource), -resource.Value);

    /// <summary>Pays that amount, but never more than is still owed.</summary>
    /// <returns>What was paid.</returns>
    public float ClaimDelayResource(Enum specificType, float amount)
    {
        // The cap comes before both bookings so that they use the same number: with 30 owed and 50
        // asked, 30 leaves the ledger and 30 is credited. With nothing owed, the next line ends
        // the claim without a save.
        amount = Math.Min(amount, GetGameResource(specificType).Value);
        if (amount <= 0) return 0;
        SubResource(specificType, amount);
        ResourceDataSave.Instance.AddResourceValue(specificType, amount);
        return amount;
    }

    /// <summary>The resource may be the stored entry itself, which is empty afterwards.</summary>
    public float ClaimDelayResource(GameResource resource) => resource.GetSpecificType() is { } type ? ClaimDelayResource(type, resource.Value) : 0;

    public void TrackResourceEarn(GameResource gameResource, string placement, string claimType)
    {
        // A resource without a specific type is not reported. The reported amount loses its
        // fraction, so 2.7 goes out as 2.
        if (gameResource.GetSpecificType() is { } type)
            InGameAnalyticController.EventTrackResourceEarn?.Invoke(
                gameResource.Type, $"{type}", placement, claimType, (int)gameResource.Value.Value);
    }

    GameResource Of(GameResource resource) => Resources.Of(resource.Type, resource.SpecificType);

    void Add(GameResource entry, float amount)
    {
        entry.Value.Value = Math.Max(0, entry.Value + amount);
        this.SaveData();
    }
}
