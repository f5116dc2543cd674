/*
 * Holds the settings of an event in three groups: daily quests, daily gifts and exchanges. Code
 * reaches them through the ConfigAsset and looks up a quest by its type or an exchange by its id,
 * while the daily gifts are offered as a bare array.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.PlayerState;

public sealed class MoonCakeGlobalConfig : ConfigAsset<MoonCakeGlobalConfig>
{
    public MoonCakeDailyQuest MoonCakeDailyQuest = new();
    public MoonCakeDailyGift MoonCakeDailyGift = new();
    public MoonCakeExchangeGift MoonCakeExchangeGift = new();
}

public sealed class MoonCakeDailyQuest
{
    public MoonCake.QuestConfig[] QuestConfigArray = [];

    /// <summary>
    /// Assigns the result and tests it in one expression, so quest is null exactly when the method
    /// returns false. If two entries share a type, the first one in the array is found.
    /// </summary>
    public bool TryGetQuestConfig(MoonCake.QuestType questType, [NotNullWhen(true)] out MoonCake.QuestConfig? quest) =>
        (quest = QuestConfigArray.FirstOrDefault(quest => quest.QuestType == questType)) is not null;
}

public sealed class MoonCakeDailyGift
{
    public MoonCake.DailyGiftConfig[] DailyGiftConfigArray = [];
}

public sealed class MoonCakeExchangeGift
{
    public MoonCake.ExchangeGiftConfig[] ExchangeGiftConfigArray = [];

    /// <summary>
    /// Ids should be unique, since an entry that repeats an earlier id is never returned here.
    /// </summary>
    public bool TryGetExchangeGiftConfig(int exchangeId, [NotNullWhen(true)] out MoonCake.ExchangeGiftConfig? exchange) =>
        (exchange = ExchangeGiftConfigArray.FirstOrDefault(exchange => exchange.ExchangeId == exchangeId)) is not null;
}

public static partial class MoonCake
{
    public sealed class QuestConfig
    {
        public QuestType QuestType;
        /// <summary>A text with {0} where the target goes.</summary>
        public int DescriptionId;
        public int TargetProgress;
        public GameResource[] Rewards = [];
    }

    public sealed class DailyGiftConfig
    {
        /// <summary>1 for the first; each opens after the one before.</summary>
        public int Day;
        public GameResource[] Rewards = [];
    }

    public sealed class ExchangeGiftConfig
    {
        public int ExchangeId;
        /// <summary>0 counts anew each day, anything else for the whole season.</summary>
        public int ResetType;
        public int MaxExchange;
        public GameResource Cost = new();
        public GameResource[] Reward = [];
        /// <summary>Stands for a reward of several things.</summary>
        public Picture? SpecialRewardIcon;

        /// <summary>
        /// Counts entries, not amounts: one entry worth 500 is not special, two entries worth 1
        /// each are.
        /// </summary>
        public bool IsSpecialReward => Reward.Length > 1;
    }
}
