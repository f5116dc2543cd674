/*
 * Keeps each daily quest's progress and claimed flag in the save, while targets and rewards come
 * from the config. Loading fills an empty save and settles the next midnight; after that every
 * frame compares this moment with the device's clock, to count down or start the quests anew. Play
 * reports progress by quest number or by booster, and a claim marks the quest, grants its reward
 * through RewardManager and tells the quest alert.
 */
namespace Tavolix.PlayerState;

/// <summary>The daily quests. They start anew at the device's midnight.</summary>
public sealed class QuestManager : Singleton<QuestManager>
{
    /// <summary>The quest that counts the uses of each booster.</summary>
    static readonly Dictionary<BoosterType, int> questOfBooster = new()
    {
        [BoosterType.Pack] = 6, [BoosterType.Wand] = 7, [BoosterType.FreezeClock] = 8, [BoosterType.Swap] = 9,
    };

    const int RiderQuest = 10;

    static QuestDataSave Save => QuestDataSave.Instance;
    static QuestGlobalConfig Config => QuestGlobalConfig.Instance;

    /// <summary>
    /// The parsed form of TimeTarget, so that no frame has to read the text. SetTimeTarget moves
    /// both together.
    /// </summary>
    DateTime timeDailyEnd;

    public List<QuestSave> QuestSaves => Save.QuestSaves;
    public List<QuestDataConfig> QuestDataConfigs => Config.questDataConfigs;
    public ReactiveValue<string> TimeTarget => Save.TimeTarget;
    /// <summary>Seconds until the quests start anew.</summary>
    public ReactiveValue<float> timeRemaining { get; } = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadData();
    }

    protected override void OnFrame()
    {
        // With 30 seconds to midnight the countdown shows 30; at zero the quests reset. If the
        // target is the 12th at 00:00 and the clock now says the 10th at 15:00, 33 hours are left,
        // so only the target moves, to the 11th.
        var left = timeDailyEnd - Time.DeviceNow;
        if (left <= TimeSpan.Zero) ResetQuest();
        else if (left > TimeSpan.FromDays(1))
        {
            // The clock was ahead and has been put right. What was done today still counts.
            SetTimeTarget();
            Save.SaveData();
        }
        else timeRemaining.Value = (float)left.TotalSeconds;
    }

    public void LoadData()
    {
        if (QuestSaves.Count == 0) InitQuest();
        // Must come before the parsing below, which needs a stored moment.
        if (string.IsNullOrWhiteSpace(TimeTarget)) SetTimeTarget();
        timeDailyEnd = DataTimeHelper.StringToDateTime(TimeTarget);
        // More than a day to go: somebody has turned the clock back.
        if (timeDailyEnd - Time.DeviceNow >= TimeSpan.FromDays(1)) ResetQuest();
    }

    /// <summary>
    /// Appends without looking for numbers already present, so the list should be empty, as
    /// LoadData checks.
    /// </summary>
    public void InitQuest() => QuestSaves.AddRange(QuestDataConfigs.Select(static quest => NewSave(quest.questID)));

    public void ResetQuest()
    {
        foreach (var quest in QuestSaves) quest.ResetQuest();
        SetTimeTarget();
        Save.SaveData();
        CheckShowNoticeQuest();
    }

    /// <summary>A quest that was never heard of is added.</summary>
    public QuestSave GetQuestSaveData(int questID)
    {
        var found = QuestSaves.Find(quest => quest.id == questID);
        if (found is null)
        {
            found = NewSave(questID);
            QuestSaves.Add(found);
        }
        return found;
    }

    public QuestDataConfig? GetQuestDataConfig(int questID) => QuestDataConfigs.Find(quest => quest.questID == questID);

    /// <summary>
    /// Only looks: unlike GetQuestSaveData, it adds no entry, and a quest without one cannot be
    /// claimed.
    /// </summary>
    public bool IsCanClaim(int questID) =>
        QuestSaves.Find(quest => quest.id == questID) is { claimed.Value: false } quest && Config.IsDoneProgress(quest);

    /// <summary>
    /// Tests neither progress nor an earlier claim, so ask IsCanClaim first. The alert is raised
    /// last, when the claimed flag is already set.
    /// </summary>
    public void ClaimQuest(QuestDataConfig questDataConfig, QuestSave questSave)
    {
        questSave.claimed.Value = true;
        RewardManager.Instance.AddReward(questDataConfig.reward, "quest", "reward_claim");
        RewardManager.Instance.ShowReward().Forget();
        Save.SaveData();
        FirebaseAnalyticsManager.DailyQuestComplete(questDataConfig.questName, (int)questDataConfig.reward.Value.Value,
            questDataConfig.questRequire, questDataConfig.questDes, $"{UserProfileDataSave.Instance.Level.Value}");
        ModalQuestContext.Events.UpdateQuestAlert?.Invoke();
    }

    public void AddQuestProgress(int questID, int progress)
    {
        if (!GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Quest)) return;
        var quest = GetQuestSaveData(questID);
        if (GetQuestDataConfig(questID) is not { } config) return;
        // Stays between zero and the target: with 4 of 5 done, adding 3 gives 5.
        quest.progress.Value = Math.Clamp(quest.progress + progress, 0, config.questRequire);
        Save.SaveData();
    }

    public void AddQuestBooster(BoosterType boosterType)
    {
        // Boosters outside the table, such as ExtraTime, count for no quest.
        if (questOfBooster.TryGetValue(boosterType, out int quest)) AddQuestProgress(quest, 1);
    }

    /// <summary>A quest for a booster waits until the player has that booster, and one for riders until they come.</summary>
    public bool CheckQuestAvailable(QuestDataConfig? data) => data is not null
        && questOfBooster.All(quest => quest.Value != data.questID || BoosterManager.Instance.IsBoosterUnlocked(quest.Key))
        && (data.questID != RiderQuest || HaveRidersCome);

    /// <summary>How many rewards wait to be taken.</summary>
    public int CheckQuestDone() => QuestSaves.Count(quest => !quest.claimed && Config.CheckQuestDone(quest));

    public void CheckShowNoticeQuest() => QuestNotificationCondition.OnQuestDoneCallback?.Invoke(CheckQuestDone());

    static bool HaveRidersCome => ItemGlobalConfig.Instance.BlockDatas.Exists(static block =>
        block.blockType == SpecialUnitContainer.ShipperDelivery && block.unlockLevel <= GameManager.Instance.Level);

    static QuestSave NewSave(int questID) => new() { id = new(questID) };

    void SetTimeTarget()
    {
        // On the 10th at 15:20 this gives the 11th at 00:00. Saving is left to the caller.
        timeDailyEnd = Time.DeviceNow.Date.AddDays(1);
        TimeTarget.Value = DataTimeHelper.DateTimeToString(timeDailyEnd);
    }
}
