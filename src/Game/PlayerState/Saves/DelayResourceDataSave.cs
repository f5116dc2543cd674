namespace Tavolix.PlayerState;

/// <summary>Rewards that are granted, but reach the player later: when their animation ends, or at the next start.</summary>
public sealed partial class DelayResourceDataSave : DataSave<DelayResourceDataSave>
{
    public List<GameResource> Resources { get; set; } = [];
}
