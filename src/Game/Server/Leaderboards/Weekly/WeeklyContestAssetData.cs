namespace Tavolix.Server;

/// <summary>The prizes of the weekly contest.</summary>
public sealed class WeeklyContestAssetData : ConfigAsset<WeeklyContestAssetData>
{
    public List<EventRankPrize> topPrize = [];

    /// <summary>Empty for a place without a prize.</summary>
    public List<BonusItems> PrizeOf(int rank) => topPrize.Find(prize => prize.rank == rank)?.winPrizeItems ?? [];
}

public sealed class EventRankPrize
{
    public int rank;
    public List<BonusItems> winPrizeItems = [];

    public void CopyFromOther(EventRankPrize other)
    {
        rank = other.rank;
        winPrizeItems = [.. other.winPrizeItems.Select(item => new BonusItems().CopyDataFromOther(item))];
    }
}
