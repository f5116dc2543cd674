namespace Tavolix.PlayerState;

/// <summary>What the game itself remembers from one start to the next.</summary>
public sealed class GamePersistentDataSave : DataSave<GamePersistentDataSave>
{
    /// <summary>The gift for a look at the game's page is given once.</summary>
    public bool FacebookClaimResource { get; set; }
    public bool IsLastOfferSuccess { get; set; }
    /// <summary>Name of the offer that runs.</summary>
    public string CurrentOffer { get; set; } = "";
    public string StartOfferShowTime { get; set; } = "";
    public string LastOpenAppTime { get; set; } = "";
    public string OpenAppTime { get; set; } = "";
    /// <summary>The days of each absence whose gift has not been paid yet.</summary>
    public List<int> AbsencesToReward { get; set; } = [];

    public override GamePersistentDataSave DefaultData()
    {
        FacebookClaimResource = false;
        return this;
    }
}
