/*
 * Moves the day's quests forward from game events and records their claims. ListenForQuests ties
 * each quest type to a global event, and each firing adds one step through TryAddQuestProgress.
 * Progress and claims both pass through OpenQuest, which yields null outside the festival, for a
 * claimed quest and for a type missing from the save or the table. Changes end in Commit.
 */
using QuestType = Tavolix.PlayerState.MoonCake.QuestType;

namespace Tavolix.Events;

// The day's quests.
public sealed partial class MoonCakeManager
{
    public void TryAddQuestProgress(QuestType questType, int progress)
    {
        if (OpenQuest(questType) is not var (quest, target)) return;
        // Progress stops at the target: with a target of 3, a quest at 2 goes to 3 and stays there
        // on further events. The target must not be negative, since Math.Clamp throws when its
        // upper bound is below the lower.
        quest.CurrentProgress = Math.Clamp(quest.CurrentProgress + progress, 0, target);
        Commit();
    }

    /// <summary>
    /// A null from OpenQuest fails the pattern, so a quest that is already claimed can't be claimed
    /// again.
    /// </summary>
    public bool CanClaimQuest(QuestType questType) => OpenQuest(questType) is var (quest, target) && quest.CurrentProgress >= target;

    /// <summary>Records the claim; the caller pays the reward.</summary>
    public void ClaimQuest(QuestType questType)
    {
        if (!CanClaimQuest(questType) || !Save.TryGetQuestData(questType, out var quest)) return;
        quest.IsClaimed = true;
        Commit();
    }

    public int GetNotificationCountQuest() => IsInitialize ? Save.QuestDataSaveArray.Count(quest => CanClaimQuest(quest.QuestType)) : 0;

    /// <summary>A quest of today that has not been claimed.</summary>
    (MoonCake.QuestDataSave Quest, int Target)? OpenQuest(QuestType questType) =>
        IsInitialize && Save.TryGetQuestData(questType, out var quest) && !quest.IsClaimed
        && Tables.MoonCakeDailyQuest.TryGetQuestConfig(questType, out var config) ? (quest, config.TargetProgress) : null;

    void Commit()
    {
        // The refresh sends out the badge counts and also redraws the rows that listen to it. A
        // change to a quest that skips Commit is neither saved nor announced.
        Save.SaveData();
        NotificationRefresh();
    }

    /// <summary>
    /// Returns the event field by reference, so that Count can both add to it and remove from it.
    /// An Action passed by value would be a copy, and += would leave the field untouched.
    /// </summary>
    delegate ref Action? GameEvent();

    void ListenForQuests()
    {
        Count(QuestType.PlayLevel, static () => ref GameGlobalEvent.OnStartLevel);
        Count(QuestType.CompleteLevel, static () => ref GameGlobalEvent.OnLevelComplete);
        Count(QuestType.CompleteShipper, static () => ref GameGlobalEvent.OnCompleteCharacterDelivery);
        Count(QuestType.CompleteOrder, static () => ref GameGlobalEvent.OnCompleteOrder);
        Count(QuestType.ShowAdsReward, static () => ref GameGlobalEvent.OnShowAdsReward);
        Count(QuestType.CompleteLevelFirstTry, static () => ref GameGlobalEvent.OnCompleteLevelFirstTry);
        Count(QuestType.UseBooster, static () => ref GameGlobalEvent.OnUseBooster);
        Count(QuestType.SendTeamHelp, static () => ref GameGlobalEvent.OnSendTeamHelp);
        // CompleteLevel, CompleteLevel15 and CompleteLevel20 share one event, so a single finished
        // level moves all three, each up to its own target.
        Count(QuestType.CompleteLevel15, static () => ref GameGlobalEvent.OnLevelComplete);
        Count(QuestType.CompleteLevel20, static () => ref GameGlobalEvent.OnLevelComplete);

        void Count(QuestType questType, GameEvent happened)
        {
            // Kept in a variable because -= must be given the same handler that += added.
            Action advance = () => TryAddQuestProgress(questType, 1);
            happened() += advance;
            Life.Register(() => happened() -= advance);
        }
    }
}
