/*
 * Describes a timed event and decides which stage rewards can be taken. The dates come from a
 * record that LoadRemoteConfigAsync can replace, while the stages are a separate list; progress
 * and claims live in the RodudiVoduSave that callers pass in.
 */
namespace Tavolix.PlayerState;

/// <summary>The hunt's weeks and stages.</summary>
public sealed class RodudiVoduGlobalConfig : ConfigAsset<RodudiVoduGlobalConfig>
{
    public RodudiVoduConfig rodudiVoduConfig = new();
    public List<RodudiVoduDataConfig> rodudiVoduDataConfigs = [];

    /// <summary>
    /// Parsed again at each access, so new remote dates count at once.
    /// </summary>
    public DateTime RodudiVoduStartDate => DataTimeHelper.StringToDateTime(rodudiVoduConfig.RodudiVoduStartDate);
    public DateTime RodudiVoduEndDate => DataTimeHelper.StringToDateTime(rodudiVoduConfig.RodudiVoduEndDate);

    /// <summary>
    /// The start belongs to the event and the end does not: with the initial dates, midnight on
    /// 09/21 is already outside.
    /// </summary>
    public bool IsBetweenEvent(DateTime now) => RodudiVoduStartDate <= now && now < RodudiVoduEndDate;

    public Task LoadRemoteConfigAsync()
    {
        RemoteRecord.Read(Keys.key_skewer_hunt_event, ref rodudiVoduConfig);
        return Task.CompletedTask;
    }

    /// <summary>Reached by the sum of all stages so far, and not yet taken.</summary>
    public bool IsHuntRewardAvailable(RodudiVoduSave huntSave, int index)
    {
        if (index < 0 || index >= rodudiVoduDataConfigs.Count) return false;
        // Comes before IsClaimed, so that the save has a slot for each configured stage.
        huntSave.EnsureRewardSlots(rodudiVoduDataConfigs.Count);
        // Requirements add up: with stages of 10, 20 and 30, index 1 needs a total of 30 and index
        // 2 needs 60.
        return huntSave.totalProgress.Value >= rodudiVoduDataConfigs.Take(index + 1).Sum(stage => stage.rodudiVoduRequire)
            && !huntSave.IsClaimed(index);
    }

    public int GetAvailableRewardsCount(RodudiVoduSave huntSave) =>
        Enumerable.Range(0, rodudiVoduDataConfigs.Count).Count(stage => IsHuntRewardAvailable(huntSave, stage));
}

public sealed class RodudiVoduConfig
{
    public string RodudiVoduStartDate = "09/15/2025 00:00:00";
    public string RodudiVoduEndDate = "09/21/2025 00:00:00";
}

public sealed class RodudiVoduDataConfig
{
    public int rodudiVoduID;
    /// <summary>Counted from the stage before.</summary>
    public int rodudiVoduRequire;
    public List<GameResource> rewards = [];
    public bool isSpecialIcon;
    public Picture? specialIcon;
    public bool isShowDescription;
    public bool isShowRewardList;
    public int descriptionTextID = -1;
}
