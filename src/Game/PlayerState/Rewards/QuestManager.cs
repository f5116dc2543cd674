namespace Tavolix.PlayerState;

/// <summary>The daily quests: what advances them, what they give, and their new start at the device's midnight.</summary>
public sealed class QuestManager : Singleton<QuestManager>
{
    public List<QuestSave> QuestSaves { get; private set; } = [];
    public ReactiveValue<string> TimeTarget { get; private set; } = new("");
    /// <summary>Seconds until the quests start anew.</summary>
    public ReactiveValue<float> timeRemaining { get; } = new();

    public QuestSave GetQuestSaveData(int questID) => throw new NotImplementedException();
    public bool IsCanClaim(int questID) => throw new NotImplementedException();
    public void AddQuestProgress(int questID, int progress) => throw new NotImplementedException();
    public void AddQuestBooster(BoosterType boosterType) => throw new NotImplementedException();
    public int CheckQuestDone() => throw new NotImplementedException();
    public void CheckShowNoticeQuest() => throw new NotImplementedException();
}
