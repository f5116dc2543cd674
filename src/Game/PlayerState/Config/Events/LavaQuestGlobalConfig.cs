namespace Tavolix.PlayerState;

/// <summary>The tuning of the lava quest, which has no rules yet.</summary>
public sealed class LavaQuestGlobalConfig : ConfigAsset<LavaQuestGlobalConfig>
{
    public LavaQuestDataConfig lavaQuestDataConfig = new();
    public LavaQuestRemoteConfig lavaQuestRemoteConfig = new();
}

public sealed class LavaQuestDataConfig
{
    public int totalPlayer = 100;
    public int totalGoldReward = 10000;
    /// <summary>Seconds.</summary>
    public int timeLoseCooldown = 1800;
    public int maxPlayerWinPerDay = 1;
    /// <summary>The fewest and the most players that leave at a stage.</summary>
    public float[] playerDistributeNumber = [10, 20];
}

public sealed class LavaQuestRemoteConfig
{
    public string lavaQuestStartDateUtc = "2025-08-20";
    /// <summary>Days.</summary>
    public int lavaQuestEventDuration = 1;
    public bool lavaQuestLoopEvent = true;
}
