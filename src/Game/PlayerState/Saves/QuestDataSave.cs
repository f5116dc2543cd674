namespace Tavolix.PlayerState;

/// <summary>The daily quests, as <see cref="QuestManager"/> keeps them.</summary>
public sealed class QuestDataSave : DataSave<QuestDataSave>
{
    public List<QuestSave> QuestSaves { get; set; } = [];
    /// <summary>When they start anew, in the device's time.</summary>
    public ReactiveValue<string> TimeTarget { get; set; } = new("");
}

public sealed class QuestSave
{
    public ReactiveValue<int> id { get; set; } = new();
    public ReactiveValue<int> progress { get; set; } = new();
    public ReactiveValue<bool> claimed { get; set; } = new();

    public void ResetQuest()
    {
        progress.Value = 0;
        claimed.Value = false;
    }
}
