/*
 * Stores a season's quest progress, daily gift and exchange counts, shaped after
 * MoonCakeGlobalConfig. ReInitData rebuilds all three for a season, ReInitDailyData only the
 * quests and the counts of daily exchanges; both end in StartDay, which dates the quests and
 * queues the save. The two CheckMissing methods refit the saved arrays to a changed configuration.
 * The TryGet methods look entries up by quest type or exchange id, not by position.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

/// <summary>Daily quests, gifts and exchanges of one season.</summary>
public sealed class MoonCakeDataSave : DataSave<MoonCakeDataSave>
{
    public int Season { get; set; }
    /// <summary>The day that the quests belong to.</summary>
    public string CurrentDate { get; set; } = "";
    public MoonCake.QuestDataSave[] QuestDataSaveArray { get; set; } = [];
    /// <summary>
    /// Null until ReInitData creates it or a load brings one, so readers must check.
    /// </summary>
    public MoonCake.DailyGiftDataSave? DailyGiftDataSave { get; set; }
    public MoonCake.ExchangeGiftDataSave[] ExchangeGiftDataSaveArray { get; set; } = [];

    static MoonCake.QuestConfig[] Quests => MoonCakeGlobalConfig.Instance.MoonCakeDailyQuest.QuestConfigArray;
    static MoonCake.ExchangeGiftConfig[] Exchanges => MoonCakeGlobalConfig.Instance.MoonCakeExchangeGift.ExchangeGiftConfigArray;

    /// <summary>A new season; whoever starts it sets <see cref="Season"/>.</summary>
    public void ReInitData()
    {
        DailyGiftDataSave = new();
        ExchangeGiftDataSaveArray = [.. Exchanges.Select(NewExchange)];
        StartDay();
    }

    /// <summary>A new day: quests start anew, and so do the exchanges that are daily.</summary>
    public void ReInitDailyData()
    {
        // Exchanges of another reset type keep their count into the new day.
        foreach (var daily in Exchanges.Where(static exchange => exchange.ResetType == 0))
        {
            if (TryGetExchangeGiftData(daily.ExchangeId, out var exchange)) exchange.CurrentExchange = 0;
        }
        StartDay();
    }

    /// <summary>Follows a change of the configuration without losing what is done.</summary>
    public void CheckMissingQuest()
    {
        // Equal length is taken as complete, and then nothing is saved.
        if (QuestDataSaveArray.Length == Quests.Length) return;
        // The new array follows the configured order: with PlayLevel and UseBooster saved and
        // PlayLevel, SendTeamHelp and UseBooster configured, the middle one starts at 0 and the
        // others keep their progress. Saved quests that are no longer configured drop out. The
        // lookup still reads the old array, which is replaced only once the new one is complete.
        QuestDataSaveArray = [.. Quests.Select(quest => TryGetQuestData(quest.QuestType, out var known) ? known : NewQuest(quest))];
        this.SaveData();
    }

    public void CheckMissingExchangeGift()
    {
        if (ExchangeGiftDataSaveArray.Length == Exchanges.Length) return;
        ExchangeGiftDataSaveArray = [.. Exchanges.Select(gift => TryGetExchangeGiftData(gift.ExchangeId, out var known) ? known : NewExchange(gift))];
        this.SaveData();
    }

    public bool TryGetQuestData(MoonCake.QuestType questType, [NotNullWhen(true)] out MoonCake.QuestDataSave? questData) =>
        (questData = QuestDataSaveArray.FirstOrDefault(quest => quest.QuestType == questType)) is not null;

    public bool TryGetExchangeGiftData(int exchangeId, [NotNullWhen(true)] out MoonCake.ExchangeGiftDataSave? exchangeGiftData) =>
        (exchangeGiftData = ExchangeGiftDataSaveArray.FirstOrDefault(gift => gift.ExchangeId == exchangeId)) is not null;

    void StartDay()
    {
        // The stored day is the UTC date, whatever the player's time zone.
        CurrentDate = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow.Date);
        QuestDataSaveArray = [.. Quests.Select(NewQuest)];
        this.SaveData();
    }

    static MoonCake.QuestDataSave NewQuest(MoonCake.QuestConfig quest) => new() { QuestType = quest.QuestType };
    static MoonCake.ExchangeGiftDataSave NewExchange(MoonCake.ExchangeGiftConfig gift) => new() { ExchangeId = gift.ExchangeId };
}

/// <summary>The event's records, apart from others of the same name.</summary>
public static partial class MoonCake
{
    /// <summary>
    /// Numbered from 0 in this order; a value put in the middle would renumber those after it.
    /// </summary>
    public enum QuestType
    {
        PlayLevel,
        CompleteLevel,
        CompleteShipper,
        CompleteOrder,
        ShowAdsReward,
        CompleteLevelFirstTry,
        UseBooster,
        SendTeamHelp,
        CompleteLevel15,
        CompleteLevel20,
    }

    public sealed class QuestDataSave
    {
        public QuestType QuestType;
        public int CurrentProgress;
        public bool IsClaimed;
    }

    public sealed class DailyGiftDataSave
    {
        public string ClaimDate = "";
        public int ClaimedDay;
    }

    public sealed class ExchangeGiftDataSave
    {
        public int ExchangeId;
        public int CurrentExchange;
    }
}
