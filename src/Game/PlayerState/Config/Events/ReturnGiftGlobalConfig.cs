using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

/// <summary>The gifts for players who come back after days away.</summary>
public sealed class ReturnGiftGlobalConfig : ConfigAsset<ReturnGiftGlobalConfig>
{
    public ReturnGiftConfig[] ReturnGiftConfigArray = [];
    public bool ReturnGiftActive;

    /// <summary>The player has come back after days away, and has not been given anything for it.</summary>
    public static bool IsOwed => Absences.Count > 0;

    static List<int> Absences => GamePersistentDataSave.Instance.AbsencesToReward;

    public void TryFetchReturnGiftRemoteConfig() => ReturnGiftActive = OrvexFirebaseManager.GetConfigBool(Keys.key_return_gift);

    /// <summary>Finds the last gift that the absence has earned, so the list has to end with the longest absence.</summary>
    public bool TryGetReturnGiftConfigByDayOffline(int dayOffline, [NotNullWhen(true)] out ReturnGiftConfig? returnGiftConfig) =>
        (returnGiftConfig = ReturnGiftConfigArray.LastOrDefault(gift => gift.DayOffline <= dayOffline)) is not null;

    /// <summary>Notes an absence that has earned a gift, until that is paid at home.</summary>
    public void NoteAbsence(int days)
    {
        if (TryGetReturnGiftConfigByDayOffline(days, out _)) Absences.Add(days);
    }

    /// <summary>Pays each noted absence once. While there are no gifts, absences earn none.</summary>
    public void ClaimGift()
    {
        if (!IsOwed) return;
        // Summed up, since the gifts of many absences would not fit into the window.
        List<GameResource> sum = [];
        foreach (int days in Absences)
            if (ReturnGiftActive && TryGetReturnGiftConfigByDayOffline(days, out var gift))
                foreach (var reward in gift.Rewards) sum.Of(reward.Type, reward.SpecificType).Value.Value += reward.Value;
        Absences.Clear();
        GamePersistentDataSave.Instance.SaveData();
        // One by one: a whole list would push a mail's gift out of what waits to be shown.
        foreach (var reward in sum) RewardManager.Instance.AddReward(reward, "return_gift", "gift_claim");
    }
}

public sealed class ReturnGiftConfig
{
    public int DayOffline;
    public GameResource[] Rewards = [];
}
