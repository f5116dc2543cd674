namespace Tavolix.PlayerState;

/// <summary>The rows of a list of daily gifts. Nothing grants them.</summary>
public sealed class DailyGiftGlobalDataConfig : ConfigAsset<DailyGiftGlobalDataConfig>
{
    public List<DailyGiftDataConfig> dailyGifts = [];
}

public sealed class DailyGiftDataConfig
{
    public int day;
    public GameResource reward = new();
}
