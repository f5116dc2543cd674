namespace Tavolix.PlayerState;

/// <summary>The daily quests and their rewards.</summary>
public sealed class QuestGlobalConfig : ConfigAsset<QuestGlobalConfig>
{
    public List<QuestDataConfig> questDataConfigs = [];

    public bool IsDoneProgress(QuestSave questSave) =>
        questDataConfigs.Find(quest => quest.questID == questSave.id.Value) is { } quest && questSave.progress.Value >= quest.questRequire;

    public bool CheckQuestDone(QuestSave questSave) => IsDoneProgress(questSave);
}

public sealed class QuestDataConfig
{
    public Picture? icon;
    public int questID;
    /// <summary>An English text; other languages find theirs by it.</summary>
    public string questDes = "";
    public GameResource reward = new();
    public int questRequire;
    public string questName = "";
}
