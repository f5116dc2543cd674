namespace Tavolix.PlayerState;

/// <summary>Kept for an event that has not come yet.</summary>
public sealed class LavaQuestDataSave : DataSave<LavaQuestDataSave>
{
    public LavaQuestState State { get; set; }
    public string LastConfigStartDate { get; set; } = "";
    public int LastConfigEventDuration { get; set; }
    public bool LastConfigLoopEvent { get; set; }
}

public enum LavaQuestState { NotStarted, Started, Cooldown, Ended }
