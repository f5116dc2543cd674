/*
 * Holds the hunt's state and times, with the progress itself in a nested RodudiVoduSave: total
 * progress, current stage and a claim flag per stage. The flags must have been loaded or made by
 * EnsureRewardSlots before ClaimReward can set them.
 */
namespace Tavolix.PlayerState;

/// <summary>The hunt: stages that fill with what the player serves.</summary>
public sealed class RodudiVoduDataSave : SharedDataSave<RodudiVoduDataSave>
{
    public RodudiVoduSave HuntSave { get; set; } = new();
    public ReactiveValue<string> TimeTarget { get; set; } = new("");
    public RodudiVoduState State { get; set; } = RodudiVoduState.Ended;
    public string LastStartServiceTime { get; set; } = "";
}

public enum RodudiVoduState { Started, Ended }

/// <summary>The player's progress in the hunt. Whoever changes it saves the section.</summary>
public sealed class RodudiVoduSave
{
    public ReactiveValue<int> totalProgress { get; set; } = new();
    /// <summary>One for each stage.</summary>
    public List<ReactiveValue<bool>> claimedRewards { get; set; } = [];
    public ReactiveValue<int> currentStageIndex { get; set; } = new();
    public bool HasShownTutorial { get; set; }

    public void ResetHunt()
    {
        currentStageIndex.Value = 0;
        // The flags are cleared in place, so the list keeps its length and its objects.
        foreach (var claimed in claimedRewards) claimed.Value = false;
        totalProgress.Value = 0;
    }

    /// <summary>
    /// Only grows the list: 3 slots and a count of 5 add two unclaimed ones, while a count of 2
    /// removes nothing.
    /// </summary>
    public void EnsureRewardSlots(int count)
    {
        while (claimedRewards.Count < count) claimedRewards.Add(new());
    }

    public bool IsClaimed(int index) => claimedRewards.ElementAtOrDefault(index)?.Value ?? false;

    public void ClaimReward(int index)
    {
        if (claimedRewards.ElementAtOrDefault(index) is { } claimed) claimed.Value = true;
    }
}
