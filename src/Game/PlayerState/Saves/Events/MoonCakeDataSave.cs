using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

/// <summary>Daily quests, gifts and exchanges of one season.</summary>
public sealed class MoonCakeDataSave : DataSave<MoonCakeDataSave>
{
    public int Season { get; set; }
    /// <summary>The day that the quests belong to.</summary>
    public string CurrentDate { get; set; } = "";
    public MoonCake.QuestDataSave[] QuestDataSaveArray { get; set; } = [];
    public MoonCake.DailyGiftDataSave? DailyGiftDataSave { get; set; }
    public MoonCake.ExchangeGiftDataSave[] ExchangeGiftDataSaveArray { get; set; } = [];

    public void ReInitData() => throw new NotImplementedException();
    public void ReInitDailyData() => throw new NotImplementedException();
    public void CheckMissingQuest() => throw new NotImplementedException();
    public void CheckMissingExchangeGift() => throw new NotImplementedException();

    public bool TryGetQuestData(MoonCake.QuestType questType, [NotNullWhen(true)] out MoonCake.QuestDataSave? questData) =>
        (questData = QuestDataSaveArray.FirstOrDefault(quest => quest.QuestType == questType)) != null;

    public bool TryGetExchangeGiftData(int exchangeId, [NotNullWhen(true)] out MoonCake.ExchangeGiftDataSave? exchangeGiftData) =>
        (exchangeGiftData = ExchangeGiftDataSaveArray.FirstOrDefault(gift => gift.ExchangeId == exchangeId)) != null;
}

/// <summary>The event's records, apart from others of the same name.</summary>
public static partial class MoonCake
{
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
